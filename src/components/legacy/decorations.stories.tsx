/*
 * Shows the decorative pieces of the older look in the catalogue, grouped as headings, a banner,
 * pictures and lines. The stories render fixed props and take no arguments, so a new variant needs
 * its own element in the markup. The frame around them comes from the decorator in the default
 * export and holds for every story here.
 */
import type { ComponentProps } from "react";
import chilli from "@/assets/animations/chilli.json";
import { addressOf } from "@/catalogue/addressOf";
import burger from "@/catalogue/assets/burger.webp";
import { scrollingFrame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Banner } from "./Banner";
import { DefaultImage } from "./DefaultImage";
import { DiagonalHorizontal } from "./DiagonalHorizontal";
import { Divider } from "./Divider";
import { HeadingWithFlameHighlights } from "./HeadingWithFlameHighlights";
import { HighlightHeading } from "./HighlightHeading";
import { ImgixImage } from "./ImgixImage";
import { LottieAnimator } from "./LottieAnimator";
import { WebLink } from "./WebLink";

/**
 * The props type is that of HighlightHeading alone, while the stories also draw other components;
 * that is why each one brings its own render function.
 */
export default {
  title: "Components/Decorations",
  component: HighlightHeading,
  decorators: [scrollingFrame("flex-1 bg-white", "gap-6 p-4")],
} satisfies Meta<ComponentProps<typeof HighlightHeading>>;

export const Headings: Story = {
  render: () => (
    <>
      <HighlightHeading
        backgroundColor="neonRed"
        color="white"
        heading="Something hot for everybody"
        tilted
      />
      <HeadingWithFlameHighlights
        backgroundColor="orange300"
        flameDecalColor="orange500"
        heading="Burgers"
        padding={{ p: "18px" }}
      />
    </>
  ),
};
export const PageBanner: Story = {
  render: () => (
    <Banner
      image={burger}
      onBack={action("onBack")}
      subtitle="Grilled over an open flame, and basted as hot as you dare."
      title="The Classic Burger"
    />
  ),
};
/**
 * ImgixImage takes a uri and not an imported asset, so addressOf turns the picture into one. All
 * three pictures are 160 by 160, which makes them easy to compare.
 */
export const Pictures: Story = {
  render: () => (
    <>
      <ImgixImage height={160} source={{ uri: addressOf(burger) ?? "" }} width={160} />
      <DefaultImage height={160} width={160} />
      <LottieAnimator animationDataFile={chilli} style={{ width: 160, height: 160 }} />
    </>
  ),
};
export const Lines: Story = {
  render: () => (
    <>
      <Divider />
      <DiagonalHorizontal />
      <WebLink href="https://example.com/allergens.pdf">Allergens (PDF)</WebLink>
    </>
  ),
};

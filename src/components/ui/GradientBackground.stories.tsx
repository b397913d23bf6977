import type { ComponentProps } from "react";
import { StatusBar } from "react-native";
import type { Meta, Story } from "@/catalogue/story";
import { GradientBackground } from "./GradientBackground";

type Props = ComponentProps<typeof GradientBackground>;

export default {
  title: "UI/GradientBackground",
  component: GradientBackground,
  parameters: { noSafeArea: true },
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  parameters: { layout: "fullscreen" },
  render: () => (
    <>
      <StatusBar backgroundColor="transparent" barStyle="light-content" translucent />
      <GradientBackground />
    </>
  ),
};

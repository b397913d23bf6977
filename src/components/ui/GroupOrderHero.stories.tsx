/*
 * Shows the group order hero with its full set of props, then with one optional prop taken away at
 * a time, with another headline, and above some page content. The stories spread one shared object
 * and override what they need.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import feast from "@/catalogue/assets/feast.webp";
import { action, type Meta, type Story } from "@/catalogue/story";
import { GroupOrderHero } from "./GroupOrderHero";
import { Text } from "./Text";

type Props = ComponentProps<typeof GroupOrderHero>;

export default {
  title: "UI/GroupOrderHero",
  component: GroupOrderHero,
  parameters: { layout: "fullscreen" },
} satisfies Meta<Props>;

const hero = {
  headlineLines: ["We've", "got you"],
  subtitle: "In just three easy steps, we can tailor your order for you",
  backgroundImage: feast,
  onClose: action("close"),
};

export const Default: Story<Props> = { render: () => <GroupOrderHero {...hero} /> };
/**
 * Undefined has to be written after the spread, or the shared picture would stay.
 */
export const WithoutBackground: Story<Props> = {
  render: () => <GroupOrderHero {...hero} backgroundImage={undefined} />,
};
export const WithoutCloseButton: Story<Props> = {
  render: () => <GroupOrderHero {...hero} onClose={undefined} />,
};
export const WithoutSubtitle: Story<Props> = {
  render: () => <GroupOrderHero {...hero} subtitle={undefined} />,
};
/**
 * Both the headline and the subtitle are replaced; the picture and close button stay as shared.
 */
export const CustomHeadlines: Story<Props> = {
  render: () => (
    <GroupOrderHero
      {...hero}
      headlineLines={["Let the", "feast begin"]}
      subtitle="Choose your favorites and we'll do the rest"
    />
  ),
};
/**
 * The panel's negative top margin pulls it up over the hero's lower edge, so its rounded corners
 * show against the hero.
 */
export const InContext: Story<Props> = {
  render: () => (
    <View className="flex-1 bg-warm-white-2">
      <GroupOrderHero {...hero} />
      <View className="-mt-6 h-48 items-center justify-center rounded-t-3xl bg-warm-white-2">
        <Text className="rounded bg-flame-grill-black px-3 py-2 text-fresh-white">Content would go here</Text>
      </View>
    </View>
  ),
};

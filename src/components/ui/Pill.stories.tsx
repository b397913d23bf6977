import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { Pill } from "./Pill";

type Props = ComponentProps<typeof Pill>;

export default {
  title: "UI/Pill",
  component: Pill,
  argTypes: { label: { control: "text" }, selected: { control: "boolean" }, onPress: { action: "pressed" } },
  decorators: [frame("bg-warm-white-1 p-5")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { label: "Label", selected: false, onPress: undefined } };

export const Selected: Story<Props> = { args: { label: "Label", selected: true, onPress: undefined } };

export const Interactive: Story<Props> = { args: { label: "Tap Me", selected: false } };

export const InteractiveSelected: Story<Props> = { args: { label: "Tap Me", selected: true } };

export const MultiplePills: Story<Props> = {
  render: () => (
    <View className="flex-row flex-wrap gap-2">
      {["All", "Chicken", "Burgers", "Sharing", "Sides", "Desserts"].map((label) => (
        <Pill key={label} label={label} selected={label === "All"} />
      ))}
    </View>
  ),
};

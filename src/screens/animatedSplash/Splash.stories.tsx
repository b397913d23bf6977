import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { Splash } from "./Splash";

type Props = ComponentProps<typeof Splash>;

const decorators = [frame("relative h-[800px] flex-1")];

export default {
  title: "Screens/AnimatedSplash/Splash",
  component: Splash,
  argTypes: { showUpdating: { control: "boolean" } },
  parameters: { layout: "fullscreen" },
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { showUpdating: false }, decorators };
export const Updating: Story<Props> = { args: { showUpdating: true }, decorators };

export const FullHeight: Story<Props> = {
  render: () => (
    <View className="min-h-[844px] flex-1">
      <Splash />
    </View>
  ),
};

export const AllStates: Story<Props> = {
  render: () => (
    <View className="flex-row">
      <View className="h-[600px] flex-1">
        <Splash />
      </View>
      <View className="h-[600px] flex-1">
        <Splash showUpdating />
      </View>
    </View>
  ),
};

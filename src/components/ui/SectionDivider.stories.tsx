import type { ComponentProps } from "react";
import { View } from "react-native";
import type { Meta, Story } from "@/catalogue/story";
import { SectionDivider } from "./SectionDivider";

type Props = ComponentProps<typeof SectionDivider>;

export default {
  title: "UI/SectionDivider",
  component: SectionDivider,
} satisfies Meta<Props>;

const section = (
  <View className="bg-white p-4">
    <View className="h-[100px] bg-[#e0e0e0]" />
  </View>
);

export const Default: Story<Props> = {};
export const BetweenSections: Story<Props> = {
  render: () => (
    <View className="gap-4">
      {section}
      <SectionDivider />
      {section}
    </View>
  ),
};

import { type ComponentProps, useState } from "react";
import { View } from "react-native";
import type { Meta, Story } from "@/catalogue/story";
import { ShowMore } from "./ShowMore";

type Props = ComponentProps<typeof ShowMore>;

export default {
  title: "UI/ShowMore",
  component: ShowMore,
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  render: function Render() {
    const [isExpanded, setExpanded] = useState(false);
    return (
      <View className="bg-warm-white-1">
        <ShowMore isExpanded={isExpanded} label="View all drinks" onPress={() => setExpanded(!isExpanded)} />
      </View>
    );
  },
};

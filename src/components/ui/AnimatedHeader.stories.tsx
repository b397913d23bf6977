/*
 * Shows `AnimatedHeader` above a list that scrolls, as the header takes its movement from the
 * scrolling of its content.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import Animated from "react-native-reanimated";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { AnimatedHeader } from "./AnimatedHeader";
import { Text } from "./Text";

type Props = ComponentProps<typeof AnimatedHeader>;

export default {
  title: "UI/AnimatedHeader",
  component: AnimatedHeader,
  decorators: [frame("flex-1")],
} satisfies Meta<Props>;

/**
 * Twenty dishes make the list long enough to scroll; their numbers also keep the keys distinct.
 */
export const ScrollingList: Story<Props> = {
  args: {
    time: "12:00 PM",
    location: "Southbank",
    onPickerPress: action("onPickerPress"),
    // `children` is a function because the header hands out its `scrollHandler`. The list has to
    // be Reanimated's `Animated.ScrollView`, as a plain one can't run such a handler.
    children: ({ scrollHandler }) => (
      <Animated.ScrollView onScroll={scrollHandler}>
        <View className="gap-3 bg-warm-white-2 p-4">
          {Array.from({ length: 20 }, (_, index) => `Dish ${index + 1}`).map((dish) => (
            <Text className="rounded-lg bg-fresh-white p-4" key={dish}>
              {dish}
            </Text>
          ))}
        </View>
      </Animated.ScrollView>
    ),
  },
};

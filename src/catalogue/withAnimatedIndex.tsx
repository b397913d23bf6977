/*
 * Lets a sheet's animation be moved by hand in the catalogue. One shared value goes two ways: into
 * the story's arguments, and to a slider over the story that writes to it. The slider also keeps
 * the number in React state for its label and thumb, so a drag redraws the slider but not the
 * story.
 */
import { type ComponentType, useMemo, useState } from "react";
import { type GestureResponderEvent, View } from "react-native";
import { type SharedValue, useSharedValue } from "react-native-reanimated";
import { Text } from "@/components/ui";
import type { Args, Decorator } from "./story";

const STEPS = 1000;

/** Hands the story an `animatedIndex`, and a slider that moves it as a sheet would. */
export const withAnimatedIndex: Decorator = (Story, { args }) => <AnimatedIndex args={args} Story={Story} />;

function AnimatedIndex({ Story, args }: { Story: ComponentType<{ args?: Args }>; args: Args }) {
  const animatedIndex = useSharedValue(0);
  // The shared value is spread last, so it wins over an `animatedIndex` among the arguments.
  const argsWithIndex = useMemo(() => ({ ...args, animatedIndex }), [args, animatedIndex]);
  return (
    <View className="flex-1">
      <Story args={argsWithIndex} />
      <IndexSlider animatedIndex={animatedIndex} />
    </View>
  );
}

function IndexSlider({ animatedIndex }: { animatedIndex: SharedValue<number> }) {
  const [value, setValue] = useState(0);
  // Starts at 1 because `handleMove` divides by it: a touch before the first layout gives no NaN.
  const [width, setWidth] = useState(1);

  const handleMove = ({ nativeEvent }: GestureResponderEvent) => {
    // With a width of 300, a touch at 100 gives 0.3333, then 333 steps, then 0.333. A drag past
    // either end stays at 0 or 1.
    const next = Math.round(Math.min(Math.max(nativeEvent.locationX / width, 0), 1) * STEPS) / STEPS;
    animatedIndex.set(next);
    setValue(next);
  };

  return (
    <View className="absolute inset-x-4 bottom-10 z-50 rounded-2xl bg-white/92 px-6 py-3 shadow">
      <Text className="text-center font-semibold">Animation Index: {value.toFixed(2)}</Text>
      <View
        aria-label="Animation index"
        aria-valuemax={STEPS}
        aria-valuemin={0}
        aria-valuenow={value * STEPS}
        className="h-10 justify-center"
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onResponderGrant={handleMove}
        onResponderMove={handleMove}
        onResponderTerminationRequest={() => false}
        onStartShouldSetResponder={() => true}
        role="slider"
        testID="animated-index-slider"
      >
        <View className="pointer-events-none h-1 rounded-full bg-warm-white-4" />
        <View
          className="pointer-events-none absolute -ml-3 size-6 rounded-full bg-primary-red"
          style={{ left: value * width }}
        />
      </View>
      <View className="flex-row justify-between">
        <Text className="text-xs text-grey-70">Collapsed</Text>
        <Text className="text-xs text-grey-70">Expanded</Text>
      </View>
    </View>
  );
}

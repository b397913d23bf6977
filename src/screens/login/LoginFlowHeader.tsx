/*
 * Draws a logo, a title and an optional back button over a gradient, below the status bar. The
 * title passes through a small hook that keeps the old text on screen until it has faded out and
 * swaps it afterwards. During a change the `title` prop is therefore the target, and `shownTitle`
 * is what can be read.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { GradientBackground, Pressable, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { colors } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";

const FADE_MS = 150;

type LoginFlowHeaderProps = {
  title: string;
  onBackPress: () => void;
  showBackButton?: boolean;
  /**
   * Also the stem for the ids of the parts inside, such as "login-flow-header-title". Without it
   * they get none.
   */
  testID?: string;
};

/** It leaves room at its foot for the panel that overlaps it. */
export function LoginFlowHeader({ title, onBackPress, showBackButton = true, testID }: LoginFlowHeaderProps) {
  // Counted in twice, since the absolutely placed button ignores the padding: an inset of 47 puts
  // the content at 63 and the button at 51.
  const { top } = useSafeAreaInsets();
  const { shownTitle, fade } = useFadingTitle(title);
  return (
    <View
      className="items-center gap-1 overflow-hidden pb-10"
      style={{ paddingTop: top + 16 }}
      testID={testID}
    >
      <GradientBackground style={StyleSheet.absoluteFill} />
      <View testID={testID && `${testID}-logo`}>
        <icons.duredorivuLogoTwoColor height={44} width={44} />
      </View>
      <Animated.View className="min-h-10 px-4" style={fade}>
        <Text
          accessibilityRole="header"
          className="text-center font-ardels-hand text-[32px] leading-10 text-fresh-white"
          // Larger, it would leave the fields no room above the keyboard.
          growth="slight"
          testID={testID && `${testID}-title`}
        >
          {shownTitle}
        </Text>
      </Animated.View>
      {showBackButton && (
        <Pressable
          accessibilityLabel="Go back"
          accessibilityRole="button"
          className="absolute left-1 p-2.5"
          hitSlop={10}
          onPress={onBackPress}
          style={{ top: top + 4 }}
          testID={testID && `${testID}-back-button`}
        >
          <icons.angleLeft fill={colors.white} height={24} width={24} />
        </Pressable>
      )}
    </View>
  );
}

/** One text fades out before the next fades in; together they take as long as one that only comes or goes. */
function useFadingTitle(title: string) {
  const [shownTitle, setShownTitle] = useState(title);
  // A title that is there from the start is opaque at once and doesn't fade in.
  const opacity = useSharedValue(title ? 1 : 0);

  // Reads the latest `shownTitle` without making it a dependency; otherwise the swap itself would
  // start the effect again.
  const fadeTo = useEffectEvent((next: string) => {
    // From "Sign in" to "Forgot password" takes 75 ms out and 75 ms in; from no title to "Account"
    // takes 150 ms in.
    const duration = shownTitle && next ? FADE_MS / 2 : FADE_MS;
    const show = () => {
      setShownTitle(next);
      // An empty title leaves the opacity at 0.
      if (next) opacity.set(withTiming(1, { duration }));
    };
    // Nothing has to fade out first. The second case also covers a title that comes back before
    // its swap: the fade turns round.
    if (!shownTitle || shownTitle === next) return show();
    opacity.set(withTiming(0, { duration }));
    const timer = setTimeout(show, duration);
    // A newer title or an unmount cancels the pending swap, so a late timer can't bring back an
    // outdated text.
    return () => clearTimeout(timer);
  });
  useEffect(() => fadeTo(title), [title]);

  return { shownTitle, fade: useAnimatedStyle(() => ({ opacity: opacity.get() })) };
}

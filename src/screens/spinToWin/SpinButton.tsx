import { useEffect } from "react";
import { StyleSheet } from "react-native";
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import sponsorLogo from "@/assets/images/spin-to-win/sponsor-logo.webp";
import { Body, TouchableOpacity } from "@/components/legacy";
import { Picture } from "@/components/ui/Picture";
import { colors, SPIN_TO_WIN_SPONSOR } from "@/constants";
import { useMarket } from "@/services/market";
import { type SpinStatus, STATUS } from "./spinStates";

const DOT_SIZE = 32;
const FULL_SIZE = 128;
const MOVE_MS = 400;

type SpinButtonProps = { status: SpinStatus; onPress: () => void; isSpinning: boolean };

/** The wheel's hub. It shrinks to a dot while the wheel turns. */
export function SpinButton({ status, onPress, isSpinning }: SpinButtonProps) {
  const market = useMarket();
  const fullness = useSharedValue(1);
  const disc = useAnimatedStyle(() => {
    const size = interpolate(fullness.get(), [0, 1], [DOT_SIZE, FULL_SIZE]);
    return { width: size, height: size, borderRadius: size / 2 };
  });
  const fade = useAnimatedStyle(() => ({ opacity: fullness.get() }));

  useEffect(() => {
    const move = { duration: MOVE_MS, easing: Easing.ease };
    if (status === STATUS.SPIN) fullness.set(withTiming(0, move));
    if (status === STATUS.INITIAL) fullness.set(withTiming(1, move));
  }, [status, fullness]);

  return (
    <TouchableOpacity
      accessibilityLabel="Spin"
      accessibilityRole="button"
      activeOpacity={0.9}
      aria-busy={isSpinning}
      className="rounded-full"
      disabled={isSpinning}
      onPress={onPress}
    >
      <Animated.View style={[styles.disc, disc]}>
        <Animated.View style={[styles.content, fade]}>
          <Body
            allowFontScaling={false}
            color="white"
            fontWeight="600"
            lineHeight={42}
            style={{ fontSize: 36 }}
            textTransform="uppercase"
          >
            Spin
          </Body>
          {market === "au" && (
            <Picture
              accessibilityLabel={SPIN_TO_WIN_SPONSOR}
              className="h-3 w-[39px]"
              contentFit="contain"
              source={sponsorLogo}
            />
          )}
        </Animated.View>
      </Animated.View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    backgroundColor: colors.black,
    borderColor: colors.white,
    borderWidth: 6,
  },
  // Of one size, so that the word doesn't wrap as the disc shrinks.
  content: { width: FULL_SIZE, height: FULL_SIZE, alignItems: "center", justifyContent: "center" },
});

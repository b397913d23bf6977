/*
 * Draws the logo over a fading backdrop and ties its size and place to the sheet's index. The
 * shared value is read inside the animated style, so the logo follows the sheet without a React
 * render. Index 0 shows it in full and index 1 in its compact form.
 */
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from "react-native-reanimated";
import { FadingBackdrop } from "@/components/ui/FadingBackdrop";
import { icons } from "@/components/ui/icons";
import { colors } from "@/constants";

const LOGO = {
  width: 208,
  height: 66,
  compactWidth: 80,
  compactHeight: 25,
  topOffset: 60,
  compactTopOffset: 12,
};

type DuredOrivuBackdropProps = { animatedIndex?: SharedValue<number>; topSafeArea: number };

/** The programme's logo, which shrinks into the strip that the raised sheet leaves. */
export function DuredOrivuBackdrop({ animatedIndex, topSafeArea }: DuredOrivuBackdropProps) {
  const shrink = useAnimatedStyle(() => {
    // Without a shared value the logo stays at full size.
    const index = animatedIndex?.get() ?? 0;
    // At index 1 the logo moves by 12 - 60 = -48, which puts its top edge 12 below the start. This
    // holds because it scales from its top centre. Clamping stops it from moving on beyond either
    // end.
    const translateY = interpolate(
      index,
      [0, 1],
      [0, LOGO.compactTopOffset - LOGO.topOffset],
      Extrapolation.CLAMP,
    );
    // One factor serves both sides: 80 / 208 is about 0.385, which brings the height from 66 to
    // about 25.
    const scale = interpolate(index, [0, 1], [1, LOGO.compactWidth / LOGO.width], Extrapolation.CLAMP);
    return { transform: [{ translateY }, { scale }] };
  });

  return (
    <FadingBackdrop animatedIndex={animatedIndex} topSafeArea={topSafeArea}>
      <Animated.View
        accessibilityLabel="Zesta-Perks"
        accessibilityRole="header"
        accessible
        style={[{ alignSelf: "center", marginTop: LOGO.topOffset, transformOrigin: "center top" }, shrink]}
      >
        <icons.duredorivuLogoWithText fill={colors.white} height={LOGO.height} width={LOGO.width} />
      </Animated.View>
    </FadingBackdrop>
  );
}

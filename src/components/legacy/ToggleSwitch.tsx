/*
 * Draws a switch as a circle that slides along a bar, with an optional label beside it. It holds
 * no state of its own: a press calls onPress, and the circle moves once the parent passes a new
 * checked. That one prop sets the position, the colours, the shadow, the mark and the
 * accessibility state.
 */
import Animated, { useAnimatedStyle, withTiming } from "react-native-reanimated";
import { icons } from "@/components/ui/icons";
import { Box } from "./Box";
import { TouchableOpacity } from "./TouchableOpacity";
import { colors } from "./theme";
import { Body } from "./typography";

/**
 * Has to agree with the circle's size-5 class, which sets the size that is drawn.
 */
const CIRCLE_SIZE = 20;
const BAR_HEIGHT = 14;
/**
 * 1.7 * 20 = 34, so the circle travels 34 - 20 = 14 from off to on.
 */
const BAR_WIDTH = 1.7 * CIRCLE_SIZE;
const SLIDE_MS = 200;

type ToggleSwitchProps = {
  checked?: boolean;
  /** A tick or a cross in the circle. */
  hasIcons?: boolean;
  label?: string;
  /**
   * Called without arguments: the press event isn't passed on.
   */
  onPress: () => void;
  testID?: string;
};

export function ToggleSwitch({
  checked = true,
  hasIcons = false,
  label,
  onPress,
  testID,
}: ToggleSwitchProps) {
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateX: withTiming(checked ? BAR_WIDTH - CIRCLE_SIZE : 0, { duration: SLIDE_MS }) }],
  }));
  const look = {
    backgroundColor: checked ? colors.black : colors.grey100,
    boxShadow: `0 1px 2px rgba(0, 0, 0, ${checked ? 0.5 : 0.25})`,
  };
  const Mark = checked ? icons.tick : icons.cross;

  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole="switch"
      aria-checked={checked}
      hitSlop={12}
      onPress={() => onPress()}
      testID={testID}
    >
      <Box alignItems="center" flexDirection="row">
        <Box height={CIRCLE_SIZE} justifyContent="center" width={BAR_WIDTH}>
          <Box bg="grey300" borderRadius={BAR_HEIGHT} height={BAR_HEIGHT} mx="2px" />
          <Animated.View
            className="absolute left-0 size-5 items-center justify-center rounded-full"
            style={[look, slide]}
          >
            {hasIcons && <Mark fill={checked ? colors.white : colors.grey500} height={12} width={12} />}
          </Animated.View>
        </Box>
        {!!label && (
          <Body color="greyPrimary" ml={1} variant={4}>
            {label}
          </Body>
        )}
      </Box>
    </TouchableOpacity>
  );
}

/*
 * Draws a bar with an order's type, its time or table, and its location, which shrinks as the
 * sheet below it moves. The sheet's position comes in as a shared value; `useShrinking` and
 * `AnimatedDivider` read it inside animated styles, so the bar follows without a new React render.
 * `describeOrderType` picks the label and icon, and `picker` the classes that suit the variant.
 */
import { View } from "react-native";
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from "react-native-reanimated";
import { tv } from "tailwind-variants/lite";
import { colors, ORDER_PICKER_COMPACT, ORDER_PICKER_EXPANDED, ORDER_TYPES } from "@/constants";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

/** The bar's height is fixed, since the sheet below it counts on it: its two lines grow only so far. */
const MAX_TEXT_SCALE = 1.2;
/**
 * How far the location moves up to take the place of the time. It has to match the height of the
 * time's line, so change it along with that text's size or line height.
 */
const TIME_LINE_HEIGHT = 27;

/**
 * The `text` slot has no classes of its own: the three texts add theirs through `className`. Its
 * left padding comes in when there is no restaurant and the location stands alone.
 */
const picker = tv({
  slots: { bar: "flex-row items-center gap-5", text: "" },
  variants: {
    variant: {
      dark: { text: "text-fresh-white" },
      light: { bar: "rounded-lg bg-fresh-white", text: "text-flame-grill-black" },
    },
    inset: { true: { bar: "px-6" }, false: { bar: "px-3" } },
    hasRestaurant: { false: { text: "pl-3" } },
  },
});

/**
 * Null and undefined both mean that no sheet moves the bar. It then counts as 0, the full height.
 */
type SheetIndex = SharedValue<number> | null;

export type OrderTypePickerProps = {
  /** One of `ORDER_TYPES`. All but delivery and dine-in show as pick-up. */
  orderType?: string | null;
  time?: string;
  location?: string;
  /**
   * Replaces the time, for dine-in only. If it is missing or empty, the time stays.
   */
  tableNumber?: string | null;
  /** Without one, `location` is a prompt and stands alone. */
  hasRestaurant?: boolean;
  /** Only the dark variant has one. */
  showDivider?: boolean;
  variant?: "dark" | "light";
  inset?: boolean;
  /** The position of the sheet below: on its way from 0 to 1 the bar shrinks to one line. */
  animatedIndex?: SheetIndex;
  /**
   * Without it the bar is not a button: it has no role or hint, and `testID` itself is set on
   * nothing, though the parts inside still build their ids from it.
   */
  onPress?: (() => void) | null;
  testID?: string;
};

/** Says how, when and where the order is fulfilled. */
export function OrderTypePicker({
  orderType = ORDER_TYPES.PICK_UP,
  time = "12:00 PM",
  location = "Harbour Street",
  tableNumber,
  hasRestaurant = true,
  showDivider = true,
  variant = "dark",
  inset = false,
  animatedIndex,
  onPress,
  testID,
}: OrderTypePickerProps) {
  // The variant's name is also the key of the icon, so `dark` takes the white drawing. A new
  // variant needs its key in all the results of `describeOrderType`.
  const { label, [variant]: Drawing } = describeOrderType(orderType);
  const fill = variant === "dark" ? colors.white : colors.black;
  const timeText = orderType === ORDER_TYPES.DINE_IN && tableNumber ? `Table ${tableNumber}` : time;
  const { bar, text } = picker({ variant, inset, hasRestaurant });
  const { height, timeLine } = useShrinking(animatedIndex);
  // A text that wrapped to a second line would not fit the bar's height, so each is cut to one.
  const lineProps = { maxFontSizeMultiplier: MAX_TEXT_SCALE, numberOfLines: 1 };

  // Made once, then placed either in a `Pressable` or straight in the outer `View`. The time has
  // its own animated wrapper, so that it can fade and slide while the location, next in the
  // column, is pulled up after it.
  const content = (
    <Animated.View className={bar()} style={height}>
      {hasRestaurant && (
        <View className="flex-row items-center gap-1" testID={testID && `${testID}-left-section`}>
          <View className="size-6 items-center justify-center">
            <Drawing fill={fill} height={20} width={20} />
          </View>
          <Text
            className={text({ className: "text-sm font-bold uppercase tracking-[0.7px]" })}
            testID={testID && `${testID}-order-type`}
            {...lineProps}
          >
            {label}
          </Text>
        </View>
      )}
      <View className="flex-1 flex-row items-center gap-2" testID={testID && `${testID}-right-section`}>
        <View className="flex-1">
          {hasRestaurant && (
            <Animated.View style={timeLine}>
              <Text
                className={text({ className: "text-lg leading-normal-1.5" })}
                testID={testID && `${testID}-time`}
                {...lineProps}
              >
                {timeText}
              </Text>
            </Animated.View>
          )}
          <Text
            className={text({ className: "text-lg font-semibold leading-tight-1.2" })}
            testID={testID && `${testID}-location`}
            {...lineProps}
          >
            {location}
          </Text>
        </View>
        <icons.keyboardArrowDown fill={fill} height={24} width={24} />
      </View>
    </Animated.View>
  );

  // The divider stands outside the `Pressable`, so it is not part of the area that can be pressed.
  return (
    <View>
      {onPress ? (
        <Pressable
          accessibilityHint={hasRestaurant ? "Opens order details picker" : "Opens restaurant selector"}
          accessibilityRole="button"
          onPress={onPress}
          testID={testID}
        >
          {content}
        </Pressable>
      ) : (
        content
      )}
      {variant === "dark" && showDivider && <AnimatedDivider animatedIndex={animatedIndex} />}
    </View>
  );
}

/**
 * Null or an unknown type falls through to pick-up, so there is always a label and a drawing.
 */
function describeOrderType(orderType: string | null) {
  if (orderType === ORDER_TYPES.DELIVERY)
    return { label: "Delivery", dark: icons.deliveryOrderWhite, light: icons.deliveryOrder };
  if (orderType === ORDER_TYPES.DINE_IN)
    return { label: "Dine in", dark: icons.dineInOrderWhite, light: icons.dineInOrder };
  return { label: "Pick up", dark: icons.pickupOrderWhite, light: icons.pickupOrder };
}

/**
 * Turns the sheet's position into the bar's height and the movement of the time. Both hooks run
 * even without a sheet, since hooks may not be called conditionally.
 */
function useShrinking(animatedIndex?: SheetIndex) {
  const height = useAnimatedStyle(() => {
    const heights = [ORDER_PICKER_EXPANDED, ORDER_PICKER_COMPACT];
    // Clamping holds the bar at its end heights when the position leaves the range: -1 gives the
    // expanded height, and 2 the compact one.
    return { height: interpolate(animatedIndex?.get() ?? 0, [0, 1], heights, Extrapolation.CLAMP) };
  });
  const timeLine = useAnimatedStyle(() => {
    const index = animatedIndex?.get() ?? 0;
    // The time fades twice as fast as it moves, so it is gone before the location covers it. At
    // 0.25 the opacity is 0.5 and the margin -6.75; at 0.5 they are 0 and -13.5; at 1 the margin
    // reaches -27.
    return {
      opacity: interpolate(index, [0, 0.5], [1, 0], Extrapolation.CLAMP),
      marginTop: interpolate(index, [0, 1], [0, -TIME_LINE_HEIGHT], Extrapolation.CLAMP),
    };
  });
  return { height, timeLine };
}

/**
 * Fades the line out over the last fifth of the way: full up to 0.8, half at 0.9, gone at 1. Only
 * the opacity changes, so it keeps its height and the layout does not jump.
 */
function AnimatedDivider({ animatedIndex }: { animatedIndex?: SheetIndex }) {
  const fade = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex?.get() ?? 0, [0.8, 1], [1, 0], Extrapolation.CLAMP),
  }));
  return <Animated.View className="h-[1.5px] bg-white/20" style={fade} />;
}

/*
 * Draws a cart line from plain values and reports presses through callbacks, holding no state of
 * its own. The title and notes are made first and then placed in one of two layouts: beside a
 * stepper, or above the tags and a bin. If the line can be edited, the finished card is wrapped in
 * a second pressable, so that a touch outside the name opens it too.
 */
import { View } from "react-native";
import type { Daypart } from "@/time/daypart";
import { CartQuantityStepper } from "./CartQuantityStepper";
import { DaypartWarning } from "./DaypartWarning";
import { Icon } from "./Icon";
import { LineNotes, LineTags } from "./LineDetails";
import { Pressable } from "./Pressable";
import { ProductThumbnail } from "./ProductThumbnail";
import { Text } from "./Text";
import type { PictureSource } from "./useOptimizedImageSource";

/**
 * The union at the end ties the bin to its handler: with `removeOnly` the compiler insists on
 * `onRemove`.
 */
type CartItemCardProps = {
  imageSource?: PictureSource | null;
  name: string;
  /** The chosen options. */
  modifiers?: readonly string[];
  /**
   * Drawn as given, so it comes formatted, and may be a word such as "FREE".
   */
  price: string;
  calories?: string | null;
  quantity?: number;
  /** Opens the line for editing. */
  onPress?: () => void;
  /**
   * Each step is locked on its own: if only this one is missing, the plus turns grey and the other
   * still works.
   */
  onIncrement?: () => void;
  onDecrement?: () => void;
  showBorder?: boolean;
  /** Only a line that is `removeOnly` shows them. */
  tags?: readonly string[];
  daypart?: Daypart | null;
  /**
   * Goes to the daypart warning alone, so it changes nothing without a `daypart`.
   */
  timezone?: string | null;
  /**
   * The inner parts build on it: "line" gives "line-stepper", and the stepper makes
   * "line-stepper-increment" of that. Without it they get no ids either.
   */
  testID?: string;
} & ({ removeOnly?: false; onRemove?: () => void } | { removeOnly: true; onRemove: () => void });

/** One line of the cart. A line that is `removeOnly`, such as a gift, has a bin in place of the stepper. */
export function CartItemCard({
  imageSource,
  name,
  modifiers = [],
  price,
  calories,
  quantity = 1,
  onPress,
  onIncrement,
  onDecrement,
  showBorder = true,
  removeOnly,
  onRemove,
  tags = [],
  daypart,
  timezone,
  testID,
}: CartItemCardProps) {
  // Calories come last, after the options, and may be null or undefined here, which is left to
  // `LineNotes`.
  const notes = <LineNotes notes={[...modifiers, calories]} size="text-xs" />;
  const title = <Text className="text-sm font-semibold">{name}</Text>;
  // The stepper sits at the foot of the row only if there are modifiers. Calories alone don't
  // count, and it then follows the title with a fixed gap.
  const card = (
    <View className={`gap-3 py-5 ${showBorder ? "border-b border-warm-white-3" : ""}`} testID={testID}>
      <View className="flex-row gap-3">
        {!!imageSource && (
          <ProductThumbnail className="rounded-2xl bg-warm-white-2" image={imageSource} size={80} />
        )}
        <View className="flex-1">
          <View className="flex-row items-start gap-3">
            <View className="flex-1">
              {onPress ? (
                <Pressable accessibilityLabel={`Edit ${name}`} accessibilityRole="button" onPress={onPress}>
                  {title}
                </Pressable>
              ) : (
                title
              )}
            </View>
            <Text className="text-sm">{price}</Text>
          </View>
          {removeOnly ? (
            <>
              {notes}
              <View className="mt-1 flex-row items-center gap-2">
                <LineTags className="flex-1" tags={tags} />
                <Pressable
                  accessibilityLabel={`Remove ${name}`}
                  accessibilityRole="button"
                  className="size-8 items-center justify-center"
                  hitSlop={8}
                  onPress={onRemove}
                  testID={testID && `${testID}-remove`}
                >
                  <Icon height={18} name="trash" width={18} />
                </Pressable>
              </View>
            </>
          ) : (
            <View className="flex-row gap-2">
              <View className="flex-1 pt-1">{notes}</View>
              <View className={modifiers.length > 0 ? "self-end pt-1" : "pt-3"}>
                <CartQuantityStepper
                  onDecrement={onDecrement}
                  onIncrement={onIncrement}
                  quantity={quantity}
                  testID={testID && `${testID}-stepper`}
                />
              </View>
            </View>
          )}
        </View>
      </View>
      {daypart && <DaypartWarning daypart={daypart} theme="cart" timezone={timezone} />}
    </View>
  );

  if (!onPress) return card;
  // A finger may land anywhere. To screen readers and keys the name is the button: one can't hold the stepper's.
  return (
    <Pressable accessible={false} focusable={false} onPress={onPress}>
      {card}
    </Pressable>
  );
}

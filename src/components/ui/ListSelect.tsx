/*
 * Draws a row with a radio circle, a label with optional tags, subtitle and price, and room at the
 * right for a text or other content. It keeps no state: the caller decides what is selected and
 * where the row stands in its list. From that position and the divider setting, `row` works out
 * the borders and the padding.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Pressable } from "./Pressable";
import { type Tag, TagPill } from "./TagPill";
import { Text } from "./Text";

/**
 * Without dividers, rows are padded only on sides that face another row: of three default rows,
 * the first gets "pb-3", the middle one both, the last "pt-3". With dividers, each row has a line
 * below and the first also one above. `isFirst` and `isLast` are empty by themselves and serve
 * only the compound rules.
 */
const row = tv({
  base: "flex-row items-center gap-3",
  variants: {
    showDivider: { true: "border-b border-warm-white-3 py-3.5" },
    variant: { default: "", colored: "" },
    isFirst: { true: "" },
    isLast: { true: "" },
  },
  compoundVariants: [
    { showDivider: true, isFirst: true, className: "border-t" },
    { showDivider: false, isFirst: false, variant: "default", className: "pt-3" },
    { showDivider: false, isLast: false, variant: "default", className: "pb-3" },
    { showDivider: false, isFirst: false, variant: "colored", className: "pt-2" },
    { showDivider: false, isLast: false, variant: "colored", className: "pb-2" },
  ],
});

export type ListSelectProps = {
  /** "colored" writes the label by hand, in `textColor`. */
  variant?: "default" | "colored";
  /**
   * Derived test IDs hang on the row's own: "size" gives "size-label", "size-subtitle",
   * "size-price" and "size-right-text". Without `testID` none of them is set.
   */
  label: string;
  subtitle?: string | null;
  /**
   * Drawn as given, so a sign such as the plus in "+ $3.00" belongs to the text.
   */
  price?: string | null;
  /** A class, such as "text-heat-hot". */
  textColor?: string;
  isSelected?: boolean;
  /**
   * Draws the whole row at half opacity and is passed on to the `Pressable`.
   */
  disabled?: boolean;
  /**
   * Both default to false, so a row that stands alone should set both, or it gets padding above
   * and below.
   */
  isFirst?: boolean;
  isLast?: boolean;
  showDivider?: boolean;
  onPress: () => void;
  /**
   * Comes last in the row, after `rightText` when both are given.
   */
  rightContent?: ReactNode;
  /** A short side note, such as the energy. */
  rightText?: string | null;
  /**
   * Each label is used as a key, so no two tags of one row may share it.
   */
  tags?: readonly Tag[];
  testID?: string;
};

/** One radio row. Whether a press selects, toggles or does nothing is up to the caller. */
export function ListSelect({
  variant = "default",
  label,
  subtitle,
  price,
  textColor = "",
  isSelected = false,
  disabled = false,
  isFirst = false,
  isLast = false,
  showDivider = false,
  onPress,
  rightContent,
  rightText,
  tags,
  testID,
}: ListSelectProps) {
  // The margins bring the handwriting's line down to 24 pixels. A lower line would cut its letters on Android.
  const labelLook =
    variant === "colored" ? `-my-[2.4px] font-ardels-hand text-2xl ${textColor}` : "text-base font-semibold";
  // The circle is always drawn and the dot inside it only when selected, so selecting a row
  // doesn't shift its label.
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      className={row({ variant, showDivider, isFirst, isLast })}
      disabled={disabled}
      onPress={onPress}
      style={{ opacity: disabled ? 0.5 : 1 }}
      testID={testID}
    >
      <View className="size-6 items-center justify-center rounded-full border-2 border-flame-grill-black">
        {isSelected && <View className="size-3 rounded-full bg-flame-grill-black" />}
      </View>
      <View className="flex-1 gap-0.5">
        <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
          <Text className={`shrink leading-tight-1.2 ${labelLook}`} testID={testID && `${testID}-label`}>
            {label}
          </Text>
          {tags?.map((tag) => (
            <TagPill key={tag.label} label={tag.label} />
          ))}
        </View>
        {!!subtitle && (
          <Text className="text-sm text-grey-70" testID={testID && `${testID}-subtitle`}>
            {subtitle}
          </Text>
        )}
        {!!price && (
          <Text className="text-sm text-grey-70" testID={testID && `${testID}-price`}>
            {price}
          </Text>
        )}
      </View>
      {!!rightText && (
        <Text
          className="w-[84px] self-end text-right text-xs text-grey-70"
          testID={testID && `${testID}-right-text`}
        >
          {rightText}
        </Text>
      )}
      {rightContent}
    </Pressable>
  );
}

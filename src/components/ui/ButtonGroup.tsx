/*
 * Lays out buttons in a column or a row with an even gap. With `equalWidth`, each button that
 * isn't empty gets a `flex-1` wrapper, while otherwise the children are drawn as they come.
 */
import { Children, type ReactNode } from "react";
import { View } from "react-native";
import { tv, type VariantProps } from "tailwind-variants/lite";

const group = tv({
  variants: {
    direction: { vertical: "flex-col", horizontal: "flex-row" },
    spacing: { small: "gap-2", medium: "gap-3", large: "gap-4" },
  },
  defaultVariants: { direction: "vertical", spacing: "medium" },
});

type ButtonGroupProps = VariantProps<typeof group> & {
  children: ReactNode;
  /** Each button gets the same share of the room, whatever it says. */
  equalWidth?: boolean;
  className?: string;
  testID?: string;
};

export function ButtonGroup({
  children,
  direction,
  spacing,
  equalWidth = false,
  className,
  testID,
}: ButtonGroupProps) {
  // A conditional button that comes out as null or false gets no wrapper, as an empty one would
  // still take its share.
  return (
    <View className={group({ direction, spacing, className })} testID={testID}>
      {equalWidth
        ? Children.map(children, (button) => button && <View className="flex-1">{button}</View>)
        : children}
    </View>
  );
}

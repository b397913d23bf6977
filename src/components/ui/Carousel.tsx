import { Children, type ReactNode } from "react";
import { useWindowDimensions, View } from "react-native";
import { tv, type VariantProps } from "tailwind-variants/lite";
import { SidewaysScrollView } from "./SidewaysScrollView";

// Not `container`, whose full width would end the row, and its last inset, at the edge of the screen.
const row = tv({
  base: "flex-row px-4",
  variants: { variant: { compact: "gap-3", regular: "gap-4" } },
  defaultVariants: { variant: "compact" },
});

type CarouselProps = VariantProps<typeof row> & {
  children: ReactNode;
  /** Each card's share of the window's width. Without it the cards keep their own. */
  itemWidthFactor?: number;
  showsScrollIndicator?: boolean;
  testID?: string;
};

/** A row of cards that scrolls sideways, also inside a sheet. */
export function Carousel({
  children,
  variant,
  itemWidthFactor,
  showsScrollIndicator = false,
  testID,
}: CarouselProps) {
  const { width } = useWindowDimensions();
  return (
    <SidewaysScrollView
      showsHorizontalScrollIndicator={showsScrollIndicator}
      style={{ flexGrow: 0 }}
      testID={testID}
    >
      <View className={row({ variant })}>
        {itemWidthFactor
          ? Children.map(
              children,
              (card) => card && <View style={{ width: width * itemWidthFactor }}>{card}</View>,
            )
          : children}
      </View>
    </SidewaysScrollView>
  );
}

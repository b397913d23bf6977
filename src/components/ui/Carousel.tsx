import { Children, type ReactNode } from "react";
import { useWindowDimensions, View } from "react-native";
import { tv, type VariantProps } from "tailwind-variants/lite";
import { useIsStartOver } from "@/services/splashCover";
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
  /** Of cards that keep their own width. */
  narrowestCard?: number;
  showsScrollIndicator?: boolean;
  testID?: string;
};

/** A row of cards that scrolls sideways, also inside a sheet. The start draws no more of them than fit the screen. */
export function Carousel({
  children,
  variant,
  itemWidthFactor,
  narrowestCard = 120,
  showsScrollIndicator = false,
  testID,
}: CarouselProps) {
  const { width } = useWindowDimensions();
  const isStartOver = useIsStartOver();
  const cardWidth = itemWidthFactor && width * itemWidthFactor;
  const cards = Children.toArray(children).slice(
    0,
    isStartOver ? undefined : Math.ceil(width / (cardWidth ?? narrowestCard)),
  );
  return (
    <SidewaysScrollView
      showsHorizontalScrollIndicator={showsScrollIndicator}
      style={{ flexGrow: 0 }}
      testID={testID}
    >
      <View className={row({ variant })}>
        {cardWidth ? Children.map(cards, (card) => <View style={{ width: cardWidth }}>{card}</View>) : cards}
      </View>
    </SidewaysScrollView>
  );
}

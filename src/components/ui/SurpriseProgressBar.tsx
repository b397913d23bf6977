/*
 * Draws a card with the campaign's message row, a bar that fills with the spend, and whatever the
 * caller puts beneath. `toPercent` turns the two amounts into a share from 0 to 100, which sets
 * both the width of the fill and the spoken text. The props that the card doesn't use itself go on
 * to `SurpriseMessageRow`.
 */
import type { ReactNode } from "react";
import { View, type ViewProps } from "react-native";
import Animated from "react-native-reanimated";
import { SurpriseMessageRow, type SurpriseMessageRowProps } from "./SurpriseMessageRow";

const FILL_MS = 400;

type SurpriseProgressBarProps = SurpriseMessageRowProps & {
  currentCents: number;
  targetCents?: number | null;
  /**
   * False removes the track along with its spoken progress; the message row and the children stay.
   */
  showBar?: boolean;
  /** Stand under the bar. */
  children?: ReactNode;
  /**
   * Replaces the whole spoken text, percentage included. An empty string falls back to the built
   * one.
   */
  accessibilityLabel?: string;
};

/** How near the order is to the spend that earns a free gift. */
export function SurpriseProgressBar({
  currentCents,
  targetCents,
  showBar = true,
  children,
  accessibilityLabel,
  ...messageRow
}: SurpriseProgressBarProps) {
  // Read from the rest object and not taken out of it, since the message row needs both as well.
  const { qualifyingMessage: message, testID } = messageRow;
  const percent = toPercent(currentCents, targetCents ?? 0);
  // `filter` drops a missing or empty message, so that the text doesn't begin with a stray full
  // stop. "Spend more" at 66.67 becomes "Spend more. 67 percent complete."
  const spoken = [message, `${Math.round(percent)} percent complete.`].filter(Boolean).join(". ");
  const progress: ViewProps = {
    accessibilityRole: "progressbar",
    "aria-valuemin": 0,
    "aria-valuemax": targetCents ?? 0,
    "aria-valuenow": currentCents,
  };

  return (
    <View className="gap-3 rounded-2xl bg-warm-white-2 p-4" testID={testID}>
      <SurpriseMessageRow {...messageRow} />
      {showBar && (
        // Only the track is the bar: a screen reader doesn't reach a button inside one.
        <View
          {...progress}
          accessibilityLabel={accessibilityLabel || spoken}
          accessible
          className="h-2 overflow-hidden rounded-full bg-warm-white-4"
          testID={testID && `${testID}-track`}
        >
          <Animated.View
            className="h-full rounded-full bg-primary-red"
            style={{
              width: `${percent}%`,
              transitionProperty: "width",
              transitionDuration: FILL_MS,
              transitionTimingFunction: "ease-in-out",
            }}
            testID={testID && `${testID}-fill`}
          />
        </View>
      )}
      {children}
    </View>
  );
}

/**
 * The result stays within 0 and 100, whatever the amounts: 9000 of 8000 gives 100, and -500 of
 * 8000 gives 0.
 */
function toPercent(currentCents: number, targetCents: number): number {
  // A target of zero or less counts as no progress and keeps the division from giving Infinity or
  // NaN.
  const percent = targetCents > 0 ? (currentCents / targetCents) * 100 : 0;
  // `|| 0` catches NaN, which would pass through both `min` and `max` and end up in the width.
  return Math.min(Math.max(percent || 0, 0), 100);
}

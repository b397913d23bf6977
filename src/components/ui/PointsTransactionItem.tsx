/*
 * Draws a transaction as a pressable row that can unfold into its details. The props decide first
 * whether there is a breakdown, then whether the row can unfold at all, and the state of the row
 * holds whether it is open. Points arrive already formatted, and one helper joins their parts into
 * text for the head, the breakdown and the items alike.
 */
import { useState } from "react";
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import type { FormattedPoints } from "@/formatters";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { TurningChevron } from "./TurningChevron";

const amount = tv({
  base: "ml-auto text-base font-bold",
  variants: {
    tone: { pending: "text-grey-30", gain: "text-success-green", loss: "text-customer-rewards-3" },
  },
});

/**
 * The three parts of the formatter's result that are used here, so a caller needs to supply no
 * more than these.
 */
type Points = Pick<FormattedPoints, "sign" | "value" | "suffix">;

type TransactionItem = {
  /**
   * May be missing, so the list of items is keyed by position and not by this.
   */
  productId?: string | null;
  productName: string;
  quantity: number;
  formattedPrice: string;
  formattedPoints: Points;
};

type PointsTransactionItemProps = {
  date: string;
  restaurantName: string;
  transactionType: string;
  /** With its sign. It only chooses the colour. */
  points: number;
  isPending?: boolean;
  formattedPoints: Points;
  formattedPointsInDollars?: string | null;
  formattedPointsEarned?: Points | null;
  formattedPointsEarnedInDollars?: string | null;
  formattedPointsUsed?: Points | null;
  formattedPointsUsedInDollars?: string | null;
  formattedPrice: string;
  /** Shown only where there are neither points earned nor points used. */
  transactionItems?: readonly TransactionItem[];
  testID?: string;
};

/** One row of the points statement. A press shows what its points are made of. */
export function PointsTransactionItem({
  date,
  restaurantName,
  transactionType,
  points,
  isPending = false,
  formattedPoints,
  formattedPointsInDollars,
  formattedPointsEarned: earned,
  formattedPointsEarnedInDollars: earnedDollars,
  formattedPointsUsed: used,
  formattedPointsUsedInDollars: usedDollars,
  formattedPrice,
  transactionItems = [],
  testID,
}: PointsTransactionItemProps) {
  // Kept by the row itself: it starts closed, and opening one row leaves the others as they are.
  const [isExpanded, setIsExpanded] = useState(false);
  // One of the two is enough, and it hides the items even when there are some. Null and undefined
  // both count as absent.
  const hasBreakdown = !!(earned || used);
  const isExpandable = hasBreakdown || transactionItems.length > 0;
  const pointsText = describePoints(formattedPoints, formattedPointsInDollars);
  // Pending is asked first, so it outranks the sign. Zero isn't a gain: 0 points get the loss
  // colour, while 3.1 get the gain colour.
  const tone = isPending ? "pending" : points > 0 ? "gain" : "loss";

  // A row with nothing to unfold is still a button, but doesn't dim, and its press always sets the
  // state to closed. The box around the chevron is drawn even when empty, so that the texts of all
  // rows keep the same width. The details sit inside the Pressable, so a press on them folds the
  // row too.
  return (
    <Pressable
      accessibilityRole="button"
      activeOpacity={isExpandable ? 0.7 : 1}
      aria-expanded={isExpanded}
      className="gap-3 border-b border-grey-70 py-4"
      onPress={() => setIsExpanded((wasExpanded) => isExpandable && !wasExpanded)}
      testID={testID}
    >
      <View className="flex-row items-center gap-2">
        <View className="flex-1 gap-1">
          <Text className="text-sm text-grey-70">{date}</Text>
          <View className="flex-row flex-wrap items-center gap-x-3">
            <Text className="shrink text-lg font-bold leading-tight-1.2">{restaurantName}</Text>
            <Text className={amount({ tone })}>{pointsText}</Text>
          </View>
          <View className="flex-row gap-3">
            <Text className="flex-1 text-sm text-grey-70">{transactionType}</Text>
            <Text className="text-sm text-grey-70">{formattedPrice}</Text>
          </View>
          {isPending && (
            <View className="self-start rounded bg-information px-2 py-0.5">
              <Text className="text-xs font-semibold text-white">Pending</Text>
            </View>
          )}
        </View>
        <View className="size-6">
          {isExpandable && <TurningChevron durationMs={200} icon={icons.angleDown} isTurned={isExpanded} />}
        </View>
      </View>
      {isExpanded && (
        <View className="gap-2 pr-8">
          {earned && <BreakdownRow label="Points Earned" value={describePoints(earned, earnedDollars)} />}
          {used && <BreakdownRow isLoss label="Points Used" value={describePoints(used, usedDollars)} />}
          {!hasBreakdown && transactionItems.map((item, index) => <ItemRow item={item} key={index} />)}
        </View>
      )}
    </Pressable>
  );
}

/**
 * `isLoss` changes the colour only. The minus sign has to be in `value` already, as it is for "-5
 * pts".
 */
function BreakdownRow({ label, value, isLoss = false }: { label: string; value: string; isLoss?: boolean }) {
  return (
    <View className="flex-row gap-3">
      <Text className="shrink text-sm">{label}</Text>
      <Text
        className={`shrink grow text-right text-sm font-semibold ${isLoss ? "text-customer-rewards-3" : ""}`}
      >
        {value}
      </Text>
    </View>
  );
}

function ItemRow({ item }: { item: TransactionItem }) {
  // The least widths of the quantity and the points keep the columns in line from item to item,
  // and a long name is cut after two lines. Points are semibold only above 0, so items that earn
  // nothing stand back.
  const { quantity, productName, formattedPrice, formattedPoints } = item;
  return (
    <View className="flex-row gap-2">
      <Text className="min-w-5 text-sm">{quantity}x</Text>
      <Text className="flex-1 text-sm" numberOfLines={2}>
        {productName}
      </Text>
      <Text className="text-right text-sm">{formattedPrice}</Text>
      <Text className={`min-w-14 text-right text-sm ${formattedPoints.value > 0 ? "font-semibold" : ""}`}>
        {describePoints(formattedPoints)}
      </Text>
    </View>
  );
}

/** "+3.1 pts ($3.10)" */
function describePoints({ sign, value, suffix }: Points, dollars?: string | null): string {
  // Dollars that are null, missing or empty take their brackets with them: an item with 0.9 points
  // reads "+0.9 pts".
  return `${sign}${value} ${suffix}${dollars ? ` (${dollars})` : ""}`;
}

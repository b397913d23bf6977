/*
 * Catalogue entries for one row of a points statement, from a plain gain to a pending loss, and a
 * short list of rows. A shared builder fills the required props, and the stories spread its result
 * before their own values, so that what comes later wins.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { scrollingFrame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { pointsFormatter } from "@/formatters";
import { PointsTransactionItem } from "./PointsTransactionItem";

type Props = ComponentProps<typeof PointsTransactionItem>;

/**
 * Makes the sign, value and suffix that the row joins into one text, with the real formatter
 * instead of by hand.
 */
function pts(points: number) {
  return pointsFormatter(points, { abbreviated: true });
}

/**
 * The colour and the text of the points come from the same number here, so they can't disagree.
 * The dollars are a separate text that nothing checks against it: -23 points go with an unsigned
 * "$2.30".
 */
function transaction(points: number, dollars: string): Props {
  return {
    date: "19 Mar 2025, 10:34 AM",
    restaurantName: "Ardel's Southbank",
    transactionType: "POS charge",
    points,
    formattedPoints: pts(points),
    formattedPointsInDollars: dollars,
    formattedPrice: "$34.70",
  };
}

/**
 * The `map` gives the three items the same quantity and price. The one with 0 points shows the
 * lighter type that the row uses for items that earn nothing.
 */
const charge = {
  ...transaction(31, "$3.10"),
  transactionItems: [
    { productName: "Zizozorezo Classic Meal", formattedPoints: pts(28) },
    { productName: "Extra Hot basting", formattedPoints: pts(0) },
    { productName: "Roasted Broccoli with ZESTA-Crackle", formattedPoints: pts(2) },
  ].map((item) => ({ ...item, quantity: 1, formattedPrice: "$27.50" })),
};
const spending = transaction(-23, "$2.30");

export default {
  title: "UI/PointsTransactionItem",
  component: PointsTransactionItem,
  decorators: [scrollingFrame("flex-1 bg-warm-white-2", "p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: charge };

export const NegativePoints: Story<Props> = { args: spending };

/**
 * With neither items nor a breakdown there is nothing to unfold, so this row has no chevron and
 * stays closed when pressed.
 */
export const NoItems: Story<Props> = {
  args: {
    ...transaction(45, "$4.50"),
    date: "15 Mar 2025, 2:15 PM",
    transactionType: "Online order",
    formattedPrice: "$52.00",
  },
};

/**
 * Both earned and used are set, so the unfolded row has two lines.
 */
export const PartialRedemption: Story<Props> = {
  args: {
    ...transaction(1.5, "$1.50"),
    date: "12 Mar 2025, 8:12 AM",
    formattedPointsEarned: pts(1.5),
    formattedPointsEarnedInDollars: "$1.50",
    formattedPointsUsed: pts(-15),
    formattedPointsUsedInDollars: "$15.00",
    formattedPrice: "$15.00",
  },
};

/**
 * Pending goes before the sign: -569 points would have the loss colour, but are drawn in the
 * pending one.
 */
export const Pending: Story<Props> = {
  args: {
    ...transaction(-569, "$569.00"),
    transactionType: "Points reserved - catering order",
    isPending: true,
    formattedPointsUsed: pts(-569),
    formattedPointsUsedInDollars: "$569.00",
    formattedPrice: "$569.00",
  },
};

export const TransactionsList: Story<Props> = {
  // Props written after a spread replace those from the builder. The first row keeps one of the
  // charge's three items, and the last has a long restaurant name, which puts the wrapping of the
  // name and points to the test.
  render: () => (
    <View>
      <PointsTransactionItem {...charge} transactionItems={charge.transactionItems.slice(0, 1)} />
      <PointsTransactionItem
        {...spending}
        date="18 Mar 2025, 12:00 PM"
        restaurantName="Ardel's Richmond"
        transactionType="Online order"
      />
      <PointsTransactionItem
        {...transaction(55, "$5.50")}
        date="17 Mar 2025, 6:30 PM"
        formattedPrice="$62.50"
        restaurantName="Ardel's Harbourside Shopping Centre"
      />
    </View>
  ),
};

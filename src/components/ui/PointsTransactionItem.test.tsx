/*
 * Checks what a press on a transaction row unfolds and that a second press folds it again. One
 * table covers a row with nothing to unfold, one with items and one whose breakdown takes the
 * place of its items.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { pointsFormatter } from "@/formatters";
import { PointsTransactionItem } from "./PointsTransactionItem";

const pts = (points: number) => pointsFormatter(points, { abbreviated: true });
const transactionItems = [
  { productName: "Chips", quantity: 2, formattedPrice: "$9.00", formattedPoints: pts(0.9) },
];
/**
 * The row's texts in the order they are drawn, joined without spaces, as the matcher reads nested
 * texts.
 */
const HEAD = "19 MarSouthbank+3.1 pts ($3.10)POS charge$31.00";

// In the last case the items are passed but not expected. Its used points have no dollars, so
// their text ends without brackets.
test.each([
  { has: "nothing more", props: {}, unfolds: "" },
  { has: "items", props: { transactionItems }, unfolds: "2xChips$9.00+0.9 pts" },
  {
    has: "items and a breakdown",
    props: {
      transactionItems,
      formattedPointsEarned: pts(8.1),
      formattedPointsEarnedInDollars: "$8.10",
      formattedPointsUsed: pts(-5),
    },
    unfolds: "Points Earned+8.1 pts ($8.10)Points Used-5 pts",
  },
])("a transaction with $has unfolds '$unfolds'", async ({ props, unfolds }) => {
  await render(
    <PointsTransactionItem
      date="19 Mar"
      formattedPoints={pts(3.1)}
      formattedPointsInDollars="$3.10"
      formattedPrice="$31.00"
      points={3.1}
      restaurantName="Southbank"
      transactionType="POS charge"
      {...props}
    />,
  );
  await fireEvent.press(screen.getByRole("button", { name: /^19 Mar.*Southbank.*3\.10.*\$31\.00/ }));
  // With nothing to unfold, the row must still count as closed after the press.
  expect(screen.getByRole("button", { expanded: !!unfolds })).toHaveTextContent(HEAD + unfolds);

  await fireEvent.press(screen.getByRole("button"));
  expect(screen.getByRole("button", { expanded: false })).toHaveTextContent(HEAD);
});

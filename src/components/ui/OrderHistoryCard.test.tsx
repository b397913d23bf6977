/*
 * Opens and closes the card, and compares its whole text each time.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { OrderHistoryCard } from "./OrderHistoryCard";

const items = [{ quantity: 2, name: "Chips", modifiers: ["Large"], price: "$9.00" }];
/**
 * The texts of nested nodes are joined without spaces: quantity, name, price, then the modifier.
 */
const LINES = "2Chips$9.00Large";

// The first case has a total but no lines, so nothing unfolds. In the third, 0 points leave out
// the `pts` text.
test.each([
  { props: { total: "$9.00" }, unfolds: "" },
  { props: { items }, unfolds: LINES },
  { props: { items, zestaPoints: "$5.00", pointsSpent: 0 }, unfolds: `${LINES}Zesta-Perks Points-$5.00` },
  {
    props: {
      items,
      subtotal: "$9.00",
      zestaPoints: "$5.00",
      pointsSpent: 1050,
      total: "$4.00",
      deliveryInfo: {},
    },
    unfolds: `${LINES}Subtotal$9.00Zesta-Perks Points1,050pts-$5.00Total$4.00Delivery by UBER`,
  },
])("the details read '$unfolds'", async ({ props, unfolds }) => {
  await render(<OrderHistoryCard date="1 Jul" itemsPreview="Lunch" testID="card" {...props} />);
  await fireEvent.press(screen.getByText("Order details"));
  expect(screen.getByTestId("card")).toHaveTextContent(`Lunch1 JulHide details${unfolds}`);

  // A string has to match the full text, so this also proves that the details are gone.
  await fireEvent.press(screen.getByText("Hide details"));
  expect(screen.getByTestId("card")).toHaveTextContent("Lunch1 JulOrder details");
});

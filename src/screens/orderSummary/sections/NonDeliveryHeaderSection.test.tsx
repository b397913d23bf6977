/*
 * Draws the header with the stores of a test app and looks for its texts. The table covers
 * dine-in, both clock formats and a missing pick-up time; the last test draws the header twice, to
 * check what it remembers between renders.
 */
import { screen } from "@testing-library/react-native";
import { openTestApp } from "../../../../testing/openTestApp";
import { drawWithStores } from "../../../../testing/openTestScreens";
import { NonDeliveryHeaderSection } from "./NonDeliveryHeaderSection";

/**
 * Months count from 0, so this is 5 March at 18:30 local time. The status alone would bring up the
 * ready notice.
 */
const ready = {
  orderType: "PICK_UP",
  status: "SERVED_BY_KITCHEN",
  pickupTime: new Date(2026, 2, 5, 18, 30),
} as const;

test.each([
  {
    order: { ...ready, orderType: "DINE_IN", table: "12" },
    texts: ["Dine-in order\nconfirmed", "Table 12", /to your table/],
  },
  { order: ready, texts: ["Estimated delivery time", "6:30 pm", "Your order is ready for pickup"] },
  { order: { ...ready, uses24HourClock: true }, texts: ["Pickup order\nconfirmed", "18:30"] },
  { order: { ...ready, pickupTime: null }, texts: ["Order status"] },
] as const)("the header reads $texts", async ({ order, texts }) => {
  const { stores } = await openTestApp();
  await drawWithStores(stores, <NonDeliveryHeaderSection {...order} />);
  for (const text of texts) expect(screen.getByText(text)).toBeOnTheScreen();
});

// The second render has no orderPickupType. As the status says ready, the missing ready notice
// shows that the remembered type wins over it.
test("a pick-up as soon as possible stays one when the confirmation is cleared", async () => {
  const { stores } = await openTestApp();
  await drawWithStores(stores, <NonDeliveryHeaderSection {...ready} orderPickupType="ASAP" />);
  await screen.rerender(<NonDeliveryHeaderSection {...ready} />);
  expect(screen.getByText("Thanks for your order, it’ll be ready soon.")).toBeOnTheScreen();
  expect(screen.queryByText(/6:30|ready for pickup/)).toBeNull();
});

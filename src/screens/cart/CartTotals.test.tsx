/*
 * Checks how the cart totals word the delivery fee once a sponsor's discount applies: a fee of
 * zero names the sponsor, a remaining fee shows its price.
 */
import { screen } from "@testing-library/react-native";
import { openTestOrder } from "../../../testing/openTestOrder";
import { drawWithStores } from "../../../testing/openTestScreens";
import { CartTotals } from "./CartTotals";

test.each([
  { cents: 0, delivery: "DeliveryFree with Cola" },
  { cents: 2_00, delivery: "Delivery$2.00" },
])("a discount that leaves $cents cents reads: $delivery", async ({ cents, delivery }) => {
  const { server, stores } = await openTestOrder({ member: "mia@example.com", orderType: "DELIVERY" });
  await stores.RestaurantStore.loadRestaurants();
  const estimate = {
    restaurantId: "274",
    time: new Date(Date.now() + 20 * 60_000).toISOString(),
    fee: { cents, points: cents / 10 },
    isDiscountActive: true,
    isDiscountApplied: true,
    sponsor: { handle: "cola", name: "Cola" },
  };
  // Queued before the store asks for its estimate, so that request gets this answer.
  server.answerNext("DeliveryEstimate", { data: { deliveryEstimate: [estimate] } });
  await stores.DeliveryStore.getDeliveryEstimate();

  await drawWithStores(stores, <CartTotals />);
  // An unescaped "$" would mean end of text in the pattern. "Delivery$2.00" becomes
  // "Delivery\$2.00" and may match anywhere in the totals.
  expect(screen.getByTestId("cart-totals")).toHaveTextContent(new RegExp(delivery.replace("$", "\\$")));
});

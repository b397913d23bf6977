/*
 * Follows a holiday surcharge through the cart: a line of two is added, the order is validated,
 * and then the surcharge is checked as shown, in cents, and as part of the total sent.
 */
import { openTestOrder } from "../../../testing/openTestOrder";

test("where it is a holiday, the surcharge is shown and paid", async () => {
  const parramatta = { now: "2026-03-05T02:00:00Z", restaurantId: "145" };
  const { addLine, stores } = await openTestOrder(parramatta);
  const { CartStore, OrderStore } = stores;
  await stores.RestaurantStore.loadRestaurants();
  addLine("1000401", { quantity: 2 });
  expect(await CartStore.validateOrder()).toMatchObject({ error: false });

  // Destructuring reads the values at this moment, so it has to come after the validation.
  const { surchargePrices, surcharges, toOrderInput } = CartStore;
  expect(surcharges).toMatchObject([{ name: "Public holiday surcharge", formattedAmount: "$3.89" }]);
  expect(surchargePrices.cents).toBe(Math.round(OrderStore.subTotal.cents * 0.15));
  expect(toOrderInput()?.orderTotal).toBe(OrderStore.subTotal.cents + surchargePrices.cents);
});

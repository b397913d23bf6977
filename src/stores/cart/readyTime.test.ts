import { aCheckout, type CheckoutParts } from "../../../testing/builders/checkout";
import { aProductRecord } from "../../../testing/builders/menu";

const restaurant: CheckoutParts["restaurant"] = {
  averageOrderTime: 15,
  thresholds: [
    { lowerThresholdAmount: 1000, time: 5, orderType: "PICK_UP" },
    { lowerThresholdAmount: 3000, time: 10, orderType: "PICK_UP" },
  ],
};

test.each([
  { total: 1000, type: "PICK_UP", minutes: 15 },
  { total: 2000, type: "PICK_UP", minutes: 20 },
  { total: 4000, type: "PICK_UP", minutes: 30 },
  { total: 4000, type: "DINE_IN", minutes: 15 },
] as const)("an order of $total cents for $type takes $minutes minutes", ({ total, type, minutes }) => {
  const products = [aProductRecord({ prices: { cents: total, points: 0 } })];
  const { CartStore } = aCheckout({ fulfilment: { type }, products, restaurant });
  expect(CartStore.orderEstimateMinutes).toBe(minutes);
});

test.each<{ fulfilment: CheckoutParts["fulfilment"]; text: string | undefined }>([
  { fulfilment: { type: "PICK_UP" }, text: "Ready in 20 minutes" },
  { fulfilment: { type: "PICK_UP", restaurantId: "9" }, text: "Ready in 25 minutes" },
  {
    fulfilment: { type: "PICK_UP", schedule: "SCHEDULED", time: "2026-03-05T12:30:00+11:00" },
    text: "Mar 5, 12:30 PM",
  },
  { fulfilment: { type: "DINE_IN" }, text: undefined },
])("the pick-up for $fulfilment: $text", ({ fulfilment, text }) => {
  const { CartStore } = aCheckout({ cart: { defaultOrderEstimate: 25 }, fulfilment, restaurant });
  expect(CartStore.estimatedPickUpTime).toBe(text);
});

test("the day and time of a pick-up are those at the restaurant", () => {
  jest.useFakeTimers({ now: new Date("2026-03-05T23:50:00+08:00") });
  const readAt = (time: string) =>
    aCheckout({
      fulfilment: { type: "PICK_UP", schedule: "SCHEDULED", time },
      restaurant: { timezone: "Australia/Perth" },
    }).CartStore.estimatedPickUpTime;
  expect(readAt("2026-03-05T23:55:00+08:00")).toBe("11:55 PM");
  expect(readAt("2026-03-06T00:15:00+08:00")).toBe("Mar 6, 12:15 AM");
  jest.useRealTimers();
});

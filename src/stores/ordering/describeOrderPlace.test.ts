import { addressInCarlton } from "../../../testing/builders/checkout";
import { openTestOrder } from "../../../testing/openTestOrder";
import { describeOrderPlace } from "./describeOrderPlace";

test.each([
  { settings: { orderType: "PICK_UP" }, place: "Pick up from Carlton" },
  { settings: { orderType: "DINE_IN", tableNumber: "12" }, place: "Table 12 at Carlton" },
  { settings: { orderType: "DINE_IN" }, place: "Dine in at Carlton" },
  { settings: { orderType: "DELIVERY" }, place: "Delivery to 1 Station Street" },
] as const)("the checkout of $settings.orderType names the place: $place", async ({ settings, place }) => {
  const { changeSettings, stores } = await openTestOrder();
  await stores.RestaurantStore.loadRestaurants();
  await stores.DeliveryStore.setDeliveryAddress(addressInCarlton);
  await changeSettings({ restaurantId: "112", ...settings });
  expect(describeOrderPlace(stores)).toBe(place);
});

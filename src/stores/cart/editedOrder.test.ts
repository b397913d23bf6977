/*
 * Opens a catering cart as an edit of a placed order and checks what the cart then reports:
 * whether the pick-up time differs, and how many cents of points still apply. The history and the
 * restaurants are loaded before the order id is set.
 */
import { aPastOrderRecord } from "../../../testing/builders/history";
import { openTestOrder } from "../../../testing/openTestOrder";

const placed = aPastOrderRecord({
  orderType: "CATERING",
  pickupTime: "2026-03-09T01:30:00.000Z",
  orderTotalSplitArray: [{ paymentType: "LOYALTY", orderTotal: 10_00 }],
});

// The placed 01:30 UTC is 12:30 at +11:00, so the first row counts as unchanged. An id that the
// history lacks still means editing, but leaves no time to compare and no points.
test.each([
  { orderUuid: placed.id, time: "12:30", hasEditedTime: false, loyaltyAppliedCents: 10_00 },
  { orderUuid: placed.id, time: "13:00", hasEditedTime: true, loyaltyAppliedCents: 10_00 },
  { orderUuid: "unknown", time: "13:00", hasEditedTime: false, loyaltyAppliedCents: 0 },
])("the order $orderUuid, edited for $time, keeps $loyaltyAppliedCents cents of points", async (row) => {
  const { orderUuid, time, ...views } = row;
  const { addLine, changeSettings, server, stores } = await openTestOrder({
    orderType: "CATERING",
    member: "mia@example.com",
  });
  const { CartStore, MenuStore, PastOrdersStore, RestaurantStore } = stores;
  server.answerNext("cateringOrders", { data: { cateringOrders: [placed] } });
  await Promise.all([PastOrdersStore.loadCateringOrders(), RestaurantStore.loadRestaurants()]);
  await changeSettings({
    cateringPickupDate: "2026-03-09",
    cateringPickupTime: `2026-03-05T${time}:00+11:00`,
  });
  addLine(MenuStore.menu!.products[0]!.plu!);

  CartStore.setOrderUuid(orderUuid);
  expect(CartStore).toMatchObject({ isEditingOrder: true, ...views });
  expect(CartStore.toValidateOrderInput()?.cartId).toBe(orderUuid);
});

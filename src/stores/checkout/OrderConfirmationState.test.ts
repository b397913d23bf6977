import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestOrder } from "../../../testing/openTestOrder";
import { analytics } from "../../services/analytics";
import type { OrderConfirmationState } from "./OrderConfirmationState";

type PlacedOrder = Parameters<OrderConfirmationState["update"]>[0];

const catering: PlacedOrder = {
  fulfilment: { type: "CATERING" },
  pickupTime: "2026-03-09T01:30:00.000Z",
  cutOffTime: "2026-03-07T13:30:00.000Z",
  restaurant: "274",
};
const ready = "Your catering order will be ready for pick up 9 Mar 2026 at 12:30 pm \n from SOUTHBANK.";

afterEach(() => jest.restoreAllMocks());

test.each<{ kind: string; order: PlacedOrder; message: string }>([
  {
    kind: "a delivery",
    order: { fulfilment: { type: "DELIVERY" } },
    message: "Your food will be delivered soon",
  },
  {
    kind: "catering by courier",
    order: { fulfilment: { type: "CATERING_DELIVERY" } },
    message: "Your food will be delivered soon",
  },
  {
    kind: "a table",
    order: { fulfilment: { type: "DINE_IN", tableNumber: "12" } },
    message: "We’ll deliver to Table 12 soon",
  },
  {
    kind: "catering paid with points",
    order: { ...catering, paymentTypes: ["LOYALTY"], isPaidInFull: true },
    message: `${ready}\n\nYour Zesta-Perk points will be deducted on 8 March 2026.`,
  },
  {
    kind: "catering that is paid",
    order: { ...catering, isPaidInFull: true },
    message: `${ready}\n\nYour payment has been processed, thank you!`,
  },
  {
    kind: "catering to be paid",
    order: catering,
    message: `${ready}\n\nYour payment amount is pending and will be processed on 8 March 2026.`,
  },
  {
    kind: "catering without a time yet",
    order: { ...catering, cutOffTime: null, pickupTime: null },
    message: "Your catering order will be ready for pick up from SOUTHBANK.",
  },
])("the confirmation of $kind", async ({ order, message }) => {
  const { stores } = await openTestOrder();
  await stores.RestaurantStore.loadRestaurants();
  stores.OrderConfirmationState.update(order);
  expect(stores.OrderConfirmationState.confirmationSubheading).toBe(message);
});

test("the times of an order are those at its restaurant", async () => {
  const { OrderConfirmationState, RestaurantStore } = (await openTestOrder()).stores;
  await RestaurantStore.loadRestaurants();
  const inPerth = { restaurant: "201", pickupTime: "2026-03-05T14:45:00+08:00" };
  OrderConfirmationState.update({ ...inPerth, estimatedDeliveryTime: "2026-03-05T15:10:00+08:00" });
  expect(OrderConfirmationState).toMatchObject({
    formattedPickupTime: "2:45 pm",
    formattedDeliveryTime: "3:10 pm",
  });
});

test("the confirmation counts the member's orders, and each purchase is reported once, as it was charged", async () => {
  const { addLine, CartStore, stores, submit } = await openTestCheckout();
  const { OrderConfirmationState, PastOrdersStore } = stores;
  const track = jest.spyOn(analytics, "track");
  await submit();
  // Nobody knows yet whether it is their first.
  expect(OrderConfirmationState.confirmationGreeting).toBe("");
  await PastOrdersStore.loadOrders();
  expect(OrderConfirmationState.confirmationGreeting).toBe("This is your 5th order, Mia. You’re on fire! ");
  expect(OrderConfirmationState.formattedPickupTime).toMatch(/^\d+:\d\d [ap]m$/);

  const { cartId } = CartStore;
  addLine("1000401");
  const getPurchases = () => track.mock.calls.filter(([event]) => event === "Order Completed");
  OrderConfirmationState.firePurchaseEvent();
  OrderConfirmationState.firePurchaseEvent();
  expect(getPurchases()).toMatchObject([
    [
      "Order Completed",
      {
        cartId,
        orderReference: OrderConfirmationState.orderReference,
        paymentType: "Credit Card",
        products: [{ product_id: "1000251", price: 19.65 }],
        restaurantName: "SOUTHBANK",
        shipping: 0,
        time_to_checkout_seconds: null,
        total: 19.65,
      },
    ],
  ]);

  OrderConfirmationState.reset();
  OrderConfirmationState.update({
    restaurant: "274",
    purchase: { cartId: "next", total: 5, products: [] },
  });
  OrderConfirmationState.firePurchaseEvent();
  expect(getPurchases()).toHaveLength(2);
});

test("a guest's order goes to the group's host, without a purchase of its own", async () => {
  const track = jest.spyOn(analytics, "track");
  const table = { orderType: "DINE_IN", restaurantId: "112", tableNumber: "12" } as const;
  const { addLine, server, stores } = await openTestOrder({ ...table, member: "mia@example.com" });
  const { CartStore, GroupOrderStore, OrderConfirmationState, OrderStore } = stores;
  const bookClub = { ...table, id: "book-club", name: "Book club", shareLink: "", status: "receiving" };
  server.world.groups.push({ ...bookClub, hostSessionId: "another phone", carts: [] });
  await GroupOrderStore.loadInvite({ id: "book-club" });
  GroupOrderStore.joinGroup({ inviteeName: "Mia" });
  addLine("1000401");

  const { cartId } = CartStore;
  expect(await CartStore.createOrder()).toEqual({ submitted: true });
  expect(OrderStore.status).toBe("SUBMITTED");
  expect(server.world.groups[0]?.carts).toMatchObject([{ id: cartId, name: "Mia" }]);
  OrderConfirmationState.firePurchaseEvent();
  expect(OrderConfirmationState).toMatchObject({ orderId: null, orderReference: null });
  expect(OrderConfirmationState.confirmationSubheading).toMatch(
    /added to the group.*deliver it to table 12\.$/,
  );
  expect(track).toHaveBeenCalledWith("Group Order Invitee Submitted", {
    cartId,
    groupId: "book-club",
    itemCount: 1,
    value: CartStore.totalPrices.dollarValue,
  });
  expect(track).not.toHaveBeenCalledWith("Order Completed", expect.anything());
});

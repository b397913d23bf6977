/*
 * Checks the status screen against a local server with working sockets, from a paid order until
 * the member leaves. `placeOrder` takes the app through checkout and returns handles for changing
 * the order on the server and for pushing status messages. A test usually changes the order first,
 * then opens the screen, then sends updates. Besides the delivery itself, the cases cover how the
 * screen takes over from the confirmation, answers that are empty, late or failed, and the ways
 * out.
 */
import { act, screen, waitFor } from "@testing-library/react-native";
import { WebSocket } from "ws";
import type { FeatureFlags } from "@/constants/flags/FlagKey";
import { navigationService } from "@/navigation/navigationService";
import { links } from "@/platform/links";
import { analytics } from "@/services/analytics";
import type { ActiveOrderRecord } from "@/stores/history/ActiveOrder";
import type { OrderStatusUpdate } from "../../../backend/tracking";
import { anActiveOrderRecord } from "../../../testing/builders/history";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { drawWithStores } from "../../../testing/openTestScreens";
import { arriveAt, goBack, goTo, press } from "../../../testing/steps";

/**
 * The default of `placeOrder`. Tests of the newer flow pass `{}` instead.
 */
const OLDER_FLOW = { "improved-order-confirmation-flow": false };

let sockets: WebSocket[];

// The phone's sockets are native. These reach the local server in the same way.
beforeEach(() => {
  // Emptied for each test, so that `sockets[0]` is the first socket of the running test and a
  // count of them means something.
  sockets = [];
  class KeptSocket extends WebSocket {
    constructor(address: string) {
      super(address);
      // Node throws when an emitter has an "error" event and no listener. The empty one keeps a
      // connection that breaks from failing the test.
      this.on("error", () => {});
      sockets.push(this);
    }
  }
  Object.assign(globalThis, { WebSocket: KeptSocket });
});

// Takes the spies on `links` and `analytics` away even when a test has failed halfway.
afterEach(() => jest.restoreAllMocks());

const openSummary = () => goTo("OrderSummary");

/**
 * Mia has paid for a meal. She has seen its confirmation and begun her next order with chips, or the status screen comes
 * first.
 */
async function placeOrder({ flags = OLDER_FLOW as FeatureFlags, isConfirmed = true } = {}) {
  const app = await openTestCheckout({ flags });
  const { addLine, CartStore, mia, OrderStore, server, stores, submit } = app;
  await act(submit);
  await act(() => OrderStore.finishOrder());
  OrderStore.closeConfirmation();
  // Here the purchase is already reported and the cart holds the next order. Without `isConfirmed`
  // both are left for the status screen to do.
  if (isConfirmed) {
    stores.OrderConfirmationState.firePurchaseEvent();
    CartStore.clear();
    addLine("1000702");
  }
  await drawWithStores(stores);
  // Waits out the load that drawing the app sets off. Otherwise it could take an answer that a
  // test has queued for the status screen, or upset a count of loads.
  await waitFor(() => expect(stores.PastOrdersStore.loading).toBe(false));
  // The server's own record, not a copy: tests change it in place, and later loads answer with the
  // change.
  const order = mia.orders[0]!;

  /** From now on the server lists it as a delivery. */
  const deliver = (details: Partial<ActiveOrderRecord> = {}) =>
    Object.assign(order, { orderType: "DELIVERY", status: "CREATED" }, details);

  async function send(update: Partial<OrderStatusUpdate>): Promise<void> {
    // The server can push only to a socket that is open, and opening the screen doesn't wait for
    // that.
    await waitFor(() => expect(sockets[0]?.readyState).toBe(WebSocket.OPEN));
    server.tracking.send(mia.id, {
      websocketEventType: "ORDER_STATUS_UPDATE",
      ...update,
    } as OrderStatusUpdate);
  }

  return { ...app, deliver, order, send };
}

test("a delivery is followed to the door, and nothing of that outlives the screen", async () => {
  const open = jest.spyOn(links, "open").mockResolvedValue();
  const { deliver, send, stores } = await placeOrder();
  deliver();
  await openSummary();
  await screen.findByText("Creating your order …");
  // "CREATED" comes before the stage at which `OrderStatus` shows a driver.
  expect(screen.queryByText("Delivery Driver")).toBeNull();

  await send({ status: "ENROUTE_TO_PICKUP" });
  await screen.findByText("Picking up from Ardel’s");
  expect(screen.getByText("Delivery Driver")).toBeOnTheScreen();
  // The driver's section is there before any phone number is known, so there is nobody to call
  // yet.
  expect(screen.queryByText("Call driver")).toBeNull();
  expect(screen.getAllByTestId("filled-bar")).toHaveLength(2);

  // This update has no status. The driver's details must be added while the stage stays as it was.
  await send({ driverName: "Sam", driverPhone: "0491570110" });
  await screen.findByText("Sam");
  expect(screen.getByText("Your order is being picked up")).toBeOnTheScreen();
  await press("Call driver");
  expect(open).toHaveBeenCalledWith("tel:0491570110");

  await send({ status: "ARRIVED_AT_CONSUMER" });
  await screen.findByText("Arrived!");

  await send({ status: "DROPPED_OFF" });
  await screen.findByText("Your order was\ndelivered");
  // The first Close leaves the page of the arrival and shows the finished status, where no bar
  // pulses any more. The second leads to the orders.
  await press("Close");
  expect(screen.getByText("Your order has been delivered!")).toBeOnTheScreen();
  expect(screen.queryByTestId("pulsing-bar")).toBeNull();

  await press("Close");
  await arriveAt("PastOrders");
  // The list must equal a single closed entry, so this also proves that all the updates came over
  // one socket.
  await waitFor(() => expect(sockets.map(({ readyState }) => readyState)).toEqual([WebSocket.CLOSED]));
  expect(stores.PastOrdersStore.currentActiveOrder).toBeUndefined();
});

test.each([
  { others: 0, status: "CREATED", route: "OrderSummary" },
  { others: 1, status: "CREATED", route: "PastOrders" },
  { others: 0, status: "DROPPED_OFF", route: "PastOrders" },
])("a later message about a delivery that is $status, with $others others, leads to $route", async (row) => {
  const { deliver, mia, order, stores } = await placeOrder();
  // With the confirmation emptied, the screen has only the listed orders to go by. One delivery
  // under way can be shown; a second beside it, or one already dropped off, leads to the orders.
  stores.OrderConfirmationState.reset();
  deliver({ status: row.status, lastUpdatedTime: new Date().toISOString() });
  if (row.others) mia.orders.push({ ...order, id: "other" });
  await openSummary();
  await arriveAt(row.route);
  if (row.route === "OrderSummary") await screen.findByText("Creating your order …");
});

test("of two deliveries only the one that arrived is done", async () => {
  const { deliver, mia, order, send } = await placeOrder();
  deliver();
  // The spread makes a record of its own, so the two can have different statuses later.
  mia.orders.push({ ...order, id: "other" });
  await openSummary();
  await screen.findByText("Creating your order …");
  mia.orders.at(-1)!.status = "DROPPED_OFF";
  order.status = "ACCEPTED";
  // The message names no order. Which of the two has arrived can be told only from the server's
  // list, where the other is "DROPPED_OFF" and this one "ACCEPTED".
  await send({ status: "DROPPED_OFF" });
  await screen.findByText("Preparing your order …");
  expect(navigationService.getCurrentRoute()).toBe("OrderSummary");
});

test("a delivery that arrives while the member is at the cart shows its page when they come back", async () => {
  const { CartStore, deliver, send, stores } = await placeOrder();
  CartStore.updateUpsellModalShown();
  deliver();
  await openSummary();
  await screen.findByText("Creating your order …");
  await goTo("CartSheet");
  await send({ status: "DROPPED_OFF" });
  // The update has to reach the store while the cart is on top; only then does the next line prove
  // that it doesn't pull the member away.
  await waitFor(() => expect(stores.PastOrdersStore.currentActiveOrder?.status).toBe("DROPPED_OFF"));
  expect(navigationService.getCurrentRoute()).toBe("CartSheet");

  await goBack();
  await arriveAt("OrderCompleted");
});

test("the kitchen ends a catering delivery, and no other delivery", async () => {
  const { deliver, send, stores } = await placeOrder();
  deliver();
  await openSummary();
  await screen.findByText("Creating your order …");
  // For an ordinary delivery this status is just a step on the way, and the text still says that
  // the order is being prepared.
  await send({ status: "SERVED_BY_KITCHEN" });
  await screen.findByText("Preparing your order …");

  deliver({ orderType: "CATERING_DELIVERY" });
  // `deliver` changes only the server's record, so the new type has to be loaded before the screen
  // can show it.
  await act(() => stores.PastOrdersStore.loadOrders());
  expect(screen.getByText("Pickup From")).toBeOnTheScreen();
  expect(screen.queryByRole("progressbar")).toBeNull();
  await send({ status: "SERVED_BY_KITCHEN" });
  await screen.findByText(/^We hope everything tastes/);
  // `Header` draws nothing for catering.
  expect(screen.queryByRole("header")).toBeNull();
});

test("the options of its items can be hidden, and what isn't known of the order is left out", async () => {
  const { deliver, order } = await placeOrder();
  // A restaurant ID that matches none of the known ones, so its details have to be left out.
  deliver({ restaurantId: "closed-down" });
  order.orderItems[0]!.quantity = 3;
  await openSummary();
  await screen.findByText("Hot Regular Chips Cola 600ml");
  expect(screen.getByText("3")).toBeOnTheScreen();
  // Besides the two labels without data, the pattern looks for traces of missing values: a date
  // that couldn't be read, or a bare "undefined".
  expect(screen.queryByText(/Estimated Arrival|Invalid|undefined|Track order/)).toBeNull();

  await press("Hide details");
  expect(screen.queryByText(/Regular Chips/)).toBeNull();
  // Hiding takes away the options but not the price: three meals at $19.65 make $58.95.
  expect(screen.getByText("$58.95")).toBeOnTheScreen();
});

test.each([
  { isConfirmed: false, reports: 1, itemCount: 0 },
  { isConfirmed: true, reports: 0, itemCount: 1 },
])(
  "taking over an order (confirmed: $isConfirmed) reports $reports purchases and leaves $itemCount items in the cart",
  async ({ isConfirmed, reports, itemCount }) => {
    const { CartStore, deliver, stores } = await placeOrder({ isConfirmed });
    // The spy starts after `placeOrder`, so a purchase reported there doesn't count. A confirmed
    // order must give 0 reports here, an unconfirmed one exactly 1.
    const track = jest.spyOn(analytics, "track");
    deliver();
    await openSummary();
    await screen.findByText("Creating your order …");

    expect(track.mock.calls.filter(([event]) => event === "Order Completed")).toHaveLength(reports);
    expect(CartStore.itemCount).toBe(itemCount);
    // In both cases the confirmation is empty afterwards, because the status screen now holds the
    // order.
    expect(stores.OrderConfirmationState.orderId).toBeNull();
  },
);

test("an order that the server lists late is found by the third load", async () => {
  const { order, server } = await placeOrder();
  // Each load uses up one queued answer: two lists without the order, then one that has it.
  for (const activeOrders of [[], [], [anActiveOrderRecord({ id: order.id })]]) {
    server.answerNext("activeOrders", { data: { activeOrders, orders: [] } });
  }
  await openSummary();
  expect(screen.getByTestId("order-status-placeholder")).toBeOnTheScreen();
  await screen.findByText("Creating your order …");
});

test.each([
  { when: "the pick-up is not among the deliveries", flags: OLDER_FLOW, answer: {}, loads: 3 },
  { when: "the load fails", flags: OLDER_FLOW, answer: { errors: [{ message: "Busy" }] }, loads: 1 },
  { when: "the newer flow is on", flags: {}, answer: {}, loads: 0 },
])(
  "the confirmation is shown once more, with the prices of then, when $when, and the next order stays",
  async ({ flags, answer, loads }) => {
    const { CartStore, server, stores } = await placeOrder({ flags });
    // Prices go up after the purchase and the menu is loaded anew. The confirmation must still
    // show $19.65, which it can't work out from the current menu.
    server.world.restaurants[0]!.priceLevel = 120;
    await act(() => stores.MenuStore.refreshMenu());
    // Counted before the screen opens, so only its own loads are compared: three while the order
    // stays unlisted, one when the load fails, none in the newer flow.
    const earlierLoads = server.received("activeOrders").length;
    server.answerNext("activeOrders", answer);
    await openSummary();

    expect(await screen.findByTestId("order-totals-section")).toHaveTextContent(
      /Subtotal\$19\.65Total\$19\.65/,
    );
    expect(server.received("activeOrders")).toHaveLength(earlierLoads + loads);
    await press("Close");
    await arriveAt("PastOrders");
    expect(CartStore.itemCount).toBe(1);
  },
);

test("the newer flow ends on the orders when no confirmation is held", async () => {
  const { stores } = await placeOrder({ flags: {} });
  await act(() => stores.OrderConfirmationState.reset());
  await openSummary();
  await arriveAt("PastOrders");
});

test("a sign-out closes the screen, and with it the member's socket", async () => {
  const { deliver, send, stores } = await placeOrder();
  deliver();
  await openSummary();
  await screen.findByText("Creating your order …");
  await send({ status: "ACCEPTED" });
  // Ends the session while the screen is open and its socket in use, without any press on Close.
  await act(() => stores.clearSessionData());

  await arriveAt("PastOrders");
  await waitFor(() => expect(sockets.map(({ readyState }) => readyState)).toEqual([WebSocket.CLOSED]));
});

test("an answer that comes after Close takes nothing over", async () => {
  const { deliver, order, server, stores } = await placeOrder();
  deliver();
  const answer = server.holdNext("activeOrders");
  await openSummary();
  // The request has reached the server by now, so Close falls between question and answer.
  await answer.asked;
  await press("Close");
  answer.release();

  await screen.findByTestId(`active-order-${order.id}`);
  // The late answer must be fully handled first; checked any earlier, the order would be missing
  // in any case.
  await waitFor(() => expect(stores.PastOrdersStore.loading).toBe(false));
  expect(stores.PastOrdersStore.currentActiveOrder).toBeUndefined();
  // The confirmation keeps its order, so opening the screen again could still take it over.
  expect(stores.OrderConfirmationState.orderId).toBe(order.id);
});

test.each([
  { entries: 2, button: "Spin to Win (2)", route: "SpinToWin" },
  { entries: 0, button: "Browse Menu", route: "Menu" },
])("with $entries spins the competition leads to $route", async ({ entries, button, route }) => {
  const { deliver, mia, stores } = await placeOrder();
  deliver();
  // Changed on the server only, which is why the competition is loaded again before the screen
  // opens.
  mia.competitionEntries = entries;
  await act(() => stores.CompetitionStore.loadCompetition());
  await openSummary();
  await screen.findByText("Spin to win with Fizzaroo!");
  await press(button);
  await arriveAt(route);
});

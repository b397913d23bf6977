/*
 * Runs the orders tab inside the whole app, with real stores and a test server, and checks what a
 * member can read and press. Most tests start with openOrders, which queues one answer, loads it
 * and opens the tab. A queued answer serves a single request; later ones get the server's standing
 * answer, which has four previous orders and no active one. Tests that look at the time during a
 * load hold the answer back and release it themselves.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import type { FeatureFlags } from "@/constants/flags/FlagKey";
import { navigationService } from "@/navigation/navigationService";
import { analytics } from "@/services/analytics";
import { anActiveOrderRecord, anOrderedItem, aPastOrderRecord } from "../../../testing/builders/history";
import { openTestScreens } from "../../../testing/openTestScreens";
import { goBack, press } from "../../../testing/steps";

const TRACKING_URL = "https://courier.example/7f3a";
const openTab = () => press(/Order/, "tab");

const chips = anOrderedItem({ productId: "1000701", productName: "Regular Chips" });
/**
 * Not on the menu, so a re-order has to leave it out and name it in an alert.
 */
const gone = anOrderedItem({ productId: "999", productName: "Winter Soup" });
/**
 * The total is in dollars and its split in cents: 10_00 by points and 25_90 by card make up the
 * 35.9. The soup costs 4 and has three rolls at 1 each, so its line reads $7.00.
 */
const delivered = aPastOrderRecord({
  orderType: "DELIVERY",
  restaurantId: "274",
  deliveryTrackingUrl: TRACKING_URL,
  orderTotal: 35.9,
  deliveryFee: 5_00,
  orderTotalSplitArray: [
    { paymentType: "LOYALTY", orderTotal: 10_00 },
    { paymentType: "CREDIT_CARD", orderTotal: 25_90 },
  ],
  orderItems: [
    anOrderedItem({ quantity: 2 }),
    {
      ...gone,
      price: 4,
      choices: [{ uuid: "c", plu: "9", name: "Roll", price: 1, quantity: 3, isRefundable: true }],
    },
  ],
});

type History = { activeOrders?: object[]; orders?: object[] };

/**
 * The order of steps matters. The app loads orders by itself at the start, and that load must be
 * over, or it would use up the answer queued here. The explicit load then leaves the orders fresh,
 * so opening the tab doesn't ask again and replace them.
 */
async function openOrders({ activeOrders = [], orders = [] }: History, flags?: FeatureFlags) {
  const app = await openTestScreens({ member: "mia@example.com", flags });
  await waitFor(() => expect(app.stores.PastOrdersStore.loading).toBe(false));
  app.server.answerNext("activeOrders", { data: { activeOrders, orders } });
  await act(() => app.stores.PastOrdersStore.loadOrders());
  await openTab();
  return app;
}

afterEach(() => jest.restoreAllMocks());

test("a previous order tells what was ordered and how it was paid, and leads to the courier's page", async () => {
  // The flag holds back Track on active cards only. The courier's page of a previous order is
  // still reached at the end of this test.
  await openOrders({ orders: [delivered] }, { "show-delivery-tracking": false });
  expect(screen.getByText("You currently have no active orders.")).toBeOnTheScreen();
  expect(screen.getByText("Showing latest 1 order")).toBeOnTheScreen();
  expect(screen.getByTestId("past-order-past-1")).toHaveTextContent(/Winter Soup1 Mar 2024\+2\.09 pts/);

  await press("Order details", "link");
  expect(screen.getByTestId("past-order-past-1-item-0")).toHaveTextContent(
    "2Bacon + Cheese Burger$30.902,970kJ",
  );
  expect(screen.getByTestId("past-order-past-1-item-1")).toHaveTextContent("1Winter Soup$7.00Roll x3");
  expect(screen.getByTestId("past-order-past-1-totals")).toHaveTextContent(
    "Subtotal$35.90Zesta-Perks Points10pts-$10.00Total$25.90",
  );
  await press("Delivery details", "link");
  expect(navigationService.getCurrentParams()).toEqual({ url: TRACKING_URL, headerLogo: "uberLogo" });
});

test("without their flags there are no active orders, no help, no re-order and no totals", async () => {
  await openOrders(
    { activeOrders: [anActiveOrderRecord()], orders: [delivered] },
    { "order-summary": false, reorder: false, "partial-point-redemption-enabled": false },
  );
  await press("Order details", "link");
  // The modifier proves that the card is unfolded. Otherwise the missing totals below would prove
  // nothing.
  expect(screen.getByTestId("orders-screen")).toHaveTextContent(/Roll x3/);
  // "otal" catches both Total and Subtotal.
  expect(screen.getByTestId("orders-screen")).not.toHaveTextContent(/Active|help|Reorder|otal|pts/);
});

test("only a delivery that has a page can be tracked", async () => {
  const track = jest.spyOn(analytics, "track");
  await openOrders({
    activeOrders: [
      anActiveOrderRecord({ id: "0-7f3a", deliveryTrackingUrl: TRACKING_URL }),
      anActiveOrderRecord({ id: "b2", orderType: "CATERING_DELIVERY", deliveryTrackingUrl: TRACKING_URL }),
      anActiveOrderRecord({ id: "c3", orderTotal: 0 }),
    ],
  });
  // A string must match the card's whole text, so a card whose expected text ends in "Order
  // details" has no Track.
  const card = (id: string) => screen.getByTestId(`active-order-${id}`);
  expect(card("0-7f3a")).toHaveTextContent("Delivery order #7F3A$15.45 / 5 Mar 2024Order detailsTrack");
  // This type has no label of its own and falls back to "Order", which gives the doubled word. It
  // still counts as a delivery and so shows its number.
  expect(card("b2")).toHaveTextContent("Order order #B2$15.45 / 5 Mar 2024Order details");
  // A total of 0 gives an empty price, so the date follows the number directly: "#C3", then "5 Mar
  // 2024".
  expect(card("c3")).toHaveTextContent("Delivery order #C35 Mar 2024Order details");

  await press("Track");
  expect(navigationService.getCurrentRoute()).toBe("WebviewModal");
  expect(track).toHaveBeenCalledWith("Order Delivery Tracking Opened");
});

test.each([
  {
    what: "whole",
    orderItems: [{ ...chips, quantity: 2 }],
    count: 2,
    isCartShown: true,
    alert: undefined,
  },
  {
    what: "partly sold",
    orderItems: [chips, gone],
    count: 1,
    isCartShown: true,
    alert: /Winter Soup/,
  },
  { what: "sold-out", orderItems: [gone], count: 0, isCartShown: false, alert: /Winter Soup/ },
])(
  "a double tap on Reorder takes $count items of a $what order",
  async ({ orderItems, count, isCartShown, alert }) => {
    const track = jest.spyOn(analytics, "track");
    const { stores } = await openOrders({ orders: [aPastOrderRecord({ orderItems })] });
    const reorder = screen.getByText("Reorder");
    // Both taps go to the same element, found before the first. If the second counted, two
    // portions of chips would become four.
    await fireEvent.press(reorder);
    await fireEvent.press(reorder);

    expect(stores.CartStore.itemCount).toBe(count);
    expect(navigationService.getState()?.routes.some(({ name }) => name === "CartSheet")).toBe(isCartShown);
    // For the whole order the expected value is undefined: no alert may be up.
    expect(stores.AlertsStore.current?.body).toEqual(alert && expect.stringMatching(alert));
    expect(track).toHaveBeenCalledWith("Reorder Clicked");
  },
);

test("the orders are loaded anew each time the tab comes into sight, but not twice in ten seconds", async () => {
  const { server } = await openOrders({
    activeOrders: [anActiveOrderRecord({ id: "0-7f3a", deliveryTrackingUrl: TRACKING_URL })],
  });
  // Counts requests since the app started, which is why the tests compare with a number taken
  // after openOrders.
  const loads = () => server.received("getOrders").length;
  const before = loads();
  // The courier's page covers the tab, so going back brings the tab into focus again and sets off
  // its refresh.
  await press("Track");
  await goBack();
  expect(loads()).toBe(before);

  await press("Track");
  // Only the clock is moved, by exactly the ten seconds after which a load is due again. The
  // standing answer then has no active order, which shows that the new one arrived.
  jest.setSystemTime(Date.now() + 10_000);
  await goBack();
  await screen.findByText("You currently have no active orders.");
  expect(loads()).toBe(before + 1);
});

test("a failed first load says so and can be tried again; after that the orders stay", async () => {
  const { server, stores } = await openOrders({});
  expect(screen.getByText("You currently have no previous orders.")).toBeOnTheScreen();
  const failToLoad = () => {
    server.answerNext("activeOrders", { errors: [{ message: "Busy" }] });
    return act(() => stores.PastOrdersStore.loadOrders());
  };
  // Forgets the orders, so the next failure counts as a first load and takes the place of the
  // whole list.
  await act(() => stores.PastOrdersStore.clearSessionData());
  await failToLoad();
  expect(screen.getByText("We couldn't load your orders")).toBeOnTheScreen();
  expect(screen.queryByText(/You currently have no/)).toBeNull();

  await press("Try again", "link");
  await screen.findByText("Showing latest 4 orders");
  // Now there are orders to keep. The same failure only adds a note above them.
  await failToLoad();
  expect(screen.getByText("Showing latest 4 orders")).toBeOnTheScreen();
  expect(screen.getByText("We couldn't load your newest orders")).toBeOnTheScreen();
  expect(screen.queryByText(/You currently have no/)).toBeNull();
});

test("nobody reads that they have no orders between the first one's payment and its listing", async () => {
  const { server, stores } = await openOrders({});
  const answer = server.holdNext("activeOrders", { errors: [{ message: "Busy" }] });
  await act(() => stores.OrderStore.finishOrder());
  // One for each section: both are empty and neither may say so while the load is running.
  expect(screen.getAllByText("Loading your orders...")).toHaveLength(2);
  answer.release();
  await screen.findByText("We couldn't load your newest orders");
  expect(screen.queryByText(/You currently have no/)).toBeNull();
});

describe("an order that the server lists minutes later", () => {
  const PLACED = "Your new order was placed. It may need a few more minutes to appear here.";

  test.each([
    { showsActiveOrders: true, orderId: "0-7f3a", reads: PLACED },
    { showsActiveOrders: false, orderId: "0-7f3a", reads: PLACED },
    // The server never said whether it took it.
    {
      showsActiveOrders: true,
      orderId: undefined,
      reads: /^We can't tell yet whether your order was placed\./,
    },
  ])("isn't missed: with a list of its own $showsActiveOrders, its id $orderId", async (row) => {
    const { server, stores } = await openOrders({}, { "order-summary": row.showsActiveOrders });
    const { PastOrdersStore } = stores;
    // Stands for one later load, with the lists the server has by then.
    const list = async (activeOrders: object[], orders: object[] = []) => {
      server.answerNext("activeOrders", { data: { activeOrders, orders } });
      await act(() => PastOrdersStore.loadOrders());
    };
    // The store is told of the order directly, without a checkout.
    await act(() => PastOrdersStore.awaitOrder({ id: row.orderId }));
    await list([]);
    expect(screen.getByText(row.reads)).toBeOnTheScreen();
    expect(screen.queryByText("You currently have no active orders.")).toBeNull();

    // The same id and date serve in both lists below: one order that moves from active to
    // previous.
    const placed = { id: "0-7f3a", date: "2026-03-05T11:59:00+11:00" };
    await list([anActiveOrderRecord(placed)]);
    expect(screen.queryByText(row.reads)).toBeNull();
    // The kitchen can be done with it before the ten minutes are over.
    await list([], [aPastOrderRecord(placed)]);
    expect(screen.queryByText(row.reads)).toBeNull();
  });
});

test("a pick-up that is being prepared tells when and where to get it", async () => {
  // Ordered late on one day and fetched the next evening, so the card has to show two different
  // dates. A pick-up's title carries no number.
  const pickUp = {
    id: "0-7f3a",
    orderType: "PICK_UP",
    date: "2026-03-04T23:45:00+11:00",
    pickupTime: "2026-03-05T21:45:00+11:00",
  } as const;
  await openOrders({ activeOrders: [anActiveOrderRecord(pickUp)] });
  expect(screen.getByTestId("active-order-0-7f3a")).toHaveTextContent(
    "Pickup order$15.45 / 4 Mar 2026Pick up 5 Mar 2026 at 9:45 pmSouthbankOrder details",
  );
  expect(screen.getByText("You currently have no previous orders.")).toBeOnTheScreen();
});

test("a member whose session ends on the tab is asked to sign in, not told that they have no orders", async () => {
  const { stores } = await openOrders({ activeOrders: [anActiveOrderRecord()] });
  // The orders go with the session. The prompt appears only when nobody is signed in and nothing
  // is loaded.
  await act(() => stores.loseSession());
  expect(screen.queryByText(/You currently have no/)).toBeNull();

  await press("Sign in", "link");
  expect(navigationService.getCurrentRoute()).toBe("LoginFlow");
  expect(navigationService.getCurrentParams()).toEqual({ landingScreen: "PastOrders" });
});

test("the orders stay in sight while they are pulled to refresh", async () => {
  const { server } = await openOrders({ orders: [delivered] });
  const answer = server.holdNext("activeOrders");
  // Calls the list's own handler in place of the gesture. It returns a promise that waits for the
  // held answer, so void drops it; otherwise act would never finish.
  await act(() => void screen.getByTestId("orders-list").props.refreshControl.props.onRefresh());
  await answer.asked;
  expect(screen.getByText("Showing latest 1 order")).toBeOnTheScreen();

  answer.release();
  await screen.findByText("Showing latest 4 orders");
});

test("an order stays unfolded while the orders are loaded anew", async () => {
  const { server, stores } = await openOrders({ orders: [delivered] });
  await press("Order details", "link");
  const answer = server.holdNext("activeOrders", { data: { activeOrders: [], orders: [delivered] } });
  await act(() => void stores.PastOrdersStore.loadOrders());
  // Checked twice: while the request is under way, when the list must not give way to a loading
  // state, and after the new records have replaced the old.
  await answer.asked;
  expect(screen.getByText("Hide details")).toBeOnTheScreen();

  answer.release();
  await waitFor(() => expect(stores.PastOrdersStore.loading).toBe(false));
  expect(screen.getByText("Hide details")).toBeOnTheScreen();
});

test("the member's cards are loaded for the chosen restaurant, before the tab is ever opened", async () => {
  const { stores } = await openTestScreens({ member: "mia@example.com" });
  // Hidden elements are included, since a tab that is drawn but out of sight would otherwise pass
  // as absent.
  expect(screen.queryByTestId("orders-screen", { includeHiddenElements: true })).toBeNull();
  await act(() => stores.OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" }));
  await waitFor(() => expect(stores.PaymentStore.loaded).toBe(true));
});

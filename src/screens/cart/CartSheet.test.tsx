import { act, fireEvent, screen, waitFor, within } from "@testing-library/react-native";
import { Alert } from "react-native";
import * as kit from "@/components/ui/HandwritingHeader";
import { navigationService } from "@/navigation/navigationService";
import { analytics } from "@/services/analytics";
import { forgetVisit } from "@/stores/ordering/forgetVisit";
import type { Answer } from "../../../backend/steering";
import { openTestOrder } from "../../../testing/openTestOrder";
import { drawWithStores, reachFold } from "../../../testing/openTestScreens";
import { arriveAt, button, choose, goBack, goTo, press } from "../../../testing/steps";

const CHIPS = "1000701";
const TART = "1000901";
const EGG_ROLL = "1001401";
/** It is always a holiday there. */
const PARRAMATTA = "145";
const table = { orderType: "DINE_IN", restaurantId: "274", tableNumber: "7" } as const;

type Order = Awaited<ReturnType<typeof openOrder>>;

/** Mia wants chips for $4.95 at Southbank, and has seen what else there is. */
async function openOrder(options?: Parameters<typeof openTestOrder>[0]) {
  const order = await openTestOrder({
    member: "mia@example.com",
    now: "2026-03-05T12:00:00+11:00",
    ...options,
  });
  await order.stores.RestaurantStore.loadRestaurants();
  order.stores.CartStore.updateUpsellModalShown();
  order.addLine(CHIPS);
  return { ...order, ...order.stores };
}

async function showCart({ server, stores }: Order): Promise<void> {
  await drawWithStores(stores);
  await goTo("CartSheet");
  await reachFold();
  await waitFor(() => expect(server.received("ValidateOrder")).not.toHaveLength(0));
  await waitFor(() => expect(stores.CartStore.loading).toBe(false));
}

async function openCart(options?: Parameters<typeof openOrder>[0]): Promise<Order> {
  const order = await openOrder(options);
  await showCart(order);
  return order;
}

async function openAsGroupGuest(): Promise<Order> {
  const order = await openOrder(table);
  const group = { id: "club", name: "Book club", shareLink: "", status: "receiving", hostSessionId: "other" };
  order.server.world.groups.push({ ...group, ...table, carts: [] });
  await order.GroupOrderStore.loadInvite({ id: "club" });
  order.GroupOrderStore.joinGroup({ inviteeName: "Mia" });
  await showCart(order);
  return order;
}

/** The checkout asks the server again about an order that was found good half a minute ago. */
const outlastApproval = () => jest.setSystemTime(Date.now() + 30_000);
const totals = () => screen.getByTestId("cart-totals");

afterEach(() => jest.restoreAllMocks());

test("lines are stepped, and a cleared order comes back until the cart is closed, be it with the back key", async () => {
  const { CartStore, server } = await openCart();
  const check = server.holdNext("ValidateOrder");
  await press("Increase quantity");
  expect(totals()).toHaveTextContent("Subtotal$9.90Total$9.90");

  // Nobody waits for what a check finds out about dishes that are gone.
  await act(() => check.asked);
  await press("Clear order", "link");
  await press("Undo");
  await reachFold();
  check.release();
  await press("Decrease quantity");
  expect(totals()).toHaveTextContent("Subtotal$4.95Total$4.95");

  // The bin of the only dish clears the order too.
  await press("Remove item");
  await screen.findByText("All items have been removed from your order");
  await goBack();
  expect(CartStore).toMatchObject({ isEmpty: true, anythingToUndo: false });
});

test("a line shows the price of all its units, and a holiday's surcharge has a row of its own", async () => {
  const order = await openOrder({ restaurantId: PARRAMATTA });
  order.addLine("1000702", { quantity: 4 });
  await showCart(order);

  expect(screen.getByText("$29.80")).toBeOnTheScreen();
  await waitFor(() =>
    expect(totals()).toHaveTextContent("Subtotal$34.75Public holiday surcharge$5.21Total$39.96"),
  );
});

test("a keystroke doesn't draw the cart again, and notes and switches are checked with the order", async () => {
  const order = await openCart();
  const { server } = order;
  await press("Cutlery", "checkbox");
  // As after a look at the menu.
  await screen.unmount();
  await showCart(order);
  const drawHeader = jest.spyOn(kit, "HandwritingHeader");
  const notes = screen.getByLabelText("Add notes to order");
  await fireEvent.changeText(notes, "x".repeat(200));
  expect(screen.getByText(/^Only the first 200 characters fit/)).toBeOnTheScreen();
  await fireEvent.changeText(notes, "No salt");
  expect(screen.queryByText(/^Only the first/)).toBeNull();
  expect(drawHeader).not.toHaveBeenCalled();

  await press("Checkout");
  await screen.findByText("Payment Method");
  expect(server.received("ValidateOrder").at(-1)).toMatchObject({
    input: { orderNotes: "No salt", addCutlery: true, addTomatoSauce: false },
  });
});

test("a checkout without a connection says so until a new try gets through", async () => {
  const { server } = await openCart();
  outlastApproval();
  server.answerNext("ValidateOrder", { unreachable: true });
  server.answerNext("ValidateOrder", { unreachable: true });
  await press("Checkout");
  await screen.findByText("Connection error");
  expect(screen.queryByText("Payment Method")).toBeNull();

  const check = server.holdNext("ValidateOrder");
  await press("Checkout");
  await act(() => check.asked);
  expect(screen.getByText("Connection error")).toBeOnTheScreen();
  check.release();
  await screen.findByText("Payment Method");
  expect(screen.queryByText("Connection error", { includeHiddenElements: true })).toBeNull();
});

describe("a press on Checkout just as a check begins", () => {
  const soldOut: Answer = { errors: [{ message: "No more chips" }] };

  /** Before the button is drawn anew. */
  async function pressAsCheckBegins({ CartStore }: Order): Promise<void> {
    const button = screen.getByRole("button", { name: "Checkout", disabled: false });
    await act(async () => {
      CartStore.validateOrder();
      await fireEvent.press(button);
    });
  }

  test("leads to the payment, though the last attempt to order was refused", async () => {
    const order = await openCart();
    outlastApproval();
    // A refused hand-in leaves the cart so until the next check has ended.
    await act(() => order.CartStore.setErrorMessage("Too late"));
    await pressAsCheckBegins(order);
    expect(await screen.findByText("Payment Method")).toBeOnTheScreen();
  });

  test("leads nowhere when that check refuses the order, which was fine before, and says why", async () => {
    const order = await openCart();
    outlastApproval();
    // It is asked once more for the press itself.
    for (let check = 0; check < 2; check += 1) order.server.answerNext("ValidateOrder", soldOut);
    await pressAsCheckBegins(order);
    await screen.findByText("No more chips");
    await waitFor(() => expect(order.server.received("ValidateOrder")).toHaveLength(3));
    expect(screen.queryByText("Payment Method")).toBeNull();
  });
});

test("breakfast that ended in the open cart is taken out before the payment, not after it", async () => {
  const order = await openOrder({ now: "2026-03-05T10:59:00+11:00" });
  order.addLine(EGG_ROLL);
  await showCart(order);
  jest.setSystemTime(new Date("2026-03-05T11:02:00+11:00"));
  await press("Checkout");
  await screen.findByText(/no longer available.*Bacon \+ Egg Roll$/s);
  await press("OKAY");
  expect(screen.queryByText("Payment Method")).toBeNull();
  expect(totals()).toHaveTextContent("Subtotal$4.95Total$4.95");

  await press("Checkout");
  expect(await screen.findByText("Payment Method")).toBeOnTheScreen();
});

test("a guest is led to the sign-in, and keeps their cart", async () => {
  const { CartStore } = await openCart({ member: undefined });
  await press("Checkout");
  await arriveAt("LoginFlow");
  expect(navigationService.getCurrentParams()).toEqual({ landingScreen: "Home" });
  expect(CartStore.itemCount).toBe(1);
});

test("a member whose profile didn't come is told if it still doesn't, and never led to the sign-in", async () => {
  const { MemberStore, server } = await openCart();
  await act(() => MemberStore.clearSessionData());
  server.answerNext("getProfile", { errors: [{ message: "Busy" }] });
  await act(() => MemberStore.loadProfile());
  const secondTry = server.holdNext("getProfile", { errors: [{ message: "Busy" }] });
  await press("Checkout");
  await screen.findByRole("button", { name: "Loading account" });
  secondTry.release();
  await screen.findByText("We couldn't load your account");
  await press("OK");
  expect(navigationService.getCurrentRoute()).toBe("CartSheet");

  await press("Checkout");
  expect(await screen.findByText("Payment Method")).toBeOnTheScreen();
});

test("points follow a total that falls, and leave the payment when an offer is applied", async () => {
  const { CartStore, OfferStore } = await openCart();
  await press("Increase quantity");
  await press("Redeem Zesta-Points", "switch");
  await press("Decrease quantity");
  expect(totals()).toHaveTextContent("Subtotal$4.95Zesta-Perks Points 4.95pts-$4.95Total$0.00");
  expect(screen.getByText("$4.95 in points applied. Well played.")).toBeOnTheScreen();

  await screen.findByText("Your offers");
  await act(() => OfferStore.onlineOffers.slice(0, 1).forEach(CartStore.updateOffer));
  expect(screen.getByText("Sorry, points can't be used with a promo")).toBeOnTheScreen();
  expect(CartStore.paymentTypes).toEqual([]);
});

test("where points only pay whole orders, the footer leads back to the menu instead", async () => {
  await openCart({ flags: { "partial-point-redemption-enabled": false } });
  expect(screen.queryByRole("switch")).toBeNull();
  await press("Keep browsing");
  await arriveAt("Menu");
});

test("a gift is earned and chosen; only losing it brings a notice, not giving it back", async () => {
  const order = await openOrder();
  order.addLine(CHIPS, { quantity: 8 });
  await showCart(order);
  await press("Select Custard Tart");
  await press("Remove Custard Tart");
  expect(screen.queryByText("You've lost your free gift")).toBeNull();

  await press("Select Custard Tart");
  expect(screen.getByText("FREE")).toBeOnTheScreen();
  await press("Remove item");
  await screen.findByText("You've lost your free gift");
  await press("Got it");
  expect(screen.queryByText("FREE")).toBeNull();
  expect(screen.getByLabelText("Spend $40 to get a free treat!. 99 percent complete.")).toBeOnTheScreen();
});

describe("when extras sell out while they are offered", () => {
  const ALL_EXTRAS = ["1000601", CHIPS, "1000709", TART, "1000904", "1001101"];

  async function openExtras() {
    const order = await openOrder();
    order.CartStore.clear();
    order.addLine("1000401");
    await drawWithStores(order.stores);
    await goTo("CartSheet");
    const sellOut = async (plus: readonly string[]) => {
      order.server.world.restaurants.find(({ id }) => id === "274")?.soldOut.push(...plus);
      await act(() => order.MenuStore.loadMenu(order.MenuStore.preferences, true, { force: true }));
    };
    return { ...order, sellOut };
  }

  test.each([
    { left: "the picked one", soldOut: [TART] },
    { left: "all of them", soldOut: ALL_EXTRAS },
  ])("whoever picked one hears that $left can't be had", async ({ soldOut }) => {
    const { AlertsStore, CartStore, sellOut } = await openExtras();
    await press("Add Custard Tart to order");
    await sellOut(soldOut);
    expect(screen.getByText("Sold Out")).toBeOnTheScreen();
    await press("Continue to checkout");

    await waitFor(() => expect(AlertsStore.current?.body).toMatch(/sold out .*\r\nCustard Tart$/s));
    expect(navigationService.getCurrentRoute()).toBe("CartSheet");
    expect(CartStore.orderItems).toHaveLength(1);
  });

  test("whoever picked none is led on to the cart", async () => {
    const { sellOut } = await openExtras();
    expect(navigationService.getCurrentRoute()).toBe("UpsellSheet");
    await sellOut(ALL_EXTRAS);
    await arriveAt("CartSheet");
  });

  test("at a restaurant that takes the order over, the others stay on offer, and come from there", async () => {
    const { AlertsStore, CartStore, changeSettings, server } = await openExtras();
    server.world.restaurants.find(({ id }) => id === "112")?.soldOut.push("1000709");
    await press("Add Custard Tart to order");
    await press("Add Corn Cob to order");
    await act(() => changeSettings({ restaurantId: "112" }));
    await press("Add Choc-Chip Cookie to order");
    await press("Continue to checkout");

    expect(AlertsStore.current?.body).toMatch(/sold out .*\r\nCorn Cob$/s);
    const productIds = ["1000401", TART, "1000904"].map((plu) => `PICK_UP-112-${plu}`);
    expect(CartStore.orderItems.map(({ product }) => product?.id)).toEqual(productIds);
  });
});

test("extras that ask nothing are offered once for a cart, and go into it by PLU, nine at most", async () => {
  const flags = { "show-braze-hot-picks": false };
  const { addLine, CartStore, MenuStore, stores } = await openOrder({ flags });
  CartStore.clear();
  addLine(CHIPS);
  const { upsellModal, ...menu } = MenuStore.menu!.snapshot;
  const recommendedProducts = [`${menu.id}-1000401`, ...upsellModal!.recommendedProducts];
  MenuStore.restoreMenuFromSnapshot({ ...menu, upsellModal: { ...upsellModal!, recommendedProducts } });
  const track = jest.spyOn(analytics, "track");
  await drawWithStores(stores);
  await goTo("CartSheet");
  for (let taps = 0; taps < 10; taps += 1) await press("Add Custard Tart to order");
  expect(screen.queryByRole("button", { name: "Add Classic Burger to order" })).toBeNull();
  await press("Add Corn Cob to order");
  await press("Add Regular Chips to order");
  await press("Remove Regular Chips from order");
  const onward = button("Continue to checkout");
  await fireEvent.press(onward);
  await fireEvent.press(onward);

  expect(navigationService.getCurrentRoute()).toBe("CartSheet");
  expect(CartStore.orderItems.slice(1).map(({ product, quantity }) => [product?.plu, quantity])).toEqual([
    ["1000709", 1],
    [TART, 9],
  ]);
  expect(track.mock.calls.filter(([event]) => event === "Upsell Item Added")).toHaveLength(3);

  await goBack();
  await goTo("CartSheet");
  expect(navigationService.getCurrentRoute()).toBe("CartSheet");
});

test.each([
  { since: "nothing", plus: [], restaurantId: undefined },
  { since: "a new line", plus: [TART], restaurantId: "274" },
])("after a confirmed order and $since, the cart opens for the next", async ({ plus, restaurantId }) => {
  const { addLine, CartStore, OrderConfirmationState, OrderingContextStore } = await openCart();
  await press("Redeem Zesta-Points", "switch");
  await press("Checkout");
  await press("Confirm");
  await screen.findByText("Get excited");
  await press("Close");

  await act(() => plus.forEach((plu) => void addLine(plu)));
  await goTo("CartSheet");
  expect(CartStore.orderItems.map(({ product }) => product?.plu)).toEqual(plus);
  expect(OrderingContextStore.restaurantId).toBe(restaurantId);
  expect(OrderConfirmationState.hasFiredPurchaseEvent).toBe(false);
});

describe("a group's guest", () => {
  test("hears that the notes from before don't go along", async () => {
    const { CartStore } = await openAsGroupGuest();
    expect(screen.queryByText(/Your notes don't go with/)).toBeNull();
    await act(() => CartStore.updateNotes("No nuts!"));
    expect(screen.getByText(/Your notes don't go with a group's order.*“No nuts!”$/)).toBeOnTheScreen();
  });

  test("sees the whole total, though they had chosen points for it before they joined", async () => {
    const { CartStore } = await openAsGroupGuest();
    await act(() => CartStore.togglePoints(true));
    expect(totals()).toHaveTextContent("Subtotal$4.95Total$4.95");
  });

  test.each<{ answer: Answer; text: RegExp }>([
    {
      answer: { data: { createOrder: { success: false, message: "The table is gone." } } },
      text: /table is gone/,
    },
    { answer: { data: { createOrder: { success: false } } }, text: /couldn't complete your order/ },
    { answer: { cutOff: true }, text: /ask your host whether it has arrived/ },
  ])("reads $text, and a second try adds their cart once", async ({ answer, text }) => {
    const { server } = await openAsGroupGuest();
    server.answerNext("CreateOrder", answer);
    await press("Add to group order");
    await screen.findByText(text);
    await press("Back to your order");
    await press("Add to group order");
    await screen.findByText("You're all set");
    expect(server.world.groups[0]?.carts).toHaveLength(1);
  });

  test("can't leave while their cart is on its way", async () => {
    const { server } = await openAsGroupGuest();
    const sending = server.holdNext("CreateOrder");
    await press("Add to group order");
    await act(() => sending.asked);
    await press("Close");
    await goBack();
    expect(navigationService.getCurrentRoute()).toBe("CartSheet");
    sending.release();
    await screen.findByText("You're all set");
  });

  test("hears that it was added, though their session has ended meanwhile", async () => {
    const { server, stores } = await openAsGroupGuest();
    const answer = server.holdNext("CreateOrder");
    await press("Add to group order");
    await act(() => answer.asked);
    await act(() => stores.loseSession());
    answer.release();
    await screen.findByText("You're all set");
  });

  test("sends nothing if they close the cart while it is checked", async () => {
    const { CartStore, OrderStore, server } = await openAsGroupGuest();
    outlastApproval();
    const check = server.holdNext("ValidateOrder");
    await press("Add to group order");
    await act(() => check.asked);
    await press("Close");
    check.release();
    await waitFor(() => expect(CartStore.loading).toBe(false));
    expect(OrderStore.status).toBe("NEW");
    expect(server.received("CreateOrder")).toEqual([]);
  });
});

describe("a host's checkout looks at the group once more", () => {
  async function openAsHost(): Promise<Order> {
    const order = await openOrder(table);
    order.OrderingContextStore.updateSettings(table);
    await order.GroupOrderStore.createGroup({ name: "Book club" });
    await showCart(order);
    return order;
  }

  function handInTart({ MenuStore, server }: Order, name: string): void {
    const tart = { product: `${MenuStore.menu?.id}-${TART}`, quantity: 1, choices: {} };
    server.world.groups[0]?.carts.push({ id: name, name, cartItems: [tart] });
  }

  test("and stays in the cart when a guest's has just come", async () => {
    const order = await openAsHost();
    handInTart(order, "Zoe");
    await press("Checkout");
    await screen.findByText(/Zoe just added 1 × Custard Tart/);
    await press("OK");
    expect(screen.getByRole("header", { name: "Zoe" })).toBeVisible();

    await press("Checkout");
    expect(await screen.findByTestId("checkout-totals")).toHaveTextContent(/Total\$9\.45/);
  });

  test("and so does Confirm. After that, who came too late is named", async () => {
    const order = await openAsHost();
    const { server } = order;
    await press("Checkout");
    await choose(/Ending 1111/);
    handInTart(order, "Zoe");
    await press("Confirm");
    await screen.findByText(/Zoe just added 1 × Custard Tart/);
    await press("OK");
    expect(server.received("CreateOrder")).toEqual([]);

    const placed = server.holdNext("CreateOrder");
    await press("Checkout");
    await press("Confirm");
    await act(() => placed.asked);
    handInTart(order, "Noah");
    placed.release();
    await screen.findByText(
      "What Noah added while you were paying isn't part of your order. Please let them know.",
    );
    expect(server.received("CreateOrder")).toMatchObject([{ input: { orderItems: [{}, {}] } }]);
  });

  test("and a payment that breaks down ends the group, of which the host is told", async () => {
    const { server } = await openAsHost();
    server.answerNext("CreateOrder", { data: { createOrder: { success: false } } });
    await press("Checkout");
    await choose(/Ending 1111/);
    await press("Confirm");
    await press("Return to Menu");
    await screen.findByText("Your group order has ended");
  });

  test("and is closed once the group has ended overnight", async () => {
    const { stores } = await openAsHost();
    await press("Checkout");
    await screen.findByText("Payment Method");
    await act(() => forgetVisit(stores, 12 * 60 * 60 * 1000));
    await press("OK");
    expect(navigationService.getCurrentRoute()).toBe("Home");
  });

  test("and leaves it to the host whether to go on when that fails", async () => {
    const { server } = await openAsHost();
    const alert = jest.spyOn(Alert, "alert");
    async function checkOutAndAnswer(answer: string): Promise<void> {
      alert.mockClear();
      server.answerNext("groupCarts", { errors: [{ message: "Busy" }] });
      await press("Checkout");
      await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe("We couldn't check your group"));
      await act(async () => alert.mock.lastCall?.[2]?.find(({ text }) => text === answer)?.onPress?.());
    }

    await checkOutAndAnswer("Back to your order");
    await checkOutAndAnswer("Check out anyway");
    await screen.findByTestId("checkout-totals");
  });
});

describe("a dish that sells out before the checkout", () => {
  test.each([
    { whose: "a group's host", isHost: true },
    { whose: "somebody alone", isHost: false },
  ])("lets $whose go on at once: $isHost", async ({ isHost }) => {
    const order = await openOrder(table);
    const { AlertsStore, GroupOrderStore, OrderingContextStore, server } = order;
    OrderingContextStore.updateSettings(table);
    if (isHost) await GroupOrderStore.createGroup({ name: "Book club" });
    order.addLine(TART);
    await showCart(order);
    server.world.restaurants[0]!.soldOut.push(TART);
    outlastApproval();
    await press("Checkout");
    await screen.findByText(/not available for dine in.*Custard Tart$/s);
    await press("Stay here", "link");
    expect(AlertsStore.current).toBeNull();
    if (!isHost) {
      await waitFor(() => expect(totals()).toHaveTextContent("Subtotal$4.95Total$4.95"));
      expect(screen.queryByText("Payment Method")).toBeNull();
      await press("Checkout");
    }
    expect(await screen.findByTestId("checkout-totals")).toHaveTextContent(/Total\$4\.95/);
  });
});

test("a gift that a table has earned is its host's to choose, and goes with the order", async () => {
  const order = await openOrder(table);
  const { CartStore, GroupOrderStore, MenuStore, OrderingContextStore, server } = order;
  OrderingContextStore.updateSettings(table);
  await GroupOrderStore.createGroup({ name: "Book club" });
  const burger = { product: `${MenuStore.menu?.id}-1000401` };
  for (const id of ["Ava", "Bo"]) CartStore.addSubCart({ id, name: id, orderItems: [burger] });
  await showCart(order);
  await press("Select Regular Chips");
  await press("Remove Regular Chips");
  await press("Select Regular Chips");
  await press("Checkout");
  await choose(/Ending 1111/);
  await press("Confirm");
  await screen.findByText("Get excited");
  expect(server.received("CreateOrder")).toMatchObject([{ input: { selectedGiftPlu: CHIPS } }]);
});

test("a table can order once its host has taken out the only dish of a guest, which is refused", async () => {
  const order = await openOrder(table);
  const { CartStore, GroupOrderStore, MenuStore, OrderingContextStore, server } = order;
  OrderingContextStore.updateSettings(table);
  await GroupOrderStore.createGroup({ name: "Book club" });
  server.world.restaurants[0]!.soldOut.push(TART);
  server.answerNext("getMenu", { data: { menu: null } });
  CartStore.addSubCart({ id: "1", name: "Zoe", orderItems: [{ product: `${MenuStore.menu?.id}-${TART}` }] });
  await showCart(order);
  await screen.findByText(/^Custard Tart \(Zoe\) is sold out/);
  expect(button("Checkout")).toBeDisabled();

  await fireEvent.press(screen.getAllByRole("link", { name: "Remove 1 item" })[1]!);
  await press("Checkout");
  expect(await screen.findByTestId("checkout-totals")).toHaveTextContent(/Total\$4\.95/);
});

test("a group's host sees everybody's part, their own first, and can only take out whole parts", async () => {
  const order = await openOrder(table);
  const { CartStore, GroupOrderStore, MenuStore, OrderingContextStore } = order;
  OrderingContextStore.updateSettings(table);
  await GroupOrderStore.createGroup({ name: "Book club" });
  const tart = { product: `${MenuStore.menu?.id}-${TART}` };
  CartStore.addSubCart({ id: "1", name: "Zoe", orderItems: [{ ...tart, quantity: 3 }] });
  CartStore.addSubCart({ id: "2", name: "Ana", orderItems: [tart, tart] });
  await showCart(order);

  const names = screen.getAllByRole("header", { name: /^(You|Ana|Zoe)$/ });
  expect(names.map(({ children }) => children.join())).toEqual(["You", "Ana", "Zoe"]);
  expect(screen.queryByRole("button", { name: /^Edit|quantity$/, disabled: false })).toBeNull();
  expect(screen.getAllByRole("link", { name: "Remove 1 item" })).toHaveLength(2);

  await press("Remove 2 items", "link");
  expect(within(totals()).getAllByText("$18.45")).toHaveLength(2);
  await press("Undo", "link");
  await waitFor(() => expect(CartStore.itemCount).toBe(6));
});

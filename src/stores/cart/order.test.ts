/*
 * Drives a checkout from the press of the button to the stored order, against a server whose world
 * the tests can change and whose answers they can script, hold back or break off. Each test opens
 * its own checkout, prepares the server or the clock, sends the order, and compares what the guest
 * sees with what the server has received and stored. An answer has to be queued before the request
 * that it is for, and a held one lets a test act while that request is open. Payment steps send
 * the order again with the answer of the step, so one order can take several CreateOrder requests.
 */
import { when } from "mobx";
import type { Answer } from "../../../backend/steering";
import type { Restaurant } from "../../../backend/world/restaurants/Restaurant";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { analytics } from "../../services/analytics";
import { Hub } from "../../services/auth";

const meal = "1000251";
const tart = "1000901";
const breakfast = "1001402";
/**
 * One approval is needed with this card, so an order takes two CreateOrder requests: the first
 * opens the step, the second carries its answer.
 */
const asksOnce = "4333 3333 3333 3339";
/**
 * Two approvals are needed with this card, which makes three CreateOrder requests for one order.
 */
const asksTwice = "4444 4444 4444 4448";

/** Mia's, from other days. */
const pastOrders = 4;

// Follows one order through its whole life: the split between points and card, both steps, the
// stored order, the new balance, the purchase event and the emptied cart.
test("a customised meal, paid with points and a card that asks twice", async () => {
  const track = jest.spyOn(analytics, "track");
  const { answerStep, CartStore, mia, OrderStore, server, stores, submit } = await openTestCheckout({
    card: asksTwice,
  });
  CartStore.setLoyaltyPointsToRedeem(5);
  // Changing the points changes what has to be paid, so the test waits until the cart lets an
  // order through again before it looks for an error.
  await when(() => CartStore.allowCreateOrder);
  expect(CartStore.error).toBe(false);

  // Amounts with an underscore are in cents. The order costs 19.65 and 5 points pay 5.00 of it, so
  // the card is asked for 1965 - 500 = 1465.
  expect(await submit()).toMatchObject({ submitted: false, action: { type: "threeDS2", amount: 14_65 } });
  await answerStep("Approve");
  expect(OrderStore.status).toBe("PAYMENT_ACTION_REQUIRED");
  // The first approval only leads to the second question, so nothing may be stored yet.
  expect(mia.orders).toHaveLength(pastOrders);
  await answerStep("Approve");

  expect(OrderStore.status).toBe("SUBMITTED");
  expect(mia.orders).toHaveLength(pastOrders + 1);
  // The newest order comes first in the list. Its total is in dollars, while the shares in the
  // split are in cents: 500 + 1465 = 1965, which is 19.65.
  expect(mia.orders[0]).toMatchObject({
    orderTotal: 19.65,
    orderTotalSplitArray: [
      { paymentType: "LOYALTY", orderTotal: 5_00 },
      { paymentType: "CREDIT_CARD", orderTotal: 14_65 },
    ],
    orderItems: [
      { productId: meal, choices: [{ name: "Regular Chips" }, { name: "Hot" }, { name: "Cola 600ml" }] },
    ],
  });
  // Points are earned on what the card pays, not on what the points pay: a tenth of 14.65 is
  // 1.465, rounded to 1.47. That leaves 42.5 - 5 + 1.47 = 38.97, compared loosely because these
  // are floating-point sums.
  expect(mia.balances.points).toBeCloseTo(42.5 - 5 + 1.47);
  expect(stores.MemberStore.profile?.balances.points).toBeCloseTo(42.5 - 5 + 1.47);

  // Taken before the cart is cleared, so that the event and the requests are compared with the id
  // that the order was sent under.
  const { cartId } = CartStore;
  stores.OrderConfirmationState.firePurchaseEvent();
  CartStore.clear();
  const purchase = {
    cartId,
    total: 19.65,
    paymentType: "Loyalty,Credit Card",
    products: [{ product_id: meal }],
  };
  // Other events are tracked along the way, so only this one is picked out. The list has to match
  // in length too, which proves that the purchase is reported once.
  expect(track.mock.calls.filter(([event]) => event === "Order Completed")).toMatchObject([
    ["Order Completed", purchase],
  ]);
  // The first request and both answered steps carry the same cart id, which ties the three of them
  // to one order. A fourth request would fail the comparison.
  expect(server.received("CreateOrder")).toMatchObject(Array(3).fill({ input: { cartId } }));
  expect(CartStore).toMatchObject({ itemCount: 0, paymentTypes: [], submitted: false });
});

// The points are chosen so that the balance ends where it began: 19.65 - 1.79 = 17.86 is left for
// the card, and a tenth of that is 1.786, rounded to 1.79.
test("an order that earns as many points as it uses is in the statement and the savings at once", async () => {
  const { CartStore, stores, submit } = await openTestCheckout();
  const { MemberStore, TransactionStore } = stores;
  CartStore.setLoyaltyPointsToRedeem(1.79);
  expect(await submit()).toEqual({ submitted: true });

  // The balance can't show whether the profile has been loaded again, since it is 42.5 before and
  // after. The savings do change, so they are what the test waits for.
  await when(
    () => TransactionStore.loaded && MemberStore.profile?.pointsInDollarsSavedFormatted === "120.19",
  );
  expect(TransactionStore.transactions[0]).toMatchObject({
    price: 19_65,
    pointsEarned: 1.79,
    pointsUsed: 1.79,
  });
  expect(MemberStore.profile?.balances.points).toBe(42.5);
});

test("an order that uses the member's last points is no reason to tell of too few", async () => {
  const { CartStore, mia, stores, submit } = await openTestCheckout();
  // This changes the server's record only. The profile has to be loaded again before the app knows
  // of the 5 points.
  mia.balances.points = 5;
  await stores.MemberStore.loadProfile();
  CartStore.setLoyaltyPointsToRedeem(5);

  expect(await submit()).toEqual({ submitted: true });

  expect(stores.MemberStore.profile?.balances.points).toBeCloseTo(1.47);
  // The order still holds its 5 points although the new balance is just the 1.47 that it earned.
  // Comparing the two after the order is placed would wrongly warn of too few points.
  expect(CartStore.loyaltyPointsToRedeem).toBe(5);
  expect(stores.AlertsStore.current).toBeNull();
});

describe("however often it is sent, an order is placed once", () => {
  test("after a double tap and a payment answer that comes three times", async () => {
    const { addLine, answerStep, CartStore, mia, OrderStore, paymentStandIn, server, submit } =
      await openTestCheckout({ card: asksOnce });
    // Both calls start before either is awaited, as with a double tap. The second has to be turned
    // away while the first is still under way.
    const [outcome, ignored] = await Promise.all([submit(), submit()]);
    expect(ignored).toEqual({ submitted: false });

    // The approval arrives twice here, and the late one below is the third time.
    paymentStandIn.nextAnswer = "twice";
    await answerStep("Approve");
    expect(OrderStore.status).toBe("SUBMITTED");
    expect(CartStore.submitted).toBe(true);

    // The payment data names the step that an answer belongs to. Keeping it lets the test send the
    // same answer again after the order has been placed.
    const { paymentData } = outcome.action as { paymentData: string };
    const late = { paymentDetails: { answer: "approved" }, paymentData };
    expect(await submit(late)).toEqual({ submitted: false });
    CartStore.clear();
    // A submitted status or an empty cart could also be what turns the late answer away. With a
    // fresh status and a new dish in the cart, only its belonging to a finished step is left as a
    // reason.
    OrderStore.setStatus("NEW");
    addLine(meal);
    expect(await submit(late)).toEqual({ submitted: false });
    expect(OrderStore.status).toBe("NEW");
    // One request opened the step and one brought the approval. Neither the second tap nor a
    // repeated answer has reached the server.
    expect(server.received("CreateOrder")).toHaveLength(2);
    expect(mia.orders).toHaveLength(pastOrders + 1);
  });

  test("after a second press while it is on its way, whatever has freed the button", async () => {
    const { mia, OrderStore, server, submit } = await openTestCheckout();
    // The held request gives two handles: one resolves when the server has been asked, the other
    // lets the answer go. Everything between them happens while the order is on its way.
    const placed = server.holdNext("CreateOrder");
    const outcome = submit();
    await placed.asked;
    // Dismissing an error may not end an order in progress, so the status has to stay as it is.
    OrderStore.dismissPaymentError();
    expect(OrderStore.status).toBe("PROCESSING");
    // Forces the status that would free the button. The second press must still be refused, so the
    // guard can't rest on the status alone.
    OrderStore.setStatus("NEW");
    expect(await submit()).toEqual({ submitted: false });
    placed.release();
    expect(await outcome).toEqual({ submitted: true });
    expect(mia.orders).toHaveLength(pastOrders + 1);
  });

  // The first request has been answered here, but the payment is still open at the bank. A press
  // in that state has to be refused just as one during a request is.
  test("after another press while the bank's page is open, whatever has freed the button", async () => {
    const { answerStep, CartStore, mia, OrderStore, server, submit } = await openTestCheckout();
    CartStore.setSplitPaymentType("PAYPAL");
    await submit();
    expect(await submit()).toEqual({ submitted: false });
    await answerStep("Approve");
    expect(OrderStore.status).toBe("SUBMITTED");
    expect(server.received("CreateOrder")).toHaveLength(2);
    expect(mia.orders).toHaveLength(pastOrders + 1);
  });

  test("after the answer of a payment step that was left for another one", async () => {
    const { CartStore, OrderStore, server, submit } = await openTestCheckout();
    CartStore.setSplitPaymentType("PAYPAL");
    // Belongs to the first payment step, which is given up on the next line. The submit after that
    // opens another step with data of its own.
    const { paymentData } = (await submit()).action as { paymentData: string };
    OrderStore.handlePaymentChallengeCancellation();
    await submit();
    // The old approval may neither place an order nor close the step that is open now. The two
    // requests counted below are the two presses, so the old answer was never sent.
    expect(await submit({ paymentDetails: { answer: "approved" }, paymentData })).toEqual({
      submitted: false,
    });
    expect(OrderStore.isPaymentStepOpen).toBe(true);
    expect(server.received("CreateOrder")).toHaveLength(2);
  });

  test("after an answer of the payment module that no order has asked for", async () => {
    const { OrderStore, server, submit } = await openTestCheckout();
    // The status alone claims that a payment is open, without an order having been sent. An answer
    // in this state must not start one.
    OrderStore.setStatus("PAYMENT_CHALLENGED");
    expect(await submit({ paymentData: "stray" })).toEqual({ submitted: false });
    expect(server.received("CreateOrder")).toEqual([]);
  });

  test("after half a minute without an answer", async () => {
    const { CartStore, mia, OrderStore, server, stores, submit } = await openTestCheckout();
    CartStore.setLoyaltyPointsToRedeem(5);
    const answer = server.holdNext("CreateOrder");
    // The timers are replaced before the order is sent, so that its time limit runs on the fake
    // clock. The three that stay real let promises and the server's replies go on while that clock
    // stands still.
    jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
    const outcome = submit();
    await answer.asked;
    // The limit is 30,000 milliseconds: at 29,999 the order is still being processed, and one more
    // gives it up.
    jest.advanceTimersByTime(29_999);
    expect(OrderStore.status).toBe("PROCESSING");
    jest.advanceTimersByTime(1);
    expect(await outcome).toEqual({ submitted: false });
    // The server finishes the order after the app has stopped waiting. Its late answer must not
    // change the status, since the guest has already been told that the outcome is unknown.
    answer.release();
    await stores.MemberStore.loadProfile();
    expect(OrderStore.status).toBe("NETWORK_ERROR");
    await when(() => !CartStore.loading);
    expect(CartStore).toMatchObject({ submitted: false, itemCount: 1 });
    // Giving up doesn't send the order again by itself. The order and the points below show that
    // the one request did go through, which is why the cart may not claim otherwise.
    expect(server.received("CreateOrder")).toHaveLength(1);
    expect(mia.orders).toHaveLength(pastOrders + 1);
    expect(mia.balances.points).toBeCloseTo(42.5 - 5 + 1.47);
  });

  test("after a payment that the guest went back from is approved all the same", async () => {
    const { answerStep, CartStore, mia, OrderStore, submit } = await openTestCheckout();
    CartStore.setSplitPaymentType("PAYPAL");
    await submit();
    expect(OrderStore.status).toBe("PAYMENT_CHALLENGED");
    // Going back ends the step on the phone, while the bank's page can still be approved. That
    // approval then finds no step to answer, and no order comes of it.
    OrderStore.handlePaymentChallengeCancellation();
    await answerStep("Approve");
    expect(OrderStore.status).toBe("NEW");
    expect(mia.orders).toHaveLength(pastOrders);
  });
});

// Without an answer the app can't know whether the group has the guest's cart. The rule tested
// here is that the same cart is sent again until the server has clearly accepted or refused it, or
// the guest has left the group.
describe("a group's guest whose cart got no answer", () => {
  // Brings a guest to the point where their cart was sent and the answer failed in the given way.
  // The error is dismissed, so each test starts with the next press.
  async function openUnanswered(answer: Answer) {
    const table = { orderType: "DINE_IN", restaurantId: "274", tableNumber: "7" } as const;
    const checkout = await openTestCheckout(table);
    const { CartStore, OrderStore, server, stores, submit } = checkout;
    async function join(id: string) {
      const group = { id, name: id, shareLink: "", status: "receiving", hostSessionId: "other", ...table };
      // The server has to know the group before its invite can be loaded, and the invite has to be
      // loaded before the guest can join.
      server.world.groups.push({ ...group, carts: [] });
      await stores.GroupOrderStore.loadInvite({ id });
      stores.GroupOrderStore.joinGroup({ inviteeName: "Mia" });
      // Sub-carts don't move during a check.
      await when(() => CartStore.isInSyncWithMenu && !CartStore.loading);
      // Empties the cart so that the tart is its only dish. The comparisons of dishes and
      // quantities below rely on that.
      CartStore.removeAllSubCarts();
      checkout.addLine(tart);
    }
    await join("club");
    server.answerNext("CreateOrder", answer);
    await submit();
    OrderStore.dismissPaymentError();
    return { ...checkout, join };
  }

  // Whether the first request arrived or was lost looks the same from the phone, so both are
  // treated alike. Only a change made in between calls for a message.
  test.each<{ fate: string; answer: Answer; isChanged: boolean }>([
    { fate: "arrived", answer: { cutOff: true }, isChanged: true },
    { fate: "was lost", answer: { unreachable: true }, isChanged: true },
    { fate: "was lost", answer: { unreachable: true }, isChanged: false },
  ])("sends it again as it was when it $fate, and is told if it has changed ($isChanged)", async (given) => {
    const { addLine, CartStore, server, stores, submit } = await openUnanswered(given.answer);
    if (given.isChanged) addLine("1000702");
    expect(await submit()).toEqual({ submitted: true });

    // The later request equals the first in full, so a dish added in between isn't in it. Sending
    // the changed cart could put the guest's dishes into the group twice.
    const [first, ...later] = server.received("CreateOrder");
    expect(later).toEqual([first]);
    // The cart goes back to what was sent, so the added dish is gone from it, and the guest is
    // told so.
    expect(CartStore.orderItems).toMatchObject([{ product: { plu: tart } }]);
    expect(stores.AlertsStore.current?.title).toBe(
      given.isChanged ? "Your changes weren't added" : undefined,
    );
  });

  test("keeps it as it was through a try at which the server breaks down", async () => {
    const { addLine, CartStore, OrderStore, server, stores, submit } = await openUnanswered({ cutOff: true });
    addLine("1000702");
    // A breakdown says nothing about the fate of the first request, so the cart stays fixed
    // through this second try as well.
    server.answerNext("CreateOrder", { errors: [{ message: "Out of order" }] });
    await submit();
    OrderStore.dismissPaymentError();
    expect(await submit()).toEqual({ submitted: true });

    expect(server.world.groups[0]?.carts).toMatchObject([{ cartItems: [{ quantity: 1 }] }]);
    expect(CartStore.orderItems.map(({ product }) => product?.plu)).toEqual([tart]);
    expect(stores.AlertsStore.current?.title).toBe("Your changes weren't added");
  });

  test("can change it once it has been refused", async () => {
    const { addLine, server, submit } = await openUnanswered({ unreachable: true });
    // A refusal with success set to false is a clear answer: the group doesn't have the cart. From
    // then on changes count, and the next request carries both dishes.
    server.answerNext("CreateOrder", { data: { createOrder: { success: false, message: "No tarts." } } });
    await submit();
    addLine("1000702");
    await submit();
    expect(server.world.groups[0]?.carts[0]?.cartItems).toHaveLength(2);
  });

  test("reads that it's the host's to pay, whatever the answer makes of that", async () => {
    const { server, stores, submit } = await openUnanswered({ unreachable: true });
    // The answer names a card with a share of 0. The confirmation must go by the group and not by
    // this split.
    const orderTotalSplitArray = [{ paymentType: "CREDIT_CARD", orderTotal: 0 }];
    server.answerNext("CreateOrder", { data: { createOrder: { success: true, orderTotalSplitArray } } });
    await submit();
    expect(stores.OrderConfirmationState.confirmationSubheading).toMatch(/added to the group/);
  });

  test("sends it to no group that they have left", async () => {
    const { join, server, stores, submit } = await openUnanswered({ unreachable: true });
    stores.GroupOrderStore.reset();
    await join("team");
    await submit();
    // The lost cart belonged to the first group, which stays empty. What was kept for it may not
    // follow the guest into the second.
    expect(server.world.groups).toMatchObject([{ carts: [] }, { carts: [{ name: "Mia" }] }]);
  });

  test("gets an order of their own if they leave the group and pay by themselves", async () => {
    // The first request did reach the group here. An order of the guest's own is still a new one,
    // with its own total of 4.50 for the tart, and isn't taken for a repeat.
    const { CartStore, mia, stores, submit } = await openUnanswered({ cutOff: true });
    stores.GroupOrderStore.reset();
    await when(() => CartStore.allowCreateOrder);
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders[0]).toMatchObject({ orderTotal: 4.5, orderItems: [{ productId: tart }] });
  });
});

describe("an order that isn't placed stays in the cart, to be placed with the next try", () => {
  const answering = (createOrder: object): Answer => ({ data: { createOrder } });

  // The status depends on what is known. An unclear outcome is a network error, a refusal with a
  // text is a payment error that shows the text, and a refusal without one is fatal. A refused
  // token counts as not sent and has its own text.
  test.each<{ because: string; answer: Answer; status: string; errorMessage?: string }>([
    {
      because: "a gateway gives up",
      answer: { status: 504, body: "<html>Gateway Time-out</html>" },
      status: "NETWORK_ERROR",
    },
    { because: "a gateway is lost", answer: { status: 502, body: "Bad Gateway" }, status: "NETWORK_ERROR" },
    { because: "a gateway is busy", answer: { status: 503, body: "{}" }, status: "NETWORK_ERROR" },
    { because: "the answer can't be read", answer: { body: '{"data":{"cre' }, status: "NETWORK_ERROR" },
    { because: "the connection breaks", answer: { unreachable: true }, status: "NETWORK_ERROR" },
    {
      because: "a gateway gives up in GraphQL's own form",
      answer: { status: 502, errors: [{ message: "Upstream", extensions: { code: "BAD_GATEWAY" } }] },
      status: "NETWORK_ERROR",
    },
    {
      because: "the server breaks down",
      answer: { errors: [{ message: "Out of order" }] },
      status: "NETWORK_ERROR",
    },
    {
      because: "the answer holds no order",
      answer: { data: { createOrder: null } },
      status: "NETWORK_ERROR",
    },
    {
      because: "its token is refused",
      answer: { errors: [{ message: "Expired", extensions: { code: "UNAUTHENTICATED" } }] },
      status: "PAYMENT_ERROR",
      errorMessage:
        "We couldn't reach your account, so your order wasn't sent. Please check your connection and try again.",
    },
    {
      because: "the request is refused",
      answer: { errors: [{ message: "Not yours", extensions: { code: "FORBIDDEN" } }] },
      status: "FATAL_ERROR",
    },
    {
      because: "it is refused",
      answer: answering({ success: false, message: "Your card was declined." }),
      status: "PAYMENT_ERROR",
      errorMessage: "Your card was declined.",
    },
    { because: "it is refused without a word", answer: answering({ success: false }), status: "FATAL_ERROR" },
    {
      because: "the server takes the guest for a robot",
      answer: answering({ success: false, action: { type: "recaptchaChallenge" } }),
      status: "RECAPTCHA_V3_FAILED",
    },
  ])("when $because", async ({ answer, status, errorMessage }) => {
    const { CartStore, mia, OrderStore, server, submit } = await openTestCheckout();
    // The id has to survive the failure, so that the next try is still the same cart to the
    // server.
    const { cartId } = CartStore;
    server.answerNext("CreateOrder", answer);
    expect(await submit()).toEqual({ submitted: false });
    expect(OrderStore.status).toBe(status);
    expect(CartStore).toMatchObject({ cartId, itemCount: 1, submitted: false });
    // Rows without a text expect undefined here, so a message that is set for a plain network
    // error would fail the test.
    expect(CartStore.payment.errorMessage).toBe(errorMessage);
    expect(mia.orders).toHaveLength(pastOrders);

    await when(() => CartStore.allowCreateOrder);
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders).toHaveLength(pastOrders + 1);
  });

  test("when the member's points are gone", async () => {
    const { CartStore, mia, OrderStore, stores, submit } = await openTestCheckout();
    CartStore.setLoyaltyPointsToRedeem(5);
    // Only the server knows that the points are gone: the app still counts on 42.5 and offers 5 of
    // them.
    mia.balances.points = 1;
    await submit();
    expect(OrderStore.status).toBe("PAYMENT_ERROR");
    expect(CartStore.payment.errorMessage).toMatch("You don't have enough points for this order.");
    // The points are taken out of the payment and the card carries the whole order, so the guest
    // can press again without changing anything.
    expect(CartStore).toMatchObject({ loyaltyPointsToRedeem: 0, paymentTypes: ["CREDIT_CARD"] });
    expect(stores.MemberStore.profile?.balances.points).toBe(1);

    expect(await submit()).toEqual({ submitted: true });
  });

  // The server changes after the checkout has shown 19.65. The old total has to be refused once,
  // so that nobody pays a price that they haven't seen, and the new one is 22.60 or 23.60.
  test.each<{ because: string; change: (restaurant: Restaurant) => void; total: number }>([
    {
      because: "a holiday has begun",
      change: ({ allHolidays }) => allHolidays.push({ date: "0503", name: "Show Day" }),
      total: 22_60,
    },
    {
      because: "the restaurant has raised its prices",
      change: (restaurant) => {
        restaurant.priceLevel = 120;
      },
      total: 23_60,
    },
  ])("when $because: it is refused once, and then costs $total cents", async ({ change, total }) => {
    const { CartStore, mia, OrderStore, server, submit } = await openTestCheckout();
    change(server.world.restaurants[0]!);
    await submit();
    expect(OrderStore.status).toBe("PAYMENT_ERROR");
    expect(CartStore.payment.errorMessage).toMatch("Prices have changed.");

    // Waiting for the total as well as for the button makes sure that the second try goes out with
    // the new price.
    await when(() => CartStore.totalPrices.cents === total && CartStore.allowCreateOrder);
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders[0]?.orderTotal).toBe(total / 100);
  });

  test("when the delivery has become dearer: it is refused once, and then costs the new fee", async () => {
    const { CartStore, changeSettings, mia, server, stores, submit } = await openTestCheckout();
    // Set for every restaurant, so it doesn't matter which one the delivery address leads to.
    for (const restaurant of server.world.restaurants) restaurant.colaDeliversFree = true;
    await stores.DeliveryStore.setDeliveryAddress(mia.addresses[0]!);
    await changeSettings({ orderType: "DELIVERY" });
    // Waits for the check to begin before waiting for it to end. Otherwise the state from before
    // the change of settings could already satisfy the second wait.
    await when(() => CartStore.loading);
    await when(() => CartStore.allowCreateOrder);
    expect(CartStore.totalPrices.cents).toBe(21_60);
    for (const restaurant of server.world.restaurants) restaurant.colaDeliversFree = false;
    await submit();
    expect(CartStore.payment.errorMessage).toMatch("Prices have changed.");

    await when(() => CartStore.allowCreateOrder);
    expect(await submit()).toEqual({ submitted: true });
    // The free delivery made it 21.60. The fee adds 4.95, which gives 26.55.
    expect(mia.orders[0]?.orderTotal).toBe(26.55);
  });

  test("when the phone finds no way to the server, though it takes itself for connected", async () => {
    const { CartStore, mia, OrderStore, submit } = await openTestCheckout();
    // Kept from before the replacement, so that other requests still get through. Calling the
    // global one inside it would call itself without end.
    const { fetch } = globalThis;
    const noWay = new Error('java.net.UnknownHostException: Unable to resolve host "api.ardel.example"');
    const network = jest.spyOn(globalThis, "fetch").mockImplementation(async (...request) => {
      if (String(request[1]?.body).includes("CreateOrder")) throw noWay;
      return fetch(...request);
    });
    expect(await submit()).toEqual({ submitted: false });
    network.mockRestore();
    // The host name couldn't be resolved, so the order can't have left the phone. That is why this
    // is a payment error which says that nothing was sent, and not a network error with an open
    // outcome.
    expect(OrderStore.status).toBe("PAYMENT_ERROR");
    expect(CartStore.payment.errorMessage).toMatch("your order wasn't sent");

    await when(() => CartStore.allowCreateOrder);
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders).toHaveLength(pastOrders + 1);
  });

  test("when the session can't be renewed for want of a connection", async () => {
    const { CartStore, mia, OrderStore, server, submit } = await openTestCheckout();
    // Two hours on, the session has to be renewed before the order can be sent.
    jest.setSystemTime(Date.now() + 2 * 60 * 60_000);
    // The identity client tries three times.
    for (const _ of [1, 2, 3]) server.answerNext("GetTokensFromRefreshToken", { unreachable: true });
    expect(await submit()).toEqual({ submitted: false });
    // The renewal comes before the order, so its failure leaves the server without a request, and
    // the text can say for certain that nothing was sent.
    expect(server.received("CreateOrder")).toEqual([]);
    expect(OrderStore.status).toBe("PAYMENT_ERROR");
    expect(CartStore.payment.errorMessage).toMatch("your order wasn't sent");

    await when(() => CartStore.allowCreateOrder);
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders).toHaveLength(pastOrders + 1);
  });

  const passed = "The time that you chose has passed. Please choose another one.";
  const tooLate = "Unfortunately, the restaurant will not be able to complete this order today.";
  // The rows come in pairs around a limit. A pick-up at 12:30 still goes at 12:29:59 but not at
  // 12:31, a late order goes at 21:40 but not at 21:58, and breakfast goes at 11:00:00 but not a
  // second later.
  test.each([
    { from: "12:00", at: "12:31:00", time: "12:30", restaurantId: "112", message: passed },
    { from: "12:00", at: "12:29:59", time: "12:30", restaurantId: "112", message: undefined },
    { from: "21:30", at: "21:58:00", time: undefined, restaurantId: "112", message: tooLate },
    { from: "21:30", at: "21:40:00", time: undefined, restaurantId: "112", message: undefined },
    { from: "10:30", at: "11:00:01", time: undefined, restaurantId: "274", message: /^The menu has changed/ },
    { from: "10:30", at: "11:00:00", time: undefined, restaurantId: "274", message: undefined },
  ])("when it waits from $from to $at for a pick-up at $time: $message", async (given) => {
    const today = (time: string) => `2024-03-05T${time}+11:00`;
    const { addLine, changeSettings, CartStore, server, stores, submit } = await openTestCheckout({
      now: today(given.from),
      restaurantId: given.restaurantId,
    });
    if (given.time) await changeSettings({ schedule: "SCHEDULED", time: today(given.time) });
    if (given.restaurantId === "274") addLine(breakfast);
    // Only the clock moves, as if the checkout had been left open. The app has to notice at the
    // press itself that the time has run out.
    jest.setSystemTime(Date.parse(today(given.at)));
    expect(await submit()).toEqual({ submitted: !given.message });
    // A refusal of this kind is decided on the phone, so the server receives nothing. An accepted
    // row sends one request and has no message to compare.
    expect(server.received("CreateOrder")).toHaveLength(given.message ? 0 : 1);
    if (!given.message) return;
    expect(CartStore.payment.errorMessage).toMatch(given.message);
    expect(CartStore.itemCount).toBe(1);
    expect(stores.AlertsStore.alerts).toHaveLength(given.restaurantId === "274" ? 1 : 0);
  });

  // The tart costs 4.50, so the total falls from 24.15 to 19.65. With 10 points the card pays
  // 9.65. With 22 points only 19.65 of them are used, and the card's share falls from 2.15 to 0.
  test.each([
    { points: 10, shares: { loyalty: 10_00, rest: 9_65 } },
    { points: 22, shares: { loyalty: 19_65, rest: 0 } },
  ])("when a dish is sold out meanwhile: the rest, with $points points, is paid next", async (given) => {
    const { addLine, CartStore, mia, OrderStore, server, stores, submit } = await openTestCheckout();
    addLine(tart);
    CartStore.setLoyaltyPointsToRedeem(given.points);
    expect(CartStore.totalPrices.cents).toBe(24_15);
    // Only the server knows this at first. The app learns of it from the refusal, then takes the
    // dish out of the cart.
    server.world.restaurants[0]?.soldOut.push(tart);
    expect(await submit()).toEqual({ submitted: false });
    expect(CartStore.payment.errorMessage).toBe("Custard Tart is sold out.");
    OrderStore.dismissPaymentError();
    await when(() => stores.AlertsStore.alerts.length > 0);
    expect(stores.AlertsStore.alerts).toMatchObject([{ body: expect.stringMatching(/\r\nCustard Tart$/) }]);
    expect(CartStore.paymentShares).toMatchObject(given.shares);
    expect(mia.orders).toHaveLength(pastOrders);

    await when(() => CartStore.isReadyToPay);
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders[0]?.orderTotal).toBe(19.65);
  });

  test("when the card is declined, which the guest reads at once, though a dish has sold out too", async () => {
    const { addLine, CartStore, OrderStore, server, stores, submit } = await openTestCheckout();
    addLine(tart);
    server.world.restaurants[0]?.soldOut.push(tart);
    server.answerNext("CreateOrder", {
      data: { createOrder: { success: false, message: "Your card was declined." } },
    });
    // Holding the menu keeps the sold-out dish unknown to the app for now. The guest has to read
    // about the card without waiting for that load.
    const menu = server.holdNext("getMenu");
    await submit();
    expect(OrderStore.status).toBe("PAYMENT_ERROR");
    expect(CartStore.payment.errorMessage).toBe("Your card was declined.");
    expect(stores.AlertsStore.alerts).toEqual([]);

    menu.release();
    await when(() => stores.AlertsStore.alerts.length > 0);
    expect(stores.AlertsStore.current?.body).toMatch(/\r\nCustard Tart$/);
    // The news about the dish comes on top and leaves the payment error in place.
    expect(OrderStore.status).toBe("PAYMENT_ERROR");
    await when(() => CartStore.allowCreateOrder);
  });

  test.each([
    { message: "Custard Tart is sold out.", reads: "Custard Tart is sold out." },
    { message: null, reads: "Your order wasn't placed, and nothing was charged." },
  ])("when a dish is sold out while the guest is at their bank, and they read: $reads", async (given) => {
    const { addLine, answerStep, CartStore, mia, OrderStore, server, stores, submit } =
      await openTestCheckout({ card: asksOnce });
    addLine(tart);
    await submit();
    server.world.restaurants[0]?.soldOut.push(tart);
    // Queued after the first request has gone out, so it answers the one that carries the
    // approval.
    server.answerNext("CreateOrder", {
      data: { createOrder: { success: false, message: given.message } },
    });
    await answerStep("Approve");
    expect(OrderStore.status).toBe("PAYMENT_ERROR");
    // Without a text from the server the guest still has to learn that nothing was charged, since
    // they have just approved a payment.
    expect(CartStore.payment.errorMessage).toBe(given.reads);
    await when(() => stores.AlertsStore.alerts.length > 0);

    OrderStore.dismissPaymentError();
    await when(() => CartStore.isReadyToPay);
    await submit();
    await answerStep("Approve");
    expect(mia.orders).toHaveLength(pastOrders + 1);
    expect(mia.orders[0]?.orderTotal).toBe(19.65);
  });

  test("when the restaurant changes with the last tap", async () => {
    const { CartStore, mia, OrderStore, server, stores, submit } = await openTestCheckout();
    // The order is sent right after this, before the cart has moved to the other restaurant's
    // menu. Sending the old dishes there has to be prevented on the phone.
    stores.OrderingContextStore.updateSettings({ restaurantId: "112" });
    await submit();
    expect(OrderStore.status).toBe("PAYMENT_ERROR");
    expect(CartStore.payment.errorMessage).toMatch("The menu has changed");
    expect(server.received("CreateOrder")).toEqual([]);
    // The failed press has moved the cart along: the dish now belongs to the new restaurant, so
    // the second press can be accepted.
    expect(CartStore.orderItems[0]?.product?.id).toBe(`PICK_UP-112-${meal}`);

    OrderStore.dismissPaymentError();
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders[0]).toMatchObject({ restaurantId: "112", orderItems: [{ productId: meal }] });
  });
});

// Before a payment step some of these failures mean that nothing was sent, and the guest may
// simply try again. After an approval they leave the outcome open, so they have to end
// differently.
describe("whoever has approved at their bank may have paid, and isn't asked to pay again", () => {
  type Checkout = Awaited<ReturnType<typeof openTestCheckout>>;

  function letSessionAge({ server }: Checkout, answer: Answer): void {
    jest.setSystemTime(Date.now() + 2 * 60 * 60_000);
    // The identity client tries three times.
    for (const _ of [1, 2, 3]) server.answerNext("GetTokensFromRefreshToken", answer);
  }

  // The same kinds of failure give a payment error or a fatal error when they hit the first
  // request. Here they all have to become a network error.
  test.each<{ because: string; disturb(checkout: Checkout): void }>([
    {
      because: "the session can't be renewed for want of a connection",
      disturb: (checkout) => letSessionAge(checkout, { unreachable: true }),
    },
    {
      because: "the server refuses their token",
      disturb: ({ server }) =>
        server.answerNext("CreateOrder", {
          errors: [{ message: "Expired", extensions: { code: "UNAUTHENTICATED" } }],
        }),
    },
    {
      because: "the server refuses the request",
      disturb: ({ server }) =>
        server.answerNext("CreateOrder", {
          errors: [{ message: "Not yours", extensions: { code: "FORBIDDEN" } }],
        }),
    },
    {
      because: "the phone finds no way to the server",
      disturb() {
        const noWay = new Error('java.net.UnknownHostException: Unable to resolve host "api.ardel.example"');
        // Fails just the next request and then lets the others through.
        jest.spyOn(globalThis, "fetch").mockRejectedValueOnce(noWay);
      },
    },
  ])("though $because", async ({ disturb }) => {
    const checkout = await openTestCheckout({ card: asksOnce });
    const { answerStep, OrderStore, submit } = checkout;
    await submit();
    // Comes between the opened step and its answer, so the first request succeeds and the failure
    // hits the one that follows the approval.
    disturb(checkout);
    await answerStep("Approve");
    expect(OrderStore.status).toBe("NETWORK_ERROR");
  });

  test("though their session turns out to have run out", async () => {
    const checkout = await openTestCheckout({ card: asksOnce });
    const { answerStep, CartStore, OrderStore, stores, submit } = checkout;
    // The app's own reaction to a lost session is connected by hand here. It is disconnected below
    // so that it doesn't answer events of later tests.
    const stopListening = Hub.listen("auth", ({ payload }) => {
      if (payload.event === "signOut") stores.loseSession();
    });
    await submit();
    const refusal = { __type: "NotAuthorizedException", message: "Refresh Token has expired" };
    letSessionAge(checkout, { status: 400, body: JSON.stringify(refusal) });
    await answerStep("Approve");
    stopListening();

    expect(OrderStore.status).toBe("NEW");
    // The session is gone and the status is new again, so this alert is what keeps the guest from
    // paying a second time: it tells them to wait.
    expect(stores.AlertsStore.alerts).toMatchObject([{ body: expect.stringMatching(/wait for it before/) }]);
    await stores.MemberStore.loadProfile();
    expect(CartStore.isEmpty).toBe(true);
  });
});

test("what the guest approved at their bank is what they get, though the menu changed meanwhile", async () => {
  const { answerStep, CartStore, mia, server, stores, submit } = await openTestCheckout({ card: asksOnce });
  await submit();
  // This is the server's own list, so pushing and popping changes what the restaurant sells at
  // once.
  const { soldOut } = server.world.restaurants[0]!;
  soldOut.push(meal);
  await stores.MenuStore.refreshMenu();
  expect(CartStore.itemCount).toBe(0);
  // The dish is on sale again for the server, while the app's cart is still empty. The order can
  // therefore only come from what was sent before the bank's question.
  soldOut.pop();

  await answerStep("Approve");
  expect(mia.orders[0]).toMatchObject({ orderTotal: 19.65, orderItems: [{ productId: meal }] });
  // The cart shows the ordered dish again, so it agrees with what was paid.
  expect(CartStore.orderItems).toMatchObject([{ product: { plu: meal } }]);
});

test("a check of the order makes way for the payment's answer", async () => {
  const { answerStep, CartStore, OrderStore, server, stores, submit } = await openTestCheckout({
    card: asksOnce,
  });
  await submit();
  // The check will end with an error, but only when the test lets it. That allows the payment's
  // answer to overtake it.
  const verdict = server.holdNext("ValidateOrder", { errors: [{ message: "Too late" }] });
  const placed = server.holdNext("CreateOrder");
  const checked = CartStore.validateOrder();
  await verdict.asked;
  const answered = answerStep("Approve");
  await placed.asked;
  verdict.release();
  await checked;
  await stores.RestaurantStore.loadRestaurants();
  // The check has failed by now, yet its error isn't counted, and the cart stays busy because the
  // order is still open. Taking over the result would free the button in the middle of a payment.
  expect(CartStore).toMatchObject({ loading: true, error: false });
  placed.release();
  await answered;
  expect(OrderStore.status).toBe("SUBMITTED");
});

test("a member whose session has run out pays for nothing", async () => {
  const { CartStore, OrderStore, server, stores, submit } = await openTestCheckout();
  const stopListening = Hub.listen("auth", ({ payload }) => {
    if (payload.event === "signOut") stores.clearSessionData();
  });
  jest.setSystemTime(Date.now() + 24 * 60 * 60_000);
  const refusal = { __type: "NotAuthorizedException", message: "Refresh Token has expired" };
  // One answer is enough here: a refusal is final, unlike a broken connection, which the identity
  // client tries three times.
  server.answerNext("GetTokensFromRefreshToken", { status: 400, body: JSON.stringify(refusal) });
  expect(await submit()).toEqual({ submitted: false });
  stopListening();

  expect(server.received("CreateOrder")).toEqual([]);
  // Losing the session empties the cart and ends the loading, so nothing is left that could be
  // sent for somebody who is no longer signed in.
  expect(CartStore).toMatchObject({ itemCount: 0, loading: false });
  expect(OrderStore.status).toBe("NEW");
});

test.each<{ fate: string; answer: Answer; submitted: boolean; status: string }>([
  { fate: "placed", answer: {}, submitted: true, status: "SUBMITTED" },
  { fate: "lost", answer: { unreachable: true }, submitted: false, status: "NEW" },
])("signing out before an order is $fate leaves nothing of it for the next one", async (order) => {
  const { answer, status, submitted } = order;
  const { CartStore, mia, OrderStore, server, stores } = await openTestCheckout();
  const held = server.holdNext("CreateOrder", answer);
  const outcome = CartStore.createOrder();
  await held.asked;
  // Signing out happens while the request is open. Its answer then meets stores that have already
  // been cleared.
  stores.clearSessionData();
  held.release();
  // The caller still learns the true fate of the order, while the cart below stays empty and
  // unsubmitted, so that the next order can start from it.
  expect(await outcome).toEqual({ submitted });
  expect(OrderStore.status).toBe(status);
  expect(CartStore).toMatchObject({ error: false, itemCount: 0, loading: false, submitted: false });
  // Whoever still looks at the checkout is told of a placed order all the same.
  expect(stores.OrderConfirmationState.orderId).toBe(submitted ? mia.orders[0]?.id : null);
});

test("the next order is sent once that of whoever signed out is answered", async () => {
  const { addLine, CartStore, changeSettings, mia, OrderStore, server, stores } = await openTestCheckout();
  // Counted at the start, because two orders are added here, one from before the sign-out and one
  // from after it.
  const { length: orderCount } = mia.orders;
  const first = server.holdNext("CreateOrder");
  const firstOutcome = CartStore.createOrder();
  await first.asked;
  stores.clearSessionData();

  await changeSettings({ orderType: "PICK_UP", restaurantId: "274" });
  addLine(tart);
  await CartStore.payment.setGiftCard("ARD1000001", "1111");
  CartStore.setSplitPaymentType("GIFT_CARD");
  // The first order is still unanswered, so this one has to wait although it has another cart,
  // restaurant and way to pay.
  expect(await CartStore.createOrder()).toEqual({ submitted: false });

  first.release();
  expect(await firstOutcome).toEqual({ submitted: true });
  // The confirmation of the first order is finished and closed before the next one is sent.
  OrderStore.finishOrder();
  OrderStore.closeConfirmation();
  expect(await CartStore.createOrder()).toEqual({ submitted: true });
  expect(mia.orders).toHaveLength(orderCount + 2);
  expect(mia.orders[0]).toMatchObject({
    id: stores.OrderConfirmationState.orderId,
    orderItems: [{ productId: tart }],
  });
});

test("new prices are loaded also after the phone's clock was set back", async () => {
  const { CartStore, server, stores, submit } = await openTestCheckout();
  await stores.MenuStore.refreshMenu();
  // By the phone's clock the menu was now loaded half an hour in the future. Its age comes out
  // negative, which a plain test for old enough would take as fresh.
  jest.setSystemTime(Date.now() - 30 * 60_000);
  server.world.restaurants[0]!.priceLevel = 120;
  await submit();
  // The wait fails after five seconds, so a price that is never loaded gives an error here.
  await when(() => CartStore.totalPrices.cents === 23_60, { timeout: 5_000 });
});

// Each answer says that the order was accepted and has something wrong beside it: a fee that isn't
// a number, a payment step without a type, or an error next to the data. None of this may make the
// guest order again.
test.each<{ happens: string; answer: Answer }>([
  {
    happens: "goes wrong on the device afterwards",
    answer: { data: { createOrder: { success: true, deliveryFee: "free" } } },
  },
  {
    happens: "empty payment step comes along",
    answer: { data: { createOrder: { success: true, action: {} } } },
  },
  {
    happens: "its answer lacks",
    answer: { data: { createOrder: { success: true } }, errors: [{ message: "No tracking page" }] },
  },
])("an accepted order counts as placed, whatever $happens", async ({ answer }) => {
  const { OrderStore, server, submit } = await openTestCheckout();
  server.answerNext("CreateOrder", answer);
  expect(await submit()).toEqual({ submitted: true });
  expect(OrderStore.status).toBe("SUBMITTED");
});

// Nothing clears the cart here between the payment and the next order. Starting that order has to
// do it, or the paid dishes would be sent once more.
test("a paid cart that no confirmation has emptied doesn't become the next order", async () => {
  const { CartStore, OrderStore, submit } = await openTestCheckout();
  await submit();
  OrderStore.finishOrder();
  OrderStore.startNextOrder();
  expect(CartStore).toMatchObject({ itemCount: 0, submitted: false });
});

import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { when } from "mobx";
import { StatusBar } from "react-native";
import * as sheetContext from "@/components/ui/ModalSheet/useIsInSheet";
import { navigationService } from "@/navigation/navigationService";
import { paymentStandIn } from "@/platform/payments/standIn";
import type { Answer } from "../../../backend/steering";
import { openTestOrder } from "../../../testing/openTestOrder";
import { addGiftCard, openTestPayments } from "../../../testing/openTestPayments";
import { drawWithStores } from "../../../testing/openTestScreens";
import { choose, goBack, goTo, press } from "../../../testing/steps";

const ENCRYPTED_CARD = {
  encryptedCardNumber: "a",
  encryptedExpiryMonth: "b",
  encryptedExpiryYear: "c",
  encryptedSecurityCode: "d",
};

type Checkout = Awaited<ReturnType<typeof openTestPayments>>;

const { stepEvents, walletEvents } = paymentStandIn;

const confirmButton = () => screen.getByTestId("confirm-button");
const findConfirmation = () => screen.findByText("Get excited");
const switchPoints = () => fireEvent.press(screen.getByRole("switch"));
const answer = (button: string) => act(() => paymentStandIn.press(button));
const sentOrders = ({ server }: Checkout) => server.received("CreateOrder").map(({ input }) => input);

async function typePoints(dollars: string): Promise<void> {
  await press("Points amount in dollars");
  await fireEvent.changeText(screen.getByLabelText("Points amount in dollars"), dollars);
}

async function payInPoints(dollars: string): Promise<void> {
  await switchPoints();
  await changePoints(dollars);
}

async function changePoints(dollars: string): Promise<void> {
  await typePoints(dollars);
  await fireEvent(screen.getByLabelText("Points amount in dollars"), "submitEditing");
}

async function payWithGiftCard(cardNumber: string, verificationCode: string): Promise<void> {
  await addGiftCard(cardNumber, verificationCode);
  await screen.findByRole("radio", { name: /^Gift Card/, checked: true });
}

afterEach(() => jest.restoreAllMocks());

describe("the split", () => {
  test("a gift card pays what it holds, and the card's row says what is left", async () => {
    const checkout = await openTestPayments();
    expect(confirmButton()).toHaveTextContent("Select a payment method");
    await choose(/Ending 1111/);
    await payWithGiftCard("ard1000002", "2222");
    expect(screen.getByTestId("payment-method-card-1111")).toHaveTextContent(/Will be charged \$19\.80/);

    await press("Confirm");
    await findConfirmation();
    expect(checkout.mia.orders[0]?.orderTotalSplitArray).toEqual([
      { paymentType: "CREDIT_CARD", orderTotal: 19_80 },
      { paymentType: "GIFT_CARD", orderTotal: 10_00 },
    ]);
  });

  test("points and a gift card can be confirmed only once they reach the total", async () => {
    const { stores } = await openTestPayments();
    await payInPoints("19.8");
    await payWithGiftCard("ARD1000002", "2222");
    await waitFor(() => expect(confirmButton()).toBeEnabled());

    await press("Decrease amount");
    expect(screen.getByTestId("checkout-total")).toHaveTextContent("Total$10.30");
    await waitFor(() => expect(stores.CartStore.allowCheckout).toBe(true));
    expect(confirmButton()).toBeDisabled();
    // Another method would push out the gift card.
    expect(screen.getByTestId("confirm-footer")).toHaveTextContent(
      /\$0\.30 is left to pay\. A card or wallet goes with your points or with your gift card, not with both\./,
    );

    await choose(/^Gift Card/);
    expect(screen.getByText("$10.30 is left to pay. Please add another method.")).toBeOnTheScreen();
  });

  test("PayPal still pays after a gift card has joined it", async () => {
    const checkout = await openTestPayments();
    await choose(/Paypal/);
    await payWithGiftCard("ARD1000002", "2222");
    await press("Confirm");
    await screen.findByRole("button", { name: "Cancel Payment" });
    await answer("Approve");

    await findConfirmation();
    expect(sentOrders(checkout)[0]).toMatchObject({ alternativePaymentMethod: { type: "paypal" } });
  });

  test.each([
    { cardNumber: "ARD1000003", code: "3333", text: /^This gift card has no funds left\./ },
    { cardNumber: "ARD1000004", code: "4444", text: /^This gift card expired on 0[45]\/03\/2025\./ },
  ])("the gift card $cardNumber says why it can't pay", async ({ cardNumber, code, text }) => {
    await openTestPayments();
    await choose(/Ending 1111/);
    await waitFor(() => expect(confirmButton()).toBeEnabled());
    await payWithGiftCard(cardNumber, code);
    expect(screen.getByText(text)).toBeOnTheScreen();
    expect(screen.getByTestId("confirm-footer")).toHaveTextContent(/Your gift card can't be used/);

    await choose(/^Gift Card/);
    expect(screen.queryByText(text)).toBeNull();
  });

  test("a second gift card is announced as the first one's successor, and stays out when it is empty", async () => {
    await openTestPayments();
    await payWithGiftCard("ARD1000002", "2222");
    await addGiftCard("ARD1000003", "3333");
    await screen.findByText(/^This gift card is empty or has expired, so we kept the one/);
    expect(
      screen.getByText(/one gift card\. This one will take the place of ARD1000002\./),
    ).toBeOnTheScreen();

    await goBack();
    expect(screen.getByRole("radio", { name: /^Gift Card/ })).toHaveTextContent(/ARD1000002/);
  });

  test("a card is let go by a second press, and one of a brand that isn't taken can't be chosen", async () => {
    const { server, stores } = await openTestPayments();
    await choose(/Ending 1111/);
    await choose(/Ending 3336/);
    expect(screen.getByRole("radio", { checked: true })).toHaveTextContent("Ending 3336");
    await choose(/Ending 3336/);
    expect(confirmButton()).toHaveTextContent("Select a payment method");

    server.world.restaurants[0]!.cardBrands = ["visa", "mc"];
    await act(() => stores.PaymentStore.loadPaymentMethods({ restaurantId: "274" }));
    expect(
      screen.getByRole("radio", { name: /American Express not available at this restaurant/ }),
    ).toBeDisabled();
  });

  test("points that were chosen for a larger order show and cost only what this one takes", async () => {
    const { chips, mia, stores } = await openTestPayments();
    await switchPoints();
    await act(() => stores.CartStore.decrementOrderItem(chips));
    expect(screen.queryByText("Payment Method")).toBeNull();
    expect(screen.getByTestId("checkout-zesta-points")).toHaveTextContent(
      "Zesta-Perks Points 22.35pts-$22.35",
    );

    await press("Confirm");
    await findConfirmation();
    expect(screen.getByTestId("order-totals-section")).toHaveTextContent(/22\.35pts-\$22\.35Total\$0\.00/);
    expect(mia.balances.points).toBe(20.15);
  });

  test.each([true, false])("an offer frees the checkout of points (points in part: %s)", async (inPart) => {
    const { mia, stores } = await openTestPayments({ flags: { "partial-point-redemption-enabled": inPart } });
    mia.balances.points = 1000;
    await act(() => stores.MemberStore.loadProfile());
    await switchPoints();
    expect(screen.queryByText("Payment Method")).toBeNull();

    await act(() => stores.CartStore.updateOffer(stores.OfferStore.getOfferByHash("welcome")!));
    if (!inPart) await fireEvent.press(screen.getByTestId("redeem-points-area"));
    expect(
      screen.getByText(inPart ? /points can't be used with a promo/ : /already applied an offer/),
    ).toBeOnTheScreen();
    expect(screen.getByTestId("checkout-discount")).toHaveTextContent("Discount-$5.00");
    await choose(/Ending 1111/);
    await press("Confirm");
    await findConfirmation();
    expect(mia.orders[0]?.orderTotalSplitArray).toEqual([{ paymentType: "CREDIT_CARD", orderTotal: 24_80 }]);
  });

  test("a card that is still chosen pays nothing before anybody can have read the page", async () => {
    await openTestPayments();
    await choose(/Ending 1111/);
    await goBack();
    const pressedAt = performance.now();
    await press("Checkout");
    await waitFor(() => expect(confirmButton()).toBeEnabled());
    expect(performance.now() - pressedAt).toBeGreaterThan(550);
  });

  test("points that must pay a whole order are taken back when they don't reach", async () => {
    await openTestPayments({ flags: { "partial-point-redemption-enabled": false } });
    await switchPoints();
    expect(screen.getByText("Insufficient Points")).toBeOnTheScreen();
    await press("Got it");
    expect(screen.getByRole("switch")).not.toBeChecked();
    expect(screen.getByText("Payment Method")).toBeOnTheScreen();
  });
});

describe("while points are typed", () => {
  test("Confirm only takes the amount, for on a phone the field keeps the focus", async () => {
    const checkout = await openTestPayments();
    await switchPoints();
    expect(screen.getByTestId("amount-to-pay")).toHaveTextContent("You pay29.80pts");
    await typePoints("5");
    await press("Confirm");
    expect(checkout.stores.OrderStore.status).toBe("NEW");
    expect(screen.getByTestId("amount-to-pay")).toHaveTextContent("You pay$24.80 + 5.00pts");

    await choose(/Ending 1111/);
    await press("Confirm");
    await findConfirmation();
    expect(sentOrders(checkout)).toMatchObject([
      { orderTotalSplitArray: [{ orderTotal: 5_00 }, { orderTotal: 24_80 }] },
    ]);
  });

  test("the click that takes the focus from the field, as in a browser, doesn't pay the new amount", async () => {
    const { stores } = await openTestPayments();
    await payInPoints("10");
    await choose(/Ending 1111/);
    await waitFor(() => expect(confirmButton()).toBeEnabled());
    await typePoints("5");
    await fireEvent(screen.getByLabelText("Points amount in dollars"), "blur");
    await fireEvent.press(confirmButton());
    expect(stores.OrderStore.status).toBe("NEW");
  });
});

describe("a method that isn't offered is let go", () => {
  const paymentMethods = { availableCreditCardTypes: ["visa", "mc"], alternativePaymentMethods: [] };
  const amex = { ...ENCRYPTED_CARD, id: "credit-card", brand: "amex", lastFour: "0005" };

  test.each<{ method: string; pick: (checkout: Checkout) => Promise<void> }>([
    { method: "Google Pay", pick: () => choose(/Google Pay/) },
    { method: "a stored Amex", pick: () => choose(/Ending 1114/) },
    {
      method: "an entered Amex",
      pick: ({ stores }) => act(() => stores.CartStore.payWithNewCard(amex, { shouldStore: false })),
    },
  ])("$method, which the checkout before took", async ({ pick }) => {
    const checkout = await openTestPayments();
    await pick(checkout);
    await waitFor(() => expect(confirmButton()).toBeEnabled());
    await goBack();
    const data = { paymentMethods: { ...paymentMethods, storedPaymentMethods: checkout.mia.cards } };
    const methods = checkout.server.holdNext("PaymentMethods", { data });
    await press("Checkout");
    await act(() => methods.asked);
    // The methods of the last answer show meanwhile.
    expect(screen.getByRole("radio", { name: /Ending 1111/ })).toBeOnTheScreen();
    expect(confirmButton()).toBeDisabled();
    expect(confirmButton()).toHaveTextContent("Checking payment method...");
    methods.release();

    expect(await screen.findByRole("button", { name: "Select a payment method" })).toBeDisabled();
    expect(screen.queryByRole("radio", { checked: true })).toBeNull();
  });

  test("an empty gift card, once points pay everything and hide it", async () => {
    const { mia } = await openTestPayments();
    await payInPoints("10");
    await payWithGiftCard("ARD1000003", "3333");
    await press("Reset");
    await press("Confirm");
    await findConfirmation();
    expect(mia.orders[0]?.orderTotalSplitArray).toEqual([{ paymentType: "LOYALTY", orderTotal: 29_80 }]);
  });
});

test("methods that didn't load are said to have failed, and come with another try", async () => {
  const { server, stores } = await openTestPayments();
  await goBack();
  await act(() => stores.PaymentStore.clearSessionData());
  server.answerNext("PaymentMethods", { errors: [{ message: "Busy" }] });
  await press("Checkout");
  await screen.findByText("We couldn't load your payment methods");
  await press("Try again", "link");
  await screen.findByRole("radio", { name: /Ending 1111/ });
  expect(screen.queryByText(/We couldn't load/)).toBeNull();
});

describe("Google Pay", () => {
  async function openWallet(): Promise<Checkout> {
    const checkout = await openTestPayments();
    await choose(/Google Pay/);
    await press("Confirm");
    return checkout;
  }

  test("pays nothing for a checkout that didn't open it", async () => {
    const { stores } = await openWallet();
    await goBack();
    await press("Checkout");
    await screen.findByRole("radio", { name: /Google Pay/, checked: true });
    await answer("Pay");
    expect(stores.OrderStore.status).toBe("NEW");
  });

  test("pays nothing once the total has changed, and says so", async () => {
    const checkout = await openWallet();
    await act(() => checkout.stores.CartStore.decrementOrderItem(checkout.chips));
    await answer("Pay");
    expect(screen.getByText(/^Your total has changed/)).toBeOnTheScreen();
    expect(sentOrders(checkout)).toEqual([]);
  });

  test("is asked for what points leave, and of two answers one counts", async () => {
    const checkout = await openTestPayments();
    await payInPoints("10");
    await choose(/Google Pay/);
    await press("Confirm");
    expect(confirmButton()).toBeDisabled();
    paymentStandIn.nextAnswer = "twice";
    await answer("Pay");
    await act(() => walletEvents.emit("onGooglePayFail", { message: "The other one was closed." }));
    expect(screen.queryByText("Error with payment.")).toBeNull();

    await findConfirmation();
    expect(sentOrders(checkout)).toHaveLength(1);
    expect(checkout.mia.orders[0]?.orderTotalSplitArray).toEqual([
      { paymentType: "LOYALTY", orderTotal: 10_00 },
      { paymentType: "GOOGLE_PAY", orderTotal: 19_80 },
    ]);
  });

  test("stays shut when the points are raised to the whole total", async () => {
    const checkout = await openTestPayments();
    await payInPoints("10");
    await choose(/Google Pay/);
    await changePoints("29.80");
    await press("Confirm");

    await findConfirmation();
    expect(checkout.mia.orders[0]?.orderTotalSplitArray).toContainEqual({
      paymentType: "LOYALTY",
      orderTotal: 29_80,
    });
  });

  test("once closed, pays nothing with a token that comes after all", async () => {
    const { stores } = await openTestPayments();
    await choose(/Google Pay/);
    await press("Confirm");
    await answer("Cancel");
    await act(() => walletEvents.emit("onGooglePaySuccess", "late"));
    expect(screen.getByText("Google Pay was cancelled.")).toBeOnTheScreen();

    await press("Try again");
    await choose(/Ending 1111/);
    await act(() => walletEvents.emit("onGooglePaySuccess", "later"));
    expect(stores.OrderStore.status).toBe("NEW");
  });

  test.each([
    { turnedTo: "a card", turn: () => choose(/Ending 1111/) },
    { turnedTo: "a gift card's form", turn: () => press("Add a gift card") },
  ])("pays nothing once the member has turned to $turnedTo", async ({ turn }) => {
    const checkout = await openWallet();
    await turn();
    await answer("Pay");
    expect(checkout.stores.OrderStore).toMatchObject({ isWalletOpen: false, status: "NEW" });
    expect(sentOrders(checkout)).toEqual([]);
  });
});

describe("a step at the bank", () => {
  async function openStep(): Promise<void> {
    await press("Confirm");
    await screen.findByRole("button", { name: "Cancel Payment" });
  }

  test("that was cancelled isn't paid by its late answer, not even during the next try", async () => {
    const checkout = await openTestPayments();
    await choose(/Ending 3336/);
    await openStep();
    const provided = jest.fn();
    const stopListening = stepEvents.listen("onPaymentProvide", provided);
    await press("Cancel Payment");
    await answer("Approve");
    stopListening();

    await openStep();
    await act(() => stepEvents.emit("onPaymentProvide", provided.mock.calls[0][0]));
    expect(checkout.stores.OrderStore.status).toBe("PAYMENT_ACTION_REQUIRED");
    await answer("Approve");
    await findConfirmation();
    expect(sentOrders(checkout)).toHaveLength(3);
    expect(checkout.mia.orders).toHaveLength(1);
  });

  test("isn't disturbed by a restaurant that stops taking orders, but the next try is", async () => {
    const { server, stores } = await openTestPayments();
    await choose(/Ending 3336/);
    await openStep();
    server.world.restaurants.find(({ id }) => id === "274")!.orderingEnabled = false;
    await act(() => stores.RestaurantStore.loadRestaurants());
    expect(screen.queryByText(/not currently taking online orders/)).toBeNull();
    await press("Cancel Payment");
    expect(screen.getByText(/not currently taking online orders/)).toBeOnTheScreen();
  });

  test.each([
    { failure: { error: "cancelled" }, status: "NEW" },
    { failure: { msg: "Challenge has been cancelled." }, status: "NEW" },
    { failure: { msg: "Timed out" }, status: "PAYMENT_ERROR" },
  ])("that ends with $failure leads to $status", async ({ failure, status }) => {
    const { stores } = await openTestPayments();
    await choose(/Ending 3336/);
    await openStep();
    await goBack();
    await act(() => stepEvents.emit("onPaymentFail", failure));
    expect(stores.OrderStore.status).toBe(status);
    expect(screen.getByText("Redeem Points")).toBeOnTheScreen();
  });
});

describe("an order that doesn't go through", () => {
  test("leads back to the cart when all of it is sold out", async () => {
    const { mia, server } = await openTestPayments();
    await choose(/Ending 1111/);
    await waitFor(() => expect(confirmButton()).toBeEnabled());
    server.world.restaurants[0]?.soldOut.push("1000702");
    await press("Confirm");
    await screen.findByText("Large Chips is sold out.");
    await press("Try again");
    await screen.findByText("Your order has been updated");
    await fireEvent.press(screen.getByText("Stay here"));
    expect(await screen.findByText("Your order")).toBeOnTheScreen();
    expect(mia.orders).toEqual([]);
  });

  test("can be tried again after a check for robots", async () => {
    const { server } = await openTestPayments();
    server.answerNext("CreateOrder", {
      data: { createOrder: { success: false, action: { type: "recaptchaChallenge" } } },
    });
    await choose(/Ending 1111/);
    await press("Confirm");
    await screen.findByText(/We couldn't verify your order/);
    await press("Try again");
    await press("Confirm");
    await findConfirmation();
  });

  test.each([
    { answer: { cutOff: true }, title: "Sorry we're still processing your order", placed: 1 },
    { answer: { data: { createOrder: { success: false } } }, title: "Unable to process order", placed: 0 },
  ] as const)('is left behind from "$title"', async ({ answer, placed, title }) => {
    const { server, stores } = await openTestPayments();
    server.answerNext("CreateOrder", answer);
    await choose(/Ending 1111/);
    await press("Confirm");
    await screen.findByText(title);
    // Nothing invites a second try, which might be charged too.
    expect(screen.queryByRole("link")).toBeNull();
    await press("Return to Menu");

    expect(screen.getByText("Your order")).toBeOnTheScreen();
    expect(stores.CartStore.isEmpty).toBe(true);
    expect(screen.queryByText("No points available to redeem")).toBeNull();
    await waitFor(() => expect(stores.PastOrdersStore.loading).toBe(false));
    expect(stores.PastOrdersStore.orders).toHaveLength(placed);
  });

  test("is followed when it gets no answer, until the server lists it", async () => {
    const { server, stores } = await openTestPayments();
    const { PastOrdersStore } = stores;
    server.world.listsOrdersAfterMs = 60_000;
    server.answerNext("CreateOrder", { cutOff: true });
    await choose(/Ending 1111/);
    await press("Confirm");
    await press("Return to Menu");
    await waitFor(() => expect(PastOrdersStore.loading).toBe(false));
    expect(PastOrdersStore.awaitedOrder).toBeDefined();

    jest.setSystemTime(Date.now() + 60_000);
    await act(() => PastOrdersStore.loadOrders());
    expect(PastOrdersStore.awaitedOrder).toBeUndefined();
  });

  test("isn't awaited when it is listed by the time that its member returns from their emails", async () => {
    const { server, stores } = await openTestPayments();
    server.answerNext("CreateOrder", { cutOff: true });
    await choose(/Ending 1111/);
    await press("Confirm");
    await screen.findByText("Sorry we're still processing your order");
    jest.setSystemTime(Date.now() + 6 * 60_000);
    await press("Return to Menu");
    await waitFor(() => expect(stores.PastOrdersStore.orders).toHaveLength(1));
    expect(stores.PastOrdersStore.awaitedOrder).toBeUndefined();
  });
});

test("points that an unanswered order has spent aren't called insufficient", async () => {
  const { mia, server, stores } = await openTestPayments({
    flags: { "partial-point-redemption-enabled": false },
  });
  mia.balances.points = stores.CartStore.totalPrices.points;
  await act(() => stores.MemberStore.loadProfile());
  await switchPoints();
  server.answerNext("CreateOrder", { cutOff: true });
  await press("Confirm");
  await waitFor(() => expect(stores.MemberStore.profile?.balances.points).toBe(0));
  expect(screen.queryByText("Insufficient Points")).toBeNull();
  expect(screen.getByText("Sorry we're still processing your order")).toBeOnTheScreen();
});

test.each<{ fate: string; answer: Answer; isAnswered: boolean; text: string | RegExp }>([
  { fate: "placed before", answer: {}, isAnswered: true, text: "Get excited" },
  { fate: "placed after", answer: {}, isAnswered: false, text: "Get excited" },
  {
    fate: "lost after",
    answer: { unreachable: true },
    isAnswered: false,
    text: /^Sorry we're still processing/,
  },
])(
  "an order that is $fate the app is drawn anew, as for another text size, is told of there",
  async (order) => {
    const { server, stores } = await openTestPayments();
    await choose(/Ending 1111/);
    const held = server.holdNext("CreateOrder", order.answer);
    await press("Confirm");
    await act(() => held.asked);
    await screen.unmount();
    if (order.isAnswered) {
      held.release();
      await when(() => !stores.OrderStore.isOnItsWay);
    }
    await drawWithStores(stores);
    held.release();
    await screen.findByText(order.text);
  },
);

test.each([
  { method: /Google Pay/, press: "Pay", isAnswered: true },
  { method: /Google Pay/, press: "Pay", isAnswered: false },
  { method: /Paypal/, press: "Approve", isAnswered: true },
  { method: /Ending 3336/, press: "Approve", isAnswered: true },
  { method: /Ending 3336/, press: "Approve", isAnswered: false },
])(
  "$method pays one order when the app is drawn anew meanwhile (answered before: $isAnswered)",
  async (payment) => {
    const { mia, stores } = await openTestPayments();
    await choose(payment.method);
    await press("Confirm");
    await waitFor(() =>
      expect(stores.OrderStore.isWalletOpen || stores.OrderStore.isPaymentStepOpen).toBe(true),
    );
    await screen.unmount();
    if (payment.isAnswered) paymentStandIn.press(payment.press);
    await drawWithStores(stores);
    if (!payment.isAnswered) await answer(payment.press);
    await findConfirmation();
    expect(mia.orders).toHaveLength(1);
  },
);

test("no guest's cart comes in while a group's host is at the checkout", async () => {
  const { changeSettings, stores } = await openTestPayments();
  const { GroupOrderStore } = stores;
  await goBack();
  await act(() => changeSettings({ orderType: "DINE_IN", restaurantId: "112", tableNumber: "12" }));
  await act(() => GroupOrderStore.createGroup({ name: "Family" }));
  await press("Checkout");
  await screen.findByText("Redeem Points");
  expect(GroupOrderStore).toMatchObject({ isHost: true, takesGuestCarts: false });

  await goBack();
  expect(GroupOrderStore.takesGuestCarts).toBe(true);
});

describe("while the order is checked again", () => {
  test("Confirm takes a press", async () => {
    const { mia, server, stores } = await openTestPayments();
    await choose(/Ending 1111/);
    const check = server.holdNext("ValidateOrder");
    await act(() => stores.CartStore.updateNotes("No salt"));
    await act(() => check.asked);
    await press("Confirm");
    await findConfirmation();
    check.release();
    expect(mia.orders).toHaveLength(1);
  });

  test("Confirm waits for a new price, where the surcharge of a holiday changes with it", async () => {
    const { chips, mia, server, stores } = await openTestPayments({ restaurantId: "145" });
    await choose(/Ending 1111/);
    await waitFor(() => expect(confirmButton()).toBeEnabled());
    const surcharges = server.holdNext("CalculateSurcharges");
    await act(() => stores.CartStore.decrementOrderItem(chips));
    await act(() => surcharges.asked);
    expect(confirmButton()).toBeDisabled();
    expect(confirmButton()).toHaveTextContent("Checking your total...");
    surcharges.release();
    await press("Confirm");
    await findConfirmation();
    // 15% on $22.35
    expect(mia.orders[0]?.orderTotal).toBe(25.7);
  });

  test("an open payment step can be cancelled, for the check waits", async () => {
    const { server, stores } = await openTestPayments();
    await choose(/Paypal/);
    await press("Confirm");
    await screen.findByRole("button", { name: "Cancel Payment" });
    const check = server.holdNext("ValidateOrder");
    await act(async () => void stores.CartStore.validateOrderIfOrderItems());

    await press("Cancel Payment");
    await act(() => check.asked);
    check.release();
    expect(stores.OrderStore.status).toBe("NEW");
  });
});

test("nothing opens over the outcome of a payment step, though the bank's page has gone away", async () => {
  await openTestPayments();
  await choose(/Ending 3336/);
  await press("Confirm");
  await screen.findByRole("button", { name: "Cancel Payment" });
  await press("Credit/debit card");
  await answer("Approve");
  await findConfirmation();
});

test("opened by a push message, payment and confirmation ask for a dark clock on their light pages", async () => {
  // The library's stand-in answers as if every screen stood in a sheet.
  jest.spyOn(sheetContext, "useIsInSheet").mockReturnValue(false);
  const ask = jest.spyOn(StatusBar, "pushStackEntry");
  const withdraw = jest.spyOn(StatusBar, "popStackEntry");
  const isDark = () => ask.mock.calls.length > withdraw.mock.calls.length;
  const { addLine, stores } = await openTestOrder({ member: "mia@example.com" });
  await stores.RestaurantStore.loadRestaurants();
  addLine("1000702");
  await drawWithStores(stores);
  expect(isDark()).toBe(false);

  await goTo("Payments");
  await screen.findByRole("radio", { name: /Ending 1111/ });
  expect(isDark()).toBe(true);
  await choose(/Ending 1111/);
  await press("Confirm");
  await findConfirmation();
  expect(isDark()).toBe(true);
});

test("outside the cart's sheet, payment and confirmation can be closed, and the placed order stands in the history", async () => {
  const { addLine, server, stores } = await openTestOrder({ member: "mia@example.com" });
  await stores.RestaurantStore.loadRestaurants();
  addLine("1000702");
  await drawWithStores(stores);
  const { getCurrentRoute } = navigationService;
  await goTo("Payments");
  await press("Close");
  expect(getCurrentRoute()).toBe("Home");

  await goTo("Payments");
  await choose(/Ending 1111/);
  const placed = server.holdNext("CreateOrder");
  await press("Confirm");
  await act(() => placed.asked);
  await press("Close");
  expect(getCurrentRoute()).toBe("Payments");

  placed.release();
  await findConfirmation();
  // Four stood there before.
  await waitFor(() => expect(stores.PastOrdersStore.orders).toHaveLength(5));
  await press("Close");
  expect(getCurrentRoute()).toBe("Home");
});

test("Google Pay pays at the page in front, also where a message has left another one open behind it", async () => {
  const { addLine, server, stores } = await openTestOrder({ member: "mia@example.com" });
  await stores.RestaurantStore.loadRestaurants();
  addLine("1000702");
  stores.CartStore.updateUpsellModalShown();
  await drawWithStores(stores);
  await goTo("Payments");
  await screen.findByRole("radio", { name: /Google Pay/ });
  await goTo("CartSheet");
  await press("Checkout");
  const findFront = async (role: "button" | "radio", name: RegExp) =>
    (await screen.findAllByRole(role, { name, disabled: false })).at(-1)!;
  await fireEvent.press(await findFront("radio", /Google Pay/));
  await fireEvent.press(await findFront("button", /^Confirm$/));
  await waitFor(() => expect(stores.OrderStore.isWalletOpen).toBe(true));
  await answer("Pay");
  await findConfirmation();
  expect(server.received("CreateOrder")).toHaveLength(1);
});

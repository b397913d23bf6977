/*
 * Runs the order help flow from the first question to the refund or support ticket, through the
 * real screens and stores against a test backend. Tests change the backend's world directly, then
 * press their way forward with the helpers below. Replies are steered per operation: answerNext
 * replaces one, while holdNext keeps it back until release, so that a test can go back, open the
 * cart or wait in between. Most checks look at three things: the text on screen, the current route
 * and the requests or tickets that the backend has recorded.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import { links } from "@/platform/links";
import type { Answer } from "../../../backend/steering";
import type { TestAppOptions } from "../../../testing/openTestApp";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, button, choose, goBack, goTo, press } from "../../../testing/steps";

const DAY = 24 * 60 * 60_000;
/**
 * Anchored at the start, as the option's label may go on after these words.
 */
const TO_THE_CARD = /^Refund to your original payment method/;
/**
 * The s flag lets the dot match line breaks between the two sentences.
 */
const ESCALATED = /unable to process a voucher or refund.*We've escalated your request/s;

const { getCurrentRoute } = navigationService;

/** Mia's newest order is two burgers at $12.50, each with chips for $4.95, paid by card. */
async function openHelp(options?: TestAppOptions) {
  // Options are spread last, so a test can override the member, even with undefined for nobody
  // signed in.
  const app = await openTestScreens({ member: "mia@example.com", ...options });
  const { orders } = app.server.world.members[0]!;
  // This object belongs to the backend's world: a change to it reaches the app with the next load
  // of the orders.
  const order = orders[0]!;
  const option = { plu: "1", quantity: 1 };
  // Mild can't be refunded and so gets no entry in the item list. That leaves two burgers and two
  // portions of chips to tick.
  const choices = [
    { ...option, uuid: "mild", name: "Mild", price: 0, isRefundable: false },
    { ...option, uuid: "chips", name: "Chips", price: 4.95, isRefundable: true },
  ];
  order.orderItems = [
    { ...order.orderItems[0]!, uuid: "burger", name: "Burger", price: 12.5, quantity: 2, choices },
  ];
  // The order's total is in dollars, whereas the payment shares are in cents.
  order.orderTotal = 34.9;
  order.orderTotalSplitArray = [{ paymentType: "CREDIT_CARD", orderTotal: 3490 }];
  await act(() => app.stores.PastOrdersStore.loadOrders());
  await goTo("OrderHelp");
  return { ...app, order, orders };
}

async function chooseOrder(issue: string): Promise<void> {
  await press(issue);
  await press(/2 days ago$/);
}

async function sendNote(label = "Next"): Promise<void> {
  await fireEvent.changeText(await screen.findByTestId("NOTE_TEXT_AREA-input"), "Not good");
  await tap(label);
}

/**
 * Takes the shortest way to the last step, since "Other" asks for no items. It ends with the card
 * option chosen, so that Submit can be pressed next.
 */
async function reachRefundType(): Promise<void> {
  await chooseOrder("Other");
  await sendNote();
  await choose(TO_THE_CARD);
}

/** Presses that all come before the screen is drawn again. It doesn't wait for what they start. */
function tap(name: string, times = 1) {
  // The handler is read once, so repeated calls use the one from before any redraw, as with a
  // quick double press.
  const { onClick } = button(name).props;
  return act(() => {
    for (let count = 0; count < times; count++) onClick({});
  });
}

// Tick ids join a position in the list with a uuid: 0 and 2 are the burgers, 1 and 3 the chips. In
// the second case 1#chips is pressed twice and so unticked, which leaves 4.95 + 12.50 + 12.50 =
// 29.95. The uuids are expected in the order of ticking.
test.each([
  { issue: "My order never arrived", says: "amount of $34.90.", refund: { money: 3490, points: 0 } },
  {
    issue: "Wrong or missing items",
    ticks: ["3#chips", "0#burger", "1#chips", "2#burger", "1#chips"],
    itemIssue: "Item was missing",
    sent: { chosenOrderItemUuids: ["chips", "burger", "burger"], orderItemIssue: "Item was missing" },
    says: "amount of $29.95.",
    refund: { money: 2995, points: 0 },
  },
  {
    issue: "Food damage or quality issue",
    ticks: ["1#chips"],
    itemIssue: "Portion Size - not the right proportions?",
    remedy: /^Refund as a gift card/,
    sent: { orderItemIssue: "Portion Size", refundType: "VOUCHER" },
    says: "We've sent you an email with your gift card",
    refund: { money: 495, points: 0 },
  },
  {
    issue: "Dietary requirements were not met",
    paidWith: "LOYALTY" as const,
    ticks: ["0#burger"],
    says: "We've refunded you 12.5 points",
    refund: { money: 0, points: 12.5 },
  },
])("$issue ends with: $says", async ({ issue, paidWith, ticks, itemIssue, remedy, sent, says, refund }) => {
  const { server, stores, order } = await openHelp();
  // No reload is needed after this change, because choosing an issue asks for the orders again.
  if (paidWith) order.orderTotalSplitArray = [{ paymentType: paidWith, orderTotal: 3490 }];
  await chooseOrder(issue);
  if (ticks) {
    // Next stays disabled until something is ticked, and likewise below until an item issue is
    // chosen.
    expect(button("Next")).toBeDisabled();
    for (const listId of ticks) await fireEvent.press(screen.getByTestId(`order-item-${listId}`));
    await press("Next");
  }
  if (itemIssue) {
    expect(button("Next")).toBeDisabled();
    await choose(itemIssue);
    await press("Next");
  }
  await sendNote();
  await choose(remedy ?? TO_THE_CARD);
  await tap("Submit");

  await screen.findByText(says, { exact: false });
  expect(order.refund).toMatchObject(refund);
  // Matching against an array of one also proves that a single refund request was sent.
  expect(server.received("refundOrder")).toMatchObject([
    { input: { orderIssue: issue, message: "Not good", ...sent } },
  ]);

  // Back does nothing on the confirmation; Close is the way out and leads to the past orders.
  await goBack();
  expect(getCurrentRoute()).toBe("OrderHelpConfirmation");
  await press("Close");
  expect(getCurrentRoute()).toBe("PastOrders");
  // Closing must reset the store, or the next request would begin with this one's note and refund.
  expect(stores.OrderHelpStore).toMatchObject({
    currentStep: "SELECT_ISSUE",
    notes: null,
    refundValue: null,
  });
});

test("each way back takes one step, from which the flow goes on", async () => {
  const { server } = await openHelp();
  await reachRefundType();
  await goBack();
  expect(getCurrentRoute()).toBe("OrderHelpAddNote");
  // Two presses before a redraw must count as one step, so the route is the order list and not the
  // first question.
  await tap("Go back", 2);
  expect(getCurrentRoute()).toBe("OrderHelpSelectOrder");

  // A detour to the contact form must leave no trace: the order chosen afterwards goes through the
  // refund flow again.
  await press("get in touch", "link");
  await goBack();
  await press(/2 days ago$/);
  await sendNote("Next");
  await screen.findByText("How would you like your refund?");

  // As a push message that names an earlier step does.
  await goTo("OrderHelpSelectOrder");
  await press(/6 days ago$/);
  expect(getCurrentRoute()).toBe("OrderHelpAddNote");
  // Going to an earlier step must drop the later ones. Three steps back therefore reach the past
  // orders without passing the old note or refund page.
  for (const route of ["OrderHelpSelectOrder", "OrderHelp", "PastOrders"]) {
    await goBack();
    expect(getCurrentRoute()).toBe(route);
  }
  expect(server.received("refundOrder")).toEqual([]);
});

describe("the orders", () => {
  test("are those of the last week that are open to help", async () => {
    const { stores, orders } = await openHelp();
    orders[1]!.isVisibleInHelpFlow = false;
    // The limit is eight days. This order is a minute inside it, which leaves time for the test to
    // run, while the next one has just reached it. With the second order hidden from help, the
    // first and third remain.
    orders[2]!.date = new Date(Date.now() - 8 * DAY + 60_000).toISOString();
    orders[3]!.date = new Date(Date.now() - 8 * DAY).toISOString();
    await act(() => stores.PastOrdersStore.loadOrders());
    await press("Other");
    const shown = (await screen.findAllByTestId(/^order-button-/)).map(({ props }) => props.testID);
    expect(shown).toEqual([`order-button-${orders[0]!.id}`, `order-button-${orders[2]!.id}`]);
  });

  test("are asked for anew: today's was still under way when the history was opened", async () => {
    const { server, stores } = await openHelp();
    // Empties the known orders first, so that a later match can come just from the request made on
    // choosing an issue.
    server.answerNext("activeOrders", { data: { activeOrders: [], orders: [] } });
    await act(() => stores.PastOrdersStore.loadOrders());
    const orders = server.holdNext("activeOrders");
    await press("My order never arrived");
    await screen.findByText(/^We're looking for your newest orders\./);
    // While the request is under way, an empty list must not be explained as orders that aren't
    // eligible.
    expect(screen.queryByText(/eligible/)).toBeNull();
    orders.release();
    await screen.findByRole("button", { name: /2 days ago$/ });
  });

  test.each([{ areKnown: false }, { areKnown: true }])(
    "that don't load aren't called ineligible, whether older ones are known ($areKnown) or not",
    async ({ areKnown }) => {
      const { server, stores } = await openHelp();
      if (!areKnown) await act(() => stores.PastOrdersStore.clearSessionData());
      server.answerNext("activeOrders", { errors: [{ message: "Busy" }] });
      await press("Other");
      const retry = await screen.findByRole("link", { name: "Try again" });
      expect(screen.queryByText(/eligible/)).toBeNull();
      // After a failed load the orders from the earlier load stay usable, hence one button if they
      // were known and none if they weren't.
      expect(screen.queryAllByRole("button", { name: /2 days ago$/ })).toHaveLength(areKnown ? 1 : 0);

      // The steered error covered one request, so the retry gets the backend's normal answer.
      await fireEvent.press(retry);
      await screen.findByText(/it may need a few more minutes to appear, or not be eligible/);
      await screen.findByRole("button", { name: /2 days ago$/ });
    },
  );
});

describe("getting in touch", () => {
  test("needs a note, and reads as sent only when the ticket is there", async () => {
    const { server } = await openHelp();
    await press("Other");
    await press("get in touch", "link");
    await press("Submit");
    await screen.findByText("Required");

    // A reply that arrives but reports no success must read as an error, just like a failed
    // request.
    server.answerNext("createTicket", { data: { createTicket: { success: false, errorMessage: null } } });
    await sendNote("Submit");
    await screen.findByText("An error occurred submitting your request.");

    // Both presses come before a redraw, yet a single ticket may result.
    await tap("Submit", 2);
    await screen.findByText(ESCALATED);
    expect(server.world.tickets).toEqual([expect.objectContaining({ message: "Not good" })]);
    // The form was reached before an order was chosen, so the ticket names none.
    expect(server.world.tickets[0]).not.toHaveProperty("orderId");
  });

  test.each([{ flags: { "show-support-ticket-flow": false } }, { member: undefined }])(
    "opens the help desk's page where no ticket can be sent: %o",
    async (options) => {
      // The stub keeps the link from being opened for real. Clearing it drops calls counted in the
      // previous case.
      const open = jest.spyOn(links, "open").mockClear().mockResolvedValue();
      await openHelp(options);
      await press("Other");
      await press("get in touch", "link");
      expect(open.mock.calls).toEqual([["https://help.ardels.example/hc/en-au/requests/new"]]);
      expect(getCurrentRoute()).toBe("OrderHelpSelectOrder");
    },
  );
});

describe("asked whether the order may be refunded", () => {
  // Neither a failed request nor the refusal code INVALID leads on to a ticket. The member stays
  // on the note and can try again.
  test.each<{ answer: Answer; says: string }>([
    { answer: { errors: [{ message: "Busy" }] }, says: "Something went wrong" },
    {
      answer: { data: { validateOrderRefund: { success: false, refusalReasonCode: "INVALID" } } },
      says: "Order not eligible",
    },
  ])("the note stays with: $says", async ({ answer, says }) => {
    const { server } = await openHelp();
    await chooseOrder("Other");
    server.answerNext("validateOrderRefund", answer);
    await sendNote();
    await screen.findByText(says);
    expect(getCurrentRoute()).toBe("OrderHelpAddNote");
  });

  test("a refused request reads as escalated only once the support desk has it", async () => {
    const { order, server } = await openHelp();
    await chooseOrder("Other");
    // This code, unlike INVALID, passes the request on to the support desk. The flow then sends a
    // ticket without being asked.
    const refusal = { success: false, refusalReasonCode: "REFUND_AMOUNT_TOO_HIGH" };
    server.answerNext("validateOrderRefund", { data: { validateOrderRefund: refusal } });
    // With the ticket failing as well, the page must not claim that the request was escalated.
    server.answerNext("createTicket", { errors: [{ message: "Out of order" }] });
    await sendNote();
    await screen.findByText("An error occurred submitting your request.");

    // The refusal has to be steered again, as the first one is used up. The note is still in its
    // field, so pressing Next is enough.
    server.answerNext("validateOrderRefund", { data: { validateOrderRefund: refusal } });
    await tap("Next");
    await screen.findByText(ESCALATED);
    expect(server.world.tickets).toMatchObject([{ orderId: order.id, message: "Not good" }]);
  });

  test.each([null, ""])("dishes whose uuid is %j go to the support desk by name", async (uuid) => {
    const { order, server, stores } = await openHelp();
    for (const item of order.orderItems) item.uuid = uuid;
    await act(() => stores.PastOrdersStore.loadOrders());
    await chooseOrder("Dietary requirements were not met");
    // The burger lacks a usable uuid while the chips have one. A single such dish is enough to
    // skip the refund check and send a ticket that names both.
    await fireEvent.press(screen.getByTestId(`order-item-0#${uuid}`));
    await fireEvent.press(screen.getByTestId("order-item-1#chips"));
    await press("Next");
    await sendNote();
    await screen.findByText(ESCALATED);
    expect(server.received("validateOrderRefund")).toEqual([]);
    expect(server.world.tickets).toMatchObject([
      { orderId: order.id, message: "Not good\n\nAbout: Burger, Chips" },
    ]);
  });

  test("an answer that comes after back opens nothing", async () => {
    const { server } = await openHelp();
    await chooseOrder("Other");
    const refusal = { success: false, refusalReasonCode: "REFUND_AMOUNT_TOO_HIGH" };
    const validation = server.holdNext("validateOrderRefund", { data: { validateOrderRefund: refusal } });
    await sendNote();
    // Waiting until the backend has been asked makes sure that the request is really on its way
    // before the member goes back.
    await validation.asked;
    await goBack();
    await press(/6 days ago$/);
    validation.release();
    // Next becoming enabled shows that the late answer has been dealt with. Just then do the
    // unchanged route and the missing ticket prove anything, since this refusal would otherwise
    // have escalated.
    await waitFor(() => expect(button("Next")).toBeEnabled());
    expect(getCurrentRoute()).toBe("OrderHelpAddNote");
    expect(server.world.tickets).toEqual([]);
  });

  test.each([
    { answer: { success: true }, next: "OrderHelpSelectRefundType" },
    {
      answer: { success: false, refusalReasonCode: "REFUND_AMOUNT_TOO_HIGH" },
      next: "OrderHelpConfirmation",
    },
  ])(
    "an answer that comes under an open cart leads to $next once that is closed",
    async ({ answer, next }) => {
      const { server, stores } = await openHelp();
      stores.CartStore.updateUpsellModalShown();
      await chooseOrder("Other");
      const validation = server.holdNext("validateOrderRefund", { data: { validateOrderRefund: answer } });
      await sendNote();
      await validation.asked;
      await goTo("CartSheet");
      validation.release();
      // Loading ends while the cart is still on top. The next step must wait beneath it rather
      // than cover it, and show once the cart is closed.
      await waitFor(() => expect(stores.OrderHelpStore.loading).toBe(false));
      expect(getCurrentRoute()).toBe("CartSheet");
      await goBack();
      expect(getCurrentRoute()).toBe(next);
    },
  );
});

describe("a refund", () => {
  test("is sent once, also when the button is pressed again as the screen slides away", async () => {
    const { server, stores } = await openHelp();
    await reachRefundType();
    // The handler is kept from before sending, because the button may be gone when it is called
    // for the third time below.
    const { onClick } = button("Submit").props;
    await tap("Submit", 2);
    await screen.findByText(/amount of \$34\.90\./);
    await act(() => onClick({}));
    expect(stores.OrderHelpStore).toMatchObject({ loading: false, success: true });
    expect(server.received("refundOrder")).toHaveLength(1);
  });

  // Three ways to fail: no answer at all, a refusal with a reason and one without. Each must read
  // as an error and leave the way to a ticket open.
  test.each<Answer>([
    { cutOff: true },
    { data: { refundOrder: { success: false, refusalReasonCode: "INVALID" } } },
    { data: { refundOrder: { success: false } } },
  ])("that is answered with %j says so, and a ticket can follow", async (answer) => {
    const { server, order } = await openHelp();
    await reachRefundType();
    server.answerNext("refundOrder", answer);
    // Any reload of the orders is held back here, so the error has to appear without waiting for
    // it.
    const reload = server.holdNext("activeOrders");
    await tap("Submit");
    await screen.findByText("An error occurred while processing your request.");
    reload.release();

    await choose(/^Need something else/);
    await tap("Submit");
    await screen.findByText(ESCALATED);
    expect(server.world.tickets).toMatchObject([{ orderId: order.id, message: "Not good" }]);
  });

  test("whose answer never comes is given up after a minute, and isn't offered again once the order shows it", async () => {
    const { server, order } = await openHelp();
    await reachRefundType();
    const refund = server.holdNext("refundOrder");
    // Timers are faked this late so that opening the app and reaching the step run on real time.
    // The excluded functions keep promises and the test backend moving.
    jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
    await tap("Submit");
    await refund.asked;
    // One second before the limit the request still counts as under way, so Submit stays disabled.
    await act(() => jest.advanceTimersByTimeAsync(59_000));
    expect(button("Submit")).toBeDisabled();
    // The last second reaches 60,000 ms. Real timers return within the same act, since the waiting
    // that follows depends on them.
    await act(async () => {
      jest.advanceTimersByTime(1000);
      jest.useRealTimers();
    });

    await waitFor(() => expect(screen.queryByRole("radio", { name: TO_THE_CARD })).toBeNull());
    expect(screen.getByText("This order has been refunded.")).toBeOnTheScreen();
    expect(screen.queryByText("Something went wrong")).toBeNull();
    expect(button("Submit")).toBeDisabled();
    // The backend did carry out the refund and withheld just its answer. The app learns of it from
    // the order, so the refund options vanish and no error is shown.
    expect(order.refund).toMatchObject({ money: 3490 });

    await choose(/^Need something else/);
    await tap("Submit");
    await screen.findByText(ESCALATED);
    expect(server.received("refundOrder")).toHaveLength(1);
  });

  // With no amounts the text stays general. The sum 0.1 + 0.2 is 0.30000000000000004 in floating
  // point and must read as 0.3. At 15.4 against 5 points a part is left for the account; at 11.45
  // against 11.45 nothing is, so "We're sorry" follows directly on the email sentence.
  test.each([
    { refundValue: null, refundValuePoints: null, says: /We've refunded your order\. It'll be/ },
    { refundValue: 0, refundValuePoints: 0.1 + 0.2, says: /We've refunded you 0\.3 points/ },
    {
      refundValue: 15.4,
      refundValuePoints: 5,
      says: /We've refunded you 5 points.* Any part of your refund that isn't in points will be in your nominated account/,
    },
    {
      paidWith: "LOYALTY",
      refundValue: 11.45,
      refundValuePoints: 11.45,
      says: /We've refunded you 11\.45 points.* an email once processed\.\s+We're sorry/,
    },
  ])("of $refundValue dollars and $refundValuePoints points is confirmed as such", async (given) => {
    const { paidWith, says, ...refund } = given;
    const { order, server, stores } = await openHelp();
    if (paidWith) order.orderTotalSplitArray = [{ paymentType: paidWith, orderTotal: 3490 }];
    await act(() => stores.PastOrdersStore.loadOrders());
    await reachRefundType();
    server.answerNext("refundOrder", { data: { refundOrder: { success: true, ...refund } } });
    await tap("Submit");
    await screen.findByText(says);
  });

  test("that went through after back shows on the order, and asking again goes to the support desk", async () => {
    const { server, order } = await openHelp();
    await reachRefundType();
    const refund = server.holdNext("refundOrder");
    await tap("Submit");
    await refund.asked;
    await goBack();
    // Back doesn't cancel the refund: Next stays disabled on the note until the answer is in.
    expect(button("Next")).toBeDisabled();
    refund.release();
    await screen.findByText(/^Got your refund but still need some help/);

    await goBack();
    await screen.findByText("REFUNDED");
    await press(/2 days ago$/);
    // Sending the note for a refunded order must lead straight to a ticket, without offering or
    // requesting a second refund.
    await sendNote();
    await screen.findByText(ESCALATED);
    await goBack();
    expect(getCurrentRoute()).toBe("OrderHelpConfirmation");
    expect(server.received("refundOrder")).toHaveLength(1);
    expect(server.world.tickets).toMatchObject([{ orderId: order.id }]);
  });

  test("isn't offered as a gift card where the order allows none", async () => {
    const { stores, order } = await openHelp();
    order.isRefundableAsGiftCard = false;
    await act(() => stores.PastOrdersStore.loadOrders());
    await reachRefundType();
    expect(screen.queryByTestId("refund-type-VOUCHER")).toBeNull();
  });
});

// Once the member has left the step, an error there would go unseen, so the outcome is told
// through an alert. It says that the result is unknown rather than that the request failed.
test.each([
  {
    remedy: TO_THE_CARD,
    operation: "refundOrder",
    says: { title: "We couldn't confirm your refund.", body: /marked as refunded\. If it isn't/ },
  },
  {
    remedy: /^Need something else/,
    operation: "createTicket",
    says: { title: "Your request may not have reached us.", body: /send it again/ },
  },
])("a member who has left hears that their $operation got no answer", async ({ remedy, operation, says }) => {
  const { server, stores } = await openHelp();
  await reachRefundType();
  await choose(remedy);
  const request = server.holdNext(operation, { cutOff: true });
  await tap("Submit");
  // The request must have reached the backend before going back; otherwise the test wouldn't cover
  // an answer that is lost on the way.
  await request.asked;
  await goBack();
  request.release();
  await waitFor(() => expect(stores.OrderHelpStore.loading).toBe(false));
  await waitFor(() => expect(stores.AlertsStore.current?.title).toBe(says.title));
  expect(stores.AlertsStore.current?.body).toMatch(says.body);
  expect(screen.queryByText("Something went wrong")).toBeNull();
});

test("a push message opens no step that the member hasn't come to, and a sign-out closes those that are open", async () => {
  const { stores } = await openHelp();
  await chooseOrder("Other");
  // At this point the order is chosen but the note isn't sent. Going to any of these steps must
  // land on the note again, including the item steps, which "Other" doesn't use.
  for (const route of [
    "OrderHelpSelectOrderItems",
    "OrderHelpSelectOrderItemIssue",
    "OrderHelpSelectRefundType",
    "OrderHelpConfirmation",
  ] as const) {
    await goTo(route);
    await arriveAt("OrderHelpAddNote");
  }
  await sendNote();
  await screen.findByText("How would you like your refund?");

  // Signing out on the refund step must also close the steps beneath it, down to the first
  // question.
  await act(() => stores.clearSessionData());
  expect(getCurrentRoute()).toBe("OrderHelp");
});

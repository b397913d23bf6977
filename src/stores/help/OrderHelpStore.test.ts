import { when } from "mobx";
import type { Answer } from "../../../backend/steering";
import { anOrderedItem, aPastOrderRecord } from "../../../testing/builders/history";
import { openTestApp } from "../../../testing/openTestApp";
import type { OrderIssueType } from "../../constants";

const mia = { member: "mia@example.com" } as const;
const ticketFailed = "There was an error creating the support ticket.";

/** Mia's newest order came without something. She has said so and written a note. */
async function openRequest() {
  const { server, stores } = await openTestApp(mia);
  const { OrderHelpStore, PastOrdersStore } = stores;
  await PastOrdersStore.loadOrders();
  const order = PastOrdersStore.orders[0]!;
  OrderHelpStore.setOrderIssue("Wrong or missing items");
  OrderHelpStore.setOrder(order);
  OrderHelpStore.setOrderItems([order.orderItems[0]!]);
  OrderHelpStore.setOrderItemIssue("Item was missing");
  OrderHelpStore.setNotes("No burger in the bag");
  const [member, placedOrder] = [server.world.members[0]!, server.world.members[0]!.orders[0]!];
  return { server, stores, OrderHelpStore, member, order, placedOrder };
}

test.each([
  { issue: "Other", steps: ["SELECT_ORDER", "ADD_NOTES", "SELECT_REFUND_TYPE", "CONFIRMATION"] },
  {
    issue: "Dietary requirements were not met",
    steps: ["SELECT_ORDER", "SELECT_ORDER_ITEM", "ADD_NOTES", "SELECT_REFUND_TYPE", "CONFIRMATION"],
  },
] as { issue: OrderIssueType; steps: string[] }[])(
  "$issue leads through $steps",
  async ({ issue, steps }) => {
    const { OrderHelpStore } = (await openTestApp()).stores;
    OrderHelpStore.setOrderIssue(issue);
    for (const step of steps) {
      OrderHelpStore.goForward();
      expect(OrderHelpStore.currentStep).toBe(step);
    }
    OrderHelpStore.goBack();
    expect(OrderHelpStore.currentStep).toBe("CONFIRMATION");
    OrderHelpStore.reset();
    expect(OrderHelpStore).toMatchObject({ currentStep: "SELECT_ISSUE", orderIssue: null });
  },
);

test("who writes to the support desk needs no order, and can turn back", async () => {
  const { server, OrderHelpStore } = await openRequest();
  OrderHelpStore.goForward();
  OrderHelpStore.setIsSupportTicketFlow(true);
  OrderHelpStore.goForward();
  expect(OrderHelpStore).toMatchObject({
    currentStep: "ADD_NOTES",
    refundType: "SUPPORT_TICKET",
    order: null,
  });

  await OrderHelpStore.submitRequest();
  expect(OrderHelpStore).toMatchObject({ success: true, error: null });
  const { email, familyName, givenName } = server.world.members[0]!;
  const ticket = { email, familyName, givenName, message: "No burger in the bag" };
  const problem = { orderIssue: "Wrong or missing items", orderItemIssue: null, orderItemUuids: null };
  expect(server.received("createTicket")).toEqual([{ input: { ...ticket, ...problem } }]);
  expect(server.world.tickets).toHaveLength(1);

  OrderHelpStore.goBack();
  expect(OrderHelpStore).toMatchObject({
    currentStep: "SELECT_ORDER",
    isSupportTicketFlow: false,
    success: false,
  });
});

test.each([
  { answer: { success: false, errorMessage: null }, error: ticketFailed },
  { answer: { success: false, errorMessage: "Too long" }, error: "Too long" },
  { answer: { success: true, errorMessage: "No mail sent" }, error: "No mail sent" },
  { answer: { success: true, errorMessage: null }, error: null },
])("a ticket answered with $answer reads as: $error", async ({ answer, error }) => {
  const { server, OrderHelpStore } = await openRequest();
  server.answerNext("createTicket", { data: { createTicket: answer } });
  await OrderHelpStore.createTicket();
  expect(OrderHelpStore).toMatchObject({ success: answer.success, error, loading: false });
});

describe("a refund", () => {
  test("comes once, to the card that paid", async () => {
    const { server, OrderHelpStore, placedOrder } = await openRequest();
    await OrderHelpStore.validateOrderRefund();
    expect(OrderHelpStore).toMatchObject({ success: true, refusalReasonCode: null });
    OrderHelpStore.setRefundType("REFUND");
    await Promise.all([OrderHelpStore.submitRequest(), OrderHelpStore.submitRequest()]);
    expect(server.received("refundOrder")).toHaveLength(1);
    const { price } = placedOrder.orderItems[0]!;
    expect(OrderHelpStore).toMatchObject({ success: true, refundValue: price, refundValuePoints: 0 });

    await OrderHelpStore.submitRequest();
    expect(OrderHelpStore).toMatchObject({
      success: false,
      refusalReasonCode: "ALREADY_REFUNDED",
      error: null,
    });
    expect(placedOrder.refund?.money).toBe(Math.round(price * 100));
  });

  test.each<{ what: string; leave: "reset" | "goBack"; answer: Answer }>([
    { what: "starts afresh", leave: "reset", answer: {} },
    { what: "starts afresh", leave: "reset", answer: { errors: [{ message: "The bank is closed" }] } },
    { what: "turns back", leave: "goBack", answer: {} },
  ])(
    "that is running allows no other, and a member who $what hears no more of it",
    async ({ leave, answer }) => {
      const { server, OrderHelpStore, order } = await openRequest();
      OrderHelpStore.setRefundType("REFUND");
      const refund = server.holdNext("refundOrder", answer);
      const refunded = OrderHelpStore.submitRequest();
      await refund.asked;

      OrderHelpStore[leave]();
      OrderHelpStore.setOrderIssue("My order never arrived");
      OrderHelpStore.setOrder(order);
      OrderHelpStore.setRefundType("REFUND");
      await OrderHelpStore.submitRequest();
      refund.release();
      await refunded;
      expect(server.received("refundOrder")).toHaveLength(1);
      expect(OrderHelpStore).toMatchObject({
        loading: false,
        success: false,
        error: null,
        refundValue: null,
      });

      await OrderHelpStore.submitRequest();
      expect(server.received("refundOrder")).toHaveLength(2);
    },
  );

  test("of an order paid with points comes as points, which the member sees", async () => {
    const { stores, OrderHelpStore, placedOrder } = await openRequest();
    const points = placedOrder.orderItems[0]!.price;
    placedOrder.orderTotalSplitArray = [
      { paymentType: "LOYALTY", orderTotal: Math.round(placedOrder.orderTotal! * 100) },
    ];
    OrderHelpStore.setRefundType("REFUND");
    await OrderHelpStore.submitRequest();
    expect(OrderHelpStore).toMatchObject({ refundValue: 0, refundValuePoints: points });
    await when(() => stores.MemberStore.profile?.balances.points === 42.5 + points);
    await stores.TransactionStore.loadTransactions();
    expect(stores.TransactionStore.transactions[0]).toMatchObject({ description: "Refund", points });
  });

  test("of a whole order can come as a gift card by mail", async () => {
    const { server, OrderHelpStore, order } = await openRequest();
    OrderHelpStore.setOrderIssue("My order never arrived");
    OrderHelpStore.setOrder(order);
    OrderHelpStore.setRefundType("VOUCHER");
    await OrderHelpStore.submitRequest();
    const giftCard = server.world.giftCards.at(-1)!;
    expect(giftCard.balance).toBe(Math.round(order.orderTotal! * 100));
    expect(server.messages.at(-1)).toMatchObject({
      to: mia.member,
      text: expect.stringContaining(giftCard.cardNumber),
    });
  });

  test("needs an order", async () => {
    const { server, OrderHelpStore } = await openRequest();
    OrderHelpStore.setOrderIssue("Other");
    await OrderHelpStore.validateOrderRefund();
    expect(OrderHelpStore.error).toBe("There was an error validating the order for refund.");
    expect(server.received("validateOrderRefund")).toHaveLength(0);
  });

  test.each([
    { answer: { errors: [{ message: "The bank is closed" }] }, error: "The bank is closed" },
    {
      answer: { status: 503 },
      error: "We couldn’t reach Ardel’s. Please check your connection and try again.",
    },
  ])("that fails shows a reason: $error", async ({ answer, error }) => {
    const { server, OrderHelpStore } = await openRequest();
    server.answerNext("refundOrder", answer);
    OrderHelpStore.setRefundType("REFUND");
    await OrderHelpStore.submitRequest();
    expect(OrderHelpStore).toMatchObject({ success: false, error, loading: false });
  });
});

test("a guest's ticket goes under the name that they gave", async () => {
  const { server, stores } = await openTestApp();
  const { OrderHelpStore } = stores;
  OrderHelpStore.setOrderIssue("Other");
  OrderHelpStore.setNotes("The door was locked");
  OrderHelpStore.setGuestDetails({
    guestEmail: "kai@example.com",
    guestGivenName: "Kai",
    guestFamilyName: "Lee",
  });
  await OrderHelpStore.createTicket();
  expect(server.received("createTicket")).toMatchObject([
    { input: { email: "kai@example.com", givenName: "Kai", familyName: "Lee" } },
  ]);
});

test("each unit can be chosen by itself, and each option that has a price of its own", async () => {
  const { server, stores, OrderHelpStore } = await openRequest();
  const option = { plu: "1", price: 0, quantity: 1, isRefundable: false };
  const choices = [
    { ...option, uuid: "mild", name: "Mild", quantity: 2 },
    { ...option, uuid: "chips", name: "Chips", price: 4.95, isRefundable: true },
    { ...option, uuid: "unknown", name: null, quantity: 2 },
    { ...option, uuid: "bun", name: "Soft Bun" },
  ];
  const orders = [
    aPastOrderRecord({ orderItems: [anOrderedItem({ uuid: "burger", quantity: 2, choices })] }),
  ];
  server.answerNext("activeOrders", { data: { activeOrders: [], orders } });
  await stores.PastOrdersStore.loadOrders();
  OrderHelpStore.setOrder(stores.PastOrdersStore.orders[0]!);

  const burger = { uuid: "burger", quantity: 1, choicesLabel: "Mild x2, Soft Bun" };
  const chips = { uuid: "chips", name: "Chips", quantity: 1, choicesLabel: "" };
  expect(OrderHelpStore.orderWithRefundableChoice?.orderItems).toMatchObject([burger, chips, burger, chips]);
});

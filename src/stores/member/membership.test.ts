/*
 * Plays three member stories through the app's stores against a test server: ordering, receipt and
 * refund; one member following another on the same phone; and a session that can't be renewed.
 * Each test opens its own app, then sets the server's data, its answers or the clock before it
 * calls the stores. The steps build on each other, so what is claimed, held or cleared early
 * decides what the last expectations find.
 */
import { when } from "mobx";
import { moveOrdersOn } from "../../../backend/world/orders/progress";
import { openTestApp } from "../../../testing/openTestApp";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestOrder } from "../../../testing/openTestOrder";
import { getErrorMessage } from "../../services/api/ApiError";
import { Hub } from "../../services/auth";

const tart = "1000901";
/**
 * Shared by the first and third test. The total of $12.50 is worth 1.25 points, a tenth of a point
 * per dollar.
 */
const receipt = {
  restaurantId: "274",
  receiptNumber: "1000001",
  date: new Date(2026, 2, 5),
  time: new Date(2026, 2, 5, 11),
  total: "$12.50",
  token: "dev-recaptcha:add_receipt:1",
  useEnterprise: true,
  platform: "android",
};

test("a member orders, orders again elsewhere, claims a receipt and gets money back", async () => {
  const { addLine, CartStore, changeSettings, server, stores, submit } = await openTestCheckout();
  const { AlertsStore, MemberStore, OrderHelpStore, PastOrdersStore, ReceiptStore, TransactionStore } =
    stores;
  const pointsBefore = MemberStore.profile!.displayPoints;
  addLine(tart);
  // Waiting for loading to begin comes first: until the cart has started, a lone wait for the end
  // would be met at once and the order submitted too early.
  await when(() => CartStore.loading);
  await when(() => !CartStore.loading);
  await submit();
  CartStore.clear();
  // The clock moves before the orders do, as moveOrdersOn is given the new time. These two minutes
  // also make the order read "2 minutes ago".
  jest.setSystemTime(Date.now() + 2 * 60_000);
  moveOrdersOn(server.world, new Date(), server.tracking);

  await Promise.all([MemberStore.loadProfile(), PastOrdersStore.loadOrders()]);
  const order = PastOrdersStore.recentOrders.find(({ isVisibleInHelpFlow }) => isVisibleInHelpFlow)!;
  const { formattedDate, formattedTotal, pointsEarned, productNamesJoined } = order;
  // A total of $24.15 earns a tenth of that, 2.415, rounded to 2.42 points.
  expect([productNamesJoined, formattedDate, formattedTotal, pointsEarned]).toEqual([
    "1/4 Chicken Meal, Custard Tart",
    "2 minutes ago",
    "$24.15",
    2.42,
  ]);
  expect(MemberStore.profile?.displayPoints).toBeCloseTo(pointsBefore + pointsEarned);

  // The tart sells out at the other restaurant before the guest switches to it, so the reorder
  // brings over the meal alone and names the tart in the alert.
  server.world.restaurants.find(({ id }) => id === "112")?.soldOut.push(tart);
  await changeSettings({ restaurantId: "112" });
  order.addOrderItemsToCart();
  expect(AlertsStore.current?.body).toMatch(/not available from your selected restaurant:\s*Custard Tart$/);
  expect(CartStore.orderItems).toMatchObject([
    { product: { id: "PICK_UP-112-1000251" }, isReorderItem: true },
  ]);
  expect(CartStore.orderItems[0]?.picks).toHaveLength(3);

  await ReceiptStore.addReceiptMember(receipt);
  OrderHelpStore.setOrderIssue("My order never arrived");
  OrderHelpStore.setOrder(order);
  OrderHelpStore.setNotes("Where is it?");
  await OrderHelpStore.validateOrderRefund();
  expect(OrderHelpStore.success).toBe(true);
  OrderHelpStore.setRefundType("REFUND");
  await OrderHelpStore.submitRequest();
  expect(OrderHelpStore).toMatchObject({ success: true, refundValue: 24.15 });

  await Promise.all([when(() => !MemberStore.loading), TransactionStore.loadTransactions()]);
  expect(
    TransactionStore.transactions.slice(0, 2).map(({ formattedPoints }) => `${formattedPoints}`),
  ).toEqual(["+1.25 pts", "+2.42 pts"]);
  // The refund takes no points back: 2.42 and 1.25 leave the balance 3.67 above its start. Decimal
  // sums are inexact, hence the comparison by closeness.
  expect(MemberStore.profile?.displayPoints).toBeCloseTo(pointsBefore + pointsEarned + 1.25);
});

test("the next member on the phone finds nothing of the last one, also when answers come late", async () => {
  const { addLine, server, stores } = await openTestOrder({ member: "mia@example.com" });
  const { CompetitionStore, MemberStore, OfferStore, OrderHelpStore, PastOrdersStore } = stores;
  const { AuthStore, PaymentStore, TransactionStore } = stores;
  // Sign-out clears the stores through this event; no other line of the test does it.
  const stopListening = Hub.listen("auth", ({ payload }) => {
    if (payload.event === "signOut") stores.clearSessionData();
  });
  const load = () =>
    Promise.all([
      MemberStore.loadProfile(),
      MemberStore.loadPointsInDollarsSaved(),
      PastOrdersStore.loadOrders(),
      TransactionStore.loadTransactions(),
      OfferStore.loadOffers(),
      OfferStore.loadActivatedPromoCodes(),
      CompetitionStore.loadCompetition(),
      PaymentStore.loadPaymentMethods({ restaurantId: "274" }),
    ]);
  server.world.members[0]!.activatedPromoCodes = ["FLAME10"];
  await load();
  addLine(tart);
  OrderHelpStore.setOrderIssue("Other");
  OrderHelpStore.setOrder(PastOrdersStore.orders[0]!);
  OrderHelpStore.setNotes("It was cold");

  const questions = ["profile", "activeOrders", "transactions", "offers", "activatedPromoCodes"];
  // Eight answers are held, the ticket's among them. The holds must be in place before Mia's
  // requests go out. Each applies to one answer, so Noah's later loads can finish meanwhile.
  const answers = [...questions, "competition", "paymentMethods", "createTicket"].map((question) =>
    server.holdNext(question),
  );
  const miasLoads = Promise.all([load(), OrderHelpStore.createTicket()]);
  // If she signed out before each question had reached the server, nothing would be left to arrive
  // late.
  await Promise.all(answers.map(({ asked }) => asked));
  await AuthStore.signOut();
  const { user } = await AuthStore.signIn({ email: "noah@example.com", password: "Noah-eats-2" });
  await AuthStore.confirmSignIn({ user, code: server.messages.at(-1)?.code ?? "" });
  await MemberStore.loadProfile();
  await load();
  // Mia's answers are let go once Noah's stores are filled, when a late one could overwrite his
  // data. Awaiting her loads ensures that they are dealt with before anything is checked.
  for (const answer of answers) answer.release();
  await miasLoads;
  stopListening();

  expect(MemberStore.profile).toMatchObject({ givenName: "Noah", displayPoints: 0, pointsInDollarsSaved: 0 });
  expect(PastOrdersStore).toMatchObject({ orders: [], activeOrders: [] });
  expect(TransactionStore.transactions).toEqual([]);
  expect(OfferStore.allOffers.map(({ hash }) => hash)).toEqual(["welcome"]);
  expect(CompetitionStore.competition?.entries).toBe(0);
  expect(PaymentStore.storedPaymentMethods).toHaveLength(0);
  expect(stores.CartStore.itemCount).toBe(0);
  expect(OrderHelpStore).toMatchObject({ loading: false, notes: null, order: null, orderIssue: null });
});

test("while their session can't be renewed, a member keeps what they have and is told that the rest failed", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { CompetitionStore, MemberStore, OfferStore, PastOrdersStore, PaymentStore, TransactionStore } =
    stores;
  const restaurantId = "274";
  await Promise.all([
    PastOrdersStore.loadOrders(),
    CompetitionStore.loadCompetition(),
    PaymentStore.loadPaymentMethods({ restaurantId }),
  ]);
  const kept = () => [
    PastOrdersStore.orders.length,
    CompetitionStore.competition?.entries,
    PaymentStore.storedPaymentMethods.length,
  ];
  const before = kept();
  // With nothing loaded, the later comparison would hold even if the stores had kept nothing.
  expect(before.every(Boolean)).toBe(true);
  // Two hours on, the session has to be renewed before the next requests, and the three failures
  // queued below make that renewal fail.
  jest.setSystemTime(Date.now() + 2 * 60 * 60_000);
  // The identity client asks three times, once for all.
  for (let call = 0; call < 3; call++) server.answerNext("GetTokensFromRefreshToken", { status: 503 });

  // Nine calls share the one failed renewal, and the first five results are looked at. Some calls
  // resolve with an error and others reject, so the catches turn rejections into text that
  // compares alike.
  const [{ error }, update, deletion, claim, spin] = await Promise.all([
    PastOrdersStore.loadOrders(),
    MemberStore.updateProfile({ givenName: "Maya" }),
    MemberStore.deleteAccount(),
    stores.ReceiptStore.addReceipt(receipt).catch(getErrorMessage),
    CompetitionStore.enter(0).catch(getErrorMessage),
    CompetitionStore.loadCompetition(),
    OfferStore.loadOffers(),
    PaymentStore.loadPaymentMethods({ restaurantId }),
    TransactionStore.loadTransactions(),
  ]);

  const notReached = "We couldn’t reach Ardel’s. Please check your connection and try again.";
  expect(error).toBe("Error fetching past order data");
  expect([update.error, deletion.error, claim, spin]).toEqual(Array(4).fill(notReached));
  expect([OfferStore.hasFailedToLoad, PaymentStore.error, !!TransactionStore.error]).toEqual([
    true,
    true,
    true,
  ]);
  expect(kept()).toEqual(before);
  expect(MemberStore).toMatchObject({ isSignedIn: true, mayBeDeleted: false });
  // The queued failures are used up, so the renewal succeeds now and the same member can load
  // again without signing in.
  expect((await PastOrdersStore.loadOrders()).error).toBeNull();
});

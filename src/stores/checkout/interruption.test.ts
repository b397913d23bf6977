import { when } from "mobx";
import type { Answer } from "../../../backend/steering";
import { addressInCarlton } from "../../../testing/builders/checkout";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestOrder } from "../../../testing/openTestOrder";
import { canRestart } from "../device/canRestart";

const NOT_CHARGED = /wasn't placed, and nothing was charged/;

/** Mia's session ends by itself, with a meal in the cart. */
async function openInterrupted() {
  const checkout = await openTestCheckout();
  checkout.stores.loseSession();
  return checkout;
}

/** With a meal in the cart. A host orders it for a group, at a table. */
async function openCheckout({ isHost = false }) {
  const checkout = await openTestCheckout({ orderType: isHost ? "DINE_IN" : "PICK_UP" });
  if (isHost) {
    await checkout.changeSettings({ tableNumber: "7" });
    await checkout.stores.GroupOrderStore.createGroup({ name: "Family" });
  }
  return checkout;
}

test("the member is told, and finds the order as it was when they sign in next", async () => {
  const { CartStore, OrderStore, server, stores } = await openInterrupted();
  expect(stores.AlertsStore.current?.body).toMatch(NOT_CHARGED);
  expect(CartStore.isEmpty).toBe(true);
  expect(canRestart(stores)).toBe(false);

  await stores.MemberStore.loadProfile();
  expect(OrderStore.payableTotal.cents).toBe(19_65);
  expect(stores.OrderingContextStore.restaurantId).toBe("274");
  expect(CartStore.paymentTypes).toEqual([]);
  CartStore.setSplitPaymentType("PAYPAL");
  await when(() => CartStore.allowCreateOrder);
  expect(server.received("CreateOrder")).toEqual([]);
});

test("an offer comes back with the order, or the member is told that it doesn't", async () => {
  const { CartStore, mia, server, stores } = await openTestCheckout();
  const { AlertsStore, MemberStore, OfferStore } = stores;
  const signInAgain = async () => {
    stores.loseSession();
    AlertsStore.dismissAll();
    await MemberStore.loadProfile();
    await Promise.all([OfferStore.loadOffers(), OfferStore.loadActivatedPromoCodes()]);
  };
  await OfferStore.loadOffers();
  CartStore.updateOffer(OfferStore.getOfferByHash("welcome")!);
  await signInAgain();
  expect(CartStore.totalPrices.cents).toBe(14_65);
  expect(AlertsStore.current).toBeNull();

  server.answerNext("getOffers", { errors: [{ message: "Busy" }] });
  await signInAgain();
  expect(CartStore.totalPrices.cents).toBe(19_65);
  expect(AlertsStore.current?.body).toMatch(/^The offer “\$5 off your order” couldn't be loaded/);

  await OfferStore.loadOffers();
  CartStore.updateOffer(OfferStore.getOfferByHash("welcome")!);
  mia.usedOffers.push("welcome");
  await signInAgain();
  expect(CartStore.totalPrices.cents).toBe(19_65);
  expect(AlertsStore.current?.body).toMatch(/^The offer “\$5 off your order” can't be used/);
});

test("the free gift comes back with the order, whatever kind of order was begun since", async () => {
  const { addLine, CartStore, stores } = await openTestCheckout();
  addLine("1000401", { quantity: 2 });
  await when(() => CartStore.surpriseAndDelightIsEligible);
  CartStore.setSelectedGiftPlu("1000901");
  stores.loseSession();
  stores.OrderingContextStore.setOrderType("DINE_IN");
  await stores.MemberStore.loadProfile();
  await CartStore.validateOrder();
  expect(CartStore.toOrderInput()?.selectedGiftPlu).toBe("1000901");
});

test("a member whose profile never came keeps their cart, as a guest does", async () => {
  const { addLine, stores } = await openTestOrder();
  addLine("1000901");
  stores.loseSession();
  expect(stores.CartStore.orderItems).toMatchObject([{ product: { plu: "1000901" } }]);
  expect(stores.OrderingContextStore.restaurantId).toBe("274");
  expect(stores.AlertsStore.current?.body).toBe("Please sign in again.");
});

test("the delivery of such a member gets its fee back at once", async () => {
  const { addLine, changeSettings, server, stores } = await openTestOrder();
  const { CartStore, DeliveryStore, OrderStore } = stores;
  await stores.RestaurantStore.loadRestaurants();
  const mia = server.world.members.find(({ givenName }) => givenName === "Mia");
  await DeliveryStore.setDeliveryAddress(mia!.addresses[0]!);
  await changeSettings({ orderType: "DELIVERY" });
  addLine("1000901");
  await when(() => CartStore.allowCheckout);
  stores.loseSession();

  await when(() => CartStore.allowCheckout, { timeout: 3_000 });
  expect(OrderStore.formattedDeliveryCost).toBe("$4.95");
});

test("a delivery comes back with its address, and asks anew who delivers there, and for what fee", async () => {
  const { CartStore, changeSettings, mia, OrderStore, server, stores } = await openTestCheckout();
  const { DeliveryStore, MemberStore, OrderingContextStore } = stores;
  await DeliveryStore.setDeliveryAddress({ ...mia.addresses[0]!, unit: "12" });
  await changeSettings({ orderType: "DELIVERY" });
  await when(() => CartStore.allowCheckout);
  const { cents } = OrderStore.payableTotal;
  stores.loseSession();
  await DeliveryStore.setDeliveryAddress(addressInCarlton);
  expect(DeliveryStore.deliveryRestaurant).toBeDefined();

  const estimate = server.holdNext("DeliveryEstimate");
  await MemberStore.loadProfile();
  expect(OrderingContextStore.restaurantId).toBeUndefined();
  estimate.release();
  await when(() => CartStore.allowCheckout);
  expect(OrderStore.payableTotal.cents).toBe(cents);
  expect(DeliveryStore.deliveryAddress?.unit).toBe("12");
});

test("nobody else ever gets it", async () => {
  const { CartStore, mia, server, stores } = await openInterrupted();
  server.answerNext("getProfile", { data: { profile: { ...mia, id: "somebody-else" } } });
  await stores.MemberStore.loadProfile();
  expect(CartStore.isEmpty).toBe(true);
  stores.clearSessionData();
  await stores.MemberStore.loadProfile();
  expect(stores.MemberStore.profile?.id).toBe(mia.id);
  expect(CartStore.isEmpty).toBe(true);
});

test("what the member has begun since stays", async () => {
  const { addLine, CartStore, changeSettings, stores } = await openInterrupted();
  await changeSettings({ orderType: "PICK_UP", restaurantId: "274" });
  addLine("1000901");
  await stores.MemberStore.loadProfile();
  expect(CartStore.orderItems).toMatchObject([{ product: { plu: "1000901" } }]);
});

test("a group that the member has joined since keeps its table", async () => {
  const { CartStore, server, stores } = await openInterrupted();
  const table = { orderType: "DINE_IN", restaurantId: "112", tableNumber: "12" } as const;
  const group = { id: "club", name: "Book club", shareLink: "", status: "receiving", hostSessionId: "other" };
  server.world.groups.push({ ...group, ...table, carts: [] });
  await stores.GroupOrderStore.loadInvite({ id: "club" });
  stores.GroupOrderStore.joinGroup({ inviteeName: "Mia" });

  await stores.MemberStore.loadProfile();
  expect(stores.OrderingContextStore).toMatchObject({ isGroup: true, restaurantId: "112" });
  expect(CartStore.isEmpty).toBe(true);
});

test.each([
  { isHost: false, says: /^If you didn't approve the payment, your order .* before you order again\.$/ },
  {
    isHost: true,
    says: /^If you didn't approve .* Your group order has ended\. Please let your guests know\.$/,
  },
])("at the bank's page, they may have paid: it doesn't come back (group's host: $isHost)", async (given) => {
  const { CartStore, OrderStore, stores, submit } = await openCheckout(given);
  CartStore.setSplitPaymentType("PAYPAL");
  await submit();
  expect(OrderStore.status).toBe("PAYMENT_CHALLENGED");
  stores.loseSession();
  expect(stores.AlertsStore.alerts).toMatchObject([
    { title: "You were signed out", body: expect.stringMatching(given.says) },
  ]);
  await stores.MemberStore.loadProfile();
  expect(CartStore.isEmpty).toBe(true);
});

describe("an order that was on its way", () => {
  test.each<{
    fate: string;
    answer: Answer;
    says?: RegExp;
    itemCount: number;
    status?: string;
    isHost?: boolean;
  }>([
    { fate: "is placed", answer: {}, itemCount: 0, status: "SUBMITTED" },
    {
      fate: "is refused",
      answer: { data: { createOrder: { success: false } } },
      says: NOT_CHARGED,
      itemCount: 1,
    },
    {
      fate: "had a token that is refused",
      answer: { errors: [{ message: "Expired", extensions: { code: "UNAUTHENTICATED" } }] },
      says: NOT_CHARGED,
      itemCount: 1,
    },
    { fate: "gets no answer", answer: { cutOff: true }, says: /can't tell yet whether/, itemCount: 0 },
    {
      fate: "was a group's and gets no answer",
      answer: { cutOff: true },
      says: /can't tell yet whether .* Your group order has ended\./,
      itemCount: 0,
      isHost: true,
    },
  ])(
    "and $fate comes back with $itemCount lines",
    async ({ answer, says, itemCount, isHost, status = "NEW" }) => {
      const { CartStore, OrderStore, server, stores } = await openCheckout({ isHost });
      const held = server.holdNext("CreateOrder", answer);
      const outcome = CartStore.createOrder();
      await held.asked;
      stores.loseSession();
      await stores.MemberStore.loadProfile();
      expect(CartStore.isEmpty).toBe(true);
      expect(stores.AlertsStore.current).toBeNull();
      expect(OrderStore.status).toBe("PROCESSING");

      held.release();
      await outcome;
      expect(stores.AlertsStore.current?.body).toEqual(says && expect.stringMatching(says));
      expect(CartStore.itemCount).toBe(itemCount);
      expect(OrderStore.status).toBe(status);
      // So that their history doesn't read as if there were none.
      expect(!!stores.PastOrdersStore.awaitedOrder).toBe("cutOff" in answer);
    },
  );

  test("with a wallet's answer isn't called unplaced before the server has spoken", async () => {
    const { CartStore, mia, OrderStore, paymentStandIn, server, stores, submit } = await openTestCheckout();
    mia.orders = [];
    CartStore.setSplitPaymentType("PAYPAL");
    await submit();
    const held = server.holdNext("CreateOrder");
    paymentStandIn.press("Approve");
    await held.asked;
    stores.loseSession();
    expect(stores.AlertsStore.current).toBeNull();

    held.release();
    await when(() => OrderStore.status === "SUBMITTED");
    expect(mia.orders).toHaveLength(1);
    expect(stores.AlertsStore.current?.body).toMatch(/^Your order was placed/);
  });
});

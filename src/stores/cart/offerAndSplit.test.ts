/*
 * Checks how an offer, loyalty points, gift cards, stored cards and PayPal share the payment of
 * one cart, and how that split adapts when prices, balances or flags change. The tests choose
 * kinds of payment through the cart's actions, and alter the test server's data to play out what
 * happens elsewhere. Such a change reaches the stores only after a reload or a refused order, so
 * the order of these steps matters.
 */
import { when } from "mobx";
import { getSnapshot } from "mobx-state-tree";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestOrder } from "../../../testing/openTestOrder";
import type { PaymentType } from "../../constants";
import { watchLog } from "../../services/logger";

/**
 * With this flag on, another kind of payment may join the points. With it off, points pay alone.
 */
const paysInPart = { "partial-point-redemption-enabled": true };
const paypal = { type: "paypal", token: "paypal" };

/** Burgers at $12.95 each, and a gift card with $50. */
async function openWithGiftCard(quantity: number, options: Parameters<typeof openTestOrder>[0] = {}) {
  const order = await openTestOrder({ member: "mia@example.com", ...options });
  const { CartStore } = order.stores;
  const line = order.addLine("1000401", { quantity });
  await CartStore.payment.setGiftCard("ARD1000001", "1111");
  return { ...order, CartStore, line };
}

test("an offer applies until it is taken off, the cart is new, or it can't be used any more", async () => {
  const { stores } = await openTestOrder({ member: "mia@example.com" });
  const { CartStore, OfferStore, OrderingContextStore } = stores;
  await OfferStore.loadOffers();
  const [offer] = OfferStore.allOffers;
  // Applies the offer afresh each time, makes sure that it took hold, and returns what is left of
  // it after the given step.
  const applyAnd = (end: () => void) => {
    CartStore.updateOffer(offer!);
    expect(CartStore.offer).toBe(offer);
    end();
    return CartStore.offerId;
  };
  expect(applyAnd(CartStore.removeOffer)).toBeNull();
  expect(applyAnd(CartStore.clear)).toBeNull();
  expect(applyAnd(() => OrderingContextStore.setOrderType("CATERING"))).toBeNull();
});

describe("an offer that is used up elsewhere", () => {
  async function openWithOffer() {
    const checkout = await openTestCheckout();
    const { addLine, CartStore, mia, stores } = checkout;
    addLine("1000702");
    const { AlertsStore, OfferStore } = stores;
    await Promise.all([OfferStore.loadOffers(), OfferStore.loadActivatedPromoCodes()]);
    CartStore.updateOffer(OfferStore.getOfferByHash("welcome")!);
    // The $5 offer brings $27.10 down to $22.10. The tests below take a return to $27.10 as the
    // sign that the offer is gone.
    expect(CartStore.totalPrices.cents).toBe(22_10);
    // Marks the offer as used on the server, then reloads the offers so that the stores find out.
    const useUp = () => {
      mia.usedOffers.push("welcome");
      return OfferStore.loadOffers();
    };
    return { ...checkout, getNotices: () => AlertsStore.alerts.map(({ body }) => body), useUp };
  }
  const notice = expect.stringMatching(/^The offer “\$5 off your order” can't be used/);

  test("is named once the server has refused an order with it", async () => {
    const { CartStore, getNotices, mia, OrderStore, stores, submit } = await openWithOffer();
    // Changed on the server alone, without a reload, so the cart still submits with the offer and
    // learns of its end from the refusal.
    mia.usedOffers.push("welcome");
    expect(await submit()).toEqual({ submitted: false });
    // The offer leaves the store some time after submit has returned, so the test has to wait for
    // it.
    await when(() => !stores.OfferStore.getOfferByHash("welcome"));
    OrderStore.dismissPaymentError();
    expect(getNotices()).toEqual([notice]);
    expect(CartStore.totalPrices.cents).toBe(27_10);
  });

  test("is named as the price rises", async () => {
    const { CartStore, getNotices, useUp } = await openWithOffer();
    await useUp();
    expect(CartStore.totalPrices.cents).toBe(27_10);
    expect(getNotices()).toEqual([notice]);
  });

  // Once the order is placed, the used-up offer did its work and no notice is due. After a refusal
  // the guest goes on with a dearer cart and has to be told.
  test.each([
    { outcome: "placed", answer: {}, notices: [] },
    {
      outcome: "refused",
      answer: { data: { createOrder: { success: false, message: "Declined" } } },
      notices: [notice],
    },
  ])("while an order is on its way, waits for that to be $outcome", async ({ answer, notices }) => {
    const { CartStore, getNotices, OrderStore, server, submit, useUp } = await openWithOffer();
    const held = server.holdNext("CreateOrder", answer);
    const outcome = submit();
    // The request must have reached the server before the offer is used up, or the order wouldn't
    // be on its way yet.
    await held.asked;
    await useUp();
    held.release();
    await outcome;
    // The answer is in, but the notice still waits until the guest has finished the order or
    // dismissed the error.
    expect(getNotices()).toEqual([]);
    if (CartStore.submitted) OrderStore.finishOrder();
    else OrderStore.dismissPaymentError();
    expect(getNotices()).toEqual(notices);
  });
});

/**
 * One burger at $12.95 is within the $50 of the gift card, and five at $64.75 are not.
 */
const covered = 1;
const notCovered = 5;

// The last kind chosen decides. A gift card that covers the order is never combined, so the later
// choice replaces the earlier one. One that doesn't cover it joins a credit card and is listed
// second, whichever was chosen first. Points replace everything when chosen, and with the flag on
// keep just one partner: in the last row the credit card takes the place of the gift card.
test.each<{ quantity: number; inPart: boolean; chosen: PaymentType[]; split: PaymentType[] }>([
  {
    quantity: notCovered,
    inPart: false,
    chosen: ["CREDIT_CARD", "GIFT_CARD"],
    split: ["CREDIT_CARD", "GIFT_CARD"],
  },
  {
    quantity: notCovered,
    inPart: false,
    chosen: ["GIFT_CARD", "CREDIT_CARD"],
    split: ["CREDIT_CARD", "GIFT_CARD"],
  },
  { quantity: covered, inPart: false, chosen: ["CREDIT_CARD", "GIFT_CARD"], split: ["GIFT_CARD"] },
  { quantity: covered, inPart: false, chosen: ["GIFT_CARD", "CREDIT_CARD"], split: ["CREDIT_CARD"] },
  {
    quantity: notCovered,
    inPart: false,
    chosen: ["CREDIT_CARD", "GIFT_CARD", "LOYALTY"],
    split: ["LOYALTY"],
  },
  { quantity: notCovered, inPart: false, chosen: ["LOYALTY", "GIFT_CARD"], split: ["GIFT_CARD"] },
  { quantity: notCovered, inPart: true, chosen: ["LOYALTY", "GIFT_CARD"], split: ["LOYALTY", "GIFT_CARD"] },
  {
    quantity: notCovered,
    inPart: true,
    chosen: ["LOYALTY", "GIFT_CARD", "CREDIT_CARD"],
    split: ["LOYALTY", "CREDIT_CARD"],
  },
])("$quantity burgers, points in part $inPart: $chosen pay as $split", async (row) => {
  const flags = { "partial-point-redemption-enabled": row.inPart };
  const { CartStore } = await openWithGiftCard(row.quantity, { flags });
  for (const type of row.chosen) CartStore.setSplitPaymentType(type);
  expect([...CartStore.paymentTypes]).toEqual(row.split);
});

test("a stored card is only chosen while cards pay", async () => {
  const { CartStore } = await openWithGiftCard(notCovered);
  CartStore.setSplitPaymentType("CREDIT_CARD");
  CartStore.payment.setUseNewCreditCard(true);
  // Five burgers exceed the gift card, so it joins the credit card and the new card stays chosen.
  CartStore.setSplitPaymentType("GIFT_CARD");
  expect(CartStore.payment.useNewCreditCard).toBe(true);
  // Points push the credit card out of the split, and that releases the card.
  CartStore.setSplitPaymentType("LOYALTY");
  expect(CartStore.payment.useNewCreditCard).toBe(false);
});

test("PayPal stays ready to pay for as long as it is in the split", async () => {
  const { CartStore, line } = await openWithGiftCard(notCovered);
  const getMethod = () => CartStore.payment.alternativePaymentMethod;
  CartStore.setSplitPaymentType("PAYPAL");
  CartStore.setSplitPaymentType("GIFT_CARD");
  expect(getMethod()).toMatchObject(paypal);
  CartStore.incrementOrderItem(line);
  expect(getMethod()).toMatchObject(paypal);
  CartStore.removeSplitPaymentType("GIFT_CARD");
  // No credit card is in the split, so nothing is removed. The PayPal token must survive this,
  // since only removing a kind that was really there may clear it.
  CartStore.removeSplitPaymentType("CREDIT_CARD");
  expect(getMethod()).toMatchObject(paypal);
  CartStore.removeSplitPaymentType("PAYPAL");
  expect(getMethod()).toBeUndefined();

  CartStore.setSplitPaymentType("PAYPAL");
  // The credit card replaces PayPal, and the token goes with it.
  CartStore.setSplitPaymentType("CREDIT_CARD");
  expect(getMethod()).toBeUndefined();
});

test("the split follows whether the gift card still covers the order", async () => {
  const { CartStore, line } = await openWithGiftCard(3);
  const payments: unknown[] = [];
  const stopWatching = watchLog(({ message, data }) => {
    if (message === "Analytics: Payment Info Entered") payments.push(data);
  });
  CartStore.setSplitPaymentType("GIFT_CARD");
  // The fourth burger lifts the total from $38.85 to $51.80, past the $50 on the gift card, which
  // makes room for the credit card chosen next.
  CartStore.incrementOrderItem(line);
  CartStore.setSplitPaymentType("CREDIT_CARD");
  expect([...CartStore.paymentTypes]).toEqual(["CREDIT_CARD", "GIFT_CARD"]);
  CartStore.decrementOrderItem(line);
  stopWatching();

  expect([...CartStore.paymentTypes]).toEqual(["GIFT_CARD"]);
  // Just two of these four reports come from a choice made above. The other two follow the changes
  // of quantity.
  expect(payments).toMatchObject([
    { total: 38.85, paymentType: "Gift Card" },
    { total: 51.8, paymentType: "Gift Card" },
    { total: 51.8, paymentType: "Credit Card,Gift Card" },
    { total: 38.85, paymentType: "Gift Card", products: [{ name: "Classic Burger", quantity: 3 }] },
  ]);
});

// The request is held between 0 and the balance, so 1000 becomes 42.5 and -5 becomes 0. Zero takes
// points out of the split altogether. With the flag off the call changes nothing.
test.each([
  { points: 10, flags: paysInPart, spent: 10, split: ["LOYALTY", "CREDIT_CARD"] },
  { points: 1000, flags: paysInPart, spent: 42.5, split: ["LOYALTY", "CREDIT_CARD"] },
  { points: 0, flags: paysInPart, spent: 0, split: ["CREDIT_CARD"] },
  { points: -5, flags: paysInPart, spent: 0, split: ["CREDIT_CARD"] },
  { points: 10, flags: { "partial-point-redemption-enabled": false }, spent: 0, split: ["CREDIT_CARD"] },
])("a member with 42.5 points spends $spent of $points", async ({ points, flags, spent, split }) => {
  const { CartStore } = (await openTestOrder({ flags, member: "mia@example.com" })).stores;
  CartStore.setSplitPaymentType("CREDIT_CARD");
  // Points are already in the split when the row's value arrives, so the rows with 0 and -5 show
  // that they are taken out again.
  CartStore.setLoyaltyPointsToRedeem(5);
  CartStore.setLoyaltyPointsToRedeem(points);
  const { loyaltyPointsToRedeem, paymentTypes } = getSnapshot(CartStore);
  expect({ loyaltyPointsToRedeem, paymentTypes }).toEqual({
    loyaltyPointsToRedeem: spent,
    paymentTypes: split,
  });

  // Taking points out of the split also resets their number, whatever it was before.
  CartStore.removeSplitPaymentType("LOYALTY");
  expect(CartStore.loyaltyPointsToRedeem).toBe(0);
});

// Of the 5 points chosen, a balance of 3 leaves 3 in the split. A balance of 0 removes points, and
// the credit card pays alone.
test.each([
  { balance: 3, split: ["LOYALTY", "CREDIT_CARD"], pay: /now pay \$3\.00 of it/ },
  { balance: 0, split: ["CREDIT_CARD"], pay: /no longer pay for it/ },
])("the chosen points follow a balance that falls to $balance, and the member is told", async (spent) => {
  const { balance, pay, split } = spent;
  const { server, stores } = await openTestOrder({ flags: paysInPart, member: "mia@example.com" });
  const { CartStore, MemberStore } = stores;
  CartStore.setSplitPaymentType("CREDIT_CARD");
  CartStore.setLoyaltyPointsToRedeem(5);
  server.world.members.find(({ givenName }) => givenName === "Mia")!.balances.points = balance;
  // The new balance sits on the server until the profile is loaded again.
  await MemberStore.loadProfile();
  expect(getSnapshot(CartStore)).toMatchObject({ loyaltyPointsToRedeem: balance, paymentTypes: split });
  expect(stores.AlertsStore.alerts).toMatchObject([{ body: expect.stringMatching(pay) }]);
});

// The flag is flipped in both directions. Points leave the split either way, so a credit card
// beside them remains, while points that paid alone leave the split empty.
test.each([
  { isWholeDollar: true, chosen: ["LOYALTY", "CREDIT_CARD"], left: ["CREDIT_CARD"] },
  { isWholeDollar: false, chosen: ["LOYALTY"], left: [] },
])("$chosen becomes $left when the worth of points changes, and the member is told", async (payment) => {
  const flagsWith = (isOn: boolean) => ({ "partial-point-redemption-enabled": isOn });
  const flags = flagsWith(payment.isWholeDollar);
  const { addLine, stores } = await openTestOrder({ flags, member: "mia@example.com" });
  const { AlertsStore, CartStore, FeatureFlagStore, OrderStore } = stores;
  const getSplit = () => getSnapshot(CartStore.paymentTypes);
  addLine("1000702");
  CartStore.togglePoints(true);
  if (payment.isWholeDollar) CartStore.setSplitPaymentType("CREDIT_CARD");

  // An order on its way is paid as it was agreed on.
  OrderStore.setStatus("PROCESSING");
  FeatureFlagStore.setServerSideFeatureFlags(flagsWith(!payment.isWholeDollar));
  expect(getSplit()).toEqual(payment.chosen);
  // The change of flag was held back while the order was being processed, and takes effect as soon
  // as the status is NEW again.
  OrderStore.setStatus("NEW");
  expect(getSplit()).toEqual(payment.left);
  expect(AlertsStore.alerts).toMatchObject([{ body: expect.stringMatching(/points are worth has changed/) }]);
});

test("the chosen cards are asked for anew, where a used gift card and a removed card went on paying", async () => {
  const { CartStore, server, stores } = await openWithGiftCard(2);
  // updatePaymentState looks the card up by its id among the stored ones, so these have to be
  // loaded first.
  await stores.PaymentStore.loadPaymentMethods({ restaurantId: "274" });
  CartStore.updatePaymentState(stores.PaymentStore.storedPaymentMethods[0]!.id);
  // The gift card covers both burgers, $25.90, so it replaces the credit card and the stored card
  // is released.
  CartStore.setSplitPaymentType("GIFT_CARD");
  expect(CartStore.paymentTypes).toEqual(["GIFT_CARD"]);
  const giftCard = server.world.giftCards.find(({ cardNumber }) => cardNumber === "ARD1000001")!;
  giftCard.balance = 10_00;
  await CartStore.refreshCards();
  // $25.90 less the $10.00 left on the gift card.
  expect(CartStore.uncoveredCents).toBe(15_90);
  giftCard.balance = 0;
  await CartStore.refreshCards();
  expect(CartStore.payment.giftCard?.canPay).toBe(false);

  // Choosing the gift card released this card, so the call selects it again. Had it still been
  // selected, the same call would have deselected it.
  CartStore.updatePaymentState(stores.PaymentStore.storedPaymentMethods[0]!.id);
  expect(CartStore.payment.canChargeCard).toBe(true);
  server.world.members.find(({ givenName }) => givenName === "Mia")!.cards = [];
  await CartStore.refreshCards();
  expect(CartStore.payment.canChargeCard).toBe(false);
});

test("a gift card that was used elsewhere is refused once, and then leaves the rest to pay", async () => {
  const { CartStore, server, submit } = await openTestCheckout();
  await CartStore.payment.setGiftCard("ARD1000001", "1111");
  CartStore.setSplitPaymentType("GIFT_CARD");
  server.world.giftCards.find(({ cardNumber }) => cardNumber === "ARD1000001")!.balance = 10_00;
  // The cart still counts on the old balance, so the order goes out and is refused.
  expect(await submit()).toEqual({ submitted: false });
  // The lower balance arrives after the refusal. $10.00 from the gift card then leaves $9.65 of
  // the order to pay.
  await when(() => CartStore.uncoveredCents === 9_65);
});

test("points make way for an offer, so that the order can still be paid", async () => {
  const { stores } = await openTestOrder({ flags: paysInPart, member: "mia@example.com" });
  const { CartStore, OfferStore } = stores;
  await OfferStore.loadOffers();
  CartStore.setSplitPaymentType("CREDIT_CARD");
  CartStore.setLoyaltyPointsToRedeem(5);
  // Applying the offer clears the 5 points and leaves the credit card as the one kind that pays.
  CartStore.updateOffer(OfferStore.allOffers[0]!);
  expect(getSnapshot(CartStore)).toMatchObject({ loyaltyPointsToRedeem: 0, paymentTypes: ["CREDIT_CARD"] });
});

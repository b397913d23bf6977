/*
 * Drives the payment store through a test app whose server can be told what to answer next, and
 * when. Every test starts from a signed-in member whose payment methods have loaded once, then
 * changes an answer, delays it, removes a card or signs out, and looks at the held cards or at the
 * cart's choice. Where requests overlap, the order of calls matters: hold the answer, start the
 * load without awaiting it, wait until the server has been asked, act, release, and only then
 * await the load.
 */
import { openTestApp } from "../../../testing/openTestApp";

const southbank = { restaurantId: "274" };

async function openPayments() {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { CartStore, PaymentStore } = stores;
  await PaymentStore.loadPaymentMethods(southbank);
  const getCardIds = () => PaymentStore.storedPaymentMethods.map(({ id }) => id);
  return { server, stores, CartStore, PaymentStore, getCardIds };
}

test("the member pays with their cards, and with the wallets that restaurant and device know", async () => {
  const { server, PaymentStore, getCardIds } = await openPayments();
  expect(getCardIds()).toEqual(["card-1111", "card-3336", "card-1114"]);
  expect(PaymentStore).toMatchObject({ loaded: true, loading: false, error: false });
  expect(PaymentStore.alternativePaymentMethods).toMatchObject({
    isApplePaySupported: false,
    isGooglePaySupported: true,
    isPaypalSupported: true,
  });

  // This answer has no `storedPaymentMethods`, which the store takes as no cards, so the three ids
  // from the first load have to go.
  const answer = {
    availableCreditCardTypes: ["visa", "amex", "diners"],
    alternativePaymentMethods: ["paypal"],
  };
  server.answerNext("PaymentMethods", { data: { paymentMethods: answer } });
  expect(await PaymentStore.loadPaymentMethods(southbank)).toEqual(["visa", "amex", "diners"]);
  // Diners has no entry in the store's table of Google Pay names, so three accepted brands give
  // two here.
  expect(PaymentStore.availableCreditCardTypesForGooglePay).toEqual(["VISA", "AMEX"]);
  expect(PaymentStore.alternativePaymentMethods.isGooglePaySupported).toBe(false);
  expect(getCardIds()).toEqual([]);
});

// Null falls back to the usual brands, while an empty list is kept as it is: a restaurant may
// accept no cards at all.
test.each([
  { answered: null, accepted: ["visa", "mc"] },
  { answered: [], accepted: [] },
])("$accepted are accepted when the server answers $answered", async ({ answered, accepted }) => {
  const { server, PaymentStore } = await openPayments();
  server.answerNext("PaymentMethods", { data: { paymentMethods: { availableCreditCardTypes: answered } } });
  expect(await PaymentStore.loadPaymentMethods(southbank)).toEqual(accepted);
});

test("a card stays chosen for the order until it is gone, whatever is loaded meanwhile", async () => {
  const { server, CartStore, PaymentStore, getCardIds } = await openPayments();
  const { payment } = CartStore;
  payment.setPaymentMethod(PaymentStore.storedPaymentMethods[1]);
  // The first load brings the same cards, the second fails. The store throws on an error before it
  // touches the list, so a failure leaves both cards and choice alone.
  await PaymentStore.loadPaymentMethods(southbank);
  server.answerNext("PaymentMethods", { errors: [{ message: "Out of order" }] });
  await PaymentStore.loadPaymentMethods(southbank);
  expect(PaymentStore.error).toBe(true);
  expect(payment.paymentMethodId).toBe("card-3336");

  const card = { recurringDetailReference: "card-3336" };
  // When the removal fails, the store loads the list again. That load succeeds and still has
  // card-3336, so the answer is `success: false` and the choice stands.
  server.answerNext("removeRecurringPaymentMethod", { errors: [{ message: "Out of order" }] });
  expect(await PaymentStore.removeRecurringPaymentMethod(card)).toEqual({ success: false });
  expect(payment.paymentMethodId).toBe("card-3336");
  expect(await PaymentStore.removeRecurringPaymentMethod(card)).toEqual({ success: true });
  expect(payment.paymentMethodId).toBeNull();
  expect(getCardIds()).toEqual(["card-1111", "card-1114"]);
});

test("a card that the server lists twice is one card, and can pay", async () => {
  const { server, CartStore, PaymentStore, getCardIds } = await openPayments();
  const { cards } = server.world.members[0]!;
  cards.push({ ...cards[0]! });
  await PaymentStore.loadPaymentMethods(southbank);
  expect(getCardIds()).toEqual(["card-1111", "card-3336", "card-1114"]);
  CartStore.updatePaymentState("card-1111");
  expect(CartStore.payment.paymentMethodId).toBe("card-1111");
});

test("cards and wallets are those of the restaurant that was asked for last", async () => {
  const { server, PaymentStore, getCardIds } = await openPayments();
  const before = server.holdNext("PaymentMethods", { data: { paymentMethods: {} } });
  const loadedBefore = PaymentStore.loadPaymentMethods({ restaurantId: "112" });
  // A load first waits for the member's client, so its request goes out later. Without this wait,
  // the next load could take the held answer instead.
  await before.asked;

  await PaymentStore.loadPaymentMethods(southbank);
  // The late answer is empty. If it were applied, it would wipe the three cards and the wallets of
  // the newer load.
  before.release();
  await loadedBefore;
  expect(getCardIds()).toHaveLength(3);
  expect(PaymentStore.alternativePaymentMethods.isGooglePaySupported).toBe(true);
});

test("a card that was removed during a load stays away", async () => {
  const { server, PaymentStore, getCardIds } = await openPayments();
  const answer = server.holdNext("PaymentMethods");
  const loaded = PaymentStore.loadPaymentMethods(southbank);
  await answer.asked;

  await PaymentStore.removeRecurringPaymentMethod({ recurringDetailReference: "card-3336" });
  answer.release();
  await loaded;
  expect(getCardIds()).toEqual(["card-1111", "card-1114"]);
});

test("after signing out nobody sees the member's cards, not even when they arrive late", async () => {
  const { server, stores, PaymentStore, getCardIds } = await openPayments();
  const answer = server.holdNext("PaymentMethods");
  const loaded = PaymentStore.loadPaymentMethods(southbank);
  await answer.asked;
  // The cards are emptied while the request is still open, so only the late answer could fill the
  // list again.
  stores.clearSessionData();
  answer.release();
  await loaded;
  expect(getCardIds()).toEqual([]);
  expect(PaymentStore.loading).toBe(false);
});

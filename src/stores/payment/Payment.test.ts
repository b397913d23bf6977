import { autorun } from "mobx";
import { getEnv, types } from "mobx-state-tree";
import { openTestApp } from "../../../testing/openTestApp";
import { GiftCard, Payment, StoredPaymentMethod } from "./Payment";

test("a gift card pays when its number and code are right", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const payment = Payment.create({}, getEnv(stores));

  expect(await payment.setGiftCard("ARD1000002", "wrong")).toBe(false);
  expect(payment.giftCard).toBeUndefined();

  expect(await payment.setGiftCard("ARD1000002", "2222")).toBe(true);
  const giftCard = { cardNumber: "ARD1000002", verificationCode: "2222", formattedBalance: "$10.00" };
  expect(payment.giftCard).toMatchObject({ ...giftCard, formattedExpiryDate: null, hasExpired: false });

  server.answerNext("getGiftCard", { errors: [{ message: "Out of order" }] });
  await expect(payment.setGiftCard("ARD1000001", "1111")).rejects.toMatchObject({
    errors: [{ message: "Out of order" }],
  });
  expect(payment.giftCard).toMatchObject(giftCard);
});

test("the gift card that was looked up last pays, and none that was looked up for another cart", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { CartStore } = stores;

  async function lookUpDuring(meanwhile: () => unknown) {
    const answer = server.holdNext("getGiftCard");
    const lookedUp = CartStore.payment.setGiftCard("ARD1000001", "1111");
    await answer.asked;
    await meanwhile();
    answer.release();
    await lookedUp;
    await stores.RestaurantStore.loadRestaurants();
    return CartStore.payment.giftCard?.cardNumber;
  }
  expect(await lookUpDuring(() => CartStore.payment.setGiftCard("ARD1000002", "2222"))).toBe("ARD1000002");
  expect(await lookUpDuring(stores.clearSessionData)).toBeUndefined();
});

test.each([
  { second: "ARD1000001", code: "1111", pays: "ARD1000001" },
  // It is empty.
  { second: "ARD1000003", code: "3333", pays: "ARD1000002" },
])("while the first gift card's balance is asked for, $second is added and $pays pays", async (row) => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { CartStore } = stores;
  const { payment } = CartStore;
  await payment.setGiftCard("ARD1000002", "2222");
  const first = payment.giftCard;
  const answer = server.holdNext("getGiftCard");
  const added = payment.setGiftCard(row.second, row.code);
  await answer.asked;
  server.world.giftCards.find(({ cardNumber }) => cardNumber === "ARD1000002")!.balance = 5_00;
  await CartStore.refreshCards();
  expect(payment.giftCard?.balance).toBe(5);
  answer.release();

  expect(await added).toBe(true);
  expect(payment.giftCard?.cardNumber).toBe(row.pays);
  // So the form sees whether its card was taken.
  expect(payment.giftCard === first).toBe(row.pays === "ARD1000002");
});

test("a gift card can be checked without paying with it", async () => {
  const { payment } = (await openTestApp({ member: "mia@example.com" })).stores.CartStore;
  expect(await payment.checkGiftCard("ARD1000002", "2222")).toMatchObject({ success: true, balance: 10 });
  expect(await payment.checkGiftCard("ARD1000002", "wrong")).toMatchObject({ success: false });
  expect(payment.giftCard).toBeUndefined();
});

test("an empty gift card doesn't take the place of one that can pay", async () => {
  const { payment } = (await openTestApp({ member: "mia@example.com" })).stores.CartStore;
  for (const [number, code] of [
    ["ARD1000003", "3333"],
    ["ARD1000002", "2222"],
    ["ARD1000003", "3333"],
  ] as const) {
    expect(await payment.setGiftCard(number, code)).toBe(true);
  }
  expect(payment.giftCard?.cardNumber).toBe("ARD1000002");
});

test.each([
  { expiryDate: "2026-03-05", hasExpired: false },
  { expiryDate: "2026-03-04", hasExpired: true },
  { expiryDate: "2026-03-05T00:00:00+11:00", hasExpired: true },
])("on the phone's 5th of March a gift card until $expiryDate has expired: $hasExpired", async (row) => {
  const { server, stores } = await openTestApp({
    member: "mia@example.com",
    now: "2026-03-05T12:00:00",
  });
  const getGiftCard = { balance: 10, cardNumber: "ARD1000002", expiryDate: row.expiryDate };
  server.answerNext("getGiftCard", { data: { getGiftCard } });
  const { payment } = stores.CartStore;
  await payment.setGiftCard("ARD1000002", "2222");
  expect(payment.giftCard?.hasExpired).toBe(row.hasExpired);
});

test("a gift card that runs out while the guest looks at it shows so within a minute", () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 3, 12, 0, 30) });
  const giftCard = GiftCard.create({
    balance: 12.5,
    cardNumber: "ARD1000001",
    verificationCode: "1111",
    expiryDate: new Date(2026, 4, 3, 12, 1),
  });
  const seen: boolean[] = [];
  const stop = autorun(() => seen.push(giftCard.hasExpired));
  jest.advanceTimersByTime(60_000);

  expect(seen).toEqual([false, true]);
  expect(giftCard).toMatchObject({ formattedBalance: "$12.50", formattedExpiryDate: "03/05/2026" });
  stop();
  jest.useRealTimers();
});

const encryptedCard = {
  id: "credit-card",
  encryptedCardNumber: "a",
  encryptedExpiryMonth: "b",
  encryptedExpiryYear: "c",
  encryptedSecurityCode: "d",
};

test("once the chosen stored card is gone, no other card pays in its place", () => {
  const visa = {
    id: "1",
    brand: "visa",
    name: "Visa",
    lastFour: "4242",
    expiryMonth: "07",
    expiryYear: "27",
  };
  const stores = types
    .model({ cards: types.array(StoredPaymentMethod), payment: Payment })
    .actions((self) => ({ removeCards: () => self.cards.clear() }))
    .create({ cards: [visa], payment: {} });
  const { payment } = stores;
  payment.setCreditCard(encryptedCard);
  payment.setPaymentMethod(stores.cards[0]);
  expect(payment).toMatchObject({ canChargeCard: true, paymentMethodId: "1" });

  stores.removeCards();
  expect(payment).toMatchObject({ canChargeCard: false, paymentMethodId: null });
});

test.each([
  { paidWith: "no new card", creditCard: undefined, browserInfo: { acceptHeader: "*/*", screenWidth: "" } },
  { paidWith: "a card without a device record", creditCard: encryptedCard, browserInfo: undefined },
  {
    paidWith: "a card with a device record",
    creditCard: { ...encryptedCard, browserInfo: { language: "mi" } },
    browserInfo: { language: "mi" },
  },
])("the device record of a payment with $paidWith", ({ creditCard, browserInfo }) => {
  const payment = Payment.create({ useNewCreditCard: true });
  payment.setCreditCard(creditCard);

  if (browserInfo) expect(payment.browserInfo).toMatchObject(browserInfo);
  else expect(payment.browserInfo).toBeUndefined();
});

import { when } from "mobx";
import { destroy, getEnv } from "mobx-state-tree";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { Auth } from "../../services/auth";
import { browserTabs } from "../../services/browserTabs";
import { initialState, RootStore } from "../RootStore";

type Checkout = Awaited<ReturnType<typeof openTestCheckout>>;

const NOT_PLACED = "Your order wasn't placed";
const UNKNOWN = "The app was closed while you paid";
const PLACED = "Your order was placed";

let answerOrder = () => {};

afterEach(() => jest.restoreAllMocks());

/** Android ends the app, and it is opened again. Gives the titles of what is told. */
async function restart({ stores }: Checkout): Promise<string[]> {
  const restarted = RootStore.create(initialState, getEnv(stores));
  const { AlertsStore, MemberStore, OrderStore } = restarted;
  await MemberStore.loadProfile();
  await OrderStore.tellOfLostPayment();
  // The app is only drawn anew.
  await OrderStore.tellOfLostPayment();
  const titles = AlertsStore.alerts.map(({ title }) => title);
  destroy(restarted);
  return titles;
}

async function openWallet({ OrderStore }: Checkout): Promise<void> {
  OrderStore.setWalletPrice("19.65");
}

async function openStep({ CartStore, OrderStore, submit }: Checkout): Promise<void> {
  CartStore.setSplitPaymentType("PAYPAL");
  await submit();
  expect(OrderStore.isPaymentStepOpen).toBe(true);
}

/** The order is sent again, and the app hears no more of it. */
async function approve(checkout: Checkout, answer = {}): Promise<void> {
  await openStep(checkout);
  const sent = checkout.server.holdNext("CreateOrder", answer);
  checkout.paymentStandIn.press("Approve");
  await sent.asked;
  answerOrder = sent.release;
}

/** Of the same price, as the server lists it. */
function addOrder({ mia }: Checkout, date: Date): void {
  mia.orders.unshift({ ...mia.orders[0]!, id: "same", date: date.toISOString(), orderTotal: 19.65 });
}

describe("a member whose app was closed", () => {
  test.each<{ at: string; pay(checkout: Checkout): Promise<unknown>; reads: string[] }>([
    { at: "in a wallet", pay: openWallet, reads: [NOT_PLACED] },
    { at: "at the bank", pay: openStep, reads: [UNKNOWN] },
    {
      at: "at the bank, minutes after another order of that price",
      async pay(checkout) {
        addOrder(checkout, new Date(Date.now() - 5 * 60_000));
        await checkout.stores.PastOrdersStore.loadOrders();
        await openStep(checkout);
      },
      reads: [UNKNOWN],
    },
    {
      at: "at the bank, which told the server by itself",
      async pay(checkout) {
        await openStep(checkout);
        addOrder(checkout, new Date());
      },
      reads: [PLACED],
    },
    {
      at: "at the bank, and whose history doesn't load",
      async pay(checkout) {
        await openStep(checkout);
        checkout.server.answerNext("getOrders", { errors: [{ message: "Busy" }] });
      },
      reads: [UNKNOWN],
    },
    {
      at: "at the bank, which told the server by itself, with a clock that is hours fast",
      async pay(checkout) {
        await checkout.stores.PastOrdersStore.loadOrders();
        const clock = jest.spyOn(Date, "now").mockReturnValue(Date.now() + 3 * 60 * 60_000);
        checkout.OrderStore.setStatus("PAYMENT_CHALLENGED");
        clock.mockRestore();
        addOrder(checkout, new Date());
      },
      reads: [PLACED],
    },
    { at: "while the server placed the order", pay: approve, reads: [PLACED] },
    {
      at: "while the order got lost",
      pay: (checkout) => approve(checkout, { unreachable: true }),
      reads: [UNKNOWN],
    },
    {
      at: "before they saw that the bank had refused",
      async pay(checkout) {
        await openStep(checkout);
        checkout.OrderStore.handlePaymentChallengeError();
      },
      reads: [NOT_PLACED],
    },
    {
      at: "after they had gone back from the bank",
      async pay(checkout) {
        await openStep(checkout);
        checkout.OrderStore.handlePaymentChallengeCancellation();
      },
      reads: [],
    },
    {
      at: "after their session had ended in a wallet, of which they were told",
      async pay(checkout) {
        await openWallet(checkout);
        checkout.stores.loseSession();
      },
      reads: [],
    },
  ])("$at reads $reads, once", async ({ pay, reads }) => {
    const checkout = await openTestCheckout();
    await pay(checkout);
    expect(await restart(checkout)).toEqual(reads);
    expect(await restart(checkout)).toEqual([]);
    answerOrder();
    await when(() => !checkout.OrderStore.isOnItsWay);
  });

  test.each([
    { at: "in a wallet", pay: openWallet, reads: [NOT_PLACED] },
    { at: "at the bank", pay: openStep, reads: [UNKNOWN] },
  ])("$at and who is signed out by then reads $reads", async ({ pay, reads }) => {
    const checkout = await openTestCheckout();
    await pay(checkout);
    await Auth.signOut();
    expect(await restart(checkout)).toEqual(reads);
  });
});

test("nobody else is told of a member's payment", async () => {
  const checkout = await openTestCheckout();
  await openStep(checkout);
  const profile = { ...checkout.mia, id: "somebody-else" };
  checkout.server.answerNext("getProfile", { data: { profile } });
  expect(await restart(checkout)).toEqual([]);
});

test("another tab of the browser leaves the payment alone", async () => {
  const checkout = await openTestCheckout();
  await openStep(checkout);
  const { cartId } = checkout.CartStore;
  const isClaimed = jest.spyOn(browserTabs, "isClaimed").mockImplementation(async (name) => name === cartId);
  expect(await restart(checkout)).toEqual([]);
  isClaimed.mockResolvedValue(false);
  expect(await restart(checkout)).toEqual([UNKNOWN]);
});

describe("an order that turns up after the member was told to wait for it", () => {
  async function restartAtBank() {
    const checkout = await openTestCheckout();
    await openStep(checkout);
    const stores = RootStore.create(initialState, getEnv(checkout.stores));
    await stores.MemberStore.loadProfile();
    const setInterval = jest.spyOn(globalThis, "setInterval");
    await stores.OrderStore.tellOfLostPayment();
    const getTitles = () => stores.AlertsStore.alerts.map(({ title }) => title);
    expect(getTitles()).toEqual([UNKNOWN]);
    addOrder(checkout, new Date());
    return { getTitles, setInterval, stores };
  }

  test("is told of instead, by the app itself", async () => {
    const { getTitles, setInterval, stores } = await restartAtBank();
    const look = setInterval.mock.calls.find(([, pause]) => pause === 15_000)?.[0];
    jest.spyOn(Date, "now").mockReturnValue(Date.now() + 15_000);
    look?.();
    await when(() => !stores.PastOrdersStore.loading);
    expect(getTitles()).toEqual([PLACED]);
    destroy(stores);
  });

  test("isn't taken for the next one, which costs the same", async () => {
    const { getTitles, stores } = await restartAtBank();
    stores.OrderStore.setWalletPrice("19.65");
    await stores.PastOrdersStore.loadOrders();
    expect(getTitles()).toEqual([UNKNOWN]);
    destroy(stores);
  });
});

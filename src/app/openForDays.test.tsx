/*
 * Plays four days on one phone that is never closed: it sleeps, the world changes, it wakes with
 * or without a connection, and a minute later the app must agree with the backend. The same order
 * checking and billing that the test backend uses serve as the judge. Chance comes from seeded
 * dice, and time moves only through the phone's own sleep, wake and pass, so the clock, the
 * requests and the timers stay in step.
 */
import { renderHook } from "@testing-library/react-native";
import { getSnapshot } from "mobx-state-tree";
import { AppState } from "react-native";
import { createBill } from "../../backend/world/orders/bill";
import { checkOrder } from "../../backend/world/orders/checkOrder";
import { openTestCheckout } from "../../testing/openTestCheckout";
import { useForegroundRefresh } from "./useForegroundRefresh";

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
/** Another seed, or more days, plays other days through. */
const SEED = 2;
const DAYS = 4;

const burger = "1000401";
/** Carlton opens from 11 am to 10 pm, and on Fridays and Saturdays until 2 am. */
const atCarlton = [
  { orderType: "PICK_UP", restaurantId: "112" },
  { orderType: "DINE_IN", restaurantId: "112", tableNumber: "7" },
] as const;

afterEach(() => jest.restoreAllMocks());

/** Mia's phone, on which the app is never closed. Time passes only as the test lets it. */
async function openPhone(roll: () => number) {
  const checkout = await openTestCheckout({ now: "2024-03-04T12:00:00+11:00", restaurantId: "112" });
  const { stores } = checkout;
  // Kept before the spy takes its place; otherwise the mock would call itself.
  const send = globalThis.fetch;
  let isOnline = true;
  let requests = 0;
  // Counts the requests under way, which settle relies on. Offline it throws as a real fetch does,
  // before counting, so that a failed attempt leaves no count behind.
  jest.spyOn(globalThis, "fetch").mockImplementation(async (...request) => {
    if (!isOnline) throw new TypeError("Network request failed");
    requests += 1;
    return send(...request).finally(() => {
      requests -= 1;
    });
  });
  // The app's own random numbers come from the same dice, so its retry delays also repeat with the
  // seed.
  jest.spyOn(Math, "random").mockImplementation(roll);
  // setImmediate stays real, because settle uses it to let answers arrive while the fake clock
  // stands still.
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  stores.MenuStore.startDaypartMonitoring();
  const listen = jest.spyOn(AppState, "addEventListener");
  await renderHook(() => useForegroundRefresh(stores));
  // The listener registered last is the hook's, as nothing else subscribes between the spy and
  // here. Calling it plays a change of the app's state.
  const change = listen.mock.lastCall?.[1];

  /** Until every answer has come and been taken in. */
  async function settle(): Promise<void> {
    // Ends after five turns in a row without an open request. One that starts after the third turn
    // sets the count back to 0, so follow-up requests are waited for as well.
    for (let quiet = 0; quiet < 5; quiet = requests > 0 ? 0 : quiet + 1) await new Promise(setImmediate);
  }

  async function pass(ms: number): Promise<void> {
    // Goes in steps of five seconds, so that answers are taken in before more timers fire. A
    // minute makes 12 steps, 12 seconds would be rounded up to 15, and 0 only settles.
    for (let passed = 0; passed < ms; passed += 5 * SECOND) {
      await settle();
      await jest.advanceTimersByTimeAsync(5 * SECOND);
    }
    await settle();
  }

  return {
    ...checkout,
    pass,
    /** Its timers stand still meanwhile. */
    async sleep(ms: number): Promise<void> {
      change?.("background");
      await settle();
      // Moves the clock without firing the timers in between, as on a suspended phone.
      jest.setSystemTime(Date.now() + ms);
    },
    /** Without a connection at first. */
    async wake({ offlineMs }: { offlineMs: number }): Promise<void> {
      isOnline = offlineMs === 0;
      change?.("active");
      await pass(offlineMs);
      isOnline = true;
    },
  };
}

/** Gives the same numbers for the same seed. */
function createDice(seed: number) {
  let state = seed;
  const roll = () => {
    // With a seed of 2 the first state is 96,542 and the first number about 0.000045. The product
    // stays below 2^53, so it is exact. A seed of 0 would give 0 for ever.
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
  // The number is always below 1, so the index stays within the list.
  const pick = <Item,>(items: readonly Item[]): Item => items[Math.floor(roll() * items.length)] as Item;
  return { pick, roll };
}

test("an app that is open for days is true and takes orders a minute after each return", async () => {
  const { pick, roll } = createDice(SEED);
  const { addLine, changeSettings, CartStore, mia, OrderStore, server, stores, submit, ...phone } =
    await openPhone(roll);
  const { world } = server;
  // A snapshot is plain data, so the same card can pay for each later order, whatever becomes of
  // the cart's payment.
  const card = getSnapshot(CartStore.payment).creditCard!;
  const endsAt = Date.now() + DAYS * 24 * HOUR;
  let isDelivering = true;
  let placed = 0;

  /** What happens while nobody looks. */
  function changeWorld(): void {
    // From 2024-03-04T01:00:00.000Z this takes month 03 and day 04, which makes the holiday's date
    // 0403.
    const [, month, day] = new Date().toISOString().split(/\D/);
    isDelivering = pick([true, true, false]);
    const changes = {
      priceLevel: pick([100, 105, 110]),
      allHolidays: pick([[], [], [{ date: `${day}${month}`, name: "Show Day" }]]),
      deliveryEnabled: isDelivering,
    };
    for (const restaurant of world.restaurants) Object.assign(restaurant, changes);
    mia.balances.points = pick([3, 20, 42.5]);
    mia.competitionEntries = pick([1, 3, 8]);
  }

  /** What the kitchen would make of the order, if the app sent it as it stands. */
  function judge(now: Date): { isServed: boolean; total?: number } {
    // Without an input there is nothing to check or to bill. Such an order counts as refused while
    // delivery is off.
    const input = CartStore.toCreateOrderInput();
    if (!input) return { isServed: isDelivering };
    const { lines, offer, problems, restaurant } = checkOrder(input, { world, member: mia, now });
    const total = restaurant && createBill({ restaurant, input, lines, offer, now }).total;
    return { isServed: problems.length === 0, total };
  }

  async function order(): Promise<void> {
    // Read before paying, since the cart moves on once the order is finished.
    const total = CartStore.totalPrices.cents;
    CartStore.payWithNewCard(card, { shouldStore: false });
    expect(await submit()).toEqual({ submitted: true });
    // The backend keeps the total in whole units of money. 19.99 * 100 is 1998.9999999999998, so
    // it has to be rounded before it is compared with cents.
    expect(Math.round((mia.orders[0]?.orderTotal ?? 0) * 100)).toBe(total);
    placed += 1;
    OrderStore.finishOrder();
    await phone.pass(5 * SECOND);
    OrderStore.startNextOrder();

    // Delivery is a choice only while the restaurants offer it. It may still be switched off
    // during the next absence, and then the app has to refuse the order.
    const place = pick(isDelivering ? [...atCarlton, { orderType: "DELIVERY" } as const] : atCarlton);
    if (place.orderType === "DELIVERY") await stores.DeliveryStore.setDeliveryAddress(mia.addresses[0]!);
    await changeSettings(place);
    // The next round judges this cart, so it must have something in it.
    addLine(burger);
  }

  while (Date.now() < endsAt) {
    const awayMs = pick([5 * MINUTE, 40 * MINUTE, 3.5 * HOUR, 9 * HOUR, 14 * HOUR]);
    await phone.sleep(awayMs);
    // After five minutes away the world stays as it was, because so short an absence doesn't load
    // the menu and the restaurants again.
    if (awayMs > 15 * MINUTE) changeWorld();
    await phone.wake({ offlineMs: pick([0, 0, 10 * SECOND, 45 * SECOND]) });
    // The minute begins only when the connection is back, as wake has already passed the time
    // offline.
    await phone.pass(MINUTE);
    // Here the customer has to act: an order for the table can't go on until a table is given, so
    // one is entered and its check gets five seconds.
    if (OrderStore.allErrors[0]?.id === "no-table") {
      stores.OrderingContextStore.updateSettings({ tableNumber: "9" });
      await phone.pass(5 * SECOND);
    }

    expect(stores.MemberStore.profile?.balances.points).toBe(mia.balances.points);
    expect(stores.CompetitionStore.competition?.entries).toBe(mia.competitionEntries);
    // Judged for now and for an hour later. At 9:30 pm on a Monday the first says yes and the
    // second no, so that round expects nothing and places no order.
    const [now, later] = [judge(new Date()), judge(new Date(Date.now() + HOUR))];
    const shown = {
      isAllowed: CartStore.allowCheckout,
      messages: OrderStore.allErrors.map(({ message }) => message),
      total: CartStore.totalPrices.cents,
    };
    // Around opening and closing time the app has rules of its own.
    if (now.isServed && later.isServed) {
      expect(shown).toEqual({ isAllowed: true, messages: [], total: now.total });
      if (pick([true, true, false])) await order();
    } else if (!now.isServed && !later.isServed) {
      // A refusal has to come with exactly one message. The total is left open.
      expect(shown).toMatchObject({ isAllowed: false, messages: [expect.any(String)] });
    }
  }
  // Guards against a seed with which the loop hardly ever orders and so proves little.
  expect(placed).toBeGreaterThan(1);
});

/*
 * Runs group orders through whole root stores against a test server, from opening a group and
 * inviting guests to collecting their carts and placing one order. Many tests start from
 * `openTable`, which sets the order to a table and puts two groups of other hosts on the server.
 * `holdNext` keeps an answer back so that a test can act between question and answer, and
 * `answerNext` puts another answer in place of the server's. A second `RootStore` made with the
 * same environment plays the restarted app: its state is fresh, but what the environment keeps is
 * still there.
 */
import { when } from "mobx";
import { applySnapshot, destroy, getEnv, getSnapshot } from "mobx-state-tree";
import type { Answer } from "../../../backend/steering";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestOrder } from "../../../testing/openTestOrder";
import { initialState, RootStore } from "../RootStore";

const table = { orderType: "DINE_IN", restaurantId: "112", tableNumber: "12" } as const;

/** What others have opened. */
const bookClub = {
  ...table,
  id: "book-club",
  name: "Book club",
  shareLink: "https://ardel.example/join?group=book-club",
  status: "receiving",
  hostSessionId: "another phone",
  carts: [],
};
const chessClub = { ...bookClub, id: "chess-club", name: "Chess club", tableNumber: "7" };

/**
 * The groups are copied on their way to the server, so a status that a test sets there doesn't
 * change the constants for the tests after it.
 */
async function openTable() {
  const { server, stores } = await openTestOrder({ ...table, member: "mia@example.com" });
  const { CartStore: cart, GroupOrderStore: group, OrderingContextStore: order } = stores;
  order.updateSettings(table);
  server.world.groups.push({ ...bookClub }, { ...chessClub });
  return { server, stores, cart, group, order };
}

describe("opening a group", () => {
  test("makes this device the host, at the table of its order", async () => {
    const { group, order, server } = await openTable();
    // The name ends in a zero-width space, which can't be seen on a screen. The request is
    // expected to carry "Family" without it.
    expect((await group.createGroup({ name: "Family\u200B" })).isOk).toBe(true);
    expect(server.received("createGroup")).toEqual([{ input: { name: "Family", ...table } }]);
    expect(group).toMatchObject({ isHost: true, name: "Family", status: "receiving", loading: false });
    expect(order).toMatchObject({
      context: { type: "GROUP" },
      restaurantId: "112",
      fulfilment: { tableNumber: "12" },
    });

    // Leaving is for guests: `canLeaveGroup` is false for a host, so the call has to change
    // nothing.
    await group.leaveGroup();
    expect(group.isInGroup).toBe(true);
  });

  const FAILED = "Failed to create group";
  const ERROR = "Error occurred creating group";
  // An answer without success or without a group gets the first title; an error or a group that
  // can't be used gets the second. The last case is complete except for its status, "closed", so
  // it shows that a record is checked before it is taken over.
  test.each<{ answer: Answer; reason: string; title: string }>([
    { answer: { data: { createGroup: { success: false } } }, reason: "Mutation failed", title: FAILED },
    { answer: { data: { createGroup: { success: true } } }, reason: "No group returned", title: FAILED },
    { answer: { errors: [{ message: "Kitchen on fire" }] }, reason: "Kitchen on fire", title: ERROR },
    {
      answer: { data: { createGroup: { success: true, group: { ...bookClub, status: "closed" } } } },
      reason: "The answer holds no group",
      title: ERROR,
    },
  ])("fails with $reason", async ({ answer, reason, title }) => {
    const { group, order, server } = await openTable();
    server.answerNext("createGroup", answer);
    expect(await group.createGroup({ name: "Family" })).toMatchObject({ isOk: false, reason, title });
    expect(group).toMatchObject({ isHost: false, isInGroup: false, loading: false });
    expect(order.context.type).toBe("GENERAL");
  });

  test("ends with a sign-out", async () => {
    const { group, order, server, stores } = await openTable();
    const answer = server.holdNext("createGroup");
    const created = group.createGroup({ name: "Family" });
    // The sign-out has to fall between question and answer. Without this wait the session could be
    // cleared before the request is out, and the test would cover another case.
    await answer.asked;
    stores.clearSessionData();
    answer.release();
    expect(await created).toMatchObject({ isOk: false, title: ERROR });
    // Waiting for one more load gives anything that the released answer still sets off time to
    // happen, so that a late change to the group would show in the checks below.
    await stores.RestaurantStore.loadRestaurants();
    expect(group).toMatchObject({ isHost: false, isInGroup: false, loading: false });
    expect(order.context.type).toBe("GENERAL");
  });

  test("is refused to the guest of another group, who stays in that", async () => {
    const { group } = await openTable();
    await group.loadInvite({ id: "book-club" });
    group.joinGroup({ inviteeName: "Mia" });
    expect(await group.createGroup({ name: "Family" })).toMatchObject({
      reason: "Cannot eject from group context when still in group",
      title: ERROR,
    });
    expect(group).toMatchObject({ isGroupInvitee: true, name: "Book club" });
  });
});

// The invited one has loaded an invitation but not joined, so they lose no group and read nothing.
// The title is then undefined, because `current` is null.
test.each([
  { role: "host", alert: "Your group order has ended" },
  { role: "guest", alert: "You've left the group order" },
  { role: "invited", alert: undefined },
])("a sign-out leaves nothing of the group, and as $role one reads: $alert", async ({ role, alert }) => {
  const { group, order, stores } = await openTable();
  if (role === "host") await group.createGroup({ name: "Family" });
  else await group.loadInvite({ id: "book-club" });
  if (role === "guest") group.joinGroup({ inviteeName: "Mia" });

  stores.clearSessionData();
  expect(stores.AlertsStore.current?.title).toBe(alert);
  expect(group).toMatchObject({ isInGroup: false, hasInvite: false, groupCartsPollingId: null });
  expect(order.isGeneral).toBe(true);

  // The sign-out has already told the guest or host. A restarted app must find nothing left to
  // tell, or the same news would come twice.
  const next = RootStore.create(initialState, getEnv(stores));
  await next.GroupOrderStore.tellOfLostGroup();
  expect(next.AlertsStore.current).toBeNull();
});

test("a guest who is signed out while they hand in their cart is sent to the host, who may have it", async () => {
  const { cart, group, server, stores } = await openTable();
  await group.loadInvite({ id: "book-club" });
  group.joinGroup({ inviteeName: "Mia" });
  expect(group.mayHaveHandedIn).toBe(false);
  await when(() => cart.isInSyncWithMenu);
  cart.addOrderItem({ product: "DINE_IN-112-1000401" });
  const answer = server.holdNext("CreateOrder");
  const outcome = cart.createOrder();
  // Once the request is out, the host may have the cart, even if no answer ever arrives. That is
  // why `mayHaveHandedIn` is expected to be true here, before the release.
  await answer.asked;
  expect(group.mayHaveHandedIn).toBe(true);
  stores.loseSession();
  answer.release();
  await outcome;
  expect(stores.AlertsStore.alerts).toMatchObject([{ body: expect.stringMatching(/ask your host/) }]);

  await stores.RestaurantStore.loadRestaurants();
  const next = RootStore.create(initialState, getEnv(stores)).GroupOrderStore;
  await next.loadInvite({ id: "book-club" });
  next.joinGroup({ inviteeName: "Mia" });
  // `handedInTo` is volatile and a new store starts without it. For this to be true, the group's
  // id must have been kept outside the first store, and must have outlived the lost session.
  expect(next.mayHaveHandedIn).toBe(true);
});

test.each([
  { status: "receiving", alert: "Your group order has ended" },
  { status: "order-placed", alert: undefined },
])("a host whose app restarts while the group is $status reads: $alert", async ({ status, alert }) => {
  const { group, server, stores } = await openTable();
  await group.createGroup({ name: "Family" });
  // A created group goes to the end of the server's list, behind the two from `openTable`. This is
  // the server's own record, so the status set on it is what the restarted app meets.
  const hosted = server.world.groups.at(-1)!;
  hosted.status = status;
  async function restart() {
    const next = RootStore.create(initialState, getEnv(stores));
    await next.GroupOrderStore.tellOfLostGroup();
    return next;
  }
  expect((await restart()).AlertsStore.current?.title).toBe(alert);

  // The second restart shows that the news comes once: the first has used up whatever told of the
  // lost group. The invitation to it is refused all the same, whichever status it had.
  const { AlertsStore, GroupOrderStore } = await restart();
  expect(AlertsStore.current).toBeNull();
  expect(await GroupOrderStore.loadInvite({ id: hosted.id })).toEqual({
    error: "Sorry! This group order has ended. Please start a new one.",
  });
});

test("a host whose app is only drawn anew, as for larger text, isn't told that their group has ended", async () => {
  const { group, stores } = await openTable();
  await group.createGroup({ name: "Family" });
  // Here the store is the same one and still holds its group, unlike after a restart, so there is
  // no loss to tell of.
  await group.tellOfLostGroup();
  expect(stores.AlertsStore.current).toBeNull();
});

test("a host who closes the app on the confirmation isn't told that the order failed", async () => {
  const { changeSettings, server, stores, submit } = await openTestCheckout({ orderType: "DINE_IN" });
  await changeSettings({ tableNumber: "7" });
  await stores.GroupOrderStore.createGroup({ name: "Family" });
  expect(await submit()).toEqual({ submitted: true });

  const { AlertsStore, GroupOrderStore } = RootStore.create(initialState, getEnv(stores));
  // If the restarted app asks for the group, it gets an error instead of the status
  // "order-placed". Even without that status, it mustn't tell the host of an ended group once
  // their order went through.
  server.answerNext("group", { errors: [{ message: "Busy" }] });
  await GroupOrderStore.tellOfLostGroup();
  expect(AlertsStore.current).toBeNull();
});

describe("an invitation", () => {
  test("leads to the group's table", async () => {
    const { group, order } = await openTable();
    expect(group.joinGroup({ inviteeName: "Mia" })).toMatchObject({ reason: "No group" });
    // Success is an empty object, and a failure carries `error`. Loading alone doesn't join: the
    // invitation waits until `joinGroup` gets a name, and the refusal of an empty name below
    // leaves it in place for the next try.
    expect(await group.loadInvite({ id: "chess-club" })).toEqual({});
    expect(group).toMatchObject({ hasInvite: true, isInGroup: false });
    expect(group.joinGroup({ inviteeName: "" })).toMatchObject({
      title: "Cannot join group when invitee name is empty",
    });

    expect(group.joinGroup({ inviteeName: "Mia" }).isOk).toBe(true);
    expect(group).toMatchObject({ isGroupInvitee: true, inviteeName: "Mia", hasInvite: false });
    expect(order).toMatchObject({ context: { type: "GROUP" }, fulfilment: { tableNumber: "7" } });

    await group.leaveGroup();
    expect(group).toMatchObject({ isInGroup: false, inviteeName: null });
    // Leaving gives back the general context but not the old table: the order stays at the group's
    // table 7 and doesn't return to 12.
    expect(order).toMatchObject({ context: { type: "GENERAL" }, fulfilment: { tableNumber: "7" } });
  });

  test("keeps a member from using their offer only until they leave the group", async () => {
    const { cart, group, stores } = await openTable();
    const { AlertsStore, OfferStore } = stores;
    await Promise.all([OfferStore.loadOffers(), OfferStore.loadActivatedPromoCodes()]);
    cart.updateOffer(OfferStore.getOfferByHash("welcome")!);
    await group.loadInvite({ id: "book-club" });
    group.joinGroup({ inviteeName: "Mia" });
    // The offer is out of sight but not forgotten. After leaving, the cart has "welcome" again
    // without another `updateOffer`, and no alert comes of it.
    expect(cart.offer).toBeUndefined();

    await group.leaveGroup();
    expect(cart.offer?.hash).toBe("welcome");
    expect(AlertsStore.current).toBeNull();
  });

  const WHOOPS = "Whoops! Something went wrong when loading your group. Please try again.";
  // Each answer changes one thing about a good group or replaces it altogether. A missing, empty
  // or invalid table number gets the same general text as a server error, while the first three
  // cases tell the guest what is wrong.
  test.each<{ answer: Answer; error: string }>([
    {
      answer: { data: { group: null } },
      error: "Whoops! Couldn't find your group, please check the join link.",
    },
    {
      answer: { data: { group: { ...bookClub, status: "order-placed" } } },
      error: "Sorry! Your group is not accepting orders.",
    },
    {
      answer: { data: { group: { ...bookClub, restaurantId: "0" } } },
      error: "Whoops! We can't find the restaurant this group is a part of.",
    },
    { answer: { data: { group: { ...bookClub, tableNumber: null } } }, error: WHOOPS },
    { answer: { data: { group: { ...bookClub, tableNumber: "" } } }, error: WHOOPS },
    { answer: { data: { group: { ...bookClub, tableNumber: "100" } } }, error: WHOOPS },
    { answer: { errors: [{ message: "Kitchen on fire" }] }, error: WHOOPS },
  ])("may fail with: $error", async ({ answer, error }) => {
    const { group, server } = await openTable();
    server.answerNext("group", answer);
    expect(await group.loadInvite({ id: "book-club" })).toEqual({ error });
    expect(group).toMatchObject({ hasInvite: false, loading: false });
  });

  test("waits only so long for the restaurants", async () => {
    const { group, server, stores } = await openTable();
    const restaurants = server.holdNext("getRestaurants");
    const restaurantsLoaded = stores.RestaurantStore.loadRestaurants();
    jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
    const loaded = group.loadInvite({ id: "book-club" });
    // Each round moves the fake clock by a second, then lets a real `setImmediate` pass so that
    // waiting promises can go on. The loop ends when `loading` does, so the test needn't know how
    // long the limit is.
    while (group.loading) {
      jest.advanceTimersByTime(1_000);
      await new Promise(setImmediate);
    }
    jest.useRealTimers();
    // The restaurants are still on their way, so it was the time limit that ended the invitation
    // and not an answer. They are released afterwards so that their load is finished before the
    // test ends.
    expect(stores.RestaurantStore.loading).toBe(true);
    expect(await loaded).toEqual({ error: WHOOPS });
    restaurants.release();
    await restaurantsLoaded;
  });

  test("isn't for a host", async () => {
    const { group, server } = await openTable();
    await group.createGroup({ name: "Family" });
    expect(await group.loadInvite({ id: "book-club" })).toEqual({
      error: "Sorry! You are a host, you are already in a group.",
    });
    // The refusal comes before any request for the group is sent.
    expect(server.received("group")).toHaveLength(0);
  });

  test("to a second group leaves the guest in the first", async () => {
    const { group, order } = await openTable();
    await group.loadInvite({ id: "book-club" });
    group.joinGroup({ inviteeName: "Mia" });
    // mobx-state-tree gives the same snapshot object until something in the tree changes.
    // Comparing with `toBe` at the end therefore shows that the refused join didn't touch the
    // order at all.
    const before = getSnapshot(order);

    await group.loadInvite({ id: "chess-club" });
    expect(group.joinGroup({ inviteeName: "Mimi" })).toMatchObject({
      title: "Unable to change order details while in a group",
      detail: expect.stringContaining('"Book club"'),
    });
    group.dropInvite();
    expect(group).toMatchObject({ name: "Book club", inviteeName: "Mia", hasInvite: false });
    expect(getSnapshot(order)).toBe(before);
  });

  test("is the one that was opened last", async () => {
    const { group, server } = await openTable();
    const answer = server.holdNext("group");
    const slow = group.loadInvite({ id: "book-club" });
    await answer.asked;
    await group.loadInvite({ id: "chess-club" });
    // The answers arrive in reverse: the chess club, asked for second, is already there when the
    // book club's comes in. The late one mustn't replace it.
    answer.release();
    await slow;
    expect(group.invite?.group.name).toBe("Chess club");
  });
});

describe("the guests' carts", () => {
  /** The host's app. Only the clock for its next look stands still. */
  async function openGroup() {
    const app = await openTable();
    const { cart, group, server } = app;
    // Of the timers used here, `setInterval` is the one to be faked, while promises and
    // `setTimeout` run on as usual. This has to come before `createGroup`, which starts the
    // polling: an interval made earlier would follow the real clock.
    jest.useFakeTimers({ doNotFake: ["Date", "nextTick", "queueMicrotask", "setImmediate", "setTimeout"] });
    await group.createGroup({ name: "Family" });
    return {
      ...app,
      /** A guest sends a cart with this id. */
      handIn(id: string): void {
        const cartItems = [{ product: "DINE_IN-112-1000401", quantity: 2, choices: {} }];
        server.world.groups.at(-1)?.carts.push({ id, name: "Noah", cartItems });
      },
      // Moving the clock fires the intervals that are due, which may start a load; `when` then
      // waits until that is over. If nothing was started, it resolves at once.
      async wait(seconds: number): Promise<void> {
        jest.advanceTimersByTime(seconds * 1000);
        await when(() => !group.loading);
      },
      shown: () => cart.subCartsAsArray.map(({ id }) => id),
    };
  }
  afterEach(() => jest.useRealTimers());

  test("come every 15 seconds, each of them once", async () => {
    const { cart, handIn, server, shown, wait } = await openGroup();
    handIn("first");
    await wait(14);
    expect(server.received("groupCarts")).toHaveLength(0);
    await wait(1);
    expect(shown()).toEqual(["first"]);

    // The host takes the first cart out, but the server still lists it. The next look must bring
    // the second alone, so a cart that has been taken once has to be remembered even after its
    // removal.
    cart.removeSubCart("first");
    handIn("second");
    await wait(15);
    expect(shown()).toEqual(["second"]);
  });

  test.each([
    { quantity: "two" },
    { quantity: -3 },
    { quantity: 0.5 },
    { choices: { Extras: [{ option: "DINE_IN-112-1000401-extras-2000201", quantity: -3 }] } },
  ])(
    "come also when one before them can't be meant so, of which the host is told once: %j",
    async (change) => {
      const { server, shown, stores, wait } = await openGroup();
      const item = { product: "DINE_IN-112-1000401", quantity: 2, choices: {} };
      // Zoe's first dish is fine and her second has the changed field, yet nothing of her cart may
      // be shown: a cart is taken as a whole or not at all. Noah's comes after it and must not be
      // lost with it.
      const groupCarts = [
        { id: "first", name: "Zoe", cartItems: [item, { ...item, ...change }] },
        { id: "second", name: "Noah", cartItems: [item] },
      ];
      for (let look = 0; look < 2; look += 1) {
        // A prepared answer serves one request, so it is set again for each look. Both looks bring
        // the same bad cart, and the alert is still expected once.
        server.answerNext("groupCarts", { data: { groupCarts } });
        await wait(15);
      }
      expect(shown()).toEqual(["second"]);
      expect(stores.AlertsStore.alerts).toMatchObject([{ body: expect.stringMatching(/what Zoe added/) }]);
    },
  );

  test("lose a dish of which the host's menu lacks a pick, and the host is told", async () => {
    const { cart, server, stores, wait } = await openGroup();
    const product = "DINE_IN-112-1000401";
    const cartItems = [
      { product, quantity: 1, choices: { "Remove items": [{ option: `${product}-remove-1`, quantity: 1 }] } },
      { product, quantity: 2, choices: {} },
    ];
    server.world.groups.at(-1)?.carts.push({ id: "first", name: "Zoe", cartItems });
    await wait(15);
    // The two dishes are the same product and differ in quantity, so [2] tells which one is left:
    // the one without the unknown pick.
    expect(cart.orderItems.map(({ quantity }) => quantity)).toEqual([2]);
    expect(stores.AlertsStore.current?.body).toMatch(/\r\nClassic Burger \(Zoe\)$/);
  });

  test("bring dishes that are new on the menu, and by whose name the host learns of one that isn't on it", async () => {
    const { cart, handIn, server, stores, wait } = await openGroup();
    const menu = stores.MenuStore.menu!;
    // A category goes if it lists the burger, and also if it has no products, because
    // `products?.every` is then undefined. What remains is a menu on which the guest's dish is
    // still unknown.
    const categories = menu.snapshot.categories.filter(({ products }) =>
      products?.every(({ id }) => id !== "DINE_IN-112-1000401"),
    );
    stores.MenuStore.restoreMenuFromSnapshot({ ...menu.snapshot, categories, etag: "yesterday's" });
    handIn("first");
    await wait(15);
    // The cart can name the dish only after the menu has caught up. Checking sooner would meet the
    // old menu, which lacks it.
    await when(() => cart.isInSyncWithMenu);
    expect(cart.orderItems).toMatchObject([{ product: { name: "Classic Burger" }, quantity: 2 }]);
    expect(stores.AlertsStore.current).toBeNull();

    const cartItems = [{ product: "DINE_IN-112-9", quantity: 1, choices: {} }];
    server.world.groups.at(-1)?.carts.push({ id: "second", name: "Zoe", cartItems });
    await wait(15);
    await when(() => cart.isInSyncWithMenu);
    expect(stores.AlertsStore.current?.body).toMatch(/\r\nUnknown Product \(Zoe\)$/);
  });

  test("wait while the host pays", async () => {
    const { group, handIn, server, shown, stores, wait } = await openGroup();
    handIn("first");
    const answer = server.holdNext("groupCarts");
    const loaded = wait(15);
    await answer.asked;
    // The host pauses after the question went out but before its answer. Whether carts are taken
    // must therefore be decided when they arrive, not when they are asked for.
    group.pauseGuestCarts();
    answer.release();
    await loaded;
    group.startGroupCartsPolling();
    await wait(15);
    expect(shown()).toEqual([]);

    // The pause is lifted, but `takesGuestCarts` also asks whether the cart is sent. With the
    // order in progress, the guest's cart has to go on waiting.
    stores.OrderStore.setStatus("PROCESSING");
    group.resumeGuestCarts();
    await wait(15);
    expect(shown()).toEqual([]);

    stores.OrderStore.setStatus("NEW");
    await wait(15);
    // The cart passed over in the earlier looks does come now, so being turned away mustn't mark
    // it as already taken.
    expect(shown()).toEqual(["first"]);
  });

  test("don't come to the host's next order", async () => {
    const { cart, group, handIn, shown, stores, wait } = await openGroup();
    group.pauseGuestCarts();
    handIn("too late");
    // Puts the cart into its submitted state directly, without going through a payment. The
    // guest's cart arrived during the pause and must stay out, both now and after the placed cart
    // is cleared.
    applySnapshot(cart, { submitted: true });
    group.resumeGuestCarts();
    await wait(15);
    stores.OrderStore.clearPlacedCart();
    await wait(15);
    expect(shown()).toEqual([]);
  });

  test("may have come too late: where that can't be found out, the host is told to ask", async () => {
    const { group, server, stores } = await openGroup();
    server.answerNext("groupCarts", { errors: [{ message: "Busy" }] });
    await group.tellOfLateCarts(group.id!);
    expect(stores.AlertsStore.current?.body).toMatch(/Please ask whether anybody did\.$/);
  });

  test("don't come to the next group", async () => {
    const { group, handIn, server, shown, wait } = await openGroup();
    handIn("first");
    const answer = server.holdNext("groupCarts");
    const loaded = group.loadGroupCarts();
    await answer.asked;
    group.reset();
    await group.createGroup({ name: "Friends" });
    // The answer belongs to the first group, but the device hosts another by now. Taking it would
    // put a stranger's dishes on the new group's bill.
    answer.release();
    await loaded;
    expect(shown()).toEqual([]);

    group.reset();
    await wait(60);
    // The one request is the load started by hand above. Sixty seconds would be four looks of 15
    // seconds each, so `reset` must have stopped the timer.
    expect(server.received("groupCarts")).toHaveLength(1);
  });
});

test("a host and a guest, each with their own app, get one order", async () => {
  const { CartStore, changeSettings, mia, server, stores, submit } = await openTestCheckout({
    orderType: "DINE_IN",
  });
  await changeSettings({ tableNumber: "7" });
  await stores.GroupOrderStore.createGroup({ name: "Family" });

  // The guest shares the host's environment except for storage. Theirs is empty and forgets what
  // is written, so nothing kept by the host's app can reach the guest's.
  const emptyStorage = { getItem: async () => null, setItem: async () => {} };
  const guest = RootStore.create(initialState, { ...getEnv(stores), localStorage: emptyStorage });
  async function join() {
    await guest.GroupOrderStore.loadInvite({ id: stores.GroupOrderStore.id! });
    return guest.GroupOrderStore.joinGroup({ inviteeName: "Noah" });
  }
  await join();
  await when(() => guest.MenuStore.hasMenu(guest.MenuStore.preferences) && guest.CartStore.isInSyncWithMenu);
  guest.CartStore.addOrderItem({
    product: "DINE_IN-274-1000201",
    choices: { Basting: [{ option: "DINE_IN-274-1000201-basting-2000003" }] },
    quantity: 2,
  });
  guest.CartStore.setSplitPaymentType("GROUP_HOST");
  // The cart has to start loading before the wait for `allowCreateOrder` means anything; otherwise
  // that wait could be met by the state from before the last change.
  await when(() => guest.CartStore.loading);
  await when(() => guest.CartStore.allowCreateOrder);
  expect(await guest.CartStore.createOrder()).toEqual({ submitted: true });
  // Read before `clearPlacedCart`, so that the guest's dishes can still be compared with what the
  // host receives.
  const { orderItemsToOrderInput: guestsItems } = guest.CartStore;
  guest.OrderStore.clearPlacedCart();
  expect(guest.GroupOrderStore.isInGroup).toBe(false);
  expect(guest.OrderConfirmationState.confirmationSubheading).toMatch(/added to the group/);
  // For another round.
  expect((await join()).isOk).toBe(true);
  destroy(guest);
  // A guest's order hands the cart to the host and leaves the group open. It turns to
  // "order-placed" further down, when the host submits.
  expect(server.world.groups[0]?.status).toBe("receiving");

  await stores.GroupOrderStore.loadGroupCarts();
  expect(CartStore.subCartsAsArray.map(({ name }) => name)).toEqual(["You", "Noah"]);
  // The host's single dish comes first, so `slice(1)` leaves the guest's. They must match in full,
  // choices and quantities included, after their way over the server.
  expect(CartStore.orderItemsToOrderInput.slice(1)).toEqual(guestsItems);
  await when(() => CartStore.loading);
  await when(() => CartStore.allowCreateOrder);
  expect(await submit()).toEqual({ submitted: true });
  expect(mia.orders[0]).toMatchObject({
    table: "7",
    orderTotal: CartStore.totalPrices.dollarValue,
    orderItems: [{ productName: "1/4 Chicken Meal" }, { productName: "1/4 Chicken", quantity: 2 }],
  });
  expect(server.world.groups[0]?.status).toBe("order-placed");

  stores.OrderStore.clearPlacedCart();
  expect(stores.GroupOrderStore.isInGroup).toBe(false);
  expect(stores.AlertsStore.current).toBeNull();
});

import { reaction, when } from "mobx";
import { addDisposer, getEnv, getRoot, type SnapshotOut, types } from "mobx-state-tree";
import type { OrderStage } from "@/constants";
import { centsFromDollars } from "@/formatters";
import type { StoreEnvironment } from "../environment";
import type { PastOrder } from "../history/PastOrder";
import { keptOnDevice } from "../keptOnDevice";
import type { RootStore } from "../RootStore";
import { MAY_BE_PAID, MAY_BE_PLACED } from "./interruption";

const CLOCK_MARGIN_MS = 5 * 60_000;

/** A bank tells the server within minutes. After that the app only sees an order in what it loads anyway. */
const LOOK_FOR_MS = 5 * 60_000;

/** By then no bank's page is still open, and the server lists each order that a bank has told it of. */
const OVER_AFTER_MS = 6 * 60 * 60_000;

const CLOSED = "The app was closed while you paid";

const PLACED = {
  title: "Your order was placed",
  body: `${CLOSED}, but your order went through. You'll find it under Orders.`,
};

/** How far the order had come: it can't be placed any more, the server waits for the payment, or nobody knows what it did. */
type Fate = "unplaced" | "unpaid" | "unknown";

/** Nobody may be asked to order again whose payment can still reach the server: the bank may tell it by itself. */
const NOTICES: Record<Fate, { title: string; body: string }> = {
  unplaced: {
    title: "Your order wasn't placed",
    body: "The app was closed before your payment was confirmed. Please order again.",
  },
  unpaid: { title: CLOSED, body: MAY_BE_PAID },
  unknown: { title: CLOSED, body: MAY_BE_PLACED },
};

/** What becomes of the order if the app is closed. Nothing is lost of one that is placed: the history has it. */
const FATES: Record<OrderStage, Fate | undefined> = {
  NEW: undefined,
  PROCESSING: "unknown",
  NETWORK_ERROR: "unknown",
  PAYMENT_ACTION_REQUIRED: "unpaid",
  PAYMENT_CHALLENGED: "unpaid",
  PAYMENT_ANSWERED: "unknown",
  SUBMITTED: undefined,
  CONFIRMED: undefined,
  READ: undefined,
  // Android may close the app before the guest comes back and reads it.
  PAYMENT_ERROR: "unplaced",
  FATAL_ERROR: "unplaced",
  RECAPTCHA_V3_FAILED: "unplaced",
};

const OpenPayment = types.model({
  fate: types.enumeration<Fate>(["unplaced", "unpaid", "unknown"]),
  cartId: types.string,
  memberId: types.maybe(types.string),
  /** Of the whole order. */
  cents: types.number,
  /** The order is younger, by the server's clock. */
  since: types.number,
  /** Confirmed shortly before. The server may list them only later. Earlier versions left it out. */
  confirmedIds: types.maybe(types.array(types.string)),
  /** When its fate last changed, by the phone's clock. Earlier versions left it out. */
  changedAt: types.maybe(types.number),
});
type OpenPayment = SnapshotOut<typeof OpenPayment>;
type PaidOrder = Omit<OpenPayment, "fate" | "changedAt">;

const OpenPayments = types.array(OpenPayment);

/** One for each tab of a browser. Earlier versions kept a single one, and the app may be updated while it is closed. */
const keptPayments = keptOnDevice({
  key: "OpenPayment",
  fits: (value): value is OpenPayment | OpenPayment[] => OpenPayment.is(value) || OpenPayments.is(value),
});

/**
 * Tells a member whose app was closed while they paid, as Android does with one behind the bank's: they approved, and
 * would wait for food that nobody cooks. A mark on the device lasts from when they pay until they have seen what came of
 * it.
 */
export const lostPayment = (self: { stage: OrderStage; readonly isWalletOpen: boolean }) => {
  const getStores = (): RootStore => getRoot<RootStore>(self);
  let open: PaidOrder | undefined;
  let writing = Promise.resolve();
  /** What earlier runs of the app have left, until it is told of. */
  let earlier: Promise<OpenPayment[]> | undefined;
  /** Aborted with the next payment: from then on, an order of the same price may be that one. */
  let search = new AbortController();
  let searchEnds = Promise.resolve();

  /** A group's guest pays nothing, and has no order in the history. */
  function foresee(): Fate | undefined {
    if (getStores().GroupOrderStore.isGroupInvitee) return undefined;
    return FATES[self.stage] ?? (self.isWalletOpen ? "unplaced" : undefined);
  }

  function keep(fate: Fate | undefined): void {
    if (fate && !open) {
      search.abort();
      search = new AbortController();
      open = describePayment();
      getEnv<StoreEnvironment>(self).browserTabs.claim(open.cartId);
    }
    if (open) replaceKept([open.cartId], fate && { ...open, fate, changedAt: Date.now() });
    if (!fate) open = undefined;
  }

  async function readKept(): Promise<OpenPayment[]> {
    return [(await keptPayments.read(self)) ?? []].flat();
  }

  /** Leaves those of other tabs. */
  function replaceKept(cartIds: readonly string[], payment?: OpenPayment): Promise<void> {
    writing = writing.then(async () => {
      const others = (await readKept()).filter(({ cartId }) => !cartIds.includes(cartId));
      const all = payment ? [...others, payment] : others;
      await keptPayments.write(self, all.length > 0 ? all : null);
    });
    return writing;
  }

  /** In the last minutes, in this run of the app or the one before. */
  function getConfirmedIds(): string[] {
    return getStores().PastOrdersStore.newOrders.flatMap(({ id }) => id ?? []);
  }

  function describePayment(): PaidOrder {
    const { CartStore, MemberStore } = getStores();
    return {
      cartId: CartStore.cartId,
      memberId: MemberStore.profile?.id,
      cents: CartStore.totalPrices.cents,
      since: findNewestDate(),
      confirmedIds: getConfirmedIds(),
    };
  }

  /** Any order that is placed from now on is younger, by the server's clock. */
  function findNewestDate(): number {
    const { isIncomplete, loaded } = getStores().PastOrdersStore;
    // Without the whole history, the phone's clock has to do. It may be a little fast.
    const earliest = loaded && !isIncomplete ? 0 : Date.now() - CLOCK_MARGIN_MS;
    return Math.max(earliest, ...getHistory().map(({ date }) => date.getTime()));
  }

  function getHistory(): readonly PastOrder[] {
    const { activeOrders, orders } = getStores().PastOrdersStore;
    return [...activeOrders, ...orders];
  }

  /** The history doesn't tell of which cart an order is, but one that was confirmed is another. */
  function isInHistory({ cents, confirmedIds = [], since }: OpenPayment): boolean {
    const otherIds = [...confirmedIds, ...getConfirmedIds()];
    return getHistory().some(
      ({ date, id, orderTotal }) =>
        date.getTime() > since &&
        !otherIds.includes(id) &&
        (orderTotal === null || centsFromDollars(orderTotal) === cents),
    );
  }

  function isOld({ changedAt = Date.now() }: OpenPayment): boolean {
    return Date.now() - changedAt > OVER_AFTER_MS;
  }

  /**
   * Whoever opens the app only the next day is asked to order again, and so the history has to be sure that nothing came of
   * the payment: it was known when they paid, and its newest order is still the same. A `since` by the phone's clock never
   * counts, as the order that they paid for may seem older.
   */
  function isOver(payment: OpenPayment): boolean {
    return isOld(payment) && findNewestDate() === payment.since;
  }

  /** A start can take a minute, and the next order be placed by then, or on its way. */
  function isFollowedByNext({ confirmedIds = [] }: OpenPayment): boolean {
    return !!open || getConfirmedIds().some((id) => !confirmedIds.includes(id));
  }

  function isSomebodyElses({ memberId }: OpenPayment): boolean {
    const { profile } = getStores().MemberStore;
    return !!memberId && !!profile && profile.id !== memberId;
  }

  /** Another tab's start closes nothing. */
  async function findClosed(payments: OpenPayment[] = []): Promise<OpenPayment[]> {
    const { browserTabs } = getEnv<StoreEnvironment>(self);
    const areOpen = await Promise.all(payments.map(({ cartId }) => browserTabs.isClaimed(cartId)));
    return payments.filter((_, index) => !areOpen[index]);
  }

  /** Whoever asks for the history: the member may look at their orders, or sign in only now. */
  async function tellOncePlaced(payment: OpenPayment): Promise<void> {
    const { AlertsStore } = getStores();
    const { signal } = search;
    const isPlaced = () => isInHistory(payment) && !isSomebodyElses(payment);
    const tell = () => {
      AlertsStore.withdraw(NOTICES[payment.fate]);
      AlertsStore.add(PLACED);
    };
    when(isPlaced, { signal }).then(tell, () => {});
    await when(isPlaced, { signal, timeout: LOOK_FOR_MS }).catch(() => {});
  }

  return {
    afterAttach(): void {
      earlier = readKept();
      addDisposer(self, reaction(foresee, keep));
      addDisposer(self, () => search.abort());
    },

    /** The order that is being paid, or placed next, is younger by the server's clock. */
    findPaymentStart(): number {
      return open?.since ?? findNewestDate();
    },

    /** For the start of the app, once it knows who is signed in. */
    async tellOfLostPayment(): Promise<void> {
      const reading = earlier;
      earlier = undefined;
      const closed = await findClosed(await reading);
      // Nobody may be asked to order again while another one may be placed.
      const payment = closed.findLast(({ fate }) => fate !== "unplaced") ?? closed.at(-1);
      if (!payment) return;
      const { AlertsStore, PastOrdersStore } = getStores();
      const mayBePlaced = payment.fate !== "unplaced";
      if (mayBePlaced) await PastOrdersStore.loadOrders();
      await replaceKept(closed.map(({ cartId }) => cartId));
      if (isSomebodyElses(payment)) return;
      // What became of an order that is over would read as if it were about the next one.
      if ((!mayBePlaced || isOld(payment)) && isFollowedByNext(payment)) return;
      if (mayBePlaced && isInHistory(payment)) {
        AlertsStore.add(PLACED);
        return;
      }
      if (!mayBePlaced || isOver(payment)) {
        AlertsStore.add(NOTICES.unplaced);
        return;
      }
      AlertsStore.add(NOTICES[payment.fate]);
      PastOrdersStore.awaitOrder({ memberId: payment.memberId, after: payment.since });
      if (!open) searchEnds = tellOncePlaced(payment);
    },

    /** Ends once it is known whether the order that `tellOfLostPayment` has told of was placed. */
    async awaitLostOrder(): Promise<void> {
      await searchEnds;
    },
  };
};

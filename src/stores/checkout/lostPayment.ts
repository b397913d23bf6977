import { reaction } from "mobx";
import { addDisposer, getEnv, getRoot, type SnapshotOut, types } from "mobx-state-tree";
import type { OrderStage } from "@/constants";
import { centsFromDollars } from "@/formatters";
import type { StoreEnvironment } from "../environment";
import type { PastOrder } from "../history/PastOrder";
import { keptOnDevice } from "../keptOnDevice";
import type { RootStore } from "../RootStore";
import { MAY_BE_PLACED } from "./interruption";

const HOUR = 60 * 60_000;

const NOT_PLACED = {
  title: "Your order wasn't placed",
  body: "The app was closed before your payment was confirmed. Please order again.",
};
const FATE_UNKNOWN = { title: "The app was closed while you paid", body: MAY_BE_PLACED };

/** How far the order had come: it wasn't sent, the server waits for the payment, or nobody knows what it did. */
type Fate = "unsent" | "unpaid" | "unknown";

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
  PAYMENT_ERROR: "unpaid",
  FATAL_ERROR: "unpaid",
  RECAPTCHA_V3_FAILED: "unpaid",
};

const OpenPayment = types.model({
  fate: types.enumeration<Fate>(["unsent", "unpaid", "unknown"]),
  cartId: types.string,
  memberId: types.maybe(types.string),
  /** Of the whole order. */
  cents: types.number,
  /** The order is younger, by the server's clock. */
  since: types.number,
});
type OpenPayment = SnapshotOut<typeof OpenPayment>;

const keptPayment = keptOnDevice({
  key: "OpenPayment",
  fits: (value): value is OpenPayment => OpenPayment.is(value),
});

/**
 * Tells a member whose app was closed while they paid, as Android does with one behind the bank's: they approved, and
 * would wait for food that nobody cooks. A mark on the device lasts from when they pay until they have seen what came of
 * it, and is on its way there before the payment module opens.
 */
export const lostPayment = (self: { stage: OrderStage; readonly isWalletOpen: boolean }) => {
  const getStores = (): RootStore => getRoot<RootStore>(self);
  let open: Omit<OpenPayment, "fate"> | undefined;
  /** What an earlier run of the app has left, until it is told of. */
  let earlier: Promise<OpenPayment | undefined> | undefined;

  /** A group's guest pays nothing, and has no order in the history. */
  function foresee(): Fate | undefined {
    if (getStores().GroupOrderStore.isGroupInvitee) return undefined;
    return FATES[self.stage] ?? (self.isWalletOpen ? "unsent" : undefined);
  }

  function keep(fate: Fate | undefined): void {
    if (!fate) {
      open = undefined;
      keptPayment.write(self, null);
      return;
    }
    if (!open) {
      open = describePayment();
      getEnv<StoreEnvironment>(self).browserTabs.claim(open.cartId);
    }
    keptPayment.write(self, { ...open, fate });
  }

  function describePayment(): Omit<OpenPayment, "fate"> {
    const { CartStore, MemberStore, PastOrdersStore } = getStores();
    const isHistoryKnown = PastOrdersStore.loaded && !PastOrdersStore.isIncomplete;
    const knownDates = getHistory().map(({ date }) => date.getTime());
    return {
      cartId: CartStore.cartId,
      memberId: MemberStore.profile?.id,
      cents: CartStore.totalPrices.cents,
      // Without the whole history, the phone's clock has to do. It may be a little fast.
      since: Math.max(isHistoryKnown ? 0 : Date.now() - HOUR, ...knownDates),
    };
  }

  function getHistory(): readonly PastOrder[] {
    const { activeOrders, orders } = getStores().PastOrdersStore;
    return [...activeOrders, ...orders];
  }

  /** The history doesn't tell of which cart an order is. Undefined if nobody knows. */
  async function isPlaced({ cents, since }: OpenPayment): Promise<boolean | undefined> {
    const { PastOrdersStore } = getStores();
    const { error } = await PastOrdersStore.loadOrders();
    if (error || !PastOrdersStore.loaded) return undefined;
    return getHistory().some(
      ({ date, orderTotal }) =>
        date.getTime() > since && (orderTotal === null || centsFromDollars(orderTotal) === cents),
    );
  }

  return {
    afterAttach(): void {
      earlier = keptPayment.read(self);
      addDisposer(self, reaction(foresee, keep));
    },

    /** For the start of the app, once it knows who is signed in. */
    async tellOfLostPayment(): Promise<void> {
      const reading = earlier;
      earlier = undefined;
      const payment = await reading;
      // Another tab's start closes nothing.
      if (!payment || (await getEnv<StoreEnvironment>(self).browserTabs.isClaimed(payment.cartId))) return;
      const { AlertsStore, MemberStore } = getStores();
      const { fate, memberId } = payment;
      const wasPlaced = fate === "unsent" ? false : await isPlaced(payment);
      if (!open) keptPayment.write(self, null);
      const isSomebodyElses = !!memberId && !!MemberStore.profile && MemberStore.profile.id !== memberId;
      if (wasPlaced || isSomebodyElses) return;
      AlertsStore.add(wasPlaced === undefined || fate === "unknown" ? FATE_UNKNOWN : NOT_PLACED);
    },
  };
};

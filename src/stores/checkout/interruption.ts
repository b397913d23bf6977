import { reaction } from "mobx";
import { addDisposer, getRoot, getSnapshot } from "mobx-state-tree";
import type { PreviousSession, RootStore } from "../RootStore";

const SIGN_IN_AGAIN = "Please sign in again.";
const PLACED = "Your order was placed. Sign in again to follow it.";
export const NOT_CHARGED = "Your order wasn't placed, and nothing was charged.";
const COMES_BACK = "Sign in again, and it will be back in your cart.";
const GROUP_ENDED = "Your group order has ended. Please let your guests know.";
export const MAY_BE_PLACED =
  "We can't tell yet whether your order was placed. If it was, you'll get an email. Please wait for it before you order again.";

/** To whoever was at their bank or wallet when the app heard no more of it. The bank may tell the server by itself. */
export const MAY_BE_PAID =
  "If you didn't approve the payment, your order wasn't placed. If you did, it may still be, and you'll get an email. Please wait for it before you order again.";

/** What a member was ordering when their session ended by itself. */
export type InterruptedOrder = {
  /** Undefined if their profile had yet to come. */
  memberId: string | undefined;
  /** Brings the order back. A group host's doesn't come back: the group has ended too. */
  session?: PreviousSession;
};

type Self = {
  readonly isOnItsWay: boolean;
  readonly isPaymentStepOpen: boolean;
  readonly mayBePlaced: boolean;
  interruptedOrder: InterruptedOrder | undefined;
};

/**
 * Keeps the order of a member whose session ends before it is placed. Only the same member gets it back. One whose
 * profile never came has ordered as a guest does, and keeps their cart.
 */
export const interruption = (self: Self) => {
  const getStores = (): RootStore => getRoot<RootStore>(self);

  function tell(...sentences: (string | false)[]): void {
    getStores().AlertsStore.add({ title: "You were signed out", body: sentences.filter(Boolean).join(" ") });
  }

  /** Not to whoever is just signing in as somebody else: they know. */
  function askToSignInAgain(): void {
    if (!getStores().AuthStore.isSigningIn) tell(SIGN_IN_AGAIN);
  }

  function describeSession(): PreviousSession {
    const { CartStore, DeliveryStore, OrderingContextStore } = getStores();
    // How it is paid is chosen anew: the member's cards have to be loaded first.
    const { cartId, isBeingChecked, loyaltyPointsToRedeem, payment, paymentTypes, ...cart } =
      getSnapshot(CartStore);
    return { cart, delivery: getSnapshot(DeliveryStore), orderingContext: getSnapshot(OrderingContextStore) };
  }

  return {
    /** Before the stores are emptied. */
    setOrderAside(): void {
      const { isOnItsWay, isPaymentStepOpen, mayBePlaced } = self;
      const { CartStore, GroupOrderStore, MemberStore } = getStores();
      const { isEmpty, submitted } = CartStore;
      const { isGroupInvitee, isHost } = GroupOrderStore;
      const memberId = MemberStore.profile?.id;
      // What a group's guest has to know, its store tells: they pay nothing, and get no email.
      if (isGroupInvitee && !submitted) return;
      if (isEmpty || submitted) {
        askToSignInAgain();
        return;
      }
      // Back in the cart, it would be there to be paid once more.
      if (mayBePlaced && !isOnItsWay) {
        getStores().PastOrdersStore.awaitOrder();
        tell(isPaymentStepOpen ? MAY_BE_PAID : MAY_BE_PLACED, isHost && GROUP_ENDED);
        return;
      }
      const session = isHost ? undefined : describeSession();
      self.interruptedOrder = { memberId, session };
      if (isOnItsWay) return;
      // Of a group that ends, its store tells.
      if (!memberId || !session) askToSignInAgain();
      else tell(NOT_CHARGED, COMES_BACK);
    },

    /** One that was on its way. `isPlaced` is undefined if nobody knows. */
    settleInterruptedOrder(isPlaced: boolean | undefined): void {
      const { interruptedOrder } = self;
      if (!interruptedOrder) return;
      if (isPlaced !== false) self.interruptedOrder = undefined;
      const isHost = !interruptedOrder.session;
      if (isPlaced === undefined) {
        getStores().PastOrdersStore.awaitOrder({ memberId: interruptedOrder.memberId });
        tell(MAY_BE_PLACED, isHost && GROUP_ENDED);
      } else if (isPlaced && !getStores().MemberStore.isSignedIn) tell(PLACED);
      else if (!isPlaced) tell(NOT_CHARGED, isHost ? GROUP_ENDED : COMES_BACK);
    },

    /** To whoever signs in next, if it was theirs. What they have begun since goes before it. */
    returnInterruptedOrder(memberId: string | undefined): void {
      const { interruptedOrder } = self;
      if (!interruptedOrder || self.isOnItsWay) return;
      if (!memberId && interruptedOrder.memberId) return;
      self.interruptedOrder = undefined;
      const stores = getStores();
      const hasBegunAnother = !stores.CartStore.isEmpty || stores.GroupOrderStore.isInGroup;
      const isWanted = interruptedOrder.memberId === memberId && !hasBegunAnother;
      if (isWanted && interruptedOrder.session) stores.restorePreviousSession(interruptedOrder.session);
    },
  };
};

export const followMember = (self: Self & ReturnType<typeof interruption>) => ({
  afterAttach(): void {
    const giveBack = reaction(
      () => ({
        memberId: getRoot<RootStore>(self).MemberStore.profile?.id,
        isSettled: !!self.interruptedOrder && !self.isOnItsWay,
      }),
      ({ memberId }) => self.returnInterruptedOrder(memberId),
    );
    addDisposer(self, giveBack);
  },
});

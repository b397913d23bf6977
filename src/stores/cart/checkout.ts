import { when } from "mobx";
import { flow, getEnv, getRoot, toGenerator } from "mobx-state-tree";
import { v4 as uuid } from "uuid";
import { ORDER_ACTION_TYPES, ORDER_STATUS, type OrderStatus, PAYMENT_TYPES } from "@/constants";
import { ApiError, getFirstFailure } from "@/services/api/ApiError";
import { NOT_CHARGED } from "../checkout/interruption";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { storeFlow } from "../storeFlow";
import { waitBriefly, withinTimeLimit } from "../withinTimeLimit";
import { type AgreedOrder, agreeOn } from "./AgreedOrder";
import type { CartViews } from "./CartViews";
import { confirmOrder } from "./confirmOrder";
import type { offerAndSplit } from "./offerAndSplit";
import { CREATE_ORDER, type OrderAnswer } from "./orderQueries";
import { describePaymentStep, type PaymentStepAnswer } from "./paymentInput";
import type { synchronisation } from "./synchronisation";
import type { validation } from "./validation";

const ANSWER_LIMIT_MS = 30_000;

const BROKEN_DOWN = "INTERNAL_SERVER_ERROR";
const TOKEN_REFUSED = "UNAUTHENTICATED";
const REQUEST_REFUSED = "FORBIDDEN";
const TOO_FEW_POINTS = "INSUFFICIENT_LOYALTY_POINTS";

const ORDER_CHANGED = "The menu has changed, and your order with it. Please check it before you pay.";

const NOT_SENT =
  "We couldn't reach your account, so your order wasn't sent. Please check your connection and try again.";

/** The way of one cart to the server, with all its tries. */
type Sending = {
  cartId: string;
  groupId: string | undefined;
  /** Until that has ended, nothing else is sent. */
  isRunning?: boolean;
  /** As it was last sent. */
  order?: AgreedOrder;
  /** Names the payment step that the server has asked for. */
  paymentData?: unknown;
  /** A group's host may have the order already. One that is paid for gets no second try. */
  mayHaveArrived?: boolean;
};

/** What came of a try. A message is for the guest to read. */
type Outcome =
  | { fate: "placed"; order: AgreedOrder; answer: OrderAnswer }
  | { fate: "needsPaymentStep"; action: unknown }
  /** Another look at the group has brought a guest's dishes. */
  | { fate: "groupHasGrown" }
  | { fate: "refused"; message?: string }
  | { fate: "failed"; message?: string; lacksPoints?: boolean }
  /** With this try the server hasn't seen the order. */
  | { fate: "unseen"; message?: string }
  /** It may be placed, and paid. */
  | { fate: "unanswered" };

/** What the screen does next. If that is nothing, `OrderStore.status` tells what came of the order. */
type NextStep = {
  submitted: boolean;
  /** The payment step that the guest has to take: `handleAdyenAction` starts it. */
  action?: unknown;
  /** Nothing was sent: a group's host has to see first what a guest has just added. */
  hasGroupGrown?: boolean;
};

type Self = CartViews &
  ReturnType<typeof offerAndSplit> &
  ReturnType<typeof synchronisation> &
  ReturnType<typeof validation>;

/** The way of an order, from top to bottom: it is prepared, sent, and settled. `OrderStore.stage` follows it. */
export const checkout = (self: Self) => {
  const getStores = (): RootStore => getRoot<RootStore>(self);

  let current: Sending | undefined;

  const createOrder: (answer?: PaymentStepAnswer) => Promise<NextStep> = flow(function* (answer) {
    if (current?.isRunning || self.submitted) return { submitted: false };
    const sending = answer ? findAwaiting(answer) : takeCart();
    if (!sending) return { submitted: false };
    begin(sending);
    const outcome = yield* toGenerator(carryOut(sending, answer));
    return settle(sending, outcome);
  });

  /** None if the answer comes twice, after the guest went back, or for another order. */
  function findAwaiting({ paymentData }: PaymentStepAnswer): Sending | undefined {
    if (!current?.order || current.cartId !== self.cartId) return undefined;
    if (!getStores().OrderStore.isPaymentStepOpen) return undefined;
    const isOther = current.paymentData && paymentData && current.paymentData !== paymentData;
    return isOther ? undefined : current;
  }

  function takeCart(): Sending | undefined {
    const { GroupOrderStore, OrderStore } = getStores();
    const { id: groupId } = GroupOrderStore;
    // What is approved there would be paid beside a second order.
    if (self.orderItems.length === 0 || OrderStore.isPaymentStepOpen) return undefined;
    // A server that places one order for each cart would answer as it did to the other receiver.
    if (current?.cartId === self.cartId && current.groupId !== groupId) self.cartId = uuid();
    if (current?.cartId !== self.cartId) current = { cartId: self.cartId, groupId };
    return current;
  }

  function begin(sending: Sending): void {
    const { OrderStore } = getStores();
    const isStepTaken = OrderStore.status === ORDER_STATUS.PAYMENT_CHALLENGED;
    sending.isRunning = true;
    self.abandonValidation();
    self.error = false;
    OrderStore.setStatus(isStepTaken ? "PAYMENT_ANSWERED" : ORDER_STATUS.PROCESSING);
  }

  async function carryOut(sending: Sending, answer?: PaymentStepAnswer): Promise<Outcome> {
    const outcome = await attempt(sending, answer);
    // The server has the order from an earlier try, and the bank may tell it by itself that the guest has paid.
    const mayHaveArrived = !!answer || sending.mayHaveArrived;
    return outcome.fate === "unseen" && mayHaveArrived ? { fate: "unanswered" } : outcome;
  }

  async function attempt(sending: Sending, answer?: PaymentStepAnswer): Promise<Outcome> {
    try {
      const prepared = repeat(sending, answer) ?? (await prepare());
      return "fate" in prepared ? prepared : await send(sending, prepared);
    } catch (error) {
      getEnv<StoreEnvironment>(self).logger.error("CartStore createOrder failed", { error });
      return explain(error);
    }
  }

  /** What is sent once more as it was: after a payment step, or where a group's host may have it already. */
  function repeat({ mayHaveArrived, order }: Sending, answer?: PaymentStepAnswer): AgreedOrder | undefined {
    if (!answer) return mayHaveArrived ? order : undefined;
    return order && { ...order, input: { ...order.input, ...describePaymentStep(answer) } };
  }

  /**
   * The checks of the last moment. What mustn't be ordered is refused in words that tell the guest why: a further
   * check is one more line here.
   */
  async function prepare(): Promise<AgreedOrder | Outcome> {
    const { GroupOrderStore } = getStores();
    if (!self.isInSyncWithMenu) {
      // The guest has to see first what another menu makes of their order.
      await when(() => self.isInSyncWithMenu, { timeout: ANSWER_LIMIT_MS }).catch(() => {});
      return refuse(ORDER_CHANGED);
    }
    if (!self.dropOffSale()) return refuse(ORDER_CHANGED);
    const missedTime = self.findMissedTime();
    if (missedTime) return refuse(missedTime);
    const input = self.toCreateOrderInput();
    if (!input) return refuse(ORDER_CHANGED);
    const order = agreeOn(self, input);
    if (order.isGroupHost && (await GroupOrderStore.lookOnceMore()) === "grown") {
      return { fate: "groupHasGrown" };
    }
    return order;
  }

  function refuse(message: string): Outcome {
    return { fate: "refused", message };
  }

  async function send(sending: Sending, order: AgreedOrder): Promise<Outcome> {
    const client = await getEnv<StoreEnvironment>(self).getApiClient();
    // It signs out a member whose session has run out, and with that clears the cart.
    if (self.cartId !== sending.cartId) return { fate: "unseen" };
    if (!client.sendsAsMember && !self.isGuestCheckoutFlow) return { fate: "unseen", message: NOT_SENT };
    if (order.isGroupInvitee) getStores().GroupOrderStore.noteHandIn();
    sending.order = order;
    const { data } = await withinTimeLimit(
      client.mutate({ mutation: CREATE_ORDER, variables: { input: order.input } }),
      ANSWER_LIMIT_MS,
    );
    const answer = data.createOrder;
    if (!answer) throw new ApiError();
    // Of an empty one nothing can be run, and whoever pays again instead might be charged twice.
    const hasStep = Object.keys(Object(answer.action)).length > 0;
    if (hasStep) return { fate: "needsPaymentStep", action: answer.action };
    if (answer.success) return { fate: "placed", order, answer };
    if (answer.message) return refuse(answer.message);
    // Without a reason there is no second try, but what has sold out is one.
    return (await self.dropSoldOut()) ? refuse(NOT_CHARGED) : { fate: "refused" };
  }

  /** Only a refusal has a code of its own. With any other failure the server may have placed the order, and charged for it. */
  function explain(error: unknown): Outcome {
    if (!(error instanceof ApiError)) return { fate: "failed" };
    const { message, extensions } = getFirstFailure(error) ?? {};
    const { code = BROKEN_DOWN, template } = extensions ?? {};
    const hasLeft = !error.isUnanswered || error.mayBeDone;
    if (!hasLeft || code === TOKEN_REFUSED) return { fate: "unseen", message: NOT_SENT };
    if (code === REQUEST_REFUSED) return { fate: "unseen" };
    if (code === TOO_FEW_POINTS) {
      return { fate: "failed", message: String(template ?? message), lacksPoints: true };
    }
    return { fate: error.isUnanswered || code === BROKEN_DOWN ? "unanswered" : "failed" };
  }

  /** Alone says what came of an order. */
  function settle(sending: Sending, outcome: Outcome): NextStep {
    const { OrderStore } = getStores();
    const { fate } = outcome;
    sending.isRunning = false;
    const isCleared = self.cartId !== sending.cartId;
    if (["placed", "unanswered", "failed", "unseen"].includes(fate)) loadWhatOrderChanged();
    if (isCleared) OrderStore.settleInterruptedOrder(fate === "unanswered" ? undefined : fate === "placed");
    if (isCleared && fate !== "placed") {
      // The next order has nothing to do with this one.
      OrderStore.setStatus(ORDER_STATUS.NEW);
      return { submitted: false };
    }

    switch (outcome.fate) {
      case "placed":
        confirmOrder(self, { ...outcome, isRepeated: !!sending.mayHaveArrived });
        self.submitted = !isCleared;
        OrderStore.setStatus(ORDER_STATUS.SUBMITTED);
        return { submitted: true };
      case "needsPaymentStep":
        return openPaymentStep(outcome.action, sending);
      case "groupHasGrown":
        OrderStore.setStatus(ORDER_STATUS.NEW);
        return { submitted: false, hasGroupGrown: true };
      case "unanswered":
        sending.mayHaveArrived ||= sending.order?.isGroupInvitee;
        return fail(ORDER_STATUS.NETWORK_ERROR);
      case "failed":
        if (outcome.lacksPoints) self.removeSplitPaymentType(PAYMENT_TYPES.LOYALTY);
        return fail(ORDER_STATUS.FATAL_ERROR, outcome.message);
      case "unseen":
        return fail(ORDER_STATUS.FATAL_ERROR, outcome.message);
      case "refused":
        sending.mayHaveArrived = false;
        loadWhatOrderGoesBy();
        return fail(ORDER_STATUS.FATAL_ERROR, outcome.message);
    }
  }

  /** A message leaves the guest another try. */
  function fail(status: OrderStatus, message?: string): NextStep {
    const { OrderStore } = getStores();
    self.error = true;
    if (message) OrderStore.handlePaymentError({ message });
    else OrderStore.setStatus(status);
    return { submitted: false };
  }

  function openPaymentStep(action: unknown, sending: Sending): NextStep {
    const { OrderStore } = getStores();
    const { PAYMENT_ACTION_REQUIRED, PAYMENT_CHALLENGED, RECAPTCHA_V3_FAILED } = ORDER_STATUS;
    const { RECAPTCHA_CHALLENGE, THREE_DS2, THREE_DS2_CHALLENGE } = ORDER_ACTION_TYPES;
    const { type, paymentData }: { type?: unknown; paymentData?: unknown } = Object(action);
    const isChallenged = OrderStore.status === PAYMENT_CHALLENGED;
    if (!isChallenged && type === RECAPTCHA_CHALLENGE) {
      OrderStore.setStatus(RECAPTCHA_V3_FAILED);
      return { submitted: false };
    }
    const isThreeDS = type === THREE_DS2 || type === THREE_DS2_CHALLENGE;
    OrderStore.setStatus(isChallenged || isThreeDS ? PAYMENT_ACTION_REQUIRED : PAYMENT_CHALLENGED);
    sending.paymentData = paymentData;
    return { submitted: false, action };
  }

  function loadWhatOrderChanged(): void {
    const { MemberStore, OfferStore, TransactionStore } = getStores();
    if (!MemberStore.isSignedIn || self.isGuestCheckoutFlow) return;
    MemberStore.loadProfile();
    // An order that earns as many points as it uses doesn't move the balance, which these two follow otherwise.
    MemberStore.loadPointsInDollarsSaved();
    TransactionStore.loadTransactions();
    OfferStore.loadOffers();
  }

  /** The server may go by a newer menu, newer fees, offers or cards. Without them, it would refuse the next try too. */
  const loadWhatOrderGoesBy = storeFlow(self, function* () {
    const { DeliveryStore, MenuStore, OfferStore, OrderStore } = getStores();
    OfferStore.loadOffers();
    self.refreshCards();
    if (OrderStore.usesDeliveryFulfilment) DeliveryStore.getDeliveryEstimate();
    yield waitBriefly(MenuStore.refreshMenu());
    self.validateOrderIfOrderItems();
  });

  return {
    /**
     * Never fails. A second call while one runs or a payment step is open, an answer that no step waits for, and a cart
     * that is already ordered are ignored.
     */
    createOrder,
  };
};

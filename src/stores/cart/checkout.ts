import { compareStructural, when } from "mobx";
import {
  applySnapshot,
  flow,
  getEnv,
  getRoot,
  getSnapshot,
  type SnapshotIn,
  toGenerator,
} from "mobx-state-tree";
import { ANALYTICS_EVENTS, ORDER_ACTION_TYPES, ORDER_STATUS, PAYMENT_TYPES } from "@/constants";
import { dollarsFromCentsFormatter } from "@/formatters";
import { ApiError, getFirstFailure } from "@/services/api/ApiError";
import type { ApiClient } from "@/services/api/client";
import { getElapsedTimeInMinutes, getElapsedTimeInSeconds } from "@/time/dateTime";
import type { OrderConfirmationState } from "../checkout/OrderConfirmationState";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { withinTimeLimit } from "../withinTimeLimit";
import type { CartViews } from "./CartViews";
import type { offerAndSplit } from "./offerAndSplit";
import type { OrderInput } from "./orderInput";
import { CREATE_ORDER, type OrderAnswer } from "./orderQueries";
import { type CreateOrderInput, describePaymentStep, type PaymentStepAnswer } from "./paymentInput";
import type { validation } from "./validation";

const ANSWER_LIMIT_MS = 30_000;

const BROKEN_DOWN = "INTERNAL_SERVER_ERROR";
const TOKEN_REFUSED = "UNAUTHENTICATED";

const ORDER_CHANGED = "The menu has changed, and your order with it. Please check it before you pay.";

const NOT_SENT =
  "We couldn't reach your account, so your order wasn't sent. Please check your connection and try again.";

const SENT_UNCHANGED = {
  title: "Your changes weren't added",
  body: "Your first try may have reached the group, so we sent your order again as it was then. Please tell your host what you'd like to change.",
};

/** What the guest agreed to pay for. It is placed as it is, however the menu changes until the payment is through. */
type AgreedOrder = {
  input: CreateOrderInput;
  isGroupInvitee: boolean;
  isGroupHost: boolean;
  /** For the confirmation. */
  details: Pick<
    SnapshotIn<typeof OrderConfirmationState>,
    "deliveryFee" | "fulfilment" | "paymentTypes" | "restaurant" | "subCarts"
  >;
};

type Outcome = {
  submitted: boolean;
  /** The payment step that the guest has to take: `handleAdyenAction` starts it. */
  action?: unknown;
  /** Nothing was sent: a group's host has to see first what a guest has just added. */
  hasGroupGrown?: boolean;
};

type Self = CartViews & ReturnType<typeof offerAndSplit> & ReturnType<typeof validation>;

/** Places the order, once. `OrderStore.status` tells how far it has come. */
export const checkout = (self: Self) => {
  const getStores = (): RootStore => getRoot<RootStore>(self);

  /** The last call that went ahead. One for a cart that was cleared since holds nobody up. */
  let lastSending: { cartId: string; isRunning: boolean } | undefined;
  /** A group guest's order that the host may or may not have. One that is paid for gets no second try. */
  let unanswered: AgreedOrder | undefined;
  /** What the guest has to confirm at their bank or wallet, and for which order. */
  let openStep: { order: AgreedOrder; paymentData?: unknown } | undefined;

  function describeOrder(input: CreateOrderInput): AgreedOrder {
    const { GroupOrderStore, OrderingContextStore, OrderStore } = getStores();
    const { fulfilment, restaurantId } = OrderingContextStore;
    return {
      input,
      isGroupInvitee: GroupOrderStore.isGroupInvitee,
      isGroupHost: GroupOrderStore.isHost,
      details: {
        deliveryFee: OrderStore.deliveryCost?.cents,
        fulfilment: fulfilment && getSnapshot(fulfilment),
        paymentTypes: [...self.paymentTypes],
        restaurant: restaurantId,
        subCarts: getSnapshot(self.subCarts),
      },
    };
  }

  /** Undefined when another menu changes it: the guest has to see first what becomes of their order. */
  async function takeOrder(): Promise<AgreedOrder | undefined> {
    if (!self.isInSyncWithMenu) {
      await when(() => self.isInSyncWithMenu, { timeout: ANSWER_LIMIT_MS }).catch(() => {});
      return undefined;
    }
    const input = self.toCreateOrderInput();
    if (!input) return undefined;
    return unanswered && isForSameGroup(unanswered.input, input) ? unanswered : describeOrder(input);
  }

  /** The order that waits for this answer. Undefined if none does: it came twice, or after the guest went back. */
  function resumeOrder(answer: PaymentStepAnswer): AgreedOrder | undefined {
    if (!openStep || !getStores().OrderStore.isPaymentStepOpen) return undefined;
    const { order, paymentData: expected } = openStep;
    if (expected && answer.paymentData && answer.paymentData !== expected) return undefined;
    return { ...order, input: { ...order.input, ...describePaymentStep(answer) } };
  }

  function startPaymentStep(action: unknown, order: AgreedOrder): Outcome {
    const { OrderStore } = getStores();
    const { type, paymentData }: { type?: unknown; paymentData?: unknown } = Object(action);
    const isChallenged = OrderStore.status === ORDER_STATUS.PAYMENT_CHALLENGED;
    if (!isChallenged && type === ORDER_ACTION_TYPES.RECAPTCHA_CHALLENGE) {
      OrderStore.setStatus(ORDER_STATUS.RECAPTCHA_V3_FAILED);
      return { submitted: false };
    }
    const isThreeDS =
      type === ORDER_ACTION_TYPES.THREE_DS2 || type === ORDER_ACTION_TYPES.THREE_DS2_CHALLENGE;
    OrderStore.setStatus(
      isChallenged || isThreeDS ? ORDER_STATUS.PAYMENT_ACTION_REQUIRED : ORDER_STATUS.PAYMENT_CHALLENGED,
    );
    openStep = { order, paymentData };
    return { action, submitted: false };
  }

  function refuse(message: string | null | undefined): Outcome {
    const { DeliveryStore, MenuStore, OfferStore, OrderStore } = getStores();
    self.error = true;
    unanswered = undefined;
    if (message) {
      OrderStore.handlePaymentError({ message });
      // The server may go by newer prices, fees or offers. Without them, it would refuse the next try too.
      MenuStore.refreshMenu();
      OfferStore.loadOffers();
      if (OrderStore.usesDeliveryFulfilment) DeliveryStore.getDeliveryEstimate();
      self.validateOrderIfOrderItems();
    } else {
      OrderStore.setStatus(ORDER_STATUS.FATAL_ERROR);
    }
    return { submitted: false };
  }

  function takeInFailure(error: unknown, sent: AgreedOrder | undefined): void {
    const { OrderStore } = getStores();
    const { message, extensions } = getFirstFailure(error) ?? {};
    if (extensions?.code === TOKEN_REFUSED) {
      OrderStore.handlePaymentError({ message: NOT_SENT });
      return;
    }
    const isUnanswered = mayBePlaced(error);
    self.error = true;
    // A later try that breaks down tells nothing of the first.
    if (isUnanswered && sent?.isGroupInvitee) unanswered = sent;
    if (extensions?.code === "INSUFFICIENT_LOYALTY_POINTS") {
      self.removeSplitPaymentType(PAYMENT_TYPES.LOYALTY);
      OrderStore.handlePaymentError({ message: String(extensions.template ?? message) });
    } else {
      OrderStore.setStatus(isUnanswered ? ORDER_STATUS.NETWORK_ERROR : ORDER_STATUS.FATAL_ERROR);
    }
  }

  function tellOfChanges({ input }: AgreedOrder): void {
    const isChanged = !compareStructural(input.orderItems, self.orderItemsToOrderInput);
    if (isChanged && self.cartId === input.cartId) getStores().AlertsStore.add(SENT_UNCHANGED);
  }

  function showConfirmation({ details, input, isGroupInvitee }: AgreedOrder, answer: OrderAnswer): void {
    // It lists what is in the cart.
    if (self.cartId === input.cartId) applySnapshot(self.subCarts, details.subCarts);
    const { orderId, orderReference, orderTotalSplitArray } = isGroupInvitee ? {} : answer;
    getStores().OrderConfirmationState.update({
      ...answer,
      ...details,
      orderId,
      orderReference,
      // As the server booked them, where it says so.
      deliveryFee: answer.deliveryFee ?? details.deliveryFee,
      orderTotalSplitArray: orderTotalSplitArray?.length ? orderTotalSplitArray : input.orderTotalSplitArray,
    });
  }

  function reportPurchase({ input, isGroupHost, isGroupInvitee }: AgreedOrder): void {
    const { analytics } = getEnv<StoreEnvironment>(self);
    const { GroupOrderStore, RecommendationEngineStore } = getStores();
    const { cartId, groupOrderDetails, orderItems, orderType, restaurantId } = input;
    const groupId = groupOrderDetails?.id;
    const dollars = dollarsFromCentsFormatter(input.orderTotal);
    if (isGroupInvitee) {
      analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_INVITEE_SUBMITTED, {
        cartId,
        groupId,
        value: dollars,
        itemCount: orderItems.length,
      });
    }
    if (isGroupHost) {
      analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_COMPLETED, {
        cartId,
        groupId,
        groupMemberCount: self.subCartsAsArray.length,
        restaurantId,
        value: dollars,
        ...timeToPurchase(GroupOrderStore.requestTime),
      });
    }
    if (RecommendationEngineStore.addedRecommendationsToCart) {
      RecommendationEngineStore.setProp("addedRecommendationsToCart", false);
      analytics.track(ANALYTICS_EVENTS.RECOMMENDED_CART_PURCHASED, {
        cartId,
        orderType,
        total: dollars,
        ...timeToPurchase(RecommendationEngineStore.requestTime),
      });
    }
    if (input.selectedGiftPlu) {
      analytics.track(ANALYTICS_EVENTS.SURPRISE_TRANSACTION_QUALIFYING, {
        campaignId: input.surpriseAndDelightCampaignId,
        criteriaType: self.surpriseAndDelightCriteriaType,
        giftPluOrFreeDelivery: input.selectedGiftPlu,
        orderType,
      });
    }
  }

  /** For what comes after the order was placed: a failure there mustn't look as if it weren't. */
  function safely(step: () => void): void {
    try {
      step();
    } catch (error) {
      getEnv<StoreEnvironment>(self).logger.error("Failed after the order was placed", { error });
    }
  }

  function confirm(order: AgreedOrder, answer: OrderAnswer): void {
    if (order === unanswered) safely(() => tellOfChanges(order));
    safely(() => showConfirmation(order, answer));
    safely(() => reportPurchase(order));
    const { GroupOrderStore, OrderStore } = getStores();
    const groupId = order.isGroupHost && order.input.groupOrderDetails?.id;
    if (groupId) {
      GroupOrderStore.noteOrder();
      GroupOrderStore.tellOfLateCarts(groupId);
    }
    OrderStore.setStatus(ORDER_STATUS.SUBMITTED);
  }

  /** Also after an order that got no answer: it may have been placed. */
  function loadWhatOrderChanged(): void {
    const { MemberStore, OfferStore, TransactionStore } = getStores();
    MemberStore.loadProfile();
    // An order that earns as many points as it uses doesn't move the balance, which these two follow otherwise.
    MemberStore.loadPointsInDollarsSaved();
    TransactionStore.loadTransactions();
    OfferStore.loadOffers();
  }

  const createOrder: (answer?: PaymentStepAnswer) => Promise<Outcome> = flow(function* (answer) {
    const { getApiClient, logger } = getEnv<StoreEnvironment>(self);
    const { GroupOrderStore, MemberStore, OrderStore } = getStores();
    const { cartId } = self;
    const resumed = answer && resumeOrder(answer);
    const isWanted = answer ? resumed : self.orderItems.length > 0;
    const isSending = lastSending?.cartId === cartId && lastSending.isRunning;
    if (isSending || self.submitted || !isWanted) return { submitted: false };

    const sending = { cartId, isRunning: true };
    const isCleared = () => self.cartId !== cartId;
    let order: AgreedOrder | undefined;
    /** Undefined where nobody knows. */
    let isPlaced: boolean | undefined = false;
    let submitted = false;
    lastSending = sending;
    openStep = undefined;
    if (OrderStore.status !== ORDER_STATUS.PAYMENT_CHALLENGED) OrderStore.setStatus(ORDER_STATUS.PROCESSING);
    self.abandonValidation();
    self.error = false;
    self.loading = true;
    try {
      order = resumed ?? (yield* toGenerator(takeOrder()));
      if (isCleared()) return { submitted: false };
      if (!order) return refuse(ORDER_CHANGED);
      if (!resumed && order.isGroupHost && (yield* toGenerator(GroupOrderStore.lookOnceMore())) === "grown") {
        OrderStore.dismissPaymentError();
        return { submitted: false, hasGroupGrown: true };
      }
      const client = yield* toGenerator(getApiClient());
      // It signs out a member whose session has run out, and with that clears the cart.
      if (isCleared()) return { submitted: false };
      if (!client.sendsAsMember && !self.isGuestCheckoutFlow) {
        OrderStore.handlePaymentError({ message: NOT_SENT });
        return { submitted: false };
      }

      if (order.isGroupInvitee) GroupOrderStore.noteHandIn();
      const result = yield* toGenerator(send(client, order.input));
      isPlaced = !!result.success;
      // Of a cleared cart only a placed order is news, and only until the next one is sent.
      if (isCleared() && (!result.success || lastSending !== sending)) return { submitted: false };
      if (result.action) return startPaymentStep(result.action, order);
      if (!result.success) return refuse(result.message);
      confirm(order, result);
      submitted = true;
    } catch (error) {
      logger.error("CartStore createOrder failed", { error });
      if (mayBePlaced(error)) isPlaced = undefined;
      if (!isCleared()) takeInFailure(error, order);
    } finally {
      sending.isRunning = false;
      if (!isCleared()) {
        self.loading = false;
        self.submitted = submitted;
      } else if (lastSending === sending) {
        // The next order has nothing to do with this one.
        OrderStore.dismissPaymentError();
      }
      OrderStore.settleInterruptedOrder(cartId, isPlaced);
    }
    if (MemberStore.isSignedIn && !self.isGuestCheckoutFlow) loadWhatOrderChanged();
    return { submitted };
  });

  return {
    /**
     * Never fails. A second call while one runs, an answer that no payment step waits for, and a cart that is
     * already ordered are ignored.
     */
    createOrder,
  };
};

async function send(client: ApiClient, input: OrderInput): Promise<OrderAnswer> {
  const { data } = await withinTimeLimit(
    client.mutate({ mutation: CREATE_ORDER, variables: { input } }),
    ANSWER_LIMIT_MS,
  );
  if (!data.createOrder) throw new ApiError();
  return data.createOrder;
}

/** A refusal has a code of its own. With any other failure the server may have placed the order, and charged for it. */
function mayBePlaced(error: unknown): boolean {
  if (!(error instanceof ApiError)) return false;
  const { code = BROKEN_DOWN } = getFirstFailure(error)?.extensions ?? {};
  return code !== TOKEN_REFUSED && (error.isUnanswered || code === BROKEN_DOWN);
}

function isForSameGroup(earlier: OrderInput, later: OrderInput): boolean {
  return earlier.cartId === later.cartId && earlier.groupOrderDetails?.id === later.groupOrderDetails?.id;
}

function timeToPurchase(start: Date | undefined) {
  return (
    start && {
      timeToPurchaseTotalInMinutes: getElapsedTimeInMinutes(start.getTime()),
      timeToPurchaseTotalInSeconds: getElapsedTimeInSeconds(start.getTime()),
    }
  );
}

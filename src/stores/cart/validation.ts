import { compareStructural, when } from "mobx";
import { applySnapshot, flow, getEnv, getRoot, toGenerator } from "mobx-state-tree";
import { ALCOHOL_WITH_FOOD_ERROR_MESSAGE, ANALYTICS_EVENTS, ORDER_TIMES } from "@/constants";
import { ApiError, type GraphQLFailure, passesOnSilence } from "@/services/api/ApiError";
import type { ResultOf } from "@/services/api/graphql";
import { isRecent } from "@/time/dateTime";
import { dayjs } from "@/time/dayjs";
import type { StoreEnvironment } from "../environment";
import type { OrderItem } from "../lines/OrderItem";
import type { SubCart } from "../lines/SubCart";
import type { RootStore } from "../RootStore";
import { endFlows, storeFlow } from "../storeFlow";
import { withinTimeLimit } from "../withinTimeLimit";
import { buildValidationError } from "./buildValidationError";
import type { CartViews } from "./CartViews";
import { calculateSurcharges } from "./calculateSurcharges";
import type { OrderInput } from "./orderInput";
import { VALIDATE_ORDER } from "./orderQueries";
import { Surcharge } from "./Surcharge";
import { sellsAlcoholWithFood } from "./sellsAlcoholWithFood";
import type { surpriseAndDelight } from "./surpriseAndDelight";
import type { synchronisation } from "./synchronisation";
import type { ValidationErrorSnapshot } from "./ValidationError";

/** The server checks the order once more when it is placed. */
const APPROVAL_LIFETIME = 30_000;

/** A longer silence counts as a broken connection, and the cart says so. */
const ANSWER_LIMIT_MS = 30_000;

/** A menu that is kept somewhere on its way may lag behind the kitchen, and is long: it isn't loaded at each new try. */
const MENU_PAUSE_MS = 60_000;

const TOO_SOON =
  "Unfortunately, the restaurant will not be able to complete this order by the requested time. Please allow more time for this order.";
const TOO_LATE = "Unfortunately, the restaurant will not be able to complete this order today.";
const TIME_PASSED = "The time that you chose has passed. Please choose another one.";
const TOO_LITTLE_FOR_OFFER = "Please add a Main item to your order";
const NO_VERDICT = "Something went wrong validating your order. Please try again.";

type Verdict = {
  /** Another check is still running: the rest is of the one before. */
  loading: boolean;
  error: boolean;
};

/** What the server has found good. */
type Approval = {
  order: OrderInput;
  memberId: string | undefined;
  at: number;
  gift: ResultOf<typeof VALIDATE_ORDER>["validateOrder"]["surpriseAndDelight"];
};

type Self = CartViews & ReturnType<typeof synchronisation> & ReturnType<typeof surpriseAndDelight>;

/** Finds out whether the order can be placed: first by itself, then from the server. */
export const validation = (self: Self) => {
  const getStores = (): RootStore => getRoot<RootStore>(self);

  /** Nobody has to wait for the same answer twice. */
  let approval: Approval | undefined;

  /** The menu was last asked for anew because of this order, and took nothing out of it. */
  let inVain: OrderInput | undefined;

  function refuse(template: string): void {
    applySnapshot(self.errors, [{ template, mayPass: template === TOO_LATE || template === NO_VERDICT }]);
    self.hasNetworkError = false;
    self.error = true;
  }

  /** Why the kitchen can't have a pick-up ready in time. */
  function findTimeProblem(): string | undefined {
    const { isPickUp, restaurant } = getStores().OrderingContextStore;
    if (!isPickUp || !restaurant) return undefined;
    const readyAt = dayjs().add(self.orderEstimateMinutes ?? 0, "minute");
    const pickUpTime = self.toPickUpTime();
    if (pickUpTime !== ORDER_TIMES.ASAP) return pickUpTime.isBefore(readyAt) ? TOO_SOON : undefined;
    return restaurant.staysOpenUntil(readyAt) ? undefined : TOO_LATE;
  }

  function findOfferProblem(): string | undefined {
    return self.offer && !self.reachesMinimumOf(self.offer) ? TOO_LITTLE_FOR_OFFER : undefined;
  }

  /** The server takes such an order too, and the guest would lose the offer for nothing. */
  function findWastedOffer(): string | undefined {
    const { discountPrices, offer } = self;
    if (!offer || discountPrices.cents > 0) return undefined;
    const products = offer.cartIsValidForOffer ? [] : offer.productOfferChoices.map(({ name }) => name);
    const purpose = products.length > 0 ? ` It's for ${products.join(" or ")}, ordered separately.` : "";
    return `“${offer.name}” takes nothing off this order.${purpose} Please change your order or remove the offer.`;
  }

  function validateAlcoholWithFoodRestriction(): boolean {
    const { FeatureFlagStore, OrderingContextStore } = getStores();
    const rule = FeatureFlagStore.getFeatureFlag("alcohol-with-food-wa");
    if (!rule || OrderingContextStore.restaurant?.address.state !== "WA") return true;
    return sellsAlcoholWithFood(self.productsInCart, rule);
  }

  function refuseAlcohol(): void {
    getEnv<StoreEnvironment>(self).analytics.track(ANALYTICS_EVENTS.ALCOHOL_RESTRICTION_TRIGGERED, {
      products: self.analyticsProducts,
      restaurant_id: getStores().OrderingContextStore.restaurantId,
    });
    refuse(ALCOHOL_WITH_FOOD_ERROR_MESSAGE);
  }

  function describeFailure({ message, extensions }: GraphQLFailure): ValidationErrorSnapshot {
    const { MenuStore: menuStore, RestaurantStore: restaurantStore } = getStores();
    const { discountPrices, offer, subCartsAsArray } = self;
    const productId = extensions?.productId;
    const names = productId ? { friendlyName: findName(String(productId), subCartsAsArray) } : {};
    const error = { message: message || NO_VERDICT, extensions: { ...extensions, ...names } };
    return buildValidationError({ error, offer, menuStore, restaurantStore, discountPrices });
  }

  /** A refusal lists what is wrong with the order, or is itself what is wrong. */
  function findProblems({ errors }: ApiError): GraphQLFailure[] {
    return errors.flatMap((failure) =>
      failure.extensions?.errors?.length ? failure.extensions.errors : failure,
    );
  }

  /** What can't be read is no dish's fault. */
  const isAboutDish = (error: unknown): boolean =>
    error instanceof ApiError &&
    findProblems(error).some((problem: GraphQLFailure | null) => problem?.extensions?.productId);

  /** A broken connection says nothing about the order. */
  function takeInFailure(error: unknown): void {
    const { logger } = getEnv<StoreEnvironment>(self);
    if (!(error instanceof ApiError)) {
      logger.error("validateOrder failed", { validateOrderResponse: error });
      refuse(NO_VERDICT);
      return;
    }
    try {
      const problems = findProblems(error);
      const answered = error.isUnanswered ? [] : problems.filter((problem) => !passesOnSilence(problem));
      self.hasNetworkError = error.isUnanswered || answered.length < problems.length;
      applySnapshot(self.errors, answered.map(describeFailure));
      self.error = true;
    } catch (reason) {
      logger.error("Failed to process validation errors", { error: reason });
      refuse(NO_VERDICT);
    }
  }

  function buildInput<Input>(build: () => Input): Input | undefined {
    try {
      return build();
    } catch (error) {
      const { logger } = getEnv<StoreEnvironment>(self);
      logger.error("Failed to build validateOrderInput - possible stale reference", { error });
      return undefined;
    }
  }

  /** A host's order grows old while a whole table chooses, and more can sell out of it: they ask each time. */
  const isStillApproved = (order: OrderInput): boolean =>
    !!approval &&
    !getStores().GroupOrderStore.isHost &&
    isRecent(approval.at, APPROVAL_LIFETIME) &&
    approval.memberId === getStores().MemberStore.profile?.id &&
    compareStructural(approval.order, order);

  const isMenuInVain = (order: OrderInput): boolean =>
    isRecent(getStores().MenuStore.lastLoaded, MENU_PAUSE_MS) && compareStructural(inVain, order);

  function approve({ gift, order }: Approval): void {
    self.errors.clear();
    self.error = false;
    // Only now: the cart's notice would come and go with each new try.
    self.hasNetworkError = false;
    self.applySurpriseAndDelightFromValidateOrder(gift);
    if (!gift) self.giftlessRestaurantId = order.restaurantId ?? undefined;
    const problem = findWastedOffer();
    if (problem) refuse(problem);
  }

  /** Once the order is being placed or the cart is a new one, nobody waits for what it finds. */
  const checkWithServer = storeFlow(self, function* () {
    const order = buildInput(self.toValidateOrderInput);
    const surchargesInput = buildInput(self.toCalculateSurchargesInput);
    if (!order || !surchargesInput) return;
    if (approval && isStillApproved(order)) {
      approve(approval);
      return;
    }
    const memberId = getStores().MemberStore.profile?.id;
    self.isBeingChecked = true;
    try {
      const client = yield* toGenerator(getEnv<StoreEnvironment>(self).getMemberClient());
      const ask = (input: OrderInput) =>
        withinTimeLimit(client.query({ query: VALIDATE_ORDER, variables: { input } }), ANSWER_LIMIT_MS);
      // The surcharges are mostly those of the last check: both questions go out together, but not to a server that is down.
      const early = self.hasNetworkError ? undefined : ask(order);
      early?.catch(() => {});
      const surcharges = yield* toGenerator(
        withinTimeLimit(calculateSurcharges({ client, input: surchargesInput }), ANSWER_LIMIT_MS),
      );
      if (!surcharges.every((surcharge) => Surcharge.is(surcharge))) throw new Error("Unknown surcharge");
      applySnapshot(self.surcharges, surcharges);
      self.surchargedCents = surchargesInput.orderTotal;

      const input = buildInput(self.toValidateOrderInput);
      if (!input) return;
      const { data } = yield* toGenerator((compareStructural(input, order) && early) || ask(input));
      const verdict = { order: input, memberId, at: Date.now(), gift: data.validateOrder.surpriseAndDelight };
      // A price that changed meanwhile changes the surcharges too: the next check has to ask for them.
      const isSettled = compareStructural(surchargesInput, buildInput(self.toCalculateSurchargesInput));
      approval = isSettled ? verdict : undefined;
      approve(verdict);
    } catch (error) {
      // It may be true of the order as it was before, too.
      approval = undefined;
      if (isAboutDish(error) && !isMenuInVain(order)) {
        // What is left is another order, and of that the server hasn't told yet.
        if (yield* toGenerator(self.dropSoldOut())) return;
        inVain = order;
      }
      takeInFailure(error);
      self.degradeSurpriseAndDelightBelowMinSpend();
    } finally {
      self.isBeingChecked = false;
    }
  });

  const validateOrder: () => Promise<Verdict> = flow(function* () {
    const { DeliveryStore, MenuStore, OrderingContextStore, OrderStore } = getStores();
    if (OrderingContextStore.isDelivery && !self.loading) yield when(() => !DeliveryStore.loading);
    if (self.loading || self.submitted || !self.isInSyncWithMenu) {
      return { loading: self.loading, error: self.error };
    }

    self.errorMessage = "";
    const problem = findTimeProblem() ?? findOfferProblem();
    const isComplete = MenuStore.menu && OrderStore.restaurant;
    if (problem) refuse(problem);
    else if (isComplete && !validateAlcoholWithFoodRestriction()) refuseAlcohol();
    else if (isComplete) yield checkWithServer();
    self.lastChecked = Date.now();
    // Whoever has waited for this check may have begun the next by now.
    return { loading: false, error: self.error };
  });

  const validateOrderIfOrderItems: () => Promise<Verdict> = flow(function* () {
    // A payment step is for the order as it was sent, and can't be cancelled during a check.
    yield when((): boolean => !self.loading && !getStores().OrderStore.isPaymentStepOpen);
    if (self.orderItems.length > 0) return yield* toGenerator(validateOrder());
    // Of an empty cart nothing is wrong, and nothing is charged.
    self.errors.clear();
    self.surcharges.clear();
    self.error = false;
    self.hasNetworkError = false;
    return { loading: false, error: false };
  });

  const checkForCheckout: () => Promise<boolean> = flow(function* () {
    const { MenuStore, OrderStore } = getStores();
    const isBeingFitted = () => !self.isInSyncWithMenu && (MenuStore.loading || !!self.orderMenu);
    const describeLines = () => [self.isInSyncWithMenu, self.menuVersion, ...self.lineIds];
    let checked: ReturnType<typeof describeLines>;
    let verdict: Verdict;
    // Meanwhile a dish may leave the order, another restaurant deliver it, and an earlier change be checked first.
    do {
      yield when((): boolean => !isBeingFitted());
      checked = describeLines();
      verdict = yield* toGenerator(validateOrderIfOrderItems());
    } while (verdict.loading || !compareStructural(checked, describeLines()));
    return self.isInSyncWithMenu && !self.hasNetworkError && OrderStore.allErrors.length === 0;
  });

  return {
    /** For an order that is about to be sent. The checkout may have been open for hours: a tight time is still good. */
    findMissedTime(): string | undefined {
      const pickUpTime = self.toPickUpTime();
      if (pickUpTime === ORDER_TIMES.ASAP) return findTimeProblem();
      return pickUpTime.isBefore(dayjs()) ? TIME_PASSED : undefined;
    },
    validateAlcoholWithFoodRestriction,
    setErrorMessage(errorMessage: string): void {
      self.errorMessage = errorMessage;
      self.error = true;
    },
    /** Sub-carts don't move during a check: a tap that would be lost in one waits for its end. */
    afterValidation(move: () => void): void {
      when(() => !self.loading, move);
    },
    /**
     * For the order to be placed, which the server checks anyway, or to be cleared. What a running check finds no longer
     * counts.
     */
    abandonValidation(): void {
      endFlows(self);
      approval = undefined;
    },
    /** While another one runs it answers at once, with what is known so far. */
    validateOrder,
    /** Whether the order, as it is now, may be paid or handed in. If not, the cart shows why. */
    checkForCheckout,

    /** For each change of the order: it waits for a running check, which may have missed the change. */
    validateOrderIfOrderItems,
    /** What was wrong may be well by now, though the order is the same. Another restaurant may deliver it. */
    validateOrderIfFailed(): void {
      const { DeliveryStore, OrderingContextStore } = getStores();
      if (!self.error || self.loading) return;
      // One that nobody can deliver asks for itself.
      const isDelivered = OrderingContextStore.usesDeliveryFulfilment && DeliveryStore.allowCheckout;
      if (isDelivered) DeliveryStore.refreshDeliveryEstimate();
      validateOrderIfOrderItems();
    },
  };
};

/** What the guest calls the product or option with this id, and in a group who has ordered it. */
function findName(id: string, subCarts: readonly SubCart[]): string {
  const holders = subCarts.flatMap(({ name: owner, orderItems }) => {
    const name = orderItems.flatMap((orderItem) => nameIn(orderItem, id) ?? []).at(-1);
    return name ? { name, owner: owner || "a guest" } : [];
  });
  const name = holders.at(-1)?.name ?? "A product or option";
  const isShared = subCarts.length > 1 && holders.length > 0;
  return isShared ? `${name} (${holders.map(({ owner }) => owner).join(", ")})` : name;
}

function nameIn({ options, product }: OrderItem, id: string): string | undefined {
  const option = options.find((picked) => picked.id === id);
  if (option) return `${option.name} (in ${product?.name})`;
  return product?.id === id || product?.id.endsWith(`-${id}`) ? product.name : undefined;
}

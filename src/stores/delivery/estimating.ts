import { when } from "mobx";
import { getEnv, getRoot, getSnapshot, toGenerator } from "mobx-state-tree";
import { DELIVERABILITY_STATUS, type DeliveryRefusal, ORDER_TIMES, ORDER_TYPES } from "@/constants";
import { getFirstFailure } from "@/services/api/ApiError";
import { isRecent } from "@/time/dateTime";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { loadFlow } from "../storeFlow";
import { waitBriefly, withinTimeLimit } from "../withinTimeLimit";
import type { DeliveryAddress } from "./DeliveryAddress";
import { type DeliveryEstimate, toDeliveryEstimate } from "./DeliveryEstimate";
import type { DeliveryFields } from "./DeliveryFields";
import { getDeliveryEstimate } from "./getDeliveryEstimate";

const RADIUS = 5;
const CATERING_RADIUS = 6;

const MINUTE = 60_000;

/** Drivers and fees change. */
const ESTIMATE_LIFETIME = 5 * MINUTE;

/** Whoever asks for a refresh right after a refusal, or a failed check of the cart, gets no other answer. */
const REFUSAL_LIFETIME = 2_000;

/** Nobody waits longer for one. */
const ANSWER_LIMIT = 20_000;

/** One that takes longer is lost: the phone may have slept over it. */
const LONGEST_ANSWER = 30_000;

/** By the server's codes. */
const REFUSALS: Partial<Record<string, DeliveryRefusal>> = {
  OUTSIDE_DELIVERY_AREA: DELIVERABILITY_STATUS.OUTSIDE_DELIVERY_AREA,
  OUTSIDE_DELIVERY_HOURS: DELIVERABILITY_STATUS.OUTSIDE_DELIVERY_HOURS,
  INSUFFICIENT_COURIER_CAPACITY: DELIVERABILITY_STATUS.COURIERS_UNAVAILABLE,
};

/** An answer got lost, or all drivers are out: they come back within minutes. */
const PASSING_REFUSALS: DeliveryRefusal[] = [
  DELIVERABILITY_STATUS.UNKNOWN,
  DELIVERABILITY_STATUS.COURIERS_UNAVAILABLE,
];

/** Faults of the server that are known there. */
const KNOWN_FAULTS = [
  "An unhandled exception occurred",
  "unsupported operand type(s) for +: 'NoneType' and 'datetime.timedelta'",
];

/** Asks who can deliver to the address, with the cart as it is at that moment. */
export const estimating = (self: DeliveryFields) => {
  /** Whether and when a catering delivery is possible is asked without its price, which only a quote needs. */
  async function ask(
    address: DeliveryAddress,
    { forQuote = false }: { forQuote?: boolean } = {},
  ): Promise<DeliveryEstimate[]> {
    const { CartStore, OrderingContextStore, RestaurantStore } = getRoot<RootStore>(self);
    const isCatering = forQuote || OrderingContextStore.isCateringDelivery;
    const order = {
      deliveryAddress: getSnapshot(address),
      deliveryTime: ORDER_TIMES.ASAP,
      radius: isCatering ? CATERING_RADIUS : RADIUS,
      orderItems: CartStore.orderItemsToOrderInput,
      orderTotal: isCatering && !forQuote ? 0 : CartStore.subtotalPrices.cents,
      orderType: isCatering ? ORDER_TYPES.CATERING_DELIVERY : undefined,
    };
    const client = await getEnv<StoreEnvironment>(self).getApiClient();
    const answer = await withinTimeLimit(getDeliveryEstimate({ client, ...order }), ANSWER_LIMIT);
    if ("error" in answer) throw answer.error;
    return answer.data.map((record) => toDeliveryEstimate(record, RestaurantStore));
  }

  /** It belongs to the answer before. */
  function forgetQuote(): void {
    self.quoteId = null;
    self.quoteExpiryDate = null;
  }

  /**
   * After a passing refusal the guest keeps the restaurant whose menu they see. The others are forgotten: when that one
   * closes, the next would take the order over, and the lines lose what it doesn't sell, though it can't deliver either.
   */
  function refuse(reason: DeliveryRefusal): void {
    forgetQuote();
    const kept = PASSING_REFUSALS.includes(reason) && self.shortestDeliveryTime;
    self.deliverability = { state: "refused", since: Date.now(), reason, estimates: kept ? [kept] : [] };
  }

  function takeInFailure(error: unknown): void {
    const failure = getFirstFailure(error);
    const reason = REFUSALS[failure?.extensions?.code ?? ""];
    refuse(reason ?? DELIVERABILITY_STATUS.UNKNOWN);
    if (reason || (failure && KNOWN_FAULTS.includes(failure.message))) return;
    getEnv<StoreEnvironment>(self).logger.error("Error fetching delivery estimate", { error });
  }

  function* quote() {
    forgetQuote();
    if (!self.deliveryAddress) return;
    try {
      const [quoted] = yield* toGenerator(ask(self.deliveryAddress, { forQuote: true }));
      self.quoteId = quoted?.quoteId ?? null;
      self.quoteExpiryDate = quoted?.quoteExpiryDate ?? null;
    } catch (error) {
      getEnv<StoreEnvironment>(self).logger.error("Error fetching catering delivery quote", { error });
    }
  }

  /** Whoever is named may deliver again by now, or be new. A list that comes late still counts. */
  function* renewRestaurants(): Generator<Promise<void>, void, void> {
    const { RestaurantStore } = getRoot<RootStore>(self);
    const { lastLoaded, loaded, loading, loadRestaurants } = RestaurantStore;
    if (!loaded || isRecent(lastLoaded, MINUTE)) return;
    yield waitBriefly(loading ? when(() => !RestaurantStore.loading) : loadRestaurants());
  }

  const estimate = loadFlow(self, function* ({ keepRefusal = false } = {}) {
    const { deliveryAddress } = self;
    if (!deliveryAddress) {
      getEnv<StoreEnvironment>(self).logger.warn("delivery estimate called without delivery address");
      return;
    }
    if (!deliveryAddress.postcode) {
      refuse(DELIVERABILITY_STATUS.ADDRESS_MISSING_POSTCODE);
      return;
    }
    const { isCateringDelivery, usesDeliveryFulfilment } = getRoot<RootStore>(self).OrderingContextStore;
    // A delivery keeps its restaurant meanwhile. Any other order waits, or it would become one by an answer of hours ago.
    const kept = usesDeliveryFulfilment && self.deliveryRestaurant ? self.deliveryEstimates : [];
    const withoutRefusal = { state: "known", since: Date.now(), estimates: kept } as const;
    const last = keepRefusal ? self.answer : kept.length > 0 ? withoutRefusal : undefined;
    self.deliverability = { state: "asking", since: Date.now(), last };
    try {
      const estimates = yield* toGenerator(ask(deliveryAddress));
      if (estimates.length === 0) {
        refuse(DELIVERABILITY_STATUS.OUTSIDE_DELIVERY_AREA);
        return;
      }
      if (!estimates.some(({ restaurant }) => restaurant?.deliveryEnabled)) yield* renewRestaurants();
      if (isCateringDelivery) yield* quote();
      else forgetQuote();
      self.deliverability = { state: "known", since: Date.now(), estimates };
    } catch (error) {
      takeInFailure(error);
    }
  });

  return {
    /** The order of a catering delivery is sent with one. */
    getDeliveryQuote: loadFlow(self, quote),

    /**
     * `deliverability` tells what comes of it. Who asks without the guest's doing keeps the refusal that they may be
     * reading, until there is an answer.
     */
    getDeliveryEstimate: estimate,

    /** Asks anew where that may help or the answer has aged. Call it as often as you like. */
    refreshDeliveryEstimate(): void {
      const { CartStore, OrderStore, RestaurantStore } = getRoot<RootStore>(self);
      const { deliverability, deliveryAddress, deliveryRestaurant } = self;
      // An order that is being paid keeps its restaurant and its fee.
      if (!deliveryAddress || OrderStore.needsScreen) return;
      RestaurantStore.loadMissingRestaurants();
      // What one restaurant refuses another may take. A broken connection says nothing about it.
      const isRefused = CartStore.error && !CartStore.hasNetworkError;
      const isSettled = deliverability?.state === "known" && deliveryRestaurant && !isRefused;
      const lifetime = self.loading ? LONGEST_ANSWER : isSettled ? ESTIMATE_LIFETIME : REFUSAL_LIFETIME;
      if (deliverability && isRecent(deliverability.since, lifetime)) return;
      // An older refusal is this morning's.
      estimate({ keepRefusal: !!self.answer && isRecent(self.answer.since, MINUTE) });
    },
  };
};

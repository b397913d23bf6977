import { getEnv, getRoot, getSnapshot, toGenerator } from "mobx-state-tree";
import { DELIVERABILITY_STATUS, type DeliverabilityStatus, ORDER_TIMES, ORDER_TYPES } from "@/constants";
import { getFirstFailure } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { loadFlow } from "../storeFlow";
import type { DeliveryAddress } from "./DeliveryAddress";
import { type DeliveryEstimate, toDeliveryEstimate } from "./DeliveryEstimate";
import type { DeliveryFields } from "./DeliveryFields";
import { getDeliveryEstimate } from "./getDeliveryEstimate";

const RADIUS = 5;
const CATERING_RADIUS = 6;

/** By the server's codes. */
const REFUSALS: Partial<Record<string, DeliverabilityStatus>> = {
  OUTSIDE_DELIVERY_AREA: DELIVERABILITY_STATUS.OUTSIDE_DELIVERY_AREA,
  OUTSIDE_DELIVERY_HOURS: DELIVERABILITY_STATUS.OUTSIDE_DELIVERY_HOURS,
  INSUFFICIENT_COURIER_CAPACITY: DELIVERABILITY_STATUS.COURIERS_UNAVAILABLE,
};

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
    const answer = await getDeliveryEstimate({ client, ...order });
    if ("error" in answer) throw answer.error;
    return answer.data.map((record) => toDeliveryEstimate(record, RestaurantStore));
  }

  function setEstimates(estimates: readonly DeliveryEstimate[], status: DeliverabilityStatus): void {
    self.deliveryEstimates = estimates;
    self.deliverabilityStatus = status;
    self.quoteId = null;
    self.quoteExpiryDate = null;
  }

  function setFailure(error: unknown): void {
    const failure = getFirstFailure(error);
    const refusal = REFUSALS[failure?.extensions?.code ?? ""];
    setEstimates([], refusal ?? DELIVERABILITY_STATUS.UNKNOWN);
    if (refusal) return;
    self.error = "Unable to get delivery estimate, please try again.";
    if (failure && KNOWN_FAULTS.includes(failure.message)) return;
    getEnv<StoreEnvironment>(self).logger.error("Error fetching delivery estimate", { error });
  }

  function* quote() {
    self.quoteId = null;
    self.quoteExpiryDate = null;
    if (!self.deliveryAddress) return;
    try {
      const [quoted] = yield* toGenerator(ask(self.deliveryAddress, { forQuote: true }));
      self.quoteId = quoted?.quoteId ?? null;
      self.quoteExpiryDate = quoted?.quoteExpiryDate ?? null;
    } catch (error) {
      getEnv<StoreEnvironment>(self).logger.error("Error fetching catering delivery quote", { error });
    }
  }

  return {
    /** The order of a catering delivery is sent with one. */
    getDeliveryQuote: loadFlow(self, quote),

    /** `deliverabilityStatus` tells what came of it. */
    getDeliveryEstimate: loadFlow(self, function* () {
      const { deliveryAddress } = self;
      if (!deliveryAddress) {
        getEnv<StoreEnvironment>(self).logger.warn("delivery estimate called without delivery address");
        return;
      }
      self.error = null;
      if (!deliveryAddress.postcode) {
        self.loading = false;
        setEstimates([], DELIVERABILITY_STATUS.ADDRESS_MISSING_POSTCODE);
        return;
      }
      self.loading = true;
      const isCatering: boolean = getRoot<RootStore>(self).OrderingContextStore.isCateringDelivery;
      try {
        const estimates = yield* toGenerator(ask(deliveryAddress));
        const { DELIVERABLE, OUTSIDE_DELIVERY_AREA } = DELIVERABILITY_STATUS;
        setEstimates(estimates, estimates.length > 0 ? DELIVERABLE : OUTSIDE_DELIVERY_AREA);
        if (isCatering && estimates.length > 0) yield* quote();
      } catch (error) {
        setFailure(error);
      } finally {
        self.loading = false;
      }
    }),
  };
};

import { when } from "mobx";
import { flow, getEnv, getRoot, getSnapshot, toGenerator } from "mobx-state-tree";
import { DELIVERABILITY_STATUS, type DeliverabilityStatus, ORDER_TYPES } from "@/constants";
import { getFirstFailure } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { whileAlive } from "../whileAlive";
import type { DeliveryAddress } from "./DeliveryAddress";
import { DeliveryEstimate } from "./DeliveryEstimate";
import type { DeliveryFields } from "./DeliveryFields";
import { getDeliveryEstimate } from "./getDeliveryEstimate";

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
  /** The answer to an older one no longer counts. */
  let newestRequest = 0;

  /** Whether and when a catering delivery is possible is asked without its price, which only a quote needs. */
  async function ask(
    address: DeliveryAddress,
    { forQuote = false }: { forQuote?: boolean } = {},
  ): Promise<DeliveryEstimate[]> {
    const { CartStore, OrderingContextStore, RestaurantStore } = getRoot<RootStore>(self);
    const isCatering = forQuote || OrderingContextStore.isCateringDelivery;
    const order = {
      deliveryAddress: getSnapshot(address),
      orderItems: CartStore.orderItemsToOrderInput,
      orderTotal: isCatering && !forQuote ? 0 : CartStore.subtotalPrices.cents,
      orderType: isCatering ? ORDER_TYPES.CATERING_DELIVERY : undefined,
    };
    const client = await getEnv<StoreEnvironment>(self).getApiClient();
    const records = await getDeliveryEstimate({ client, ...order });
    return records.map((record) => new DeliveryEstimate(record, RestaurantStore));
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

  /** The order of a catering delivery is sent with one. */
  const getDeliveryQuote = flow(function* () {
    self.quoteId = null;
    self.quoteExpiryDate = null;
    if (!self.deliveryAddress) return;
    const request = newestRequest;
    try {
      const [quoted] = yield* toGenerator(whileAlive(self, ask(self.deliveryAddress, { forQuote: true })));
      if (request !== newestRequest) return;
      self.quoteId = quoted?.quoteId ?? null;
      self.quoteExpiryDate = quoted?.quoteExpiryDate ?? null;
    } catch (error) {
      getEnv<StoreEnvironment>(self).logger.error("Error fetching catering delivery quote", { error });
    }
  });

  return {
    getDeliveryQuote,

    /** Ends when no newer request is running either. `deliverabilityStatus` tells what came of it. */
    getDeliveryEstimate: flow(function* () {
      const { deliveryAddress } = self;
      if (!deliveryAddress) {
        getEnv<StoreEnvironment>(self).logger.warn("delivery estimate called without delivery address");
        return;
      }
      const request = ++newestRequest;
      self.error = null;
      if (!deliveryAddress.postcode) {
        self.loading = false;
        setEstimates([], DELIVERABILITY_STATUS.ADDRESS_MISSING_POSTCODE);
        return;
      }
      self.loading = true;
      const isCatering: boolean = getRoot<RootStore>(self).OrderingContextStore.isCateringDelivery;
      try {
        const estimates = yield* toGenerator(whileAlive(self, ask(deliveryAddress)));
        if (request === newestRequest) {
          const { DELIVERABLE, OUTSIDE_DELIVERY_AREA } = DELIVERABILITY_STATUS;
          setEstimates(estimates, estimates.length > 0 ? DELIVERABLE : OUTSIDE_DELIVERY_AREA);
          if (isCatering && estimates.length > 0) yield getDeliveryQuote();
        }
      } catch (error) {
        if (request === newestRequest) setFailure(error);
      }
      if (request === newestRequest) self.loading = false;
      else yield when(() => !self.loading);
    }),

    /** Whatever is still on its way no longer counts. */
    dropRequests(): void {
      newestRequest++;
      self.loading = false;
    },
  };
};

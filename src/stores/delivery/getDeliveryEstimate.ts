import { ORDER_TIMES, type ORDER_TYPES } from "@/constants";
import type { ApiClient } from "@/services/api/client";
import type { ResultOf, VariablesOf } from "@/services/api/graphql";
import type { DeliveryAddressRecord } from "./DeliveryAddress";
import { CATERING_DELIVERY_ESTIMATE, DELIVERY_ESTIMATE } from "./deliveryQueries";

type EstimateRequest = {
  client: ApiClient;
  deliveryAddress: DeliveryAddressRecord;
  orderItems: VariablesOf<typeof DELIVERY_ESTIMATE>["orderItems"];
  /** Cents. */
  orderTotal: number;
  /** Only given for catering. */
  orderType: typeof ORDER_TYPES.CATERING_DELIVERY | undefined;
};

type Estimate = ResultOf<typeof DELIVERY_ESTIMATE>["deliveryEstimate"][number];
type CateringEstimate = ResultOf<typeof CATERING_DELIVERY_ESTIMATE>["deliveryEstimate"][number];

/** One restaurant's answer. Only one for catering brings a quote. */
export type DeliveryEstimateRecord = Estimate & Partial<CateringEstimate>;

/** Asks which restaurants can deliver an order, how soon and for how much. */
export async function getDeliveryEstimate({
  client,
  deliveryAddress,
  orderType,
  ...order
}: EstimateRequest): Promise<DeliveryEstimateRecord[]> {
  const variables = {
    ...deliveryAddress,
    postcode: deliveryAddress.postcode ?? "",
    latitude: String(deliveryAddress.latitude),
    longitude: String(deliveryAddress.longitude),
    deliveryTime: ORDER_TIMES.ASAP,
    radius: orderType ? 6 : 5,
    ...order,
  };
  const { data } = orderType
    ? await client.query({ query: CATERING_DELIVERY_ESTIMATE, variables: { ...variables, orderType } })
    : await client.query({ query: DELIVERY_ESTIMATE, variables });
  return data.deliveryEstimate;
}

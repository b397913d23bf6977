import type { ORDER_TIMES, ORDER_TYPES } from "@/constants";
import type { ApiClient } from "@/services/api/client";
import type { ResultOf, VariablesOf } from "@/services/api/graphql";
import { type AnswerOrError, answerOrError } from "../answerOrError";
import type { DeliveryAddressRecord } from "./DeliveryAddress";
import { CATERING_DELIVERY_ESTIMATE, DELIVERY_ESTIMATE } from "./deliveryQueries";

type EstimateRequest = {
  client: ApiClient;
  deliveryAddress: DeliveryAddressRecord;
  deliveryTime: typeof ORDER_TIMES.ASAP;
  /** How far from the address restaurants are looked for. */
  radius: number;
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
export function getDeliveryEstimate({
  client,
  deliveryAddress,
  orderType,
  ...order
}: EstimateRequest): Promise<AnswerOrError<DeliveryEstimateRecord[]>> {
  const variables = {
    ...deliveryAddress,
    postcode: deliveryAddress.postcode ?? "",
    latitude: String(deliveryAddress.latitude),
    longitude: String(deliveryAddress.longitude),
    ...order,
  };
  const answer = orderType
    ? client.query({ query: CATERING_DELIVERY_ESTIMATE, variables: { ...variables, orderType } })
    : client.query({ query: DELIVERY_ESTIMATE, variables });
  return answerOrError(answer.then(({ data }) => data.deliveryEstimate));
}

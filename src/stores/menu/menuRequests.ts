import { ORDER_TYPES, type OrderType } from "@/constants";
import type { ApiClient } from "@/services/api/client";
import { answerOrError } from "../answerOrError";
import { CMS_DOCUMENTS, GET_MENU, GET_PRODUCT } from "./menuQueries";

type MenuRequest = { client: ApiClient; restaurantId: string; orderType?: OrderType };

/** Of a menu that still has the entity tag `ifNoneMatch`, the server only says that it is `notModified`. */
export function getMenu({
  client,
  restaurantId,
  loadDetails,
  orderType = ORDER_TYPES.PICK_UP,
  ifNoneMatch = null,
}: MenuRequest & { loadDetails: boolean; ifNoneMatch?: string | null }) {
  const variables = { restaurantId, loadDetails, orderType, ifNoneMatch };
  return answerOrError(client.query({ query: GET_MENU, variables }).then(({ data }) => data.menu));
}

/** With all its choices. */
export function getProduct({ client, ...variables }: MenuRequest & { productId: string }) {
  return answerOrError(client.query({ query: GET_PRODUCT, variables }).then(({ data }) => data.product));
}

type DocumentRequest = { client: ApiClient; document: keyof typeof CMS_DOCUMENTS; siteId: string };

/** A file of the content system. */
export function getDocument({ client, document, siteId }: DocumentRequest) {
  const query = CMS_DOCUMENTS[document](siteId);
  return answerOrError(client.query({ query }).then(({ data }) => data.globalSet));
}

import { compareStructural } from "mobx";
import { getEnv, getRoot, types } from "mobx-state-tree";
import { DATE_TIME_FORMATS, RECEIPT_ERRORS } from "@/constants";
import { getErrorMessage, getFirstFailure, mayBeDone } from "@/services/api/ApiError";
import type { ApiClient } from "@/services/api/client";
import type { VariablesOf } from "@/services/api/graphql";
import { dayjs, type Instant } from "@/time/dayjs";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { waitBriefly } from "../withinTimeLimit";
import { ADD_RECEIPT, ADD_RECEIPT_MEMBER } from "./receiptMutations";

type ReceiptInput = VariablesOf<typeof ADD_RECEIPT>["input"];

/** A till receipt, as the member typed it. */
type Receipt = Pick<ReceiptInput, "restaurantId" | "receiptNumber" | "total"> & {
  /** Of it, only the day counts. */
  date: Instant;
  /** Of it, only the time of day counts. */
  time: Instant;
};

type Recaptcha = { token: string; useEnterprise: boolean; platform: string };

/** `code` is "TRANSACTION_ERROR" when only customer care can help. Otherwise the message is written for the member. */
export class ReceiptError extends Error {
  override name = "ReceiptError";

  constructor(
    message: string,
    readonly code?: string,
  ) {
    super(message);
  }
}

/** Claims the points of a purchase for which the member didn't show their card. */
export const ReceiptStore = types.model("ReceiptStore", {}).actions((self) => {
  /** The receipt whose claim got no answer last, and the member's balance before the first try. */
  let unanswered: { receipt: ReceiptInput; pointsBefore: number } | undefined;

  const getPoints = (): number => getRoot<RootStore>(self).MemberStore.profile?.balances.points ?? 0;

  async function claim(receipt: ReceiptInput, send: (client: ApiClient) => Promise<unknown>): Promise<void> {
    const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
    const { MemberStore } = getRoot<RootStore>(self);
    const earlierTry = compareStructural(unanswered?.receipt, receipt) ? unanswered : undefined;
    const pointsBefore = earlierTry?.pointsBefore ?? getPoints();
    unanswered = undefined;
    try {
      await send(await getMemberClient());
    } catch (error) {
      const message = getErrorMessage(error);
      logger.error("There was an error adding receipt", { message });
      // What the server booked without an answer, it refuses as used at the next try.
      if (earlierTry || mayBeDone(error)) {
        unanswered = { receipt, pointsBefore };
        await waitBriefly(MemberStore.loadProfile());
        if (getPoints() > pointsBefore) {
          unanswered = undefined;
          return;
        }
      }
      const { TRANSACTION_ERROR } = RECEIPT_ERRORS;
      const isTransactionError = getFirstFailure(error)?.extensions?.code === TRANSACTION_ERROR;
      throw isTransactionError
        ? new ReceiptError(TRANSACTION_ERROR, TRANSACTION_ERROR)
        : new ReceiptError(message);
    }
    // The points may be there at once.
    MemberStore.loadProfile();
  }

  return {
    /** Fails with a `ReceiptError`. */
    async addReceiptMember({
      token,
      useEnterprise,
      platform,
      ...receipt
    }: Receipt & Recaptcha): Promise<void> {
      const input = toInput(receipt);
      const variables = { input: { ...input, token }, useEnterprise, platform };
      await claim(input, (client) => client.mutate({ mutation: ADD_RECEIPT_MEMBER, variables }));
    },

    /** Without reCAPTCHA. Fails with a `ReceiptError`. */
    async addReceipt(receipt: Receipt): Promise<void> {
      const input = toInput(receipt);
      await claim(input, (client) => client.mutate({ mutation: ADD_RECEIPT, variables: { input } }));
    },

    clearSessionData(): void {
      unanswered = undefined;
    },
  };
});

function toInput({ restaurantId, receiptNumber, date, time, total }: Receipt): ReceiptInput {
  const day = dayjs(date).format(DATE_TIME_FORMATS.DATE_API_FORMAT);
  const transactionDateTime = `${day}T${dayjs(time).format("HH:mm:ss")}`;
  return { restaurantId, receiptNumber, transactionDateTime, total };
}

import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { useSchemaForm } from "@/components/form";
import { useMemberRecaptcha } from "@/components/form/useMemberRecaptcha";
import { useSchema } from "@/components/form/useSchema";
import { ANALYTICS_EVENTS, PLATFORMS, RECEIPT_ERRORS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getErrorMessage } from "@/services/api/ApiError";
import { nameCustomerCare } from "@/services/customerCare";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { waitBriefly } from "@/stores/withinTimeLimit";

type ReceiptValues = {
  receiptNumber: string;
  restaurant?: Restaurant;
  date?: Date;
  time?: Date;
  total: string;
};

const EMPTY: ReceiptValues = {
  receiptNumber: "",
  restaurant: undefined,
  date: undefined,
  time: undefined,
  total: "",
};

/** The form that claims a receipt's points. A refusal leaves what was entered. */
export function useReceiptForm(onClaimed: () => void) {
  const { MemberStore, ReceiptStore } = useRootStore();
  const { executeRecaptcha } = useMemberRecaptcha();
  const tellFailure = useFailureNotice();

  const form = useSchemaForm({
    schema: useSchema("addReceipt"),
    initialValues: EMPTY,
    async onSubmit({ restaurant, ...receipt }) {
      analytics.track(ANALYTICS_EVENTS.ORDER_RECEIPT_SUBMITTED);
      try {
        // Of a claim without an answer only the points tell, and since the last load a till may have added some.
        await waitBriefly(MemberStore.loadProfile());
        const token = await executeRecaptcha("add_receipt");
        await ReceiptStore.addReceiptMember({
          ...receipt,
          restaurantId: restaurant.id,
          token,
          useEnterprise: true,
          platform: PLATFORMS.ANDROID,
        });
      } catch (error) {
        // Where only customer care can help, the message is the error's code.
        const failureReason = getErrorMessage(error);
        analytics.track(ANALYTICS_EVENTS.ORDER_RECEIPT_FAILED, { failureReason });
        const needsHelp = failureReason === RECEIPT_ERRORS.TRANSACTION_ERROR;
        const body = needsHelp ? `Please contact ${nameCustomerCare()}` : failureReason;
        tellFailure({ title: "We couldn't add your receipt.", body }, () => form.setFormError(failureReason));
        return;
      }
      analytics.track(ANALYTICS_EVENTS.ORDER_RECEIPT_ADDED);
      onClaimed();
    },
  });
  return form;
}

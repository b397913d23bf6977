import { useSchemaForm } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { ANALYTICS_EVENTS, PLATFORMS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getErrorMessage } from "@/services/api/ApiError";
import { useRecaptcha } from "@/services/recaptcha";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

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
  const { ReceiptStore } = useRootStore();
  const { executeRecaptcha } = useRecaptcha();

  const form = useSchemaForm({
    schema: useSchema("addReceipt"),
    initialValues: EMPTY,
    async onSubmit({ restaurant, ...receipt }) {
      analytics.track(ANALYTICS_EVENTS.ORDER_RECEIPT_SUBMITTED);
      try {
        await ReceiptStore.addReceiptMember({
          ...receipt,
          restaurantId: restaurant.id,
          token: await executeRecaptcha("add_receipt"),
          useEnterprise: true,
          platform: PLATFORMS.ANDROID,
        });
      } catch (error) {
        // Where only customer care can help, the message is the error's code.
        const failureReason = getErrorMessage(error);
        analytics.track(ANALYTICS_EVENTS.ORDER_RECEIPT_FAILED, { failureReason });
        form.setFormError(failureReason);
        return;
      }
      analytics.track(ANALYTICS_EVENTS.ORDER_RECEIPT_ADDED);
      onClaimed();
    },
  });
  return form;
}

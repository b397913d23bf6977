import { Alert, Body } from "@/components/legacy";
import { Text } from "@/components/ui";
import { ALERT_TYPES, RECEIPT_ERRORS } from "@/constants";
import { getConfig } from "@/services/config";
import { openOutside } from "@/services/links";

/** Why a claim was refused. */
export function ErrorMessage({ messageOrReceiptErrorCode }: { messageOrReceiptErrorCode: string }) {
  if (messageOrReceiptErrorCode !== RECEIPT_ERRORS.TRANSACTION_ERROR) {
    return <Alert text={messageOrReceiptErrorCode} type={ALERT_TYPES.ERROR} />;
  }

  const { CUSTOMER_CARE_EMAIL } = getConfig();
  const writeToCustomerCare = () => openOutside(`mailto:${CUSTOMER_CARE_EMAIL}`);
  const text = (
    <Body accessibilityRole="link" color="alertError" onPress={writeToCustomerCare} variant={4}>
      We encountered an issue. Please reach out to our customer care team at{" "}
      <Text className="underline">{CUSTOMER_CARE_EMAIL}</Text> for assistance.
    </Body>
  );
  return <Alert text={text} type={ALERT_TYPES.ERROR} />;
}

/*
 * Shows a refusal in an error alert: the message as it came or, for the transaction error code, a
 * sentence that can be pressed to write to customer care.
 */
import { Alert, Body } from "@/components/legacy";
import { Text } from "@/components/ui";
import { ALERT_TYPES, RECEIPT_ERRORS } from "@/constants";
import { getCustomerCareEmail, writeToCustomerCare } from "@/services/customerCare";

/** Why a claim was refused. */
export function ErrorMessage({ messageOrReceiptErrorCode }: { messageOrReceiptErrorCode: string }) {
  if (messageOrReceiptErrorCode !== RECEIPT_ERRORS.TRANSACTION_ERROR) {
    return <Alert text={messageOrReceiptErrorCode} type={ALERT_TYPES.ERROR} />;
  }

  // An empty address drops both " at " and the underlined part, which leaves "customer care team
  // for assistance."
  const email = getCustomerCareEmail();
  const text = (
    <Body accessibilityRole="link" color="alertError" onPress={writeToCustomerCare} variant={4}>
      We encountered an issue. Please reach out to our customer care team
      {!!email && " at "}
      {!!email && <Text className="underline">{email}</Text>} for assistance.
    </Body>
  );
  return <Alert text={text} type={ALERT_TYPES.ERROR} />;
}

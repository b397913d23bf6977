import { Text } from "@/components/ui";
import { RECEIPT_ERRORS } from "@/constants";
import { getConfig } from "@/services/config";
import { openOutside } from "@/services/links";

const LOOK = "text-center text-base text-primary-red";

/** Why a claim was refused. */
export function ErrorMessage({ messageOrReceiptErrorCode }: { messageOrReceiptErrorCode: string }) {
  if (messageOrReceiptErrorCode !== RECEIPT_ERRORS.TRANSACTION_ERROR) {
    return <Text className={LOOK}>{messageOrReceiptErrorCode}</Text>;
  }

  const { CUSTOMER_CARE_EMAIL } = getConfig();
  const writeToCustomerCare = () => openOutside(`mailto:${CUSTOMER_CARE_EMAIL}`);
  return (
    <Text accessibilityRole="link" className={LOOK} onPress={writeToCustomerCare}>
      We encountered an issue. Please reach out to our customer care team at{" "}
      <Text className="underline">{CUSTOMER_CARE_EMAIL}</Text> for assistance.
    </Text>
  );
}

/*
 * Explains why an address cannot be delivered to and offers one way out. The constants hold the
 * words and the name of the remedy, and the caller supplies the actions.
 */
import { Alert } from "@/components/legacy";
import { DELIVERABILITY_STATUS, DELIVERY_PROBLEMS, type DeliverabilityStatus } from "@/constants";

type DeliveryErrorProps = {
  status?: DeliverabilityStatus;
  onChangeAddressPress: () => void;
  onChangeOrderTypePress: () => void;
  onRetryPress: () => void;
};

export function DeliveryError({
  status,
  onChangeAddressPress,
  onChangeOrderTypePress,
  onRetryPress,
}: DeliveryErrorProps) {
  // Past this line the status is a problem, so it can be looked up in `DELIVERY_PROBLEMS`.
  if (!status || status === DELIVERABILITY_STATUS.DELIVERABLE) return null;
  const { heading, body, linkText, remedy } = DELIVERY_PROBLEMS[status];
  // Its keys must match the `remedy` names: `retry`, for example, makes the link call
  // `onRetryPress`.
  const remedies = {
    changeAddress: onChangeAddressPress,
    changeOrderType: onChangeOrderTypePress,
    retry: onRetryPress,
  };
  return (
    <Alert
      heading={heading}
      linkProps={{ linkTitle: linkText, onLinkPress: remedies[remedy] }}
      text={body}
      type="error"
    />
  );
}

/*
 * Offers the ways to be paid back, or a support ticket, and sends the request. The options follow
 * the order in OrderHelpStore and shrink to the ticket if it becomes refunded while this screen is
 * open. The chosen type is written to the store before flow.submit, which reads it there to tell a
 * ticket from a refund. Loading and failures come back through the store.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { View } from "react-native";
import { InPageMessage, ListSelect } from "@/components/ui";
import { REFUND_TYPES, type RefundType } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import { useRootStore } from "@/stores/RootStoreContext";
import { OrderHelpPage } from "./OrderHelpPage";
import { useOrderHelpFlow } from "./useOrderHelpFlow";

const TITLE = "How would you like your refund?";

const OPTIONS = [
  {
    type: REFUND_TYPES.REFUND,
    label: "Refund to your original payment method",
    subtitle:
      "This takes around 5-7 business days to refund on your original payment method (like a debit or credit card, for example).",
  },
  {
    type: REFUND_TYPES.VOUCHER,
    label: "Refund as a gift card",
    subtitle: "We'll be able to refund as a gift card within 24 hours.",
  },
  {
    type: REFUND_TYPES.SUPPORT_TICKET,
    label: "Need something else?",
    subtitle:
      "Let us know any other issues or suggestions you'd like to share (we're open to compliments, too). We'll make sure to respond within 2-3 business days.",
  },
];

export const OrderHelpSelectRefundType = observer(function OrderHelpSelectRefundType() {
  const { OrderHelpStore } = useRootStore();
  const { error, loading, order, refusalReasonCode } = OrderHelpStore;
  const flow = useOrderHelpFlow();
  const [chosenType, setChosenType] = useState<RefundType>();
  // useState keeps the value of the first render, which tells an order that was refunded on
  // arrival from one refunded since. Undefined, for a missing order, counts as not refunded.
  const [wasRefunded] = useState(order?.isRefunded);
  // The refund went through and only its answer was lost: asking again might pay back twice.
  const isPaidBack = !wasRefunded && !!order?.isRefunded && flow.isCurrent();
  // Unless the refund happened here, REFUND and SUPPORT_TICKET stay on offer and the gift card
  // needs isRefundableAsGiftCard.
  const options = OPTIONS.filter(({ type }) =>
    isPaidBack
      ? type === REFUND_TYPES.SUPPORT_TICKET
      : type !== REFUND_TYPES.VOUCHER || order?.isRefundableAsGiftCard,
  );
  // Looks for the choice among the options on show. REFUND may still be chosen after the list has
  // shrunk to the ticket, and Submit then stays disabled until the ticket is pressed.
  const canSubmit = options.some(({ type }) => type === chosenType);
  // Reads the type last written to the store and not the row now chosen, because a failure belongs
  // to the request that was sent.
  const isAboutRefund = OrderHelpStore.refundType !== REFUND_TYPES.SUPPORT_TICKET;
  // After a refund whose answer was lost, the notice that the order is refunded stands in for the
  // error. If a ticket sent after that fails, isAboutRefund is false and the error does show.
  const hasFailed = !!(error || refusalReasonCode) && !(isPaidBack && isAboutRefund);

  async function handleSubmit(): Promise<void> {
    if (!chosenType || !flow.isCurrent()) return;
    OrderHelpStore.setRefundType(chosenType);
    await flow.submit();
  }

  if (!flow.isReached) return <GoBack />;
  return (
    <OrderHelpPage
      onBack={flow.goBack}
      testID="order-help-select-refund-type-screen"
      title={TITLE}
      tray={{
        primaryLabel: "Submit",
        primaryOnPress: handleSubmit,
        primaryDisabled: loading || !canSubmit,
        primaryLoading: loading,
        testID: "order-help-refund-type-tray",
      }}
    >
      <View className="gap-4">
        {isPaidBack && <InPageMessage body="This order has been refunded." variant="info" />}
        <View accessibilityLabel={TITLE} accessibilityRole="radiogroup">
          {options.map(({ type, label, subtitle }, index) => (
            <ListSelect
              disabled={loading}
              isFirst={index === 0}
              isSelected={type === chosenType}
              key={type}
              label={label}
              onPress={() => setChosenType(type)}
              showDivider
              subtitle={subtitle}
              testID={`refund-type-${type}`}
            />
          ))}
        </View>
        {hasFailed && (
          <InPageMessage
            body="An error occurred while processing your request."
            heading="Something went wrong"
            variant="error"
          />
        )}
      </View>
    </OrderHelpPage>
  );
});

/*
 * Shows the outcome of the request and keeps the member on the page until it is closed. A
 * beforeRemove listener stops GO_BACK and resets OrderHelpStore on other removals, such as the
 * popToTop behind Close. The text comes from describeOutcome, which picks it by the store's refund
 * type and amounts; its two paragraphs are joined with a blank line.
 */
import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { View } from "react-native";
import { Text } from "@/components/ui";
import { ORDER_HELP_FLOW_STEPS, REFUND_TYPES, type RefundType } from "@/constants";
import { truncateToTwoDp } from "@/formatters";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import type { PastOrder } from "@/stores/history/PastOrder";
import { useRootStore } from "@/stores/RootStoreContext";
import { OrderHelpPage } from "./OrderHelpPage";

const REFUND_APOLOGY =
  "We're sorry your order wasn't up to standard this time and look forward to making it up to you soon.";

export const OrderHelpConfirmation = observer(function OrderHelpConfirmation({
  navigation,
}: ScreenProps<"OrderHelpConfirmation">) {
  const { OrderHelpStore } = useRootStore();
  const isReached = OrderHelpStore.hasReached(ORDER_HELP_FLOW_STEPS.CONFIRMATION);

  // The request is sent: the back button of phone or browser does nothing, and every other way out ends the flow.
  useEffect(() => {
    // A screen that wasn't reached gets no listener, as it has to stay free to go back.
    if (!isReached) return;
    // addListener returns its own unsubscribe function. Returned from the effect it becomes the
    // cleanup, so a new run or an unmount leaves no old listener behind.
    return navigation.addListener("beforeRemove", (event) => {
      if (event.data.action.type === "GO_BACK") event.preventDefault();
      else OrderHelpStore.reset();
    });
  }, [OrderHelpStore, isReached, navigation]);

  if (!isReached) return <GoBack />;
  return (
    <OrderHelpPage
      testID="order-help-confirmation-screen"
      title="Confirmation"
      tray={{
        primaryLabel: "Close",
        primaryOnPress: navigation.popToTop,
        testID: "order-help-confirmation-tray",
      }}
    >
      <View className="gap-4 px-2 pt-6">
        <Text
          accessibilityRole="header"
          className="text-center font-ardels-hand text-[44px] leading-tight-1.1"
        >
          We hear you!
        </Text>
        <Text className="text-center text-base leading-relaxed-1.5">
          {describeOutcome(OrderHelpStore).join("\n\n")}
        </Text>
      </View>
    </OrderHelpPage>
  );
});

/**
 * The part of the store that decides the text. OrderHelpStore is passed in whole and fits by its
 * shape.
 */
type Outcome = {
  refundType: RefundType | null;
  refundValue: number | null;
  refundValuePoints: number | null;
  order?: Pick<PastOrder, "hasCostMoney"> | null;
};

/** Two paragraphs. */
function describeOutcome({ refundType, refundValue, refundValuePoints, order }: Outcome): [string, string] {
  // Points are looked at first, so a refund of points and money is told here. Null and 0 points
  // both fall through to the money text: 0 points with a value of 12.5 reads "refunded your order
  // amount of $12.50".
  if (refundType === REFUND_TYPES.REFUND && refundValuePoints) {
    // Beside points the value may be that of the whole refund: nobody knows here whether money comes too.
    const money =
      refundValue && order?.hasCostMoney
        ? " Any part of your refund that isn't in points will be in your nominated account within 5-7 business days."
        : "";
    return [
      `Good News! We've refunded you ${truncateToTwoDp(refundValuePoints)} points back to your Zesta-Perks account. It will reflect in your account within the next 24 hours and you'll get an email once processed.${money}`,
      REFUND_APOLOGY,
    ];
  }
  if (refundType === REFUND_TYPES.REFUND) {
    // Only null leaves the amount out. A value of 0 is still written, as $0.00.
    const amount = refundValue === null ? "" : ` amount of $${refundValue.toFixed(2)}`;
    return [
      `Good news! We've refunded your order${amount}. It'll be in your nominated account within 5-7 business days and you'll get an email confirmation once it has been processed.`,
      REFUND_APOLOGY,
    ];
  }
  // The gift card text names no amount, so refundValue plays no part here.
  if (refundType === REFUND_TYPES.VOUCHER) {
    return [
      "Good news! We've sent you an email with your gift card which can be used either online or at your local Ardel’s.",
      "We're sorry your order wasn't what you expected and we're looking forward to making it up to you on the next visit.",
    ];
  }
  // Takes what no branch above has matched: a null type as well as SUPPORT_TICKET.
  return [
    "Unfortunately, we're unable to process a voucher or refund at the moment.",
    "But don't worry! We've escalated your request for a full investigation. We'll also make sure our friendly Customer Care Team gets back to you ASAP via email.",
  ];
}

import { useNavigation, useRoute } from "@react-navigation/native";
import { useEffect } from "react";
import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { NAVIGATION_SCREEN_BY_FLOW_STEP, ORDER_HELP_FLOW_STEPS, REFUND_TYPES } from "@/constants";
import type { RouteName, ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";

/** For a member who has left. They are true whether the request was refused or only its answer was lost. */
const UNCONFIRMED_REFUND = {
  title: "We couldn't confirm your refund.",
  body: "Please check in Order Help whether your order is marked as refunded. If it isn't, please ask again.",
};
const UNCONFIRMED_TICKET = {
  title: "Your request may not have reached us.",
  body: "Please send it again in Order Help.",
};

export type OrderHelpFlow = {
  /** False on a screen that the steps so far didn't lead to: a push message opened it, or the member is signed out. */
  isReached: boolean;
  /** Only the screen of the store's step may move the flow or send something. One that slides away still takes presses. */
  isCurrent(): boolean;
  goForward(): void;
  goBack(): void;
  /** Sends the request, and goes forward once it is accepted. */
  submit(): Promise<void>;
};

/** Keeps the stack of screens and the store's step together. Call it in an observer. */
export function useOrderHelpFlow(): OrderHelpFlow {
  const { OrderHelpStore } = useRootStore();
  const navigation = useNavigation<ScreenProps<RouteName>["navigation"]>();
  const { name } = useRoute();
  const tellFailure = useFailureNotice();
  const step = Object.values(ORDER_HELP_FLOW_STEPS).find(
    (step) => NAVIGATION_SCREEN_BY_FLOW_STEP[step] === name,
  );
  const isCurrent = () => OrderHelpStore.shownStep === step;

  // The header's back button, Android's and the browser's all come by here.
  useEffect(
    () =>
      navigation.addListener("beforeRemove", () => {
        if (OrderHelpStore.shownStep === step) OrderHelpStore.goBack();
      }),
    [OrderHelpStore, navigation, step],
  );

  function goForward(): void {
    if (!isCurrent()) return;
    OrderHelpStore.goForward();
    navigation.navigate(NAVIGATION_SCREEN_BY_FLOW_STEP[OrderHelpStore.currentStep]);
  }

  return {
    isReached: !!step && OrderHelpStore.hasReached(step),
    isCurrent,
    goForward,
    goBack() {
      if (isCurrent()) navigation.goBack();
    },
    async submit() {
      const isTicket = OrderHelpStore.refundType === REFUND_TYPES.SUPPORT_TICKET;
      const isAccepted = await OrderHelpStore.submitRequest();
      // The store keeps the outcome only for a member who is still there: one who has left may have begun anew.
      if (OrderHelpStore.isAccepted) goForward();
      // The screen itself draws what the store says of the failure.
      else if (isAccepted === false)
        tellFailure(isTicket ? UNCONFIRMED_TICKET : UNCONFIRMED_REFUND, () => {});
    },
  };
}

import { useNavigation, useRoute } from "@react-navigation/native";
import { useEffect } from "react";
import { NAVIGATION_SCREEN_BY_FLOW_STEP, ORDER_HELP_FLOW_STEPS } from "@/constants";
import type { RouteName, ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";

export type OrderHelpFlow = {
  /** False on a screen that the steps so far didn't lead to: a push message opened it, or the member is signed out. */
  isReached: boolean;
  /** Only the screen of the store's step may move the flow or send something. One that slides away still takes presses. */
  isCurrent(): boolean;
  goForward(): void;
  goBack(): void;
};

/** Keeps the stack of screens and the store's step together. Call it in an observer. */
export function useOrderHelpFlow(): OrderHelpFlow {
  const { OrderHelpStore } = useRootStore();
  const navigation = useNavigation<ScreenProps<RouteName>["navigation"]>();
  const { name } = useRoute();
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

  return {
    isReached: !!step && OrderHelpStore.hasReached(step),
    isCurrent,
    goForward() {
      if (!isCurrent()) return;
      OrderHelpStore.goForward();
      navigation.navigate(NAVIGATION_SCREEN_BY_FLOW_STEP[OrderHelpStore.currentStep]);
    },
    goBack() {
      if (isCurrent()) navigation.goBack();
    },
  };
}

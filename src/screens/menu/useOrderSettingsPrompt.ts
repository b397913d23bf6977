import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { useEffect, useRef } from "react";
import { useOnlyInFront } from "@/components/ui/useOnlyInFront";
import { SHEET_ROUTES } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";

/** Asks once for the order's settings while some are missing. A guest who only wants to look can close the sheet. */
export function useOrderSettingsPrompt(): void {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const { isValid } = useRootStore().OrderingContextStore;
  const isOn = useFeature("show-order-settings-on-menu-screen");
  const isDue = useOnlyInFront(!isValid && isOn);
  const hasPrompted = useRef(false);

  useEffect(() => {
    if (isValid) hasPrompted.current = false;
    if (!isDue || hasPrompted.current) return;
    hasPrompted.current = true;
    navigation.navigate(SHEET_ROUTES.ORDER_SETTINGS);
  }, [isValid, isDue, navigation]);
}

import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { useEffectEvent } from "@/hooks/useEffectEvent";

/** The back key of phone or browser calls `onBack` instead of closing the screen. */
export function useOwnBack(onBack: () => void): void {
  const navigation = useNavigation();
  const handleBack = useEffectEvent(onBack);
  useEffect(
    () =>
      navigation.addListener("beforeRemove", (event) => {
        if (event.data.action.type !== "GO_BACK") return;
        event.preventDefault();
        handleBack();
      }),
    [navigation],
  );
}

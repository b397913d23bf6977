import { useIsFocused } from "@react-navigation/native";
import { when } from "mobx";
import { useEffect } from "react";
import { ORDER_STATUS } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useRootStore } from "@/stores/RootStoreContext";

/** For each screen that an order is sent from: opens the confirmation once the order is placed, whoever has sent it. */
export function useConfirmation(open: () => void): void {
  const { OrderStore } = useRootStore();
  const isFocused = useIsFocused();
  const confirm = useEffectEvent(() => {
    OrderStore.finishOrder();
    open();
  });

  useEffect(() => {
    if (isFocused) return when(() => OrderStore.stage === ORDER_STATUS.SUBMITTED, confirm);
  }, [OrderStore, confirm, isFocused]);
}

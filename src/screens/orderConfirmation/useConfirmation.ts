import { useFocusEffect } from "@react-navigation/native";
import { when } from "mobx";
import { useCallback } from "react";
import { ORDER_STATUS } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useRootStore } from "@/stores/RootStoreContext";

/** For each screen that an order is sent from: opens the confirmation once the order is placed, whoever has sent it. */
export function useConfirmation(open: () => void): void {
  const { OrderStore } = useRootStore();
  const confirm = useEffectEvent(() => {
    OrderStore.finishOrder();
    open();
  });

  useFocusEffect(
    useCallback(
      () => when(() => OrderStore.stage === ORDER_STATUS.SUBMITTED, confirm),
      [OrderStore, confirm],
    ),
  );
}

import { useIsFocused } from "@react-navigation/native";
import { isAlive } from "mobx-state-tree";
import { useEffect, useState } from "react";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import type { FoundAddress } from "@/stores/delivery/addressing";
import type { Delivery } from "@/stores/delivery/DeliveryStore";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * A copy of the delivery that lives as long as the screen, with `address` tried on it. For an observer.
 * There is one trial at a time: a screen that lost its own to another has none until it is in front again.
 */
export function useDeliveryTrial(address?: FoundAddress): Delivery | undefined {
  const { DeliveryStore } = useRootStore();
  const isFocused = useIsFocused();
  const [started, setStarted] = useState<Delivery>();
  const trial = DeliveryStore.trial === started ? started : undefined;

  const ensureTrial = useEffectEvent(() => {
    if (trial) return;
    const fresh = DeliveryStore.startTrial();
    if (address) fresh.setDeliveryAddress(address);
    setStarted(fresh);
  });
  useEffect(() => {
    if (isFocused) ensureTrial();
  }, [isFocused]);
  // A sign-out drops the trial under an open screen.
  const isDropped = !!started && !DeliveryStore.trial;
  useEffect(() => {
    if (isFocused && isDropped && !DeliveryStore.trial) ensureTrial();
  }, [DeliveryStore, isDropped, isFocused]);

  useEffect(
    () => () => {
      if (started && isAlive(started)) DeliveryStore.dropTrial();
    },
    [DeliveryStore, started],
  );

  return trial;
}

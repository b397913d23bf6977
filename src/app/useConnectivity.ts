import { useEffect } from "react";
import { network } from "@/platform/network";
import type { RootStore } from "@/stores/RootStore";

/** Keeps the stores informed whether the device is offline. */
export function useConnectivity({ ConnectivityStore }: RootStore): void {
  useEffect(
    () => network.listen((isConnected) => ConnectivityStore.setIsConnected({ isConnected })),
    [ConnectivityStore],
  );
}

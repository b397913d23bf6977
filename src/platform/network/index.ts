import NetInfo, { type NetInfoState, NetInfoStateType } from "@react-native-community/netinfo";
import type { Network } from "./contract";

export const network: Network = {
  listen: (listener) => NetInfo.addEventListener((state) => listener(isConnected(state))),
};

/** Some phones with Android 11 never tell the app which network they use. The library takes that for none. */
function isConnected({ isConnected, type }: NetInfoState): boolean | null {
  return isConnected === false ? type === NetInfoStateType.unknown : isConnected;
}

import NetInfo from "@react-native-community/netinfo";
import type { Network } from "./contract";

export const network: Network = {
  listen: (listener) => NetInfo.addEventListener(({ isConnected }) => listener(isConnected)),
};

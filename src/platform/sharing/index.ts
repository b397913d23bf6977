/*
 * Copies through Expo's clipboard and shares through React Native's share sheet.
 */
import { setStringAsync } from "expo-clipboard";
import { Share } from "react-native";
import type { Sharing } from "./contract";

export const sharing: Sharing = {
  async copy(text) {
    // A false result becomes a rejection, since callers of `copy` learn of a failure in no other
    // way.
    if (!(await setStringAsync(text))) throw new Error("The clipboard didn't take the text");
  },
  async share(message) {
    await Share.share({ message });
  },
};

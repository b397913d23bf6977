import { Linking } from "react-native";
import type { Links } from "./contract";

export const links: Links = {
  listen(open) {
    Linking.getInitialURL().then((url) => url && open(url));
    const subscription = Linking.addEventListener("url", ({ url }) => open(url));
    return () => subscription.remove();
  },
  open: (url) => Linking.openURL(url),
  openSettings: () => Linking.openSettings(),
};

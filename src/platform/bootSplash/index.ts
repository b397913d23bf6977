import * as SplashScreen from "expo-splash-screen";
import type { BootSplash } from "./contract";

// Otherwise it would go with the first frame, which is still empty.
SplashScreen.preventAutoHideAsync();

export const bootSplash: BootSplash = {
  async hide({ fadeMs }) {
    SplashScreen.setOptions({ duration: fadeMs, fade: fadeMs > 0 });
    await SplashScreen.hideAsync();
  },
};

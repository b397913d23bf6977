/*
 * Passes the splash screen calls on to expo-splash-screen, with the fade time turned into its
 * options.
 */
import * as SplashScreen from "expo-splash-screen";
import type { BootSplash } from "./contract";

export const bootSplash: BootSplash = {
  keep: () => SplashScreen.preventAutoHideAsync(),
  async hide({ fadeMs }) {
    // Must come before hideAsync, which uses these options; a fadeMs of 0 switches the fade off.
    SplashScreen.setOptions({ duration: fadeMs, fade: fadeMs > 0 });
    await SplashScreen.hideAsync();
  },
};

// Before React loads.
import "./src/app/withoutReactTracks";
import "react-native-get-random-values";
import "@expo/metro-runtime";
// The browser's video player counts on the global that this sets up, without asking for it.
import "expo-modules-core";
import "./src/app.css";
import { registerRootComponent } from "expo";
import { lazy } from "react";
import { Root } from "@/app/Root";
import { hideSplashScreen } from "@/services/bootSplash";
import { getConfig } from "@/services/config";
import { initializeLogger } from "@/services/logger";

const StoryModeRoot = lazy(async () => ({
  default: (await import("@/catalogue/StoryModeRoot")).StoryModeRoot,
}));

initializeLogger();
if (getConfig().STORY_MODE) {
  registerRootComponent(StoryModeRoot);
  hideSplashScreen();
} else {
  registerRootComponent(Root);
}

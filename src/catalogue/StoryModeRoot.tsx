/*
 * Collects all stories of the index and shows the catalogue inside the keyboard and safe area
 * providers that it depends on.
 */
import { KeyboardProvider } from "react-native-keyboard-controller";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { Catalogue } from "./Catalogue";
import { collectStories } from "./collectStories";
import { storyIndex } from "./storyIndex";

/**
 * Collected once, on import, so every render passes the same entries and variants.
 */
const entries = collectStories(storyIndex);

/** The application's root in story mode. */
export function StoryModeRoot() {
  return (
    <KeyboardProvider navigationBarTranslucent preserveEdgeToEdge statusBarTranslucent>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <Catalogue entries={entries} />
      </SafeAreaProvider>
    </KeyboardProvider>
  );
}

import { LogBox } from "react-native";
import { keepBootSplash } from "@/services/bootSplash";
import { App } from "./App";
import { createRootStore } from "./createRootStore";

const startedAt = Date.now();
keepBootSplash();
LogBox.ignoreAllLogs();
const Store = createRootStore();

/** Holds the one state of the app, which exists before anything is drawn. */
export function Root() {
  return <App startedAt={startedAt} Store={Store} />;
}

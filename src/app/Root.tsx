import { LogBox } from "react-native";
import { keepBootSplash } from "@/services/bootSplash";
import { FirstFrameProvider } from "@/services/firstFrame";
import { App } from "./App";
import { createRootStore } from "./createRootStore";

const startedAt = Date.now();
keepBootSplash();
LogBox.ignoreAllLogs();
// The stores' first request loads the identity client, which the first frame can do without.
let allowRequests = () => {};
const Store = createRootStore({
  requestsAllowed: new Promise((resolve) => {
    allowRequests = resolve;
  }),
});

/** Holds the one state of the app, which exists before anything is drawn. */
export function Root() {
  return (
    <FirstFrameProvider onDrawn={allowRequests}>
      <App startedAt={startedAt} Store={Store} />
    </FirstFrameProvider>
  );
}

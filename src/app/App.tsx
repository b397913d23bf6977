import type { RootStore } from "@/stores/RootStore";
import { AppProviders } from "./AppProviders";
import { StartingApp } from "./StartingApp";

type AppProps = {
  Store: RootStore;
  /** When the app's own code began to run. */
  startedAt: number;
};

/** The app from its start on. Nothing here changes, or all the providers would be drawn anew. */
export function App({ Store, startedAt }: AppProps) {
  return (
    <AppProviders Store={Store}>
      <StartingApp startedAt={startedAt} />
    </AppProviders>
  );
}

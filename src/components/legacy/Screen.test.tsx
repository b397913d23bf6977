/*
 * Mounts a `Screen` on the test app's stores and changes those to see what it shows. An alert is
 * added before the render and must not appear; then the connection goes and comes back, and the
 * offline text must follow.
 */
import { act, render, screen } from "@testing-library/react-native";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../../testing/openTestApp";
import { Body, Screen } from ".";

/**
 * Has to equal the bar's text in `Screen`, since a string query matches the whole text.
 */
const OFFLINE_TEXT = "We are having trouble connecting...";

test("a screen tells of a lost connection while it lasts, and leaves alerts to the app's root", async () => {
  const { stores } = await openTestApp();
  stores.AlertsStore.add({ title: "Sold out", body: "No chips today" });
  // `Screen` calls `useSafeAreaInsets`, which throws without insets from a provider.
  await render(
    <RootStoreProvider value={stores}>
      <SafeAreaInsetsContext value={{ top: 24, right: 0, bottom: 0, left: 0 }}>
        <Screen scrollable>
          <Body>Menu</Body>
        </Screen>
      </SafeAreaInsetsContext>
    </RootStoreProvider>,
  );
  expect(screen.queryByText("Sold out")).toBeNull();

  // `act` lets the observers render again before the next check.
  await act(() => stores.ConnectivityStore.setIsConnected({ isConnected: false }));
  expect(screen.getByText(OFFLINE_TEXT)).toBeTruthy();
  await act(() => stores.ConnectivityStore.setIsConnected({ isConnected: true }));
  expect(screen.queryByText(OFFLINE_TEXT)).toBeNull();
});

/*
 * Tests the version check and the update screen together, behind a small gate that draws one or
 * the other. Each test sets the flag through `openGate`, with the installed version held at
 * 22.9.1, and then looks at what is drawn or which address is opened.
 */
import { render, screen } from "@testing-library/react-native";
import { observer } from "mobx-react-lite";
import { Linking, Text } from "react-native";
import { PLAY_STORE_URLS } from "@/constants";
import { appVersion } from "@/platform/appVersion";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../../testing/openTestApp";
import { press } from "../../../testing/steps";
import { ForceUpdateScreen } from "./ForceUpdateScreen";
import { useMinimumAppVersionCheck } from "./useMinimumAppVersionCheck";

/**
 * An observer, as the check reads the flag while rendering and relies on its caller to redraw.
 */
const Gate = observer(function Gate() {
  return useMinimumAppVersionCheck() ? <ForceUpdateScreen /> : <Text>The app</Text>;
});

/** Version 22.9.1 of the app, with this value of the flag. */
async function openGate(minimum: object | null) {
  // Put back by `restoreAllMocks` after each test, like the spy on `openURL`.
  jest.replaceProperty(appVersion, "installed", "22.9.1");
  const { stores } = await openTestApp();
  // Set before the render, so that the first drawing already follows the flag.
  stores.FeatureFlagStore.set({ "minimum-app-version": minimum as never });
  await render(
    <RootStoreProvider value={stores}>
      <Gate />
    </RootStoreProvider>,
  );
  return stores;
}

afterEach(() => jest.restoreAllMocks());

// Only a higher `android` minimum blocks. The first three cases have no such value, and "22.9.1"
// compares as 0, which isn't below 0.
test.each([
  { minimum: null, isBlocked: false },
  { minimum: {}, isBlocked: false },
  { minimum: { ios: "23.0.0" }, isBlocked: false },
  { minimum: { android: "22.9.1" }, isBlocked: false },
  { minimum: { android: "23.0.0" }, isBlocked: true },
])("the flag $minimum blocks version 22.9.1: $isBlocked", async ({ minimum, isBlocked }) => {
  await openGate(minimum);
  expect(screen.queryByText("The app") === null).toBe(isBlocked);
});

test("who has too old an app is led to the store or to the web site", async () => {
  // Stands in for the system, so that no address is really opened and each one can be checked.
  const openURL = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  await openGate({ android: "23.0.0" });
  expect(screen.getByText(/^We've added a few tasty improvements/)).toBeTruthy();

  await press("Update app");
  expect(openURL).toHaveBeenLastCalledWith(PLAY_STORE_URLS.AU);
  await press("Continue to mobile menu");
  expect(openURL).toHaveBeenLastCalledWith(expect.stringMatching(/\/site$/));
});

test("the flag's own text takes the place of the usual one", async () => {
  await openGate({ android: "23.0.0", bodyText: "Closed for renovation" });
  expect(screen.getByText("Closed for renovation")).toBeTruthy();
});

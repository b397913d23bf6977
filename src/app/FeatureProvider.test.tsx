import { act, render, screen, waitFor } from "@testing-library/react-native";
import { Text } from "react-native";
import { flagLibrary, flagsStandIn } from "@/platform/flags/standIn";
import { type LogLine, watchLog } from "@/services/logger";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../testing/openTestApp";
import { FeatureProvider } from "./FeatureProvider";

/** The app with a flag library that first fails with these, and then has "reorder" on. */
async function openWithLibrary(...failures: Error[]) {
  const { stores } = await openTestApp({ flags: { favourites: true } });
  await flagsStandIn.set({ reorder: true });
  const getFeatureFlags = jest.spyOn(flagLibrary, "getFeatureFlags");
  for (const failure of failures) getFeatureFlags.mockRejectedValueOnce(failure);

  const { unmount } = await render(
    <RootStoreProvider value={stores}>
      <FeatureProvider>
        <Text>The app</Text>
      </FeatureProvider>
    </RootStoreProvider>,
  );
  return { FeatureFlagStore: stores.FeatureFlagStore, getFeatureFlags, unmount };
}

afterEach(() => jest.restoreAllMocks());

test("a library that answers at the third attempt is heard from then on, until the provider goes", async () => {
  const notReady = new Error("Not ready");
  const { FeatureFlagStore, getFeatureFlags, unmount } = await openWithLibrary(notReady, notReady);
  expect(screen.getByText("The app")).toBeTruthy();
  await waitFor(() => expect(FeatureFlagStore.featureFlags).toEqual({ reorder: true }));
  // Two failures and one success. Nobody is signed in, and identifying a guest fetches no flags,
  // so nothing else adds to the count.
  expect(getFeatureFlags).toHaveBeenCalledTimes(3);
  expect(FeatureFlagStore.hasError).toBe(false);

  await act(() => flagsStandIn.set({ reorder: false }));
  await waitFor(() => expect(FeatureFlagStore.isActive("reorder")).toBe(false));

  await unmount();
  await flagsStandIn.set({ reorder: true });
  // The fourth call came from the change to false above; the change after unmounting adds none.
  expect(getFeatureFlags).toHaveBeenCalledTimes(4);
});

// Three waits between attempts make four attempts at most. A type error is tried again only if its
// message speaks of the network, so the last row stops after one.
test.each([
  { failure: new Error("Not ready"), attempts: 4 },
  { failure: new TypeError("Network request failed"), attempts: 4 },
  { failure: new TypeError("undefined is not a function"), attempts: 1 },
])("after $attempts times $failure the server's flags count", async ({ failure, attempts }) => {
  const warnings: LogLine[] = [];
  const stopWatching = watchLog((line) => line.level === "warn" && warnings.push(line));
  const { FeatureFlagStore, getFeatureFlags } = await openWithLibrary(...Array(attempts).fill(failure));

  await waitFor(() => expect(FeatureFlagStore.hasError).toBe(true));
  expect(getFeatureFlags).toHaveBeenCalledTimes(attempts);
  expect(FeatureFlagStore.isActive("favourites")).toBe(true);
  expect(warnings).toMatchObject([
    {
      message: "Unable to retrieve feature flags from launch darkly using platform defaults.",
      data: { error: failure },
    },
  ]);
  stopWatching();

  jest.setSystemTime(Date.now() + 61_000);
  // A new load from the server makes the provider try the library again, because hasError is still
  // set. The queued failures are used up, so this attempt succeeds.
  await act(() => FeatureFlagStore.loadServerSideFeatureFlags());
  await waitFor(() => expect(FeatureFlagStore.isActive("reorder")).toBe(true));
  expect(FeatureFlagStore.hasError).toBe(false);
});

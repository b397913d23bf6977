/*
 * Checks `useFeature` against a real root store, first through a rendered row and then through a
 * bare hook. Flags go in by the store's own setters, and the error log is watched, so the tests
 * cover both the value read and the report of a missing flag.
 */
import { act, render, renderHook, screen } from "@testing-library/react-native";
import { observer } from "mobx-react-lite";
import { Text } from "react-native";
import { type LogLine, watchLog } from "@/services/logger";
import { openTestApp } from "../../../testing/openTestApp";
import { RootStoreProvider } from "../RootStoreContext";
import { useFeature } from "./useFeature";

const FavouritesRow = observer(function FavouritesRow() {
  return <Text>{useFeature("favourites") ? "Favourites on" : "Favourites off"}</Text>;
});

test("a flag is off until it arrives, and reported missing once, when others are there", async () => {
  const { stores } = await openTestApp();
  stores.FeatureFlagStore.setServerSideFeatureFlags({});
  const errors: LogLine[] = [];
  const stopWatching = watchLog((line) => line.level === "error" && errors.push(line));
  await render(
    <RootStoreProvider value={stores}>
      <FavouritesRow />
    </RootStoreProvider>,
  );
  expect(screen.getByText("Favourites off")).toBeTruthy();
  expect(errors).toEqual([]);

  // With `reorder` delivered, `hasFeatureFlags` turns true while `favourites` is still undefined,
  // which is what gets it reported. The second `set` leaves the count at one error.
  await act(() => stores.FeatureFlagStore.set({ reorder: true }));
  await act(() => stores.FeatureFlagStore.set({ reorder: false }));
  expect(errors).toMatchObject([{ message: "Flag favourites is undefined and will be set to false" }]);

  await act(() => stores.FeatureFlagStore.set({ favourites: true }));
  expect(screen.getByText("Favourites on")).toBeTruthy();
  expect(errors).toHaveLength(1);
  stopWatching();
});

// The first path splits into the flag's name, "restaurants" and "1", which gives "274". In the
// second, index 2 is past the end of the list; `name` is then read from an empty object, and
// undefined becomes false.
test.each([
  { path: "recommendations-engine-restaurant-whitelist.restaurants[1]", value: "274" },
  { path: "recommendations-engine-restaurant-whitelist.restaurants[2].name", value: false },
] as const)("the path $path reads $value", async ({ path, value }) => {
  const { stores } = await openTestApp({
    flags: { "recommendations-engine-restaurant-whitelist": { restaurants: ["12", "274"] } },
  });
  const { result } = await renderHook(() => useFeature(path), {
    wrapper: ({ children }) => <RootStoreProvider value={stores}>{children}</RootStoreProvider>,
  });
  expect(result.current).toBe(value);
});

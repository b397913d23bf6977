import { act, render, screen } from "@testing-library/react-native";
import { observer } from "mobx-react-lite";
import { Text } from "react-native";
import { type LogLine, watchLog } from "@/services/logger";
import { openTestApp } from "../../../testing/openTestApp";
import { RootStoreProvider } from "../RootStoreContext";
import { useFeature } from "./useFeature";

const FavouritesRow = observer(function FavouritesRow() {
  return <Text>{useFeature("favourites") ? "Favourites on" : "Favourites off"}</Text>;
});

test("a flag is off until it arrives, and reported missing once others are there", async () => {
  const { server, stores } = await openTestApp();
  server.answerNext("launchDarklyFeatureFlags", { data: { launchDarklyFeatureFlags: [] } });
  await stores.FeatureFlagStore.loadServerSideFeatureFlags();
  const errors: LogLine[] = [];
  const stopWatching = watchLog((line) => line.level === "error" && errors.push(line));
  await render(
    <RootStoreProvider value={stores}>
      <FavouritesRow />
    </RootStoreProvider>,
  );
  expect(screen.getByText("Favourites off")).toBeTruthy();
  expect(errors).toEqual([]);

  await act(() => stores.FeatureFlagStore.set({ reorder: true }));
  expect(errors).toMatchObject([{ message: "Flag favourites is undefined and will be set to false" }]);

  await act(() => stores.FeatureFlagStore.set({ favourites: true }));
  expect(screen.getByText("Favourites on")).toBeTruthy();
  expect(errors).toHaveLength(1);
  stopWatching();
});

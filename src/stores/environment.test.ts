import AsyncStorage from "@react-native-async-storage/async-storage";
import { openTestApp } from "../../testing/openTestApp";
import { getDependencies } from "./environment";

test("a store's own storage keeps its keys under the store's path", async () => {
  const { stores } = await openTestApp();
  const { localStorage } = getDependencies(stores.DeliveryStore);
  await AsyncStorage.setItem("PreviousSearches", '["under the bare key"]');
  expect(await localStorage.getItem("PreviousSearches")).toBeNull();

  await localStorage.setItem("PreviousSearches", ["Bondi"]);
  expect(await localStorage.getItem("PreviousSearches")).toEqual(["Bondi"]);
  expect(await AsyncStorage.getItem("/DeliveryStore/PreviousSearches")).toBe('["Bondi"]');
});

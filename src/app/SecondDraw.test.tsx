/*
 * Starts the app over a kept menu whose one product has only an id and an empty set of prices. The
 * failed draw has to be logged, and a freshly loaded menu has to appear in its place.
 */
import { screen, waitFor } from "@testing-library/react-native";
import { destroy } from "mobx-state-tree";
import { Navigator } from "@/navigation/navigators/Navigator";
import { localStorage } from "@/services/localStorage";
import { type LogLine, watchLog } from "@/services/logger";
import { openTestApp } from "../../testing/openTestApp";
import { drawWithStores } from "../../testing/openTestScreens";
import { createRootStore } from "./createRootStore";
import { SecondDraw } from "./SecondDraw";

test("a kept menu that can't be drawn is dropped, and the start goes on with a new one", async () => {
  const { stores } = await openTestApp();
  await stores.MenuStore.initializeMenu();
  const { id } = stores.MenuStore.defaultMenu ?? {};
  const category = { handle: "burgers", name: { text: "Burgers" }, products: [{ id: "1", prices: {} }] };
  // The entry bears the default menu's id and the present time, so that it looks like a current
  // one.
  await localStorage.setItem("DAVIRE_MENU_CACHE", {
    data: { id, lastUpdated: Date.now(), categories: [category] },
  });
  jest.spyOn(console, "error").mockImplementation(() => {});
  const log: LogLine[] = [];
  const stopWatching = watchLog((line) => log.push(line));
  // A second root store on the same device storage plays the restart. The restore is awaited
  // before anything is drawn, so that the very first draw meets the broken menu.
  const restarted = createRootStore();
  await restarted.MenuStore.restoreMenuCache();

  await drawWithStores(
    restarted,
    <SecondDraw>
      <Navigator />
    </SecondDraw>,
  );
  await waitFor(() => expect(log.map(({ message }) => message)).toContain("The app could not be drawn"));
  expect(await screen.findByText("Flame-Grilled Chicken")).toBeTruthy();
  stopWatching();
  await screen.unmount();
  destroy(restarted);
});

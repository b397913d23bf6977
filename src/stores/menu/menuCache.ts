import { getEnv, getRoot, toGenerator } from "mobx-state-tree";
import type { StoreEnvironment } from "../environment";
import { keptOnDevice } from "../keptOnDevice";
import type { RootStore } from "../RootStore";
import { storeFlow } from "../storeFlow";
import { isMenuSnapshot, Menu, type MenuSnapshot } from "./Menu";
import type { MenuFields } from "./MenuFields";

const keptMenu = keptOnDevice({
  key: "DAVIRE_MENU_CACHE",
  isBareKey: true,
  fits: (value): value is KeptMenu => isMenuSnapshot(Object(value).data),
});

type KeptMenu = { data: MenuSnapshot; appVersion?: string };

/** The device keeps the market's usual menu, so that the next start shows it at once. */
export const menuCache = (self: MenuFields) => {
  let restored: Promise<void> | undefined;
  let restoredId: string | undefined;

  const readMenuCache = storeFlow(self, function* () {
    const kept = yield* toGenerator(keptMenu.read(self));
    const appVersion = yield* toGenerator(getAppVersion());
    // A menu that came from the server meanwhile is newer.
    if (!kept || self.menus.has(kept.data.id)) return;
    // Another version of the app may have asked for less: the server then sends the whole menu again.
    const isComplete = kept.appVersion === appVersion;
    restoredId = kept.data.id;
    restoreMenuFromSnapshot(isComplete ? kept.data : { ...kept.data, etag: null, lastUpdated: 0 });
  });

  async function getAppVersion(): Promise<string> {
    return (await getEnv<StoreEnvironment>(self).getAppVersionLabel()).short;
  }

  /** Replaces the held menu with this id, which then has a new version. */
  function restoreMenuFromSnapshot(snapshot: MenuSnapshot): Menu {
    const held = self.menus.get(snapshot.id);
    if (held) {
      held.update(snapshot);
      return held;
    }
    const menu = new Menu(snapshot, getRoot<RootStore>(self));
    self.menus.set(menu.id, menu);
    return menu;
  }

  return {
    restoreMenuFromSnapshot,
    /** Done once in a run, however often it is asked for. */
    restoreMenuCache(): Promise<void> {
      restored ??= readMenuCache();
      return restored;
    },
    /** Forgets the menu that this run has restored. */
    dropMenuCache(): void {
      keptMenu.write(self, null);
      if (restoredId) self.menus.delete(restoredId);
    },
    /** Takes a moment, and so waits for one in which nobody would feel it. */
    saveMenuCache: storeFlow(self, function* (menu: Menu) {
      yield idleMoment();
      const appVersion = yield* toGenerator(getAppVersion());
      yield keptMenu.write(self, { data: menu.snapshot, appVersion });
    }),
  };
};

/** Comes when the app has nothing to draw, where the device can tell. */
function idleMoment(): Promise<unknown> {
  return new Promise((resolve) => {
    if (typeof requestIdleCallback === "function") requestIdleCallback(resolve);
    else setTimeout(resolve);
  });
}

import { flow, getEnv, getRoot, toGenerator } from "mobx-state-tree";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { whileAlive } from "../whileAlive";
import { isMenuSnapshot, Menu, type MenuSnapshot } from "./Menu";
import type { MenuFields } from "./MenuFields";

const MENU_CACHE_KEY = "DAVIRE_MENU_CACHE";

/** The device keeps the market's usual menu, so that the next start shows it at once. */
export const menuCache = (self: MenuFields) => {
  let restored: Promise<void> | undefined;

  const readMenuCache = flow(function* () {
    try {
      const { localStorage } = getEnv<StoreEnvironment>(self);
      const stored = localStorage.getItem<{ data?: unknown }>(MENU_CACHE_KEY);
      const cache = yield* toGenerator(whileAlive(self, stored));
      // A menu that came from the server meanwhile is newer.
      if (isMenuSnapshot(cache?.data) && !self.menus.has(cache.data.id)) restoreMenuFromSnapshot(cache.data);
    } catch {
      // An unreadable cache is no cache: the menu comes from the server.
    }
  });

  /** Replaces the held menu with this id, which then counts as new. */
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
    /** Takes a moment, and so waits for one in which nobody would feel it. */
    async saveMenuCache(menu: Menu): Promise<void> {
      const { localStorage } = getEnv<StoreEnvironment>(self);
      await whileAlive(self, idleMoment());
      await localStorage.setItem(MENU_CACHE_KEY, { data: menu.snapshot }).catch(() => {
        // The next start shows an older menu first, or none.
      });
    },
  };
};

/** Comes when the app has nothing to draw, where the device can tell. */
function idleMoment(): Promise<unknown> {
  return new Promise((resolve) => {
    if (typeof requestIdleCallback === "function") requestIdleCallback(resolve);
    else setTimeout(resolve);
  });
}

import { getEnv, toGenerator } from "mobx-state-tree";
import { ApiError, getErrorMessage } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import { storeFlow } from "../storeFlow";
import { isMenuSnapshot } from "./Menu";
import { createMenuId, type MenuFields, type MenuPreferences } from "./MenuFields";
import type { menuCache } from "./menuCache";
import { getMenu } from "./menuRequests";

/** Brings menus from the server. No load rejects: `error` tells that the last one failed. */
export const menuLoading = (self: MenuFields & ReturnType<typeof menuCache>) => {
  function fail(preferences: MenuPreferences): void {
    self.error = true;
    self.failedMenuIds.add(createMenuId(preferences));
  }

  /** Leaves the held menu alone unless a whole new one arrives. */
  const requestMenu = storeFlow(self, function* (preferences: MenuPreferences) {
    const { getApiClient, logger } = getEnv<StoreEnvironment>(self);
    const { restaurantId = "", orderType } = preferences;
    const askedAt = Date.now();
    try {
      const client = yield* toGenerator(getApiClient());
      const ifNoneMatch = self.getMenu(preferences)?.etag;
      const answer = yield* toGenerator(
        getMenu({ client, restaurantId, orderType, loadDetails: true, ifNoneMatch }),
      );
      if ("error" in answer) throw answer.error;
      if (answer.data?.notModified) {
        self.getMenu(preferences)?.confirm(askedAt);
        return;
      }
      const snapshot = { ...answer.data, id: answer.data?.id || createMenuId(preferences) };
      if (!isMenuSnapshot(snapshot)) throw new Error("The answer holds no menu");
      const menu = self.restoreMenuFromSnapshot(snapshot);
      menu.confirm(askedAt);
      if (menu === self.defaultMenu) self.saveMenuCache(menu);
    } catch (error) {
      fail(preferences);
      logger.error("Failed to load menu", {
        restaurantId,
        orderType,
        error: getErrorMessage(error),
        errorName: error instanceof Error ? error.name : undefined,
        errorStack: error instanceof Error ? error.stack : undefined,
        graphQLErrors: error instanceof ApiError ? error.errors : undefined,
        fullError: error,
      });
      logger.log("Full menu load error:", error);
    } finally {
      self.requests.delete(createMenuId(preferences));
    }
  });

  /** Whoever wants a menu that is on its way waits for the same answer. */
  function request(preferences: MenuPreferences, { background }: { background: boolean }): Promise<void> {
    const menuId = createMenuId(preferences);
    const running = self.requests.get(menuId) ?? { ended: requestMenu(preferences), background };
    self.requests.set(menuId, { ...running, background: running.background && background });
    return running.ended;
  }

  const isFresh = (preferences: MenuPreferences) => self.getMenu(preferences)?.isStale() === false;

  const loadMenu = storeFlow(
    self,
    function* (
      menuToLoad: MenuPreferences = self.preferences,
      background: boolean = false,
      { force = false }: { force?: boolean } = {},
    ) {
      if (!menuToLoad.restaurantId) {
        const { logger } = getEnv<StoreEnvironment>(self);
        logger.error("Cannot load menu: no restaurantId resolved (check env/config)", { menuToLoad });
        // Nothing has failed that a better connection would mend: the menu before stays in sight.
        self.error = true;
        return;
      }
      if (isFresh(menuToLoad) && !force) return;
      if (!background) self.error = false;
      yield request(menuToLoad, { background });
    },
  );

  return {
    /** Loads a menu that isn't held or no longer fresh; with `force`, any. In the `background` it isn't `loading`. */
    loadMenu,

    /** Waits for the menu only when there is none to show meanwhile. */
    async initializeMenu(): Promise<void> {
      const isHeld = self.hasMenu(self.preferences);
      const loaded = loadMenu();
      if (!isHeld) await loaded;
    },

    /** Loads the shown menu again, however fresh: the server has refused an order that goes by it. */
    refreshMenu: storeFlow(self, function* () {
      const { error, preferences } = self;
      if (!preferences.restaurantId) return;
      yield loadMenu(preferences, true, { force: true });
      self.error = error;
    }),
  };
};

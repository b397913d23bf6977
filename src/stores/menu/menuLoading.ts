import { flow, getEnv, getRoot, toGenerator } from "mobx-state-tree";
import { ORDER_TYPES } from "@/constants";
import { ApiError, getErrorMessage } from "@/services/api/ApiError";
import { isRecent } from "@/time/dateTime";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { whileAlive } from "../whileAlive";
import { isMenuSnapshot, type MenuSnapshot } from "./Menu";
import { createMenuId, type MenuFields, type MenuPreferences } from "./MenuFields";
import type { menuCache } from "./menuCache";
import { GET_MENU } from "./menuQueries";

const REFRESH_PAUSE_MS = 30_000;

/** Brings menus from the server. No load rejects: `error` tells that the last one failed. */
export const menuLoading = (self: MenuFields & ReturnType<typeof menuCache>) => {
  let lastRefresh = 0;

  /** Leaves the held menu alone unless a whole new one arrives. */
  const requestMenu = flow(function* (preferences: MenuPreferences) {
    const { getApiClient, logger } = getEnv<StoreEnvironment>(self);
    const { restaurantId, orderType } = preferences;
    try {
      const held = self.getMenu(preferences);
      const answer = yield* toGenerator(whileAlive(self, fetchMenu(getApiClient, preferences, held?.etag)));
      if (!answer) return;
      const menu = self.restoreMenuFromSnapshot(answer);
      if (menu === self.defaultMenu) self.saveMenuCache(menu);
    } catch (error) {
      self.error = true;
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
  function request(preferences: MenuPreferences): Promise<void> {
    const menuId = createMenuId(preferences);
    const running = self.requests.get(menuId) ?? requestMenu(preferences);
    self.requests.set(menuId, running);
    return running;
  }

  const isFresh = (preferences: MenuPreferences) => self.getMenu(preferences)?.isStale() === false;

  /** Who has looked at a restaurant's menu may turn to its catering. The market's usual restaurant caters for nobody. */
  function cateringCounterpart({ restaurantId, orderType }: MenuPreferences): MenuPreferences | undefined {
    const isOffered = getRoot<RootStore>(self).FeatureFlagStore.isActive("catering-enabled");
    const isUsual = restaurantId === getEnv<StoreEnvironment>(self).defaultMenuRestaurantId;
    if (!isOffered || isUsual || orderType === ORDER_TYPES.CATERING) return undefined;
    return { restaurantId, orderType: ORDER_TYPES.CATERING };
  }

  const loadMenu = flow(function* (menuToLoad: MenuPreferences = self.preferences) {
    if (!menuToLoad.restaurantId) {
      const { logger } = getEnv<StoreEnvironment>(self);
      logger.error("Cannot load menu: no restaurantId resolved (check env/config)", { menuToLoad });
      self.error = true;
      return;
    }
    if (isFresh(menuToLoad)) return;
    self.error = false;
    yield request(menuToLoad);
    const catering = cateringCounterpart(menuToLoad);
    if (catering && !isFresh(catering)) yield request(catering);
  });

  return {
    /** Loads a menu that isn't held or no longer fresh. */
    loadMenu,

    /** Waits for the menu only when there is none to show meanwhile. */
    async initializeMenu(): Promise<void> {
      const isHeld = self.hasMenu(self.preferences);
      const loaded = loadMenu();
      if (!isHeld) await loaded;
    },

    /** Loads the shown menu again, however fresh, but not at once again. */
    refreshMenu: flow(function* () {
      const { error, preferences } = self;
      if (!preferences.restaurantId || isRecent(lastRefresh, REFRESH_PAUSE_MS)) return;
      lastRefresh = Date.now();
      yield request(preferences);
      self.error = error;
    }),
  };
};

/** Gives nothing when the server's menu is still the one with this entity tag. */
async function fetchMenu(
  getApiClient: StoreEnvironment["getApiClient"],
  preferences: MenuPreferences,
  etag: string | undefined,
): Promise<MenuSnapshot | undefined> {
  const client = await getApiClient();
  const { restaurantId = "", orderType = ORDER_TYPES.PICK_UP } = preferences;
  const { data } = await client.query({
    query: GET_MENU,
    variables: { restaurantId, orderType, loadDetails: true, ifNoneMatch: etag ?? null },
  });
  if (data.menu?.notModified) return undefined;
  const menu = { ...data.menu, id: data.menu?.id || createMenuId(preferences) };
  if (!isMenuSnapshot(menu)) throw new Error("The answer holds no menu");
  return menu;
}

import { compareStructural, reaction } from "mobx";
import { addDisposer, flow, getEnv, toGenerator } from "mobx-state-tree";
import { AGE_VERIFIED } from "@/constants";
import type { StoreEnvironment } from "../environment";
import { whileAlive } from "../whileAlive";
import { daypartMonitor } from "./daypartMonitor";
import { categoriesOnOffer, filteredMenu } from "./filteredMenu";
import { createMenuId, MenuFields } from "./MenuFields";
import { menuCache } from "./menuCache";
import { menuLoading } from "./menuLoading";
import { GET_ALLERGEN_DOCUMENT } from "./menuQueries";

const CHECK_MS = 60_000;

export const menuStoreInitial = {};

/** Every menu loaded so far, and the one that goes with the guest's order. Signing out leaves them in place. */
export const MenuStore = MenuFields.views(categoriesOnOffer)
  .views(filteredMenu)
  .actions(menuCache)
  .actions(menuLoading)
  .actions(daypartMonitor)
  .actions((self) => ({
    setScrollCategory(name?: string) {
      self.scrollCategory = name;
    },
    setMenuType(menuType: string) {
      self.menuType = menuType;
    },
    setLastActiveMenuId(menuId: string) {
      self.lastActiveMenuId = menuId;
    },

    /** Takes the guest at their word until `expiry`, an ISO date-time. Rejects when the device doesn't keep it. */
    setAgeVerified: flow(function* (expiry: string) {
      self.ageVerified = expiry !== "";
      yield getEnv<StoreEnvironment>(self).localStorage.setItem(AGE_VERIFIED, expiry);
    }),

    restoreAgeVerified: flow(function* () {
      try {
        const { localStorage } = getEnv<StoreEnvironment>(self);
        const expiry = yield* toGenerator(whileAlive(self, localStorage.getItem<string>(AGE_VERIFIED)));
        if (expiry && Date.parse(expiry) > Date.now()) self.ageVerified = true;
      } catch {
        // The guest is asked again.
      }
    }),

    /** Fetches the document once. */
    fetchAllergenPDF: flow(function* () {
      if (self.allergenPDF || self.isAllergenPDFLoading) return;
      const { cmsContext, getApiClient, logger } = getEnv<StoreEnvironment>(self);
      self.isAllergenPDFLoading = true;
      try {
        const client = yield* toGenerator(getApiClient());
        const { data } = yield* toGenerator(
          client.query({ query: GET_ALLERGEN_DOCUMENT, variables: { siteId: cmsContext.siteId ?? "" } }),
        );
        self.allergenPDF = data.globalSet?.allergenPDF[0];
      } catch (error) {
        logger.warn("CMS: Failed to fetch allergen PDF", { error });
      }
      self.isAllergenPDFLoading = false;
    }),
  }))
  .actions((self) => {
    /** Until it is there, the guest sees the one before, and can't order from it. */
    function loadMissingMenu(): void {
      if (!self.hasMenu(self.preferences)) self.loadMenu();
    }

    /** From now on the store loads the menu that the guest's order asks for, and shows the last one meanwhile. */
    function followPreferences(): void {
      const followOrder = reaction(() => self.preferences, loadMissingMenu, {
        equals: compareStructural,
        fireImmediately: true,
      });
      const rememberShownMenu = reaction(
        () => self.hasMenu(self.preferences) && createMenuId(self.preferences),
        (menuId) => {
          if (menuId) self.setLastActiveMenuId(menuId);
        },
        { fireImmediately: true },
      );
      addDisposer(self, followOrder);
      addDisposer(self, rememberShownMenu);
    }

    /** Dayparts begin and end unseen, and a menu that failed to load may come now. */
    function checkMenu(): void {
      self.checkDaypartChanges();
      if (self.preferences.restaurantId) loadMissingMenu();
    }

    return {
      afterAttach(): void {
        self.restoreAgeVerified();
        const timer = setInterval(checkMenu, CHECK_MS);
        addDisposer(self, () => clearInterval(timer));
        // The kept menu comes first: with it, the server needs to send only what has changed.
        self.restoreMenuCache().then(followPreferences);
      },
    };
  });

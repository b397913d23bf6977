import { compareStructural, reaction } from "mobx";
import { addDisposer, getEnv, toGenerator } from "mobx-state-tree";
import { AGE_VERIFIED } from "@/constants";
import type { StoreEnvironment } from "../environment";
import { keptOnDevice } from "../keptOnDevice";
import { storeFlow } from "../storeFlow";
import { daypartMonitor } from "./daypartMonitor";
import { categoriesOnOffer, filteredMenu } from "./filteredMenu";
import { createMenuId, MenuFields } from "./MenuFields";
import { menuCache } from "./menuCache";
import { menuLoading } from "./menuLoading";
import { getDocument } from "./menuRequests";

const CHECK_MS = 60_000;

/** When the guest's word on their age runs out, as an ISO date-time. */
const keptAgeExpiry = keptOnDevice({
  key: AGE_VERIFIED,
  isBareKey: true,
  fits: (value) => typeof value === "string",
});

/** Every menu loaded so far, and the one that goes with the guest's order. Signing out leaves them in place. */
export const MenuStore = MenuFields.views(categoriesOnOffer)
  .views(filteredMenu)
  .views((self) => ({
    /** Of those that have something to show. */
    get categoryNames(): string[] {
      const categories = self.filteredMenu?.categories ?? [];
      return categories.filter(({ products }) => products.length > 0).map(({ name }) => name);
    },
  }))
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
    setAgeVerified: storeFlow(self, function* (expiry: string) {
      self.ageVerified = expiry !== "";
      const isKept = yield* toGenerator(keptAgeExpiry.write(self, expiry));
      if (!isKept) throw new Error("The device didn't keep the age confirmation");
    }),

    /** The next member may be younger. */
    forgetAge(): void {
      self.ageVerified = false;
      keptAgeExpiry.write(self, null);
    },

    restoreAgeVerified: storeFlow(self, function* () {
      const expiry = yield* toGenerator(keptAgeExpiry.read(self));
      if (expiry && Date.parse(expiry) > Date.now()) self.ageVerified = true;
    }),

    /** Fetches the document once. */
    fetchAllergenPDF: storeFlow(self, function* () {
      if (self.allergenPDF || self.isAllergenPDFLoading) return;
      const { cmsContext, getApiClient, logger } = getEnv<StoreEnvironment>(self);
      self.isAllergenPDFLoading = true;
      try {
        const client = yield* toGenerator(getApiClient());
        const siteId = cmsContext.siteId ?? "";
        const answer = yield* toGenerator(getDocument({ client, document: "allergenPDF", siteId }));
        if ("error" in answer) throw answer.error;
        self.allergenPDF = answer.data?.allergenPDF[0];
      } catch (error) {
        logger.warn("CMS: Failed to fetch allergen PDF", { error });
      } finally {
        self.isAllergenPDFLoading = false;
      }
    }),
  }))
  .actions((self) => {
    let timer: ReturnType<typeof setInterval> | undefined;

    /**
     * From now on the store loads the menu that the guest's order asks for, unless it holds a fresh one. Until it is there,
     * the guest sees the one before, and can't order from it.
     */
    function followPreferences(): void {
      const followOrder = reaction(
        () => self.preferences,
        () => self.loadMenu(),
        { equals: compareStructural, fireImmediately: true },
      );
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

    /** The kept menu comes first: with it, the server needs to send only what has changed. */
    const followOnceRestored = storeFlow(self, function* () {
      yield self.restoreMenuCache();
      followPreferences();
    });

    /** Dayparts begin and end unseen, and a menu that failed to load may come now. */
    function checkMenu(): void {
      self.checkDaypartChanges();
      if (self.preferences.restaurantId && !self.hasMenu(self.preferences)) self.loadMenu();
    }

    function startDaypartMonitoring(): void {
      stopDaypartMonitoring();
      timer = setInterval(checkMenu, CHECK_MS);
    }

    function stopDaypartMonitoring(): void {
      clearInterval(timer);
    }

    return {
      startDaypartMonitoring,
      stopDaypartMonitoring,
      beforeDestroy: stopDaypartMonitoring,
      afterAttach(): void {
        self.restoreAgeVerified();
        startDaypartMonitoring();
        followOnceRestored();
      },
    };
  });

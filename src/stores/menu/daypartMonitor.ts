import { getEnv, getRoot } from "mobx-state-tree";
import { ORDER_TYPES } from "@/constants";
import { type Daypart, isDaypartAvailable } from "@/time/daypart";
import type { TimeZone } from "@/time/timeZones";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type { MenuFields } from "./MenuFields";

/** To be asked once a minute: no state tells when a category opens or closes. */
export const daypartMonitor = (self: MenuFields) => ({
  /** Gives the shown menu a new version when one of its categories has opened or closed since the last check. */
  checkDaypartChanges(): void {
    const { logger } = getEnv<StoreEnvironment>(self);
    const { orderType, restaurant } = getRoot<RootStore>(self).OrderingContextStore;
    const { menu } = self;
    if (!menu || orderType === ORDER_TYPES.CATERING) return;

    let hasChanged = false;
    for (const { daypart, handle, name } of menu.categories) {
      if (!daypart) continue;
      const key = `${menu.id}-${handle}`;
      const wasAvailable = self.lastDaypartState.get(key);
      const isAvailable = isOpenNow(daypart, restaurant?.timezone);
      if (isAvailable === undefined || isAvailable === wasAvailable) continue;

      hasChanged = true;
      self.lastDaypartState.set(key, isAvailable);
      logger.info("Daypart availability changed", {
        category: name,
        categoryId: handle,
        daypart,
        wasAvailable,
        isAvailable,
        restaurantTimezone: restaurant?.timezone,
      });
    }
    if (!hasChanged) return;

    menu.renew();
    self.daypartUpdateCounter += 1;
    const { daypartUpdateCounter } = self;
    logger.log("Daypart changed! New counter:", daypartUpdateCounter);
    logger.info("Menu version updated due to daypart changes", {
      menuId: menu.id,
      newVersion: menu.version,
      daypartUpdateCounter,
    });
  },
});

/** Undefined for a daypart that can't be read. */
function isOpenNow(daypart: Daypart, timezone: TimeZone): boolean | undefined {
  try {
    return isDaypartAvailable(daypart, Date.now(), timezone);
  } catch {
    return undefined;
  }
}

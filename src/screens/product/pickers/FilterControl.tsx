/*
 * Draws the dietary notice only while some option is blocked, and nothing otherwise. Clearing from
 * the notice first records an analytics event and then empties the preferences in the shared
 * store.
 */
import { DietaryFilterNotice } from "@/components/legacy/inputList";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";

/** Stands above a choice of which the dietary preferences block some options. */
export function FilterControl({ hasDisabledOptions }: { hasDisabledOptions: boolean }) {
  const { DietaryPreferencesStore } = useRootStore();

  function handleClear(): void {
    analytics.track(ANALYTICS_EVENTS.DIETARY_PREFERENCES_CLEARED);
    DietaryPreferencesStore.clearDietaryPreferences();
  }

  return hasDisabledOptions ? <DietaryFilterNotice onClear={handleClear} /> : null;
}

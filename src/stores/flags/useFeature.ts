import type { FeatureFlags, FlagKey } from "@/constants/flags/FlagKey";
import { logger } from "@/services/logger";
import { useRootStore } from "../RootStoreContext";

/** The flag's value, or false. The component that asks is an observer, so it draws again when flags change. */
export function useFeature<Key extends FlagKey>(key: Key): NonNullable<FeatureFlags[Key]> | false {
  const { FeatureFlagStore } = useRootStore();
  if (FeatureFlagStore.hasFeatureFlags && FeatureFlagStore.featureFlags[key] === undefined) {
    logger.error(`Flag ${key} is undefined and will be set to false`);
  }
  return FeatureFlagStore.getFeatureFlag(key);
}

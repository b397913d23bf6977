import { compareStructural, computed } from "mobx";
import type { FeatureFlags, FlagKey } from "@/constants/flags/FlagKey";
import { logger } from "@/services/logger";
import { useRootStore } from "../RootStoreContext";
import { flagValue } from "./FeatureFlagStore";

/** Reaches into a flag's value: "flag.list[0].field". */
type FlagPath = `${FlagKey}${"." | "["}${string}`;

/** Screens ask at every draw, and one line in the log is enough. */
const reportedKeys = new Set<string>();

/** The flag's value, or false. The component that asks is an observer, so it draws again when the flag changes. */
export function useFeature<Key extends FlagKey>(key: Key): NonNullable<FeatureFlags[Key]> | false;
export function useFeature(path: FlagPath): unknown;
export function useFeature(key: string): unknown {
  const { FeatureFlagStore } = useRootStore();
  const value = computed(() => valueAt(FeatureFlagStore.featureFlags, key), {
    equals: compareStructural,
  }).get();
  if (FeatureFlagStore.hasFeatureFlags && value === undefined && !reportedKeys.has(key)) {
    reportedKeys.add(key);
    logger.error(`Flag ${key} is undefined and will be set to false`);
  }
  return flagValue(value);
}

function valueAt(flags: FeatureFlags, path: string): unknown {
  const steps = path in flags ? [path] : path.split(/[.[\]]/).filter(Boolean);
  return steps.reduce<unknown>((value, step) => Object(value)[step], flags);
}

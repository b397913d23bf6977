import type { FeatureFlags, FlagKey } from "@/constants/flags/FlagKey";
import { logger } from "@/services/logger";
import { useRootStore } from "../RootStoreContext";
import { flagValue } from "./FeatureFlagStore";
import { reportFlag } from "./reportFlag";

/** Reaches into a flag's value: "flag.list[0].field". */
type FlagPath = `${FlagKey}${"." | "["}${string}`;

/** The flag's value, or false. The component that asks is an observer, so it draws again when the flag changes. */
export function useFeature<Key extends FlagKey>(key: Key): NonNullable<FeatureFlags[Key]> | false;
export function useFeature(path: FlagPath): unknown;
export function useFeature(key: string): unknown {
  const { FeatureFlagStore } = useRootStore();
  const value = FeatureFlagStore.getRawFlag(key);
  if (FeatureFlagStore.hasFeatureFlags && value === undefined) reportFlag(logger, key, "is undefined");
  return flagValue(value);
}

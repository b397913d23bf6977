import type { FlagKey } from "@/constants/flags/FlagKey";
import { useRootStore } from "../RootStoreContext";

const NO_ITEMS: never[] = [];

/** The items, for a component that has to draw them again when the flag changes, although they are the same. */
export function useSafeReferenceItemsWithFeatureFlag<Item>({
  items,
  featureFlag,
}: {
  items: readonly Item[] | undefined;
  featureFlag: FlagKey;
}): readonly Item[] {
  // Reading the flag is what ties the component to it.
  useRootStore().FeatureFlagStore.getRawFlag(featureFlag);
  return items ?? NO_ITEMS;
}

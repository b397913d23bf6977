import type { RootStore } from "../RootStore";

/** Whether a point is worth a dollar and may have cents. Otherwise points are whole, and ten make a dollar. */
export function hasWholeDollarPoints({ FeatureFlagStore }: Pick<RootStore, "FeatureFlagStore">): boolean {
  return FeatureFlagStore.isActive("partial-point-redemption-enabled");
}

import type { FeatureFlags } from "@/constants/flags/FlagKey";
import { FeatureFlagStore } from "@/stores/flags/FeatureFlagStore";
import type { RootStore } from "@/stores/RootStore";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import type { Decorator } from "./story";

/** Plain records in place of stores, with only what a story's component reads. */
type MockStores = { [Key in keyof RootStore]?: object };

export function mockFlagStore(features: FeatureFlags) {
  return FeatureFlagStore.create({ features });
}

/** What every story finds in place of the root store. */
export const mockRootStore = asRootStore({
  FeatureFlagStore: mockFlagStore({ "menu-category-descriptions": true }),
  CartStore: { productQuantityInCart: () => 0 },
  DeliveryStore: { shortestDeliveryTime: { isDiscountApplied: false } },
});

/** The usual stores with these on top, for a story whose stores follow its arguments. */
export function mockStores(stores: MockStores): RootStore {
  return asRootStore({ ...mockRootStore, ...stores });
}

/** Gives a story these stores on top of the usual ones. */
export function withStores(stores: MockStores): Decorator {
  const root = mockStores(stores);
  return (Story) => (
    <RootStoreProvider value={root}>
      <Story />
    </RootStoreProvider>
  );
}

/** A component that reads what its story left out fails, and the catalogue says so. */
function asRootStore(stores: MockStores): RootStore {
  return stores as RootStore;
}

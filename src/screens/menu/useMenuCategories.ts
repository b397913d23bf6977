/*
 * Chains MobX computed values from the merged categories and the flags to the list that the menu
 * draws. One holds the groups that apply at the restaurant, one the categories left after hiding,
 * and the last puts the group tiles in. The first two compare results by content, so an upstream
 * change that leaves both alike ends there and the last keeps its array.
 */
import { compareShallow, computed } from "mobx";
import { useMemo } from "react";
import type { MergedCategory } from "@/stores/content/mergeCategories";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import { groupMenuItems, type MenuItem, type MenuItemGroup } from "./groupMenuItems";

export type ListedCategory = Omit<MergedCategory, "products"> & { readonly products: readonly MenuItem[] };

/** The categories that the menu shows, the same list until something in it changes. The caller is an observer. */
export function useMenuCategories(): readonly ListedCategory[] {
  const { BrazeStore, MenuStore } = useRootStore();
  const hidden = useFeature("hidden-menu-category");
  const groups = useFeature("menu-item-groups");

  const categories = useMemo(() => {
    // A group without restaurant ids holds everywhere. Ids are compared as text, so 274 and "274"
    // both match.
    const holdsHere = ({ enabled, restaurantIds }: MenuItemGroup) =>
      enabled &&
      (!restaurantIds?.length || restaurantIds.map(String).includes(`${MenuStore.preferences.restaurantId}`));

    const hiddenHandles = hidden ? hidden.categoryHandles : [];

    const localGroups = computed(() => (Array.isArray(groups) ? groups.filter(holdsHere) : []), {
      equals: compareShallow,
    });
    const shown = computed(
      () =>
        BrazeStore.brazeMergedCategories.filter(
          ({ products, handle }) => products.length > 0 && !hiddenHandles?.includes(handle),
        ),
      { equals: areAlike },
    );
    return computed(() =>
      shown.get().map((category) => {
        const products = groupMenuItems(category.products, localGroups.get());
        // A category in which no group has a member comes back as the same array of products, and
        // so stays the same object.
        return products === category.products ? category : { ...category, products };
      }),
    );
  }, [BrazeStore, MenuStore, hidden, groups]);

  // Reading it during render subscribes the observing caller to later changes.
  return categories.get();
}

/** A change of the order makes the categories anew, mostly of the same products. */
function areAlike(before: readonly MergedCategory[], after: readonly MergedCategory[]): boolean {
  return (
    before.length === after.length &&
    before.every(({ products, ...category }, index) => {
      const { products: newProducts, ...newCategory } = after[index] ?? {};
      // Products are compared by identity and in order, so a replaced or moved product makes a new
      // list.
      return compareShallow(category, newCategory) && compareShallow(products, newProducts);
    })
  );
}

import { compareStructural, computed } from "mobx";
import { useMemo } from "react";
import bwp from "@/assets/images/menu/categories/bwp.webp";
import chicken from "@/assets/images/menu/categories/chicken.webp";
import chickenToShare from "@/assets/images/menu/categories/chicken-to-share.webp";
import desserts from "@/assets/images/menu/categories/desserts.webp";
import drinks from "@/assets/images/menu/categories/drinks.webp";
import kidsMealsSnacks from "@/assets/images/menu/categories/kids-meals-snacks.webp";
import salads from "@/assets/images/menu/categories/salads.webp";
import sides from "@/assets/images/menu/categories/sides.webp";
import specialities from "@/assets/images/menu/categories/specialities.webp";
import startersSnacks from "@/assets/images/menu/categories/starters-snacks.webp";
import type { PictureSource } from "@/components/ui/useOptimizedImageSource";
import { useRootStore } from "@/stores/RootStoreContext";

/** One tile each, in this order. Markets and menus have handles of their own for the same food. */
const HANDLE_GROUPS = [
  { handles: ["specialities"], image: specialities },
  { handles: ["chicken"], image: chicken },
  { handles: ["mealsToShare", "platters"], image: chickenToShare },
  { handles: ["bwp"], image: bwp },
  { handles: ["salads"], image: salads },
  { handles: ["startersSnacks", "starters"], image: startersSnacks },
  { handles: ["sides"], image: sides },
  { handles: ["kidsMeals", "kidsMealsSnack", "ardelitos"], image: kidsMealsSnacks },
  { handles: ["desserts"], image: desserts },
  { handles: ["drinks", "softDrinks"], image: drinks },
];

export type CategoryTile = { handle: string; name: string; image: PictureSource };

/** The menu's categories that have a picture; the same list until one changes. The caller is an observer. */
export function useCategoryTiles(): CategoryTile[] {
  const { BrazeStore, DietaryPreferencesStore, MenuStore } = useRootStore();
  const tiles = useMemo(() => {
    /** With a diet the menu lists less: a vegan's tile for desserts would lead nowhere. */
    const suitsDiet = (handle: string) =>
      DietaryPreferencesStore.dietaryPreferencesList.length === 0 ||
      BrazeStore.brazeMergedCategories.some(
        (listed) => listed.handle === handle && listed.products.length > 0,
      );

    const listTiles = () =>
      HANDLE_GROUPS.flatMap(({ handles, image }) => {
        const category = MenuStore.menu?.categories?.find(
          ({ handle }) => handles.includes(handle) && suitsDiet(handle),
        );
        if (!category) return [];
        // A campaign may rename a category, and the menu finds it only by the name that it shows.
        const name = BrazeStore.menuCards.get(category.handle)?.[0]?.extras.name ?? category.name;
        return { handle: category.handle, name, image };
      });
    return computed(listTiles, { equals: compareStructural });
  }, [BrazeStore, DietaryPreferencesStore, MenuStore]);

  return tiles.get();
}

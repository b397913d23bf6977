/** A category is known by its name. */
export type NamedCategory = { readonly name: string };

/** Stands for the featured section wherever a category is asked for. */
export const FEATURED_CATEGORY: NamedCategory = { name: "popular-this-week" };

export type CategoryNavigation = {
  /** Its chip is lit. */
  selectedCategory?: NamedCategory;
  /** The list is on its way there, and the categories that it passes don't count. */
  fastTraveling: boolean;
};

type Action =
  | { type: "fast-travel"; target: NamedCategory }
  | { type: "scroll"; topVisibleCategory: NamedCategory }
  | { type: "reset" };

export const INITIAL_CATEGORY_NAVIGATION: CategoryNavigation = { fastTraveling: false };

export function categoryNavigationReducer(state: CategoryNavigation, action: Action): CategoryNavigation {
  switch (action.type) {
    case "fast-travel":
      return { selectedCategory: action.target, fastTraveling: true };
    case "scroll":
      if (state.fastTraveling && action.topVisibleCategory.name !== state.selectedCategory?.name)
        return state;
      return { selectedCategory: action.topVisibleCategory, fastTraveling: false };
    case "reset":
      return INITIAL_CATEGORY_NAVIGATION;
  }
}

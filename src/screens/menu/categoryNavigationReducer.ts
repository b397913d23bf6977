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

export type CategoryNavigationAction =
  | { type: "fast-travel"; target: NamedCategory }
  | { type: "scroll"; topVisibleCategory: NamedCategory }
  | { type: "reset"; topVisibleCategory?: NamedCategory };

export function categoryNavigationReducer(
  state: CategoryNavigation,
  action: CategoryNavigationAction,
): CategoryNavigation {
  switch (action.type) {
    case "fast-travel":
      return { selectedCategory: action.target, fastTraveling: true };
    case "scroll":
      if (state.fastTraveling && action.topVisibleCategory.name !== state.selectedCategory?.name)
        return state;
      return restAt(action.topVisibleCategory, state);
    case "reset":
      return restAt(action.topVisibleCategory, state);
  }
}

/** The same state where nothing changes, so that nothing is drawn again. */
function restAt(selectedCategory: NamedCategory | undefined, state: CategoryNavigation): CategoryNavigation {
  const isThere = !state.fastTraveling && state.selectedCategory?.name === selectedCategory?.name;
  return isThere ? state : { selectedCategory, fastTraveling: false };
}

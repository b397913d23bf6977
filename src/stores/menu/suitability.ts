import { DIETARY_TYPES, type DietaryType, type ValueOf } from "@/constants";

/** The field under which the guest's preferences and the menu's grades keep each dietary type. */
export const DIETARY_FIELDS = {
  [DIETARY_TYPES.VEGETARIAN]: "vegetarian",
  [DIETARY_TYPES.VEGAN]: "vegan",
  [DIETARY_TYPES.NO_DAIRY]: "noDairy",
  [DIETARY_TYPES.NO_GLUTEN]: "noGluten",
} as const satisfies Record<DietaryType, string>;

export type DietaryField = ValueOf<typeof DIETARY_FIELDS>;

/** What keeps an option from somebody with this preference. */
export const UNSUITABLE: Readonly<Record<DietaryField, string>> = {
  vegetarian: "Not vegetarian",
  vegan: "Not vegan",
  noDairy: "Contains dairy",
  noGluten: "Contains wheat",
};

export const dietaryTypes = Object.values(DIETARY_TYPES);

/** How a product or an option suits each dietary type: 0 not at all, 0.5 yes, 1 strictly. */
export type ProductSuitability = { readonly [Field in DietaryField]?: ProductSuitabilityOptions | null };

export type ProductSuitabilityOptions = {
  /** One grade, or several where it depends on the options picked. */
  readonly range?: readonly number[] | null;
  /** The names of the options with which it suits. */
  readonly standardOptions?: readonly string[] | null;
};

import {
  KIDS_PRODUCT_DISCLAIMER,
  MENU_CATEGORIES,
  SIDE_AND_DRINK_OPTIONS_REQUIRED_PRODUCT_DISCLAIMER,
  SIDE_AND_SNACK_PRODUCT_DISCLAIMER,
  SIDE_NOT_INCLUDED_INITIALLY_DISCLAIMER,
  SIDE_NOT_INCLUDED_INITIALLY_DISCLAIMER_ARDELCAS_PLUS,
} from "@/constants";
import type { Choice } from "../menu/Choice";
import type { ProductDetailsFields } from "./ProductDetailsFields";

const TEAR_AND_SHARE_PLU = "1001584";

/** What the energy and the price under the product's name leave out. */
export const disclaimers = (self: ProductDetailsFields) => {
  const isListedIn = (handle: string) => self.product?.productCategory?.handle === handle;
  const isFirstRequired = (isMeant: (choice: Choice) => boolean) =>
    (self.product?.choices.find(isMeant)?.minimumOptionLimit ?? 0) > 0;

  return {
    get isTearAndShareProduct(): boolean {
      return self.product?.plu === TEAR_AND_SHARE_PLU;
    },
    get isAlcoholProduct(): boolean {
      return isListedIn(MENU_CATEGORIES.ALCOHOL);
    },
    get isKidsMeal(): boolean {
      return isListedIn(MENU_CATEGORIES.KIDS);
    },
    get showSideNotIncludedInitiallyDisclaimer(): boolean {
      return isListedIn(MENU_CATEGORIES.BWP);
    },
    get showSideNotIncludedInitiallyDisclaimerArdelcas(): boolean {
      return SIDE_NOT_INCLUDED_INITIALLY_DISCLAIMER_ARDELCAS_PLUS.includes(self.product?.plu ?? "");
    },
    get sideOptionRequired(): boolean {
      return isFirstRequired(({ isSide }) => isSide);
    },
    get redBullOptionRequired(): boolean {
      return isFirstRequired(({ name }) => name.startsWith("Red Bull"));
    },
  };
};

export const disclaimer = (self: ProductDetailsFields & ReturnType<typeof disclaimers>) => ({
  get disclaimer(): string | null {
    if (self.isTearAndShareProduct) return SIDE_AND_SNACK_PRODUCT_DISCLAIMER;
    if (self.isKidsMeal) return KIDS_PRODUCT_DISCLAIMER;
    if (self.redBullOptionRequired) return SIDE_AND_DRINK_OPTIONS_REQUIRED_PRODUCT_DISCLAIMER;

    const ownDisclaimer = self.product?.disclaimer ?? null;
    const isWithoutSide =
      self.sideOptionRequired ||
      self.showSideNotIncludedInitiallyDisclaimerArdelcas ||
      self.showSideNotIncludedInitiallyDisclaimer;
    if (!isWithoutSide) return ownDisclaimer;
    return [SIDE_NOT_INCLUDED_INITIALLY_DISCLAIMER, ownDisclaimer].filter(Boolean).join("\n");
  },
});

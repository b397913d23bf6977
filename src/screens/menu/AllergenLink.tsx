/*
 * Asks MenuStore for the allergen PDF once the market is "nz" and draws a centred link to it. The
 * component observes the store, so the link appears by itself when the PDF arrives.
 */
import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { Flex, useTheme } from "@/components/legacy";
import { AllergenPDFLink } from "@/components/menu/AllergenPDFLink";
import { icons } from "@/components/ui/icons";
import { useMarket } from "@/services/market";
import { useRootStore } from "@/stores/RootStoreContext";

/** In New Zealand the menu ends with a link to the allergen document. */
export const AllergenLink = observer(function AllergenLink() {
  const { MenuStore } = useRootStore();
  const isShown = useMarket() === "nz";
  const { colors } = useTheme();

  useEffect(() => {
    if (isShown) MenuStore.fetchAllergenPDF();
  }, [MenuStore, isShown]);

  // Both conditions count: the PDF may not be there yet, and one already in the store must not
  // show in another market.
  if (!MenuStore.allergenPDF || !isShown) return null;
  return (
    <Flex alignItems="center" className="gap-1.5" flexDirection="row" justifyContent="center" pt={2}>
      <AllergenPDFLink fontSize="16px" href={MenuStore.allergenPDF.url}>
        Allergen Information
      </AllergenPDFLink>
      <icons.externalLink fill={colors.infoPrimary} height={16} width={16} />
    </Flex>
  );
});

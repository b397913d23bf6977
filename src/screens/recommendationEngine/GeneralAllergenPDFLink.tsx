/*
 * Asks the store for the document on mount, then draws the link from what the store holds,
 * following its changes as an observer.
 */
import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { AllergenPDFLink } from "@/components/menu/AllergenPDFLink";
import { useRootStore } from "@/stores/RootStoreContext";

/** Fetches the menu's allergen document, and links to it once it is there. */
export const GeneralAllergenPDFLink = observer(function GeneralAllergenPDFLink({
  centeredText = false,
}: {
  centeredText?: boolean;
}) {
  const { MenuStore } = useRootStore();
  // void drops the call's result, because an effect may return only a cleanup function.
  useEffect(() => void MenuStore.fetchAllergenPDF(), [MenuStore]);

  const url = MenuStore.allergenPDF?.url;
  // While the store is loading the link stays away, even with a url at hand.
  if (!url || MenuStore.loading) return null;
  return (
    <AllergenPDFLink
      fontSize={14}
      href={url}
      textAlign={centeredText ? "center" : "left"}
      textDecoration="underline"
    >
      Ardel’s menu dietary and allergen information (PDF)
    </AllergenPDFLink>
  );
});

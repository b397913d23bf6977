/*
 * Warns that the diet filters are no guard against allergens, and links to the allergen PDF.
 */
import { AllergenPDFLink } from "@/components/menu/AllergenPDFLink";
import { Text } from "@/components/ui";

/**
 * With a null, undefined or empty URL the link is left out and the rest of the text stays.
 */
export function AllergenFootnote({ url }: { url: string | null | undefined }) {
  return (
    <Text className="pb-2 text-sm leading-relaxed-1.5 text-grey-70">
      These filters should be only used for dietary preferences, not dietary requirements due to allergens. We
      can't guarantee our products are free from allergens as there's always a risk of allergen traces due to
      cross-contact. If you have a food allergy, please tell us when ordering and read our full allergen
      information{" "}
      {!!url && (
        <AllergenPDFLink href={url} textDecoration="underline">
          here
        </AllergenPDFLink>
      )}
      .
    </Text>
  );
}

/*
 * Lays out a product's allergen rows, disclaimer, document link and nutrition table, and ends with
 * a note on daily energy intake that is always there. Each part is drawn only if its flag is on
 * and its data isn't empty, so callers can pass whatever they have, null included. The component
 * holds no state; its one action is to open the allergen document, which first tells the caller
 * and logs a failure.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { openUrl } from "@/services/links";
import { logger } from "@/services/logger";
import { AllergenInfoRow } from "./AllergenInfoRow";
import { type NutritionRow, NutritionTable } from "./NutritionTable";
import { Text } from "./Text";
import { TextLink } from "./TextLink";

/**
 * Sets the order of the rows on screen. `id` is the part used in test ids and as key: with the
 * test id "sheet", `mayContain` becomes "sheet-may-contain". `as const` keeps the field names
 * literal, so that the type below can be read from them.
 */
const ALLERGEN_ROWS = [
  { field: "contains", label: "Contains", id: "contains" },
  { field: "mayContain", label: "May contain", id: "may-contain" },
  { field: "suitableFor", label: "Suitable for", id: "suitable-for" },
  { field: "notSuitableFor", label: "Not suitable for", id: "not-suitable-for" },
  { field: "doesNotContain", label: "Does not contain", id: "does-not-contain" },
] as const;

/**
 * Follows the table, so a new row there is accepted in `allergenData` without a change here. The
 * disclaimer is added by hand, as it is drawn as a paragraph and not as a row.
 */
type AllergenField = (typeof ALLERGEN_ROWS)[number]["field"] | "disclaimer";

type AllergenInformationSheetProps = {
  allergenData?: Partial<Record<AllergenField, string | null>> | null;
  /**
   * With no `rows` the nutrition section is left out, heading and all, even if there is a serving
   * size.
   */
  nutritionData?: { servingSize?: string | null; rows: readonly NutritionRow[] } | null;
  /** The chain's allergen document. Without it there is no link. */
  pdfUrl?: string | null;
  pdfLinkText?: string;
  /** Called before the document opens. */
  onPdfPress?: () => void;
  /**
   * Also governs the disclaimer and the document link, as both stand in this section. With it on,
   * the heading and introduction are drawn even when no allergens are given.
   */
  showAllergenInfo?: boolean;
  showNutritionInfo?: boolean;
  testID?: string;
};

/** What a product's allergen and nutrition sheet says. The sheet around it is the caller's. */
export function AllergenInformationSheet({
  allergenData,
  nutritionData,
  pdfUrl,
  pdfLinkText = "Ardel's menu dietary and allergen information (PDF)",
  onPdfPress,
  showAllergenInfo = true,
  showNutritionInfo = true,
  testID,
}: AllergenInformationSheetProps) {
  // Leaves out fields that are null, missing or empty. `AllergenInfoRow` would draw nothing for
  // them anyway, but the count is needed below: an empty wrapper would still take up a gap in the
  // section.
  const allergenRows = ALLERGEN_ROWS.filter(({ field }) => allergenData?.[field]);

  // `url` is a parameter because the link passes it after checking that it isn't empty.
  function openDocument(url: string) {
    onPdfPress?.();
    // The handler doesn't wait for the document, so a rejection is caught here; it would otherwise
    // go unhandled. The customer sees no message, there is just the warning in the log.
    openUrl(url).catch((error) => logger.warn("The allergen document could not be opened", { error }));
  }

  return (
    <View className="container gap-6 py-4" testID={testID}>
      {showAllergenInfo && (
        <Section heading="Allergen Information">
          <Text className="text-sm">
            Allergens for this item (if any) are listed below, with those of what you've added to it. What you
            leave out or swap may still be listed.
          </Text>
          {allergenRows.length > 0 && (
            <View>
              {allergenRows.map(({ field, label, id }) => (
                <AllergenInfoRow
                  key={id}
                  label={label}
                  testID={testID && `${testID}-${id}`}
                  value={allergenData?.[field]}
                />
              ))}
            </View>
          )}
          {!!allergenData?.disclaimer && (
            <Text className="text-sm text-grey-70">{allergenData.disclaimer}</Text>
          )}
          {!!pdfUrl && (
            <TextLink onPress={() => openDocument(pdfUrl)} testID={testID && `${testID}-pdf-link`}>
              {pdfLinkText}
            </TextLink>
          )}
        </Section>
      )}
      {showNutritionInfo && !!nutritionData?.rows.length && (
        <Section heading="Nutritional Information">
          <NutritionTable
            rows={nutritionData.rows}
            servingSize={nutritionData.servingSize}
            testID={testID && `${testID}-nutrition-table`}
          />
        </Section>
      )}
      <View className="border-t border-warm-white-3 pt-4">
        <Text className="text-sm text-grey-70">The average adult daily energy intake is 8,700kJ.</Text>
      </View>
    </View>
  );
}

/**
 * Gives both sections the same heading and spacing. The header role lets screen reader users jump
 * from one to the next.
 */
function Section({ heading, children }: { heading: string; children: ReactNode }) {
  return (
    <View className="gap-3">
      <Text accessibilityRole="header" className="text-xl font-bold leading-tight-1.2">
        {heading}
      </Text>
      {children}
    </View>
  );
}

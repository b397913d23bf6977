/*
 * Catalogue entries for `AllergenInformationSheet`, put together from a few shared pieces of
 * sample data. Each story leaves out or extends one of them, to show how a section, row or link
 * comes and goes with its data and flags. The frame scrolls, as both sections together can be
 * taller than the screen.
 */
import type { ComponentProps } from "react";
import { scrollingFrame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { AllergenInformationSheet } from "./AllergenInformationSheet";

type Props = ComponentProps<typeof AllergenInformationSheet>;

const allergenData = { contains: "Wheat, Sesame", mayContain: "Fish, Milk, Tree Nuts" };
/**
 * `isIndented` marks a row as part of the one above it, as saturated fat is of total fat.
 */
const nutritionData = {
  servingSize: "222g",
  rows: [
    { label: "Energy", perServe: "623Kcal", per100g: "281Kcal" },
    { label: "Total fat", perServe: "623Kcal", per100g: "281Kcal" },
    { label: "Saturated fat", perServe: "57.5g", per100g: "57.5g", isIndented: true },
    { label: "Protein", perServe: "623Kcal", per100g: "281Kcal" },
  ],
};
/**
 * Kept together because the handler matters only where there is a URL, and so a link to press.
 */
const pdf = { pdfUrl: "https://example.com/allergens.pdf", onPdfPress: action("onPdfPress") };
/**
 * Both are true by default; stories that leave them out show the same sections.
 */
const bothSections = { showAllergenInfo: true, showNutritionInfo: true };

export default {
  title: "UI/AllergenInformationSheet",
  component: AllergenInformationSheet,
  decorators: [scrollingFrame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { allergenData, nutritionData, ...pdf, ...bothSections } };

export const AllergenOnly: Story<Props> = { args: { allergenData, ...pdf, showNutritionInfo: false } };

/**
 * The document link belongs to the allergen section, so turning that off would hide it even with a
 * URL.
 */
export const NutritionOnly: Story<Props> = { args: { nutritionData, showAllergenInfo: false } };

/**
 * Adds the disclaimer to a copy, so the shared `allergenData` stays as it is for the other
 * stories.
 */
export const WithDisclaimer: Story<Props> = {
  args: {
    allergenData: {
      ...allergenData,
      disclaimer: "This product is prepared in a kitchen that handles gluten, nuts, and other allergens.",
    },
    nutritionData,
    ...pdf,
  },
};

/**
 * Fills all five rows. They appear in the component's own order, whatever the order of the keys
 * here.
 */
export const FullAllergenData: Story<Props> = {
  args: {
    allergenData: {
      contains: "Wheat, Sesame, Soy",
      mayContain: "Fish, Milk, Tree Nuts, Peanuts",
      suitableFor: "Vegetarian",
      notSuitableFor: "Vegan, Gluten-free",
      doesNotContain: "Shellfish",
      disclaimer: "All items are prepared in shared cooking areas.",
    },
    nutritionData,
    ...pdf,
  },
};

export const NoPdfLink: Story<Props> = { args: { allergenData, nutritionData, ...bothSections } };

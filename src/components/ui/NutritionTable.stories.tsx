/*
 * Shows the nutrition table with a full set of rows, without a serving size, with very few rows,
 * and with a run of indented ones. The amounts are ready-made texts with their units, as the table
 * prints them unchanged and calculates nothing.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { NutritionTable } from "./NutritionTable";

type Props = ComponentProps<typeof NutritionTable>;

/**
 * The order matters: an indented row is read as a part of the nearest row above it that isn't
 * indented, so saturated fat follows total fat and sugars follow carbohydrate.
 */
const rows = [
  { label: "Energy", perServe: "2,607kJ", per100g: "1,174kJ" },
  { label: "Total fat", perServe: "28.4g", per100g: "12.8g" },
  { label: "Saturated fat", perServe: "6.2g", per100g: "2.8g", isIndented: true },
  { label: "Protein", perServe: "45.2g", per100g: "20.4g" },
  { label: "Carbohydrate", perServe: "42.6g", per100g: "19.2g" },
  { label: "Sugars", perServe: "5.8g", per100g: "2.6g", isIndented: true },
  { label: "Sodium", perServe: "890mg", per100g: "401mg" },
];

export default {
  title: "UI/NutritionTable",
  component: NutritionTable,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { rows, servingSize: "222g" } };

/**
 * The line above the header disappears, and the table moves up into its place.
 */
export const WithoutServingSize: Story<Props> = { args: { rows } };

export const MinimalData: Story<Props> = {
  args: {
    rows: [
      { label: "Energy", perServe: "1,850kJ", per100g: "925kJ" },
      { label: "Protein", perServe: "32.0g", per100g: "16.0g" },
    ],
    servingSize: "200g",
  },
};

/**
 * The first row isn't indented, so that the four below it have a total to belong to.
 */
export const AllIndented: Story<Props> = {
  args: {
    rows: [
      { label: "Total fat", perServe: "24.0g", per100g: "12.0g" },
      { label: "Saturated fat", perServe: "6.0g", per100g: "3.0g", isIndented: true },
      { label: "Trans fat", perServe: "0.2g", per100g: "0.1g", isIndented: true },
      { label: "Polyunsaturated fat", perServe: "5.4g", per100g: "2.7g", isIndented: true },
      { label: "Monounsaturated fat", perServe: "12.4g", per100g: "6.2g", isIndented: true },
    ],
    servingSize: "200g",
  },
};

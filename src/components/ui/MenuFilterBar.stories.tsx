/*
 * Shows the menu's filter bar in the catalogue: with and without a selection, without its icon or
 * its "more" button, and with few or many filters. Most stories start from `base` and override a
 * prop or two. The selection is a fixed prop, so a press is reported but doesn't move it.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { MenuFilterBar } from "./MenuFilterBar";

type Props = ComponentProps<typeof MenuFilterBar>;

/**
 * A selection names one of these by `id`, not by label.
 */
const filters = [
  { id: "limited-time", label: "Limited Time Offer" },
  { id: "classics", label: "The classics" },
  { id: "snacks", label: "Snacks" },
  { id: "chicken-one", label: "Chicken for one" },
  { id: "chicken-share", label: "Chicken to share" },
  { id: "burgers", label: "Burgers" },
  { id: "wraps", label: "Wraps & Pitas" },
  { id: "sides", label: "Sides" },
  { id: "desserts", label: "Desserts" },
];
/**
 * Takes the first five of the nine filters, up to "Chicken to share".
 */
const base = {
  filters: filters.slice(0, 5),
  onFilterPress: action("Filter pressed:"),
  onMorePress: action("More pressed"),
  onFilterIconPress: action("Filter icon pressed"),
};

export default {
  title: "UI/MenuFilterBar",
  component: MenuFilterBar,
  decorators: [frame("flex-1 bg-black pt-10")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: base };

export const WithSelection: Story<Props> = { args: { ...base, selectedFilter: "classics" } };

/**
 * Null stands for no handler here, and replaces the one from `base`.
 */
export const WithoutFilterIcon: Story<Props> = {
  args: { ...base, selectedFilter: "snacks", onFilterIconPress: null },
};

/**
 * Drops both the button and its handler, and shows four filters.
 */
export const WithoutMoreButton: Story<Props> = {
  args: { ...base, filters: filters.slice(0, 4), showMoreButton: false, onMorePress: null },
};

/**
 * Passes all nine filters, with the fifth one selected.
 */
export const ManyFilters: Story<Props> = { args: { ...base, filters, selectedFilter: "chicken-share" } };

/**
 * Doesn't spread `base`, so the handlers for the icon and for "more" are absent rather than null.
 */
export const Minimal: Story<Props> = {
  args: {
    filters: [
      { id: "all", label: "All" },
      { id: "chicken", label: "Chicken" },
      { id: "burgers", label: "Burgers" },
    ],
    selectedFilter: "all",
    onFilterPress: base.onFilterPress,
  },
};

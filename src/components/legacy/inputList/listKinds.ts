/** The kinds of list, as the menu names the type of a choice. */
export const BASTING = "basting";
export const CHECKBOX = "checkbox";
export const RADIO = "radio";

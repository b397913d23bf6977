import { CHECKBOX, RADIO } from "@/components/legacy/inputList";
import type { Choice } from "@/stores/menu/Choice";

/** The ingredient screens go by how many may be picked, whatever type the menu gives the choice. */
export function getListKind({ maximumOptionLimit }: Choice): string {
  return maximumOptionLimit > 1 ? CHECKBOX : RADIO;
}

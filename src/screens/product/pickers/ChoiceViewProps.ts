import type { Choice } from "@/stores/menu/Choice";

/** What every view of a choice is given. */
export type ChoiceViewProps = {
  choice: Choice;
  selectedOptions: readonly string[];
  /** The pressed value; where several may be picked, all that are picked now. */
  onChange: (selection: string | string[]) => void;
};

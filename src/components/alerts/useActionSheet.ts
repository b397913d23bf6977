import { createContext, useContext } from "react";

/** What can be done with something, each by its label. */
export type ActionChoice = { title?: string; actions: Record<string, () => void> };

export const ActionSheetContext = createContext<((choice: ActionChoice) => void) | null>(null);

/** Returns what offers a few actions on a popup, above whatever is open. */
export function useActionSheet(): (choice: ActionChoice) => void {
  const showActionSheet = useContext(ActionSheetContext);
  if (!showActionSheet) throw new Error("useActionSheet must be used within an ActionSheetHost");
  return showActionSheet;
}

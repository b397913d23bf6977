import { createElement, type ReactNode, Suspense, useCallback, useState } from "react";
import { type ActionChoice, ActionSheetContext } from "@/components/alerts/useActionSheet";
import { rare } from "@/navigation/navigators/rare";

const getActionSheet = rare("ActionSheet");

/** Serves `useActionSheet`. The sheet's code is loaded when it is first asked for. */
export function ActionSheetHost({ children }: { children: ReactNode }) {
  const [choice, setChoice] = useState<ActionChoice>();
  // A copy, so that the same choice opens a second time.
  const showActionSheet = useCallback((next: ActionChoice) => setChoice({ ...next }), []);

  return (
    <ActionSheetContext value={showActionSheet}>
      {children}
      <Suspense>{choice && createElement(getActionSheet(), { choice })}</Suspense>
    </ActionSheetContext>
  );
}

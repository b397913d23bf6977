/*
 * Offers the actions of a choice as buttons on a popup sheet, with Cancel last. Every button goes
 * through `answer`, which closes the sheet before it runs the action.
 */
import { useEffect, useRef } from "react";
import { View } from "react-native";
import { Button, PopupSheet, type SheetHandle } from "@/components/ui";
import type { ActionChoice } from "./useActionSheet";

/** Opens for each new choice, and takes one answer to it. */
export function ActionSheet({ choice }: { choice: ActionChoice }) {
  const sheet = useRef<SheetHandle>(null);
  // Holds the choice itself rather than a flag, so a new choice can be answered without a reset.
  // Being a ref, it stops a second press before any redraw.
  const answered = useRef<ActionChoice>(null);
  useEffect(() => sheet.current?.present(), [choice]);

  function answer(action?: () => void): void {
    // The sheet takes presses while it slides away.
    if (answered.current === choice) return;
    answered.current = choice;
    sheet.current?.dismiss();
    action?.();
  }

  return (
    <PopupSheet ref={sheet} title={choice.title}>
      <View className="container gap-3">
        {Object.entries(choice.actions).map(([label, action]) => (
          <Button fullWidth key={label} onPress={() => answer(action)} variant="secondary">
            {label}
          </Button>
        ))}
        <Button fullWidth onPress={() => answer()} variant="tertiary">
          Cancel
        </Button>
      </View>
    </PopupSheet>
  );
}

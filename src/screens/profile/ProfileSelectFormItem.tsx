/*
 * Shows a choice in its row at once and saves it two seconds after the last one, or as soon as the
 * screen loses focus. The ref holds the choice that still has to be sent, the state the one on
 * show. Both are given the same object, which lets a failed save tell its own choice from a newer
 * one.
 */
import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useRef, useState } from "react";
import { ListPicker, type PickerItem, ProfileListItem } from "@/components/ui";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { type InPlaceField, useSaveInPlace } from "./useSaveInPlace";

/** After the last choice, so that a slip isn't saved. */
const SAVE_DELAY_MS = 2000;

type ProfileSelectFormItemProps = InPlaceField & {
  items: readonly PickerItem[];
  placeholder: string;
  /** As it is stored. */
  value: string | null;
};

/** A detail that is picked from a list, and saves itself. */
export function ProfileSelectFormItem({ items, placeholder, value, ...field }: ProfileSelectFormItemProps) {
  const save = useSaveInPlace(field);
  const [isPicking, setIsPicking] = useState(false);
  const [choice, setChoice] = useState<{ value: string }>();
  const unsaved = useRef<{ value: string }>(undefined);
  const saveTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const shownValue = choice?.value ?? value ?? "";

  function handleChoose(chosenValue: string): void {
    unsaved.current = { value: chosenValue };
    setChoice(unsaved.current);
    clearTimeout(saveTimer.current);
    saveTimer.current = setTimeout(saveChoice, SAVE_DELAY_MS);
  }

  async function saveChoice(): Promise<void> {
    // Taken out before the wait, so that the timer and the leaving of the screen can't both send
    // the same choice.
    const chosen = unsaved.current;
    unsaved.current = undefined;
    if (!chosen || (await save(chosen.value))) return;
    // If A fails after B has been chosen, B stays on show; only A itself gives way to the stored
    // value.
    setChoice((newest) => (newest === chosen ? undefined : newest));
  }

  // Whoever leaves the screen may sign out next.
  const saveAtOnce = useEffectEvent(saveChoice);
  // Nothing happens on focus: the returned cleanup does the work, on blur and on unmount.
  useFocusEffect(useCallback(() => () => void saveAtOnce(), [saveAtOnce]));

  return (
    <>
      <ProfileListItem
        label={field.label}
        onPress={() => setIsPicking(true)}
        placeholder={placeholder}
        showChevron
        value={items.find((item) => item.value === shownValue)?.label}
      />
      <ListPicker
        items={items}
        onChoose={handleChoose}
        onClose={() => setIsPicking(false)}
        placeholder={placeholder}
        title={field.label}
        value={shownValue}
        visible={isPicking}
      />
    </>
  );
}

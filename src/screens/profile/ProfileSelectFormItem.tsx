import { useRef, useState } from "react";
import { ListPicker, type PickerItem, ProfileListItem } from "@/components/ui";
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
  // It runs on when the screen closes.
  const pendingSave = useRef<ReturnType<typeof setTimeout>>(undefined);
  const shownValue = choice?.value ?? value ?? "";

  function handleChoose(chosenValue: string): void {
    const thisChoice = { value: chosenValue };
    setChoice(thisChoice);
    clearTimeout(pendingSave.current);
    pendingSave.current = setTimeout(async () => {
      if (await save(chosenValue)) return;
      setChoice((newest) => (newest === thisChoice ? undefined : newest));
    }, SAVE_DELAY_MS);
  }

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

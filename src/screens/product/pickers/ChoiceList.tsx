import { observer } from "mobx-react-lite";
import { StylePicker, type StylePickerProps } from "@/components/legacy";
import type { Choice } from "@/stores/menu/Choice";
import { useRootStore } from "@/stores/RootStoreContext";

type ChoiceListProps = Pick<
  StylePickerProps,
  "title" | "type" | "hasError" | "values" | "pt" | "pb" | "px"
> & {
  choice: Choice;
  showImages?: boolean;
  /** Receives the option ids in place of the store. */
  onChange?: (optionIds: string[]) => void;
};

/** A choice of the product as the older list. */
export const ChoiceList = observer(function ChoiceList({
  choice,
  showImages = false,
  onChange,
  ...picker
}: ChoiceListProps) {
  const { ProductDetailsState } = useRootStore();
  const values = picker.values ?? ProductDetailsState.optionIdsForChoiceName(choice.name);

  function handleSelect(optionIds: string[]): void {
    // A list that toggles its rows would keep the old answer beside the new one, which comes last.
    const picked = choice.maximumOptionLimit === 1 ? optionIds.slice(-1) : optionIds;
    if (onChange) onChange(picked);
    else ProductDetailsState.updateChoice(choice.name, picked);
  }

  return (
    <StylePicker
      {...picker}
      items={choice.optionsForPicker.map((row) => ({
        ...row,
        disabled: row.disabled && !values.includes(row.value),
        image: showImages ? row.image : null,
      }))}
      onSelect={(rows) => handleSelect(rows.map(({ value }) => value))}
      required={choice.required}
      showClearFilter={choice.hasDisabledOptions}
      type={picker.type ?? choice.type}
      values={values}
    />
  );
});

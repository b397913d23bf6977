import { useState } from "react";
import { ListPicker, type PickerItem } from "@/components/ui/ListPicker";
import { PickerTrigger } from "./PickerTrigger";
import { Body } from "./typography";

type PickerSelectProps = {
  items: PickerItem[];
  value?: string;
  /** Also heads the list, as the choice of nothing: "". */
  placeholder?: string;
  onChange: (value: string) => void;
};

/** Shows the chosen item, and all of them in a dialog when it is pressed. */
export function PickerSelect({ items, value = "", placeholder = "", onChange }: PickerSelectProps) {
  const [isOpen, setIsOpen] = useState(false);
  const chosen = items.find((item) => item.value === value);

  return (
    <>
      <PickerTrigger onPress={() => setIsOpen(true)} placeholder={placeholder}>
        {chosen && (
          <Body color="black" variant={2}>
            {chosen.label}
          </Body>
        )}
      </PickerTrigger>
      <ListPicker
        items={items}
        onChoose={onChange}
        onClose={() => setIsOpen(false)}
        placeholder={placeholder}
        value={value}
        visible={isOpen}
      />
    </>
  );
}

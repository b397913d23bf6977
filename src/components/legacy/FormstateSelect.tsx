/*
 * Ties one form field to a dropdown or to a date and time control, as `type` decides. Both report
 * to the same handler, which marks the field as touched, stores the pick and then tells the
 * parent.
 */
import { View } from "react-native";
import { useField } from "@/components/form";
import { DateTimeField } from "@/components/ui/DateTimeField";
import type { PickerItem } from "@/components/ui/ListPicker";
import { Dropdown } from "./Dropdown";

type FormstateSelectProps = {
  name: string;
  type?: "select" | "date" | "time";
  label?: string;
  placeholder?: string;
  /**
   * Read by the dropdown alone; a date or time field never gets it.
   */
  items?: PickerItem[];
  required?: boolean;
  onChange?: (value: string | Date) => void;
  testID?: string;
};

export function FormstateSelect({
  name,
  type = "select",
  items,
  onChange,
  testID,
  ...props
}: FormstateSelectProps) {
  // The field may hold either kind of value. Only a `Date` instance reaches the date control, so a
  // string such as "18:30" shows there as nothing chosen.
  const { value, error, viewProps, setValue, touch } = useField<string | Date>(name);

  const handleChange = (picked: string | Date) => {
    touch();
    setValue(picked);
    onChange?.(picked);
  };

  return (
    <View {...viewProps} testID={testID}>
      {type === "select" ? (
        <Dropdown
          {...props}
          errorMessage={error}
          isError={!!error}
          items={items}
          onChange={handleChange}
          type={type}
          value={value}
        />
      ) : (
        <DateTimeField
          {...props}
          error={error}
          mode={type}
          onChange={handleChange}
          value={value instanceof Date ? value : null}
        />
      )}
    </View>
  );
}

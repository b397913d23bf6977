/*
 * Shows the chosen date or time in a field and opens the picker on a press. Only the open state
 * lives here: the date comes from the parent, and a pick goes back through `onChange`.
 */
import { useState } from "react";
import { DateTimePicker } from "@/components/ui/DateTimePicker";
import { DATE_TIME_FORMATS } from "@/constants";
import { dayjs } from "@/time/dayjs";
import { PickerTrigger } from "./PickerTrigger";
import { Body } from "./typography";

type DatePickerProps = {
  mode?: "date" | "time";
  date?: Date;
  placeholder?: string;
  onChange: (picked: Date) => void;
  /**
   * Read on the first render only; later changes do not open or close the picker.
   */
  initialVisible?: boolean;
};

/** The design kit's picker, behind a legacy field. */
export function DatePicker({
  mode = "date",
  date,
  placeholder,
  onChange,
  initialVisible = false,
}: DatePickerProps) {
  const [isOpen, setIsOpen] = useState(initialVisible);
  const format = mode === "time" ? DATE_TIME_FORMATS.TIME_DEFAULT : DATE_TIME_FORMATS.DATE_SLASH;
  return (
    <>
      <PickerTrigger onPress={() => setIsOpen(!isOpen)} placeholder={placeholder}>
        {date && <Body variant={3}>{dayjs(date).format(format)}</Body>}
      </PickerTrigger>
      <DateTimePicker
        date={date}
        mode={mode}
        onCancel={() => setIsOpen(false)}
        onConfirm={(picked) => {
          // The picker closes before the parent hears of the pick. Cancelling closes it too, but
          // without calling `onChange`.
          setIsOpen(false);
          onChange(picked);
        }}
        visible={isOpen}
      />
    </>
  );
}

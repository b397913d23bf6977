import { useState } from "react";
import type { PickerItem } from "@/components/ui/ListPicker";
import { Box } from "./Box";
import { DatePicker } from "./DatePicker";
import { InputContainer } from "./InputContainer";
import { InputLabel } from "./InputLabel";
import { defaultInputStyle, getStateOutline } from "./inputStyles";
import { PickerSelect } from "./PickerSelect";
import { Body } from "./typography";

type DropdownProps = {
  type: "select" | "date" | "time";
  label?: string;
  placeholder?: string;
  items?: PickerItem[];
  /** A date is read only at first: after that the field shows what was picked in it. */
  value?: string | Date;
  onChange: (value: string | Date) => void;
  required?: boolean;
  isError?: boolean;
  errorMessage?: string;
};

/** A labelled field that opens a list of choices, or the picker of a date or a time. */
export function Dropdown({
  type,
  label,
  placeholder,
  items = [],
  value,
  onChange,
  required,
  isError = false,
  errorMessage,
}: DropdownProps) {
  const [shownDate, setShownDate] = useState(value && type !== "select" ? new Date(value) : undefined);

  const handlePick = (picked: Date) => {
    onChange(picked);
    setShownDate(picked);
  };

  return (
    <InputContainer isError={isError}>
      {!!label && <InputLabel label={label} required={required} />}
      <Box justifyContent="center" mb={1} style={[defaultInputStyle, getStateOutline(isError, !!value)]}>
        {type === "select" ? (
          <PickerSelect
            items={items}
            onChange={onChange}
            placeholder={placeholder}
            value={value?.toString()}
          />
        ) : (
          <DatePicker date={shownDate} mode={type} onChange={handlePick} placeholder={placeholder} />
        )}
      </Box>
      {!!errorMessage && (
        <Body color="errorPrimary" variant={4}>
          {errorMessage}
        </Body>
      )}
    </InputContainer>
  );
}

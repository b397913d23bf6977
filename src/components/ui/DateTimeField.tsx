/*
 * Shows a date or time in a pressable box and lets the device's picker change it. A press sets
 * `isPicking`, which makes the picker visible; confirming or cancelling clears it, and a confirmed
 * value goes on to `onChange`. The picked value isn't kept here, so the parent must pass it back
 * as `value` for it to show.
 */
import { useState } from "react";
import { DATE_TIME_FORMATS, INPUT_TYPE } from "@/constants";
import { dayjs } from "@/time/dayjs";
import { DateTimePicker } from "./DateTimePicker";
import { Field, type FieldProps, fieldBox } from "./Field";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type DateTimeFieldProps = FieldProps & {
  mode?: "date" | "time";
  value?: Date | null;
  placeholder?: string;
  onChange: (picked: Date) => void;
};

export function DateTimeField({ mode = "date", value, placeholder, onChange, ...field }: DateTimeFieldProps) {
  const [isPicking, setIsPicking] = useState(false);
  const format = mode === INPUT_TYPE.TIME ? DATE_TIME_FORMATS.TIME_DEFAULT : DATE_TIME_FORMATS.DATE_SLASH;

  // The flag is cleared first, so the reset is already queued should `onChange` throw.
  const handleConfirm = (picked: Date) => {
    setIsPicking(false);
    onChange(picked);
  };

  return (
    <Field {...field}>
      <Pressable
        className={fieldBox({ hasError: !!field.error, className: "min-h-12 justify-center px-3 py-[11px]" })}
        onPress={() => setIsPicking(true)}
        testID={field.testID && `${field.testID}-button`}
      >
        <Text className={`text-base leading-relaxed-1.5 ${value ? "" : "text-grey-50"}`} numberOfLines={1}>
          {value ? dayjs(value).format(format) : placeholder}
        </Text>
      </Pressable>
      <DateTimePicker
        date={value}
        mode={mode}
        onCancel={() => setIsPicking(false)}
        onConfirm={handleConfirm}
        visible={isPicking}
      />
    </Field>
  );
}

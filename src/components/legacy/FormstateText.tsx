/*
 * Ties a form's text field to the drawn input. `useTextField` supplies the error, the handlers and
 * the input's props, `useGroupedDigits` reworks those props for types with a digit format, and
 * `type` also settles the keyboard and whether the text is hidden.
 */
import { type TextInputProps, View } from "react-native";
import { type DigitFormat, type TextFieldOptions, useGroupedDigits, useTextField } from "@/components/form";
import { TextField } from "@/components/ui/TextField";
import { formatCardNumber, groupExpiryDate, readExpiryDate } from "@/formatters";
import { KEYBOARDS, type TextInputType } from "./keyboards";

/** These win over a `formatter`. */
const DIGIT_FORMATS: Partial<Record<TextInputType, DigitFormat>> = {
  creditCard: { group: formatCardNumber },
  expiryDate: { group: groupExpiryDate, read: readExpiryDate },
};

type FormstateTextProps = Omit<TextFieldOptions, "multiline"> &
  Pick<TextInputProps, "autoCapitalize" | "autoFocus" | "placeholder" | "secureTextEntry" | "testID"> & {
    name: string;
    /**
     * A `numeric` field gets the decimal pad, whatever `KEYBOARDS` holds for it. A `password` is
     * hidden unless `secureTextEntry` is given as false.
     */
    type?: TextInputType;
    label?: string;
    required?: boolean;
    /** In place of the one that goes with the name: "new-password" where a `password` is chosen. */
    autoComplete?: TextInputProps["autoComplete"];
    containerClassName?: string;
  };

/**
 * What is set by name after the two spreads wins over them; `autoComplete` has to stand there, or
 * the hook's own choice would replace the caller's.
 */
export function FormstateText({
  name,
  type = "text",
  formatter,
  maxLength,
  onChange,
  onFocus,
  onBlur,
  autoComplete,
  containerClassName,
  secureTextEntry,
  ...props
}: FormstateTextProps) {
  const digitFormat = DIGIT_FORMATS[type];
  const { error, inputProps, viewProps } = useTextField(name, {
    formatter: digitFormat ? undefined : formatter,
    maxLength,
    onChange,
    onFocus,
    onBlur,
  });
  // Called for every type, since hooks can't be conditional; `digitFormat` is undefined for a type
  // without an entry.
  const groupedInputProps = useGroupedDigits(inputProps, digitFormat, maxLength);
  return (
    <View {...viewProps} className={containerClassName}>
      <TextField
        {...props}
        {...groupedInputProps}
        autoComplete={autoComplete ?? inputProps.autoComplete}
        canReveal={type === "password"}
        error={error}
        keyboardType={type === "numeric" ? "decimal-pad" : KEYBOARDS[type]}
        secureTextEntry={secureTextEntry ?? type === "password"}
      />
    </View>
  );
}

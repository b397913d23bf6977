import { type TextInputProps, View } from "react-native";
import { type TextFieldOptions, useGroupedDigits, useTextField } from "@/components/form";
import { TextField } from "@/components/ui/TextField";
import { formatCardNumber, formatExpiryDate } from "@/formatters";
import { KEYBOARDS, type TextInputType } from "./keyboards";

/** These win over a `formatter`. */
const FORMATTERS: Partial<Record<TextInputType, (text: string) => string>> = {
  creditCard: formatCardNumber,
  expiryDate: formatExpiryDate,
};

type FormstateTextProps = Omit<TextFieldOptions, "multiline"> &
  Pick<
    TextInputProps,
    "autoCapitalize" | "autoFocus" | "maxLength" | "placeholder" | "secureTextEntry" | "testID"
  > & {
    name: string;
    type?: TextInputType;
    label?: string;
    required?: boolean;
    /** In place of the one that goes with the name: "new-password" where a `password` is chosen. */
    autoComplete?: TextInputProps["autoComplete"];
    containerClassName?: string;
  };

export function FormstateText({
  name,
  type = "text",
  formatter,
  onChange,
  onFocus,
  onBlur,
  autoComplete,
  containerClassName,
  secureTextEntry,
  ...props
}: FormstateTextProps) {
  const { error, inputProps, viewProps } = useTextField(name, {
    formatter: FORMATTERS[type] ?? formatter,
    onChange,
    onFocus,
    onBlur,
  });
  const groupedInputProps = useGroupedDigits(inputProps, FORMATTERS[type]);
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

/*
 * Binds a text field to the form around by its `name`. The value passes through two hooks,
 * `useTextField` for the form's value and error and `useGroupedDigits` for separators, and the
 * result is spread onto TextField.
 */
import { type TextInputProps, View } from "react-native";
import { type DigitFormat, useGroupedDigits, useTextField } from "@/components/form";
import { TextField } from "@/components/ui";

type FormTextFieldProps = Pick<
  TextInputProps,
  "autoCapitalize" | "keyboardType" | "placeholder" | "secureTextEntry" | "textContentType"
> & {
  name: string;
  label: string;
  formatter?: (text: string) => string;
  /** For a field of digits with separators. */
  digitFormat?: DigitFormat;
  maxLength?: number;
  className?: string;
  testID?: string;
};

/** A required field of the card or gift card form around. */
export function FormTextField({
  name,
  formatter,
  digitFormat,
  maxLength,
  className,
  testID = name,
  ...props
}: FormTextFieldProps) {
  const { error, inputProps, viewProps } = useTextField(name, { formatter, maxLength });
  // Called for plain text fields too, with `digitFormat` undefined, because a hook can't be
  // skipped on some renders.
  const groupedInputProps = useGroupedDigits(inputProps, digitFormat, maxLength);
  // The caller's props come after the hooks' and win over them; `canReveal`, `error` and
  // `required` come last and are fixed here.
  return (
    <View {...viewProps} className={className}>
      <TextField {...groupedInputProps} {...props} canReveal={false} error={error} required testID={testID} />
    </View>
  );
}

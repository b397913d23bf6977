import { type TextInputProps, View } from "react-native";
import { useGroupedDigits, useTextField } from "@/components/form";
import { TextField } from "@/components/ui";

type FormTextFieldProps = Pick<
  TextInputProps,
  "autoCapitalize" | "keyboardType" | "maxLength" | "placeholder" | "secureTextEntry" | "textContentType"
> & {
  name: string;
  label: string;
  formatter?: (text: string) => string;
  /** For a field of digits: writes them with their separators. */
  groupDigits?: (digits: string) => string;
  className?: string;
  testID?: string;
};

/** A required field of the card or gift card form around. */
export function FormTextField({
  name,
  formatter,
  groupDigits,
  className,
  testID = name,
  ...props
}: FormTextFieldProps) {
  const { error, inputProps, viewProps } = useTextField(name, { formatter });
  const groupedInputProps = useGroupedDigits(inputProps, groupDigits);
  return (
    <View {...viewProps} className={className}>
      <TextField {...groupedInputProps} {...props} canReveal={false} error={error} required testID={testID} />
    </View>
  );
}

import { TextInput } from "react-native";
import { colors } from "@/constants";
import { Field, type FieldProps, fieldBox, type InputProps } from "./Field";

type TextAreaProps = Omit<FieldProps, "required"> & InputProps;

/** Several lines of notes. With `blurOnSubmit` the return key ends the editing instead of the line. */
export function TextArea({ label, error, maxLength, testID, ...input }: TextAreaProps) {
  return (
    <Field error={error} label={label} testID={testID}>
      <TextInput
        accessibilityLabel={label || input.placeholder}
        blurOnSubmit={false}
        className={fieldBox({
          hasError: !!error,
          className:
            "min-h-[129px] px-3 pt-2 font-barlow text-base leading-relaxed-1.5 text-flame-grill-black",
        })}
        maxLength={maxLength ?? undefined}
        multiline
        numberOfLines={5}
        placeholderTextColor={colors.grey50}
        testID={testID && `${testID}-input`}
        textAlignVertical="top"
        {...input}
      />
    </Field>
  );
}

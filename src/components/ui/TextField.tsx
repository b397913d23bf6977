import { useId, useState } from "react";
import { TextInput, View } from "react-native";
import { colors } from "@/constants";
import { fitLength, westernDigits } from "@/formatters";
import { Field, type FieldProps, fieldBox, type InputProps } from "./Field";
import { icons } from "./icons";
import { Pressable } from "./Pressable";

type TextFieldProps = FieldProps &
  InputProps & {
    containerClassName?: string;
    /** Marks the box where the caller says the error elsewhere. */
    hasError?: boolean;
    /** False for a masked text that is no password. */
    canReveal?: boolean;
  };

/** One line of text. With `secureTextEntry` it is masked, and a button shows it. */
export function TextField({
  label,
  required,
  error,
  hasError = !!error,
  containerClassName,
  maxLength,
  secureTextEntry = false,
  canReveal = true,
  testID,
  onChangeText,
  ...input
}: TextFieldProps) {
  const labelId = useId();
  const [isRevealed, setIsRevealed] = useState(false);
  const Eye = isRevealed ? icons.visibility : icons.visibilityOff;
  return (
    <Field
      className={containerClassName}
      error={error}
      label={label}
      labelId={labelId}
      required={required}
      testID={testID}
    >
      <View className={fieldBox({ hasError, className: "flex-row items-center overflow-hidden" })}>
        <TextInput
          aria-labelledby={label ? labelId : undefined}
          autoCapitalize="none"
          autoCorrect={false}
          className="min-h-[46px] min-w-0 flex-1 px-3 py-[11px] font-barlow text-[16px] text-flame-grill-black"
          onChangeText={(text) => {
            const written = secureTextEntry ? text : westernDigits(text);
            onChangeText?.(fitLength(written, input.value ?? "", maxLength));
          }}
          placeholderTextColor={colors.grey50}
          secureTextEntry={secureTextEntry && !isRevealed}
          testID={testID && `${testID}-input`}
          {...input}
        />
        {secureTextEntry && canReveal && (
          <Pressable
            accessibilityLabel={isRevealed ? "Hide password" : "Show password"}
            accessibilityRole="button"
            className="mr-1 p-2"
            onPress={() => setIsRevealed((wasRevealed) => !wasRevealed)}
          >
            <Eye fill={colors.black} height={24} width={24} />
          </Pressable>
        )}
      </View>
    </Field>
  );
}

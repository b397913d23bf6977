/*
 * Draws a labelled text input whose text the parent owns: `value` comes in, and each edit goes out
 * through `onChange`. Only the focus is kept here, to colour the outline. Style props that aren't
 * named go on to `InputContainer`, which draws the box and the error tint.
 */
import { useState } from "react";
import { type StyleProp, TextInput, type TextInputProps, type TextStyle } from "react-native";
import { fitLength } from "@/formatters";
import { InputContainer, type InputContainerProps } from "./InputContainer";
import { InputLabel } from "./InputLabel";
import { defaultInputStyle, getStateOutline } from "./inputStyles";
import { KEYBOARDS, type TextInputType } from "./keyboards";
import { useTheme } from "./theme";
import { Body } from "./typography";

type InputFieldProps = InputContainerProps &
  Pick<
    TextInputProps,
    | "accessibilityLabel"
    | "autoCapitalize"
    | "autoFocus"
    | "maxLength"
    | "placeholder"
    | "testID"
    | "textContentType"
  > & {
    /**
     * The parent must store what `onChange` reports, or the input falls back to this text.
     */
    value: string;
    /**
     * Gets the result of `fitLength`, which can differ from what was typed.
     */
    onChange: (text: string) => void;
    onFocus?: () => void;
    onBlur?: () => void;
    /**
     * Picks the keyboard; `password` hides the text too.
     */
    type?: TextInputType;
    /**
     * Also read out by screen readers, unless `accessibilityLabel` is given.
     */
    label?: string;
    required?: boolean;
    /** Shown only with `isError`. */
    errorMessage?: string;
    /**
     * Makes the input read-only and its text grey.
     */
    disabled?: boolean;
    /** Laid over the box's own style. */
    inputContainerStyle?: StyleProp<TextStyle>;
  };

/** A text input that belongs to no form. In a form, `FormstateText` is the one. */
export function InputField({
  value,
  onChange,
  onFocus,
  onBlur,
  type = "text",
  label,
  required,
  isError = false,
  errorMessage,
  disabled = false,
  inputContainerStyle,
  accessibilityLabel = label,
  autoCapitalize = "none",
  autoFocus,
  maxLength,
  placeholder,
  testID,
  textContentType,
  ...containerProps
}: InputFieldProps) {
  const { colors, fonts } = useTheme();
  const [isFocused, setIsFocused] = useState(false);
  // `maxLength` isn't handed to the `TextInput`: `fitLength` applies it, given both the new text
  // and the old. The outline counts a value of spaces as empty, since it is trimmed first.
  // `inputContainerStyle` comes last in the input's styles and so can override the outline.
  return (
    <InputContainer isError={isError} {...containerProps}>
      {!!label && <InputLabel label={label} required={required} />}
      <TextInput
        accessibilityLabel={accessibilityLabel}
        autoCapitalize={autoCapitalize}
        autoFocus={autoFocus}
        keyboardType={KEYBOARDS[type]}
        onBlur={() => {
          // The field's own state is set first, so a parent that passes no handler still gets the
          // right outline.
          setIsFocused(false);
          onBlur?.();
        }}
        onChangeText={(text) => onChange(fitLength(text, value, maxLength))}
        onFocus={() => {
          setIsFocused(true);
          onFocus?.();
        }}
        placeholder={placeholder}
        placeholderTextColor={colors.grey50}
        readOnly={disabled}
        secureTextEntry={type === "password"}
        style={[
          { color: disabled ? colors.grey500 : colors.black, fontFamily: fonts.baseFontFamily, fontSize: 18 },
          defaultInputStyle,
          getStateOutline(isError, value.trim() !== "", isFocused ? colors.info400 : undefined),
          inputContainerStyle,
        ]}
        testID={testID}
        textContentType={textContentType}
        value={value}
      />
      {isError && (
        <Body color="errorPrimary" mt={1} variant={4}>
          {errorMessage}
        </Body>
      )}
    </InputContainer>
  );
}

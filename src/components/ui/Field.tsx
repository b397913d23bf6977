import type { ReactNode, Ref } from "react";
import { type TextInput, type TextInputProps, View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { FormLabel } from "./FormLabel";
import { Text } from "./Text";

/** The white box in which a field shows its value. */
export const fieldBox = tv({
  base: "rounded-lg border bg-fresh-white",
  variants: { hasError: { true: "border-primary-red", false: "border-grey-70" } },
  defaultVariants: { hasError: false },
});

export type FieldProps = {
  label?: string;
  /** Puts a mark after the label. */
  required?: boolean;
  /** An empty text is no error. */
  error?: string | null;
  testID?: string;
};

type FieldLayoutProps = FieldProps & { labelId?: string; className?: string; children: ReactNode };

/** What every field has around its box: the label above, the error below. */
export function Field({
  label,
  labelId,
  required,
  error,
  className = "",
  testID,
  children,
}: FieldLayoutProps) {
  return (
    <View className={`gap-1.5 ${className}`} testID={testID}>
      {!!label && (
        <View className="flex-row items-center gap-0.5">
          <FormLabel nativeID={labelId}>{label}</FormLabel>
          {/* The mark's taller line must not push this box below that of an optional field beside it. */}
          {required && (
            <Text className="-my-1.5 text-lg font-semibold leading-relaxed-1.5 text-primary-red">*</Text>
          )}
        </View>
      )}
      {children}
      {!!error && (
        <Text aria-live="polite" className="text-sm leading-normal-1.35 text-primary-red">
          {error}
        </Text>
      )}
    </View>
  );
}

/** All that an input takes, its `ref` included, but its look. */
export type InputProps = Omit<TextInputProps, "className" | "style" | "maxLength"> & {
  ref?: Ref<TextInput>;
  maxLength?: number | null;
};

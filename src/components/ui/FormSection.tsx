import type { ReactNode } from "react";
import { View } from "react-native";

type FormSectionProps = {
  children: ReactNode;
  /** Off for the last section of a form. */
  showBorder?: boolean;
  testID?: string;
};

export function FormSection({ children, showBorder = true, testID }: FormSectionProps) {
  return (
    <View className={`px-4 py-8 ${showBorder ? "border-b-4 border-warm-white-3" : ""}`} testID={testID}>
      {children}
    </View>
  );
}

/*
 * Draws a label and its value on one line, the label taking the spare width so that the value ends
 * at the right edge. Both texts get the same `variant`, so a total or a discount stands out as a
 * whole line.
 */
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Text } from "@/components/ui";

const text = tv({
  variants: {
    variant: {
      default: "text-sm text-grey-70",
      total: "text-lg font-bold",
      discount: "text-sm text-primary-red",
    },
  },
});

type TotalsRowProps = {
  label: string;
  value: string;
  variant?: "default" | "total" | "discount";
  testID?: string;
};

/** One line of a bill. */
export function TotalsRow({ label, value, variant = "default", testID }: TotalsRowProps) {
  return (
    <View className="flex-row items-center gap-4" testID={testID}>
      <Text className={text({ variant, className: "flex-1" })}>{label}</Text>
      <Text className={text({ variant })}>{value}</Text>
    </View>
  );
}

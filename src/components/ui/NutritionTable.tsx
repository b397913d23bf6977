import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Text } from "./Text";

/** The amounts have columns of a fixed width, in which a larger text would break a number apart. */
const LARGEST_TEXT_SCALE = 1.4;

const rowLabel = tv({
  base: "flex-1 text-sm",
  variants: { isIndented: { true: "pl-6", false: "font-semibold" } },
});

export type NutritionRow = {
  label: string;
  /** With its unit, as is `per100g`. */
  perServe: string;
  per100g: string;
  /** A part of the row above, as saturated fat is of the total fat. */
  isIndented?: boolean;
};

type NutritionTableProps = { rows: readonly NutritionRow[]; servingSize?: string | null; testID?: string };

export function NutritionTable({ rows = [], servingSize, testID }: NutritionTableProps) {
  if (rows.length === 0) return null;
  return (
    <View testID={testID}>
      {!!servingSize && <Text className="mb-3 text-sm">Serving size {servingSize}</Text>}
      <View className="flex-row justify-end bg-grey-80 p-2">
        <Cell className="font-semibold text-fresh-white" text={"Avg Qty\nper serve"} />
        <Cell className="font-semibold text-fresh-white" text={"Avg Qty\nper 100g"} />
      </View>
      {rows.map(({ label, perServe, per100g, isIndented = false }, index) => (
        <View
          accessible
          className="flex-row items-center border-b border-grey-70 px-2 py-2.5"
          key={`${label} ${perServe}`}
          testID={testID && `${testID}-row-${index}`}
        >
          <Text className={rowLabel({ isIndented })} maxFontSizeMultiplier={LARGEST_TEXT_SCALE}>
            {label}
          </Text>
          <Cell text={perServe} />
          <Cell text={per100g} />
        </View>
      ))}
    </View>
  );
}

function Cell({ text, className = "" }: { text: string; className?: string }) {
  return (
    <Text className={`w-[90px] text-right text-sm ${className}`} maxFontSizeMultiplier={LARGEST_TEXT_SCALE}>
      {text}
    </Text>
  );
}

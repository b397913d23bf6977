import { View } from "react-native";
import { DEFAULT_PRODUCT_DISCLAIMER } from "@/constants";
import { Highlighter } from "./Highlighter";
import { ListSelect } from "./ListSelect";
import { Text } from "./Text";

type SizeSelectionSheetProps = {
  sizes: readonly {
    id: string;
    label: string;
    price?: string | null;
    obstacle?: string | null;
    isAvailable?: boolean;
  }[];
  selectedId?: string | null;
  onSelect: (id: string) => void;
  showEnergyDisclaimer?: boolean;
  testID?: string;
};

/** The content of the sheet in which the size of a drink or a side is picked. */
export function SizeSelectionSheet({
  sizes,
  selectedId,
  onSelect,
  showEnergyDisclaimer = true,
  testID,
}: SizeSelectionSheetProps) {
  return (
    <View className="container gap-4 py-4" testID={testID}>
      <Highlighter size="section-label" text="Select size" />
      <View accessibilityRole="radiogroup">
        {sizes.map(({ id, label, price, obstacle, isAvailable }, index) => (
          <ListSelect
            disabled={isAvailable === false}
            isFirst={index === 0}
            isSelected={id === selectedId}
            key={id}
            label={label}
            onPress={() => onSelect(id)}
            price={price}
            showDivider
            subtitle={obstacle}
            testID={testID && `${testID}-option-${id}`}
          />
        ))}
        {showEnergyDisclaimer && (
          // Its line lies on that of the last row, so that the two read as one.
          <Text className="-mt-px border-t border-warm-white-3 pt-4 text-sm text-grey-70">
            {DEFAULT_PRODUCT_DISCLAIMER}
          </Text>
        )}
      </View>
    </View>
  );
}

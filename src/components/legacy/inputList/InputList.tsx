import { Fragment, type ReactNode } from "react";
import { ScrollView, type ViewStyle } from "react-native";
import type { PictureSource } from "@/components/ui/useOptimizedImageSource";
import { useRootStore } from "@/stores/RootStoreContext";
import { Box } from "../Box";
import { DietaryFilterNotice } from "./DietaryFilterNotice";
import { InputListItem, type RowDetails } from "./InputListItem";
import { RADIO } from "./listKinds";

export type ListItem = RowDetails & {
  /** Unique within the list. */
  value: string;
  label: string;
  text?: string | null;
  image?: PictureSource | null;
};

export type InputListRow = ListItem & {
  isAfterSelected: boolean;
  isBeforeSelected: boolean;
  isFirst: boolean;
  isLast: boolean;
  onPress: () => void;
  selected: boolean;
  type: string;
};

/** Row details given here hold for every row that doesn't have its own. */
export type InputListProps = RowDetails & {
  items: readonly ListItem[];
  values?: readonly string[];
  /** In the order in which they were selected. */
  onSelect: (selection: ListItem[]) => void;
  /** A press in a "radio" list replaces the selection; in any other it toggles the row. */
  type?: string;
  renderItem?: (row: InputListRow) => ReactNode;
  flexDirection?: ViewStyle["flexDirection"];
  showClearFilter?: boolean;
};

/** Rows to choose from. How many may be selected is up to the caller. */
export function InputList({
  items,
  values = [],
  onSelect,
  type = RADIO,
  renderItem = (row) => <InputListItem {...row} />,
  flexDirection,
  showClearFilter = false,
  ...rowDetails
}: InputListProps) {
  const isSelected = (item?: ListItem) => !!item && values.includes(item.value);

  function toggle(pressed: ListItem): ListItem[] {
    const others = values.flatMap(
      (value) => items.find((item) => item !== pressed && item.value === value) ?? [],
    );
    return isSelected(pressed) ? others : [...others, pressed];
  }

  return (
    <ScrollView>
      {showClearFilter && <ClearFilter />}
      <Box flexDirection={flexDirection} justifyContent="space-between">
        {items.map((item, index) => (
          <Fragment key={item.value}>
            {renderItem({
              ...rowDetails,
              ...item,
              isAfterSelected: isSelected(items[index - 1]),
              isBeforeSelected: isSelected(items[index + 1]),
              isFirst: index === 0,
              isLast: index === items.length - 1,
              onPress: () => onSelect(type === RADIO ? [item] : toggle(item)),
              selected: isSelected(item),
              type,
            })}
          </Fragment>
        ))}
      </Box>
    </ScrollView>
  );
}

function ClearFilter() {
  const { DietaryPreferencesStore } = useRootStore();
  return <DietaryFilterNotice onClear={() => DietaryPreferencesStore.clearDietaryPreferences()} />;
}

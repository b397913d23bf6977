/*
 * Draws a checkbox row for each unit and keeps no state: the caller passes in the lines and the
 * ticked ids, and a press goes back to it as a listId.
 */
import { View } from "react-native";
import { CheckboxIndicator, Pressable, Text } from "@/components/ui";
import type { OrderUnit } from "@/stores/help/splitIntoUnits";

type OrderItemSelectorProps = {
  /**
   * listId has to be unique in the list. It is the React key as well as the mark of a tick, so two
   * rows sharing one would be ticked together.
   */
  lines: readonly (OrderUnit & { listId: string })[];
  tickedIds: readonly string[];
  onToggle: (listId: string) => void;
};

export function OrderItemSelector({ lines, tickedIds, onToggle }: OrderItemSelectorProps) {
  // A unit without choices is announced by its name alone, with no stray comma.
  return (
    <View className="border-t border-warm-white-3">
      {lines.map(({ choicesLabel, listId, name }) => (
        <Pressable
          accessibilityLabel={[name, choicesLabel].filter(Boolean).join(", ")}
          accessibilityRole="checkbox"
          aria-checked={tickedIds.includes(listId)}
          className="flex-row items-center gap-3 border-b border-warm-white-3 py-3.5"
          key={listId}
          onPress={() => onToggle(listId)}
          testID={`order-item-${listId}`}
        >
          <CheckboxIndicator checked={tickedIds.includes(listId)} />
          <View className="flex-1 gap-0.5">
            <Text className="text-base font-semibold leading-tight-1.2">{name}</Text>
            {!!choicesLabel && <Text className="text-sm text-grey-70">{choicesLabel}</Text>}
          </View>
        </Pressable>
      ))}
    </View>
  );
}

/*
 * Draws the order types as a row of equally wide tiles. The parent owns the choice: a press hands
 * the tile's key to `onSelect`, and the look changes once a new `selectedType` comes back.
 */
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { chosenState } from "./chosenState";
import { Icon } from "./Icon";
import { type OrderTypeKey, orderTypeChoices } from "./orderTypeChoices";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

/** Border and padding add up to the same, so a tile keeps its size when it is selected. */
const tile = tv({
  base: "flex-1 items-center gap-3 rounded-2xl",
  variants: {
    isSelected: {
      true: "border-2 border-flame-grill-black bg-white px-[14px] py-6",
      false: "border border-warm-white-5 bg-warm-white-2 px-[15px] py-[25px]",
    },
  },
});

type OrderTypeButtonSelectProps = {
  /**
   * With null or undefined no tile is selected, and all of them can be pressed.
   */
  selectedType?: OrderTypeKey | null;
  /** Not called for the tile that is selected already. */
  onSelect?: (type: OrderTypeKey) => void;
  testID?: string;
};

export function OrderTypeButtonSelect({ selectedType, onSelect, testID }: OrderTypeButtonSelectProps) {
  return (
    <View className="flex-row gap-3" testID={testID}>
      {orderTypeChoices.map(({ key, label, icon }) => {
        const isSelected = key === selectedType;
        // The selected tile stays a button, and its press is dropped in the handler. Its thicker
        // border does not shift the content: across, 2 + 14 and 1 + 15 both make 16.
        return (
          <Pressable
            accessibilityLabel={label}
            accessibilityRole="button"
            {...chosenState(isSelected)}
            className={tile({ isSelected })}
            key={key}
            onPress={() => !isSelected && onSelect?.(key)}
            testID={testID && `${testID}-${key}`}
          >
            <View className="size-10 items-center justify-center">
              <Icon height={34} name={icon} width={34} />
            </View>
            <Text className="text-center text-sm font-bold" growth="slight">
              {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Text, TextLink } from "@/components/ui";
import { useFeature } from "@/stores/flags/useFeature";

type SubCartHeaderProps = {
  name: string;
  /** Of lines, whatever their quantities. */
  itemCount: number;
  isRemoved?: boolean;
  onRemove: () => void;
  onUndo: () => void;
  isRemovalDisabled?: boolean;
};

export const SubCartHeader = observer(function SubCartHeader({
  name,
  itemCount,
  isRemoved = false,
  onRemove,
  onUndo,
  isRemovalDisabled = false,
}: SubCartHeaderProps) {
  const canRemove = useFeature("remove-from-cart");
  return (
    <View className="mt-4 min-h-7 flex-row items-center gap-3">
      <Text accessibilityRole="header" className="flex-1 text-base font-bold uppercase">
        {name}
      </Text>
      {canRemove && isRemoved && (
        <>
          <Text className="rounded-full bg-warm-white-3 px-2 py-1 text-xs font-semibold">Removed</Text>
          <TextLink onPress={onUndo}>Undo</TextLink>
        </>
      )}
      {canRemove && !isRemoved && itemCount > 0 && (
        <TextLink disabled={isRemovalDisabled} onPress={onRemove}>
          {itemCount === 1 ? "Remove 1 item" : `Remove ${itemCount} items`}
        </TextLink>
      )}
    </View>
  );
});

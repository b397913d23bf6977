import { View } from "react-native";
import { Button, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { colors } from "@/constants";

/** What is left of an order that was cleared. */
export function CartEmptyState({ onUndo }: { onUndo: () => void }) {
  return (
    <View className="container grow items-center justify-center gap-4 pb-32">
      <icons.flameFilled fill={colors.black} height={80} width={80} />
      <Text accessibilityRole="header" className="text-center text-xl font-bold leading-tight-1.2">
        All items have been removed from your order
      </Text>
      <Text className="text-center text-base">You can undo this change and get your items back.</Text>
      <View>
        <Button onPress={onUndo} variant="secondary">
          Undo
        </Button>
      </View>
    </View>
  );
}

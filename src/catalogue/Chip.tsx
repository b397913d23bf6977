import { TouchableOpacity } from "react-native";
import { Text } from "@/components/ui";
import { chosenState } from "@/components/ui/chosenState";

type ChipProps = { children: string; selected?: boolean; onPress: () => void; testID?: string };

/** The catalogue's own button: it has to work while a component of the kit is broken. */
export function Chip({ children, selected = false, onPress, testID }: ChipProps) {
  return (
    <TouchableOpacity
      activeOpacity={0.7}
      {...chosenState(selected)}
      className={`min-h-10 justify-center rounded-full px-4 ${selected ? "bg-flame-grill-black" : "bg-warm-white-3"}`}
      onPress={() => onPress()}
      accessibilityRole="button"
      testID={testID}
    >
      <Text className={`font-semibold ${selected ? "text-fresh-white" : ""}`}>{children}</Text>
    </TouchableOpacity>
  );
}

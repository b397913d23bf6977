/*
 * Draws a centred title with an optional close button in the top right corner.
 */
import { View } from "react-native";
import { RoundHeaderButton } from "./ModalSheet/RoundHeaderButton";
import { Text } from "./Text";

type ModalHeaderProps = { title: string; onClose?: () => void; testID?: string };

/**
 * The button is positioned absolutely and takes no room, so the title is padded on both sides: it
 * stays centred and doesn't run beneath the button.
 */
export function ModalHeader({ title, onClose, testID }: ModalHeaderProps) {
  return (
    <View className="p-4" testID={testID}>
      <View className={onClose && "px-10"}>
        <Text accessibilityRole="header" className="text-center font-ardels-hand text-4xl leading-tight-1.1">
          {title}
        </Text>
      </View>
      {onClose && (
        <View className="absolute top-4 right-4">
          <RoundHeaderButton kind="close" onPress={onClose} testID={testID && `${testID}-close`} />
        </View>
      )}
    </View>
  );
}

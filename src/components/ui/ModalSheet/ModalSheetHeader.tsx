/*
 * Draws a sheet's title bar with one round button at its left, which goes back or closes.
 */
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Text } from "../Text";
import { RoundHeaderButton } from "./RoundHeaderButton";

const row = tv({
  base: "flex-row items-center gap-4 bg-warm-white-2 p-4",
  variants: { isNested: { true: "border-b border-warm-white-3" } },
});

type ModalSheetHeaderProps = {
  title?: string;
  onClose?: () => void;
  /** A back button takes the place of the close button. */
  onBack?: () => void;
  testID?: string;
};

/**
 * `onBack` wins over `onClose` for the button's kind, its handler and its test id, and also adds
 * the border. The empty view at the right balances the button, so the title stays centred in the
 * row.
 */
export function ModalSheetHeader({ title, onClose, onBack, testID }: ModalSheetHeaderProps) {
  const kind = onBack ? "back" : "close";
  return (
    <View className={row({ isNested: !!onBack })} testID={testID}>
      <RoundHeaderButton kind={kind} onPress={onBack ?? onClose} testID={testID && `${testID}-${kind}`} />
      <View className="flex-1">
        {!!title && (
          <Text
            accessibilityRole="header"
            className="text-center text-xl font-bold leading-tight-1.2"
            testID={testID && `${testID}-title`}
          >
            {title}
          </Text>
        )}
      </View>
      <View className="w-9" />
    </View>
  );
}

import { Pressable } from "./Pressable";
import { Text } from "./Text";

type TextLinkProps = { children: string; onPress: () => void; disabled?: boolean; testID?: string };

export function TextLink({ children, onPress, disabled, testID }: TextLinkProps) {
  return (
    <Pressable accessibilityRole="link" disabled={disabled} hitSlop={12} onPress={onPress} testID={testID}>
      <Text className={`text-sm leading-tight-1.2 underline ${disabled ? "text-grey-30" : ""}`}>
        {children}
      </Text>
    </Pressable>
  );
}

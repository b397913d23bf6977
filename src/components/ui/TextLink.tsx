import { Pressable } from "./Pressable";
import { Text } from "./Text";

type TextLinkProps = { children: string; onPress: () => void; testID?: string };

export function TextLink({ children, onPress, testID }: TextLinkProps) {
  return (
    <Pressable accessibilityRole="link" hitSlop={12} onPress={onPress} testID={testID}>
      <Text className="text-sm leading-tight-1.2 underline">{children}</Text>
    </Pressable>
  );
}

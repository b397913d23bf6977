import { Platform, View } from "react-native";
import { Field, fieldBox } from "./Field";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

const KEPT_LAST_CHARACTERS = 6;

type TextFieldWithActionProps = {
  label?: string;
  value: string;
  actionText?: string;
  onActionPress?: () => void;
  testID?: string;
};

/** A value that can't be edited, such as a link, and what can be done with it. */
export function TextFieldWithAction({
  label,
  value,
  actionText,
  onActionPress,
  testID,
}: TextFieldWithActionProps) {
  return (
    <Field label={label} testID={testID}>
      <View className={fieldBox({ className: "min-h-12 flex-row items-center gap-3 px-3" })}>
        <CutInTheMiddle testID={testID && `${testID}-value`} text={value} />
        {!!actionText && onActionPress && (
          <Pressable
            accessibilityLabel={actionText}
            accessibilityRole="button"
            className="justify-center self-stretch"
            onPress={onActionPress}
            testID={testID && `${testID}-action`}
          >
            <Text className="text-lg font-semibold underline">{actionText}</Text>
          </Pressable>
        )}
      </View>
    </Field>
  );
}

function CutInTheMiddle({ text, testID }: { text: string; testID?: string }) {
  if (Platform.OS !== "web") {
    return (
      <Text className="flex-1 text-sm" ellipsizeMode="middle" numberOfLines={1} testID={testID}>
        {text}
      </Text>
    );
  }
  // A browser cuts a line only at its end.
  return (
    <View className="flex-1 flex-row" testID={testID}>
      <Text className="shrink text-sm" numberOfLines={1}>
        {text.slice(0, -KEPT_LAST_CHARACTERS)}
      </Text>
      <Text className="shrink-0 text-sm">{text.slice(-KEPT_LAST_CHARACTERS)}</Text>
    </View>
  );
}

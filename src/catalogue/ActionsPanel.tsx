/*
 * Lists the logged actions of a story with their arguments, and offers to clear them once there
 * are some. As an observer it draws again when the log changes.
 */
import { observer } from "mobx-react-lite";
import { ScrollView, View } from "react-native";
import { Text } from "@/components/ui";
import { actionLog, clearActionLog } from "./actionLog";
import { Chip } from "./Chip";

export const ActionsPanel = observer(function ActionsPanel() {
  return (
    <View className="h-56 border-b border-warm-white-3">
      <ScrollView contentContainerClassName="gap-2 p-4 pr-24">
        {actionLog.length === 0 && (
          <Text className="text-grey-70">What you press in the story is listed here.</Text>
        )}
        {actionLog.map(({ id, name, args }) => (
          <Text key={id} numberOfLines={3}>
            <Text className="font-bold">{name}</Text> {args.map(describe).join(", ")}
          </Text>
        ))}
      </ScrollView>
      {actionLog.length > 0 && (
        <View className="absolute top-2 right-4">
          <Chip onPress={clearActionLog}>Clear</Chip>
        </View>
      )}
    </View>
  );
});

/**
 * Keeps a line readable for whatever a handler was given. JSON.stringify returns undefined for a
 * function or undefined, so the type's name stands in, and it throws on a circular object, which
 * String can still show.
 */
function describe(value: unknown): string {
  if (typeof value === "object" && value && "nativeEvent" in value) return "event";
  try {
    return JSON.stringify(value) ?? typeof value;
  } catch {
    return String(value);
  }
}

import { View } from "react-native";
import { Text } from "./Text";

type LineNotesProps = { notes: readonly (string | null | undefined)[]; size: "text-xs" | "text-sm" };

/** The grey lines under the name of an ordered product: its options, its energy. Empty ones are left out. */
export function LineNotes({ notes, size }: LineNotesProps) {
  return notes.filter(Boolean).map((note, index) => (
    <Text className={`leading-normal-1.4 text-grey-50 ${size}`} key={index}>
      {note}
    </Text>
  ));
}

/** The black chips of an ordered product, such as "Free gift". */
export function LineTags({ tags, className }: { tags: readonly string[]; className: string }) {
  return (
    <View className={`flex-row flex-wrap gap-2 ${className}`}>
      {tags.map((tag) => (
        <View className="rounded bg-flame-grill-black px-2 py-0.5" key={tag}>
          <Text className="text-sm font-semibold text-fresh-white">{tag}</Text>
        </View>
      ))}
    </View>
  );
}

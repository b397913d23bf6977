import { View } from "react-native";
import { Highlighter } from "./Highlighter";
import { Text } from "./Text";

type SectionHeaderProps = { title: string; required?: boolean; subtitle?: string | null; testID?: string };

export function SectionHeader({ title, required = false, subtitle, testID }: SectionHeaderProps) {
  return (
    <View className="mb-3 gap-3" testID={testID}>
      <View className="flex-row items-center justify-between gap-3">
        <Highlighter size="section-label" text={title} />
        {required && (
          <Text className="text-[15px] leading-snug-1.3 tracking-tight text-grey-70">Required</Text>
        )}
      </View>
      {!!subtitle && <Text className="text-base leading-relaxed-1.5">{subtitle}</Text>}
    </View>
  );
}

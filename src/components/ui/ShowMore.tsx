import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { TurningChevron } from "./TurningChevron";

type ShowMoreProps = { label?: string; isExpanded?: boolean; onPress: () => void; testID?: string };

export function ShowMore({ label = "View all", isExpanded = false, onPress, testID }: ShowMoreProps) {
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      aria-expanded={isExpanded}
      className="flex-row items-center justify-center gap-2 py-3"
      onPress={onPress}
      testID={testID}
    >
      <Text className="shrink text-lg leading-tight-1.2" testID={testID && `${testID}-label`}>
        {label}
      </Text>
      <TurningChevron
        durationMs={200}
        icon={icons.angleDown}
        isTurned={isExpanded}
        testID={testID && `${testID}-icon`}
      />
    </Pressable>
  );
}

/*
 * Shows where the reader is and passes on where they want to go: arrows step through the variants,
 * and chips open or close the panels. It keeps no state, as both the variant and the open panel
 * come from its parent. The one thing it reads for itself is the action log, which is why it is an
 * observer.
 */
import { observer } from "mobx-react-lite";
import { TouchableOpacity, View } from "react-native";
import { Text } from "@/components/ui";
import { Icon } from "@/components/ui/Icon";
import { actionLog } from "./actionLog";
import { Chip } from "./Chip";
import type { Variant } from "./collectStories";

/**
 * The chips stand in this order, and `Panel` takes its names from here.
 */
const PANELS = ["Stories", "Controls", "Actions"] as const;

export type Panel = (typeof PANELS)[number];

type CatalogueBarProps = {
  variant: Variant;
  panel: Panel | undefined;
  /**
   * Undefined closes the open panel.
   */
  onPanelChange: (panel: Panel | undefined) => void;
  onStep: (by: number) => void;
};

export const CatalogueBar = observer(function CatalogueBar({
  variant,
  panel,
  onPanelChange,
  onStep,
}: CatalogueBarProps) {
  // Pressing the chip of the open panel closes it. The number on Actions is the newest entry's id,
  // not the length of the log, which is cut at 100: after 150 calls it reads 150.
  return (
    <View className="px-2 pb-2">
      <View className="flex-row items-center">
        <StepButton icon="angleLeft" label="Previous story" onPress={() => onStep(-1)} />
        <Text
          className="flex-1 text-center text-grey-70"
          ellipsizeMode="middle"
          numberOfLines={1}
          testID="story-name"
        >
          {variant.meta.title.split("/").at(-1)} ·{" "}
          <Text className="font-bold text-black">{variant.label}</Text>
        </Text>
        <StepButton icon="angleRight" label="Next story" onPress={() => onStep(1)} />
      </View>
      <View className="flex-row justify-center gap-2">
        {PANELS.map((name) => (
          <Chip
            key={name}
            onPress={() => onPanelChange(name === panel ? undefined : name)}
            selected={name === panel}
          >
            {name === "Actions" && actionLog[0] ? `${name} (${actionLog[0].id})` : name}
          </Chip>
        ))}
      </View>
    </View>
  );
});

/**
 * The button holds only an icon, so the label is what names it to a screen reader and to the
 * tests.
 */
function StepButton({ icon, label, onPress }: { icon: string; label: string; onPress: () => void }) {
  return (
    <TouchableOpacity
      aria-label={label}
      className="h-10 w-12 items-center justify-center"
      onPress={onPress}
      accessibilityRole="button"
    >
      <Icon height={20} name={icon} width={20} />
    </TouchableOpacity>
  );
}

/*
 * Shows the points a member has beside those the order needs, with one switch for using them. The
 * state belongs to the parent: a press only reports the wanted value, and the card changes when
 * enabled comes back changed. It doesn't compare the two amounts, so the parent must set disabled
 * when points fall short.
 */
import { View } from "react-native";
import { Pressable, Text, ToggleSwitch } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { TEST_IDS } from "@/constants";
import { addThousandsSeparators } from "@/formatters";

const TITLE = "Zesta-Perks Points";

type RedeemPointsCardProps = {
  availablePoints?: number;
  requiredPoints?: number;
  enabled?: boolean;
  /**
   * Receives the state that is wanted, not the present one: a press on the card while enabled is
   * false passes true.
   */
  onToggle: (enabled: boolean) => void;
  disabled?: boolean;
  /** Only a screen reader says it. */
  disabledMessage?: string;
  testID?: string;
};

/** The switch for points that can only pay a whole order. */
export function RedeemPointsCard({
  availablePoints = 0,
  requiredPoints = 0,
  enabled = false,
  onToggle,
  disabled = false,
  disabledMessage,
  testID = TITLE,
}: RedeemPointsCardProps) {
  const available = `Available: ${addThousandsSeparators(availablePoints)}`;
  const required = `Required: ${addThousandsSeparators(requiredPoints)}`;
  // When disabled with a message, the label gives that reason in place of the amounts. Disabled
  // without a message, it still reads out the amounts.
  return (
    <Pressable
      accessibilityLabel={`${TITLE}. ${(disabled && disabledMessage) || `${available} | ${required}`}`}
      accessibilityRole="switch"
      aria-checked={enabled}
      className="flex-row items-center gap-3 rounded-lg bg-fresh-white p-4"
      disabled={disabled}
      onPress={() => onToggle(!enabled)}
      testID={testID}
    >
      <icons.duredorivuLogo height={24} width={32} />
      <View className="flex-1 gap-0.5">
        <Text className="text-base font-semibold">{TITLE}</Text>
        <View className="flex-row flex-wrap items-center gap-x-2">
          <Text className="text-xs text-grey-70">{available}</Text>
          <View className="h-3 w-px bg-grey-30" />
          <Text className="text-xs text-grey-70">{required}</Text>
        </View>
      </View>
      {/* To a screen reader the whole card is the switch. */}
      <View aria-hidden>
        <ToggleSwitch
          accessibilityLabel={`Redeem ${TITLE}`}
          disabled={disabled}
          enabled={enabled}
          onToggle={onToggle}
          testID={enabled ? TEST_IDS.SELECTED : undefined}
        />
      </View>
    </Pressable>
  );
}

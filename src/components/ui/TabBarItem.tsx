import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Icon } from "./Icon";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

/** The bar has one height, on which the sheets above it count. */
const MAX_TEXT_SCALE = 1.15;

const tabLabel = tv({
  base: "mt-[7px] text-center text-xs font-semibold leading-tight-1.2",
  variants: { active: { true: "text-primary-red", false: "text-flame-grill-black" } },
});

export type TabBarItemProps = {
  /** A name in the icon registry. */
  icon: string;
  label: string;
  active?: boolean;
  badge?: number | null;
  onPress?: (() => void) | null;
  testID?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
};

export function TabBarItem({
  icon,
  label,
  active = false,
  badge,
  onPress,
  testID,
  accessibilityLabel = label,
  accessibilityHint,
}: TabBarItemProps) {
  const item = (
    <View className="w-[70px] items-center pt-[10px]" testID={testID}>
      <View>
        <Icon name={icon} width={26} height={26} fill="none" stroke={active ? "hot" : "black"} />
        {badge != null && badge > 0 && <CountBadge count={badge} />}
      </View>
      <Text className={tabLabel({ active })} maxFontSizeMultiplier={MAX_TEXT_SCALE}>
        {label}
      </Text>
    </View>
  );
  if (!onPress) return item;
  return (
    <Pressable
      aria-selected={active}
      accessibilityHint={accessibilityHint}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="tab"
      // Five tabs are wider than a narrow phone.
      className="shrink items-center"
      onPress={onPress}
      testID={testID && `${testID}-pressable`}
    >
      {item}
    </Pressable>
  );
}

function CountBadge({ count }: { count: number }) {
  return (
    <View className="absolute -top-1 -right-1 h-[18px] min-w-[18px] items-center justify-center rounded-full bg-primary-red px-1">
      <Text
        className="text-[10px] font-bold leading-none text-fresh-white"
        maxFontSizeMultiplier={MAX_TEXT_SCALE}
      >
        {count > 99 ? "99+" : count}
      </Text>
    </View>
  );
}

import { memo } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { TAB_BAR_CONTENT } from "@/constants";
import { TabBarItem, type TabBarItemProps } from "./TabBarItem";

type BottomTab = { route: string } & Omit<TabBarItemProps, "active" | "onPress">;

type BottomTabBarProps = {
  tabs: BottomTab[];
  activeRoute: string;
  /** The same function at each drawing, or all tabs are drawn again with the bar. */
  onTabPress?: (route: string) => void;
  testID?: string;
};

export function BottomTabBar({ tabs, activeRoute, onTabPress, testID }: BottomTabBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View className="bg-warm-white-4" style={{ paddingBottom: bottom }} testID={testID}>
      <View
        accessibilityRole="tablist"
        className="flex-row justify-around px-5"
        // The labels end at the row's lower edge, which without an inset is that of the screen.
        style={{ height: TAB_BAR_CONTENT, bottom: bottom === 0 ? 4 : 0 }}
      >
        {tabs.map(({ route, ...tab }) => (
          <Tab key={route} active={route === activeRoute} onPress={onTabPress} route={route} {...tab} />
        ))}
      </View>
    </View>
  );
}

type TabProps = BottomTab & { active: boolean; onPress?: (route: string) => void };

const Tab = memo(function Tab({ route, onPress, ...item }: TabProps) {
  return <TabBarItem {...item} onPress={() => onPress?.(route)} />;
});

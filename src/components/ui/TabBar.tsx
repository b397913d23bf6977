/*
 * Draws a row of equally wide tabs and marks the selected one with bolder text and a red line. The
 * caller owns the selection: a press reports the tab's value through `onTabChange`, and the mark
 * moves once `activeTab` comes back changed.
 */
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

const tabLabel = tv({
  base: "py-3 text-center text-base leading-1.4",
  variants: { isSelected: { true: "font-semibold", false: "font-normal" } },
});

/**
 * `Value` ties the three props together, so a caller with a union of names gets that same union in
 * its handler.
 */
type TabBarProps<Value> = {
  /**
   * Values serve as React keys and as test id endings, so they must differ from one another.
   */
  tabs: readonly { value: Value; label: string }[];
  /**
   * If it matches none of the tabs, none is marked.
   */
  activeTab: Value;
  /** Also told of a press on the tab that is selected. */
  onTabChange: (value: Value) => void;
  testID?: string;
};

/** Switches between the views of one screen. */
export function TabBar<Value extends string>({ tabs, activeTab, onTabChange, testID }: TabBarProps<Value>) {
  return (
    <View accessibilityRole="tablist" className="flex-row border-b border-grey-30" testID={testID}>
      {tabs.map(({ value, label }) => {
        const isSelected = value === activeTab;
        return (
          <Pressable
            accessibilityLabel={label}
            accessibilityRole="tab"
            aria-selected={isSelected}
            className="flex-1"
            key={value}
            onPress={() => onTabChange(value)}
            testID={testID && `${testID}-${value}`}
          >
            <Text className={tabLabel({ isSelected })}>{label}</Text>
            {isSelected && <View className="absolute bottom-0 h-1 w-full bg-primary-red" />}
          </Pressable>
        );
      })}
    </View>
  );
}

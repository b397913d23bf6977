/*
 * Draws up to two equal buttons side by side, each with a drawing over its label. `MenuButtons`
 * decides which ones show and what they say, and `MenuButton` gives both the same look. Where a
 * press leads is left to the caller's handlers.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { Circle, Path, Svg } from "react-native-svg";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type MenuButtonsProps = {
  onHelpPress: () => void;
  /**
   * Optional, but the button doesn't depend on it: without a handler it still shows, and a press
   * does nothing. Hide it with `showGroupOrderButton`.
   */
  onGroupOrderPress?: () => void;
  showHelpButton?: boolean;
  showGroupOrderButton?: boolean;
  /**
   * Changes only the label. The same handler is called in both cases.
   */
  isInGroup?: boolean;
  testID?: string;
};

/** What the menu offers a table before its categories: the quiz, and ordering together. */
export function MenuButtons({
  onHelpPress,
  onGroupOrderPress,
  showHelpButton = true,
  showGroupOrderButton = true,
  isInGroup = false,
  testID,
}: MenuButtonsProps) {
  // The fallback serves the buttons alone, giving "menu-button-help" and
  // "menu-button-group-order". The row around them gets just the `testID` that was passed.
  const buttonID = testID || "menu-button";
  return (
    <View className="container flex-row gap-3" testID={testID}>
      {showHelpButton && (
        <MenuButton label="Help me choose" onPress={onHelpPress} testID={`${buttonID}-help`}>
          <icons.questionCircle height={32} width={32} />
        </MenuButton>
      )}
      {showGroupOrderButton && (
        <MenuButton
          label={isInGroup ? "View group order" : "Start group order"}
          onPress={() => onGroupOrderPress?.()}
          testID={`${buttonID}-group-order`}
        >
          <GroupDrawing />
        </MenuButton>
      )}
    </View>
  );
}

type MenuButtonProps = { label: string; onPress: () => void; testID: string; children: ReactNode };

/**
 * `flex-1` shares the width equally, and a button left on its own fills the row.
 */
function MenuButton({ label, onPress, testID, children }: MenuButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      className="min-h-[85px] flex-1 items-center justify-center gap-1 rounded-2xl bg-fresh-white p-2"
      onPress={onPress}
      testID={testID}
    >
      <View className="h-8 justify-center">{children}</View>
      <Text className="text-center text-base font-semibold leading-normal-1.4">{label}</Text>
    </Pressable>
  );
}

/**
 * Three people, the middle one larger. The view box has the same 32 by 16 as the size, so one unit
 * of the drawing is one pixel of layout.
 */
function GroupDrawing() {
  return (
    <Svg height={16} viewBox="0 0 32 16" width={32}>
      <Circle cx={5.5} cy={6.5} r={2.7} />
      <Circle cx={16} cy={4} r={4} />
      <Circle cx={26.5} cy={6.5} r={2.7} />
      <Path d="M8 16v-1.5c0-3 3.5-5 8-5s8 2 8 5V16zM0 16v-1.5c0-2.5 3-4.1 7-3.9Q6 12.3 6 14.5V16zM32 16v-1.5c0-2.5-3-4.1-7-3.9q1 1.7 1 3.9V16z" />
    </Svg>
  );
}

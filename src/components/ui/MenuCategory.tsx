import type { ReactNode } from "react";
import { View } from "react-native";
import type { Daypart } from "@/time/daypart";
import { DaypartWarning } from "./DaypartWarning";
import { Highlighter } from "./Highlighter";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type MenuCategoryProps = {
  title: string;
  /** A text, or runs of text. */
  description?: ReactNode;
  daypart?: Daypart | null;
  timezone?: string | null;
  /** Shown only together with `onLinkPress`. */
  linkText?: string | null;
  onLinkPress?: (() => void) | null;
  /** They get the full width, so that a carousel can run to the screen's edges. */
  children?: ReactNode;
  testID?: string;
};

/** A titled block of the menu or the home tab. */
export function MenuCategory({
  title,
  description,
  daypart,
  timezone,
  linkText,
  onLinkPress,
  children,
  testID,
}: MenuCategoryProps) {
  return (
    <View className="gap-4" testID={testID}>
      <View className="container gap-3">
        <View className="flex-row flex-wrap items-center justify-between gap-x-4 gap-y-2">
          <Highlighter isHeading size="category" text={title} />
          {!!linkText && onLinkPress && (
            <Pressable hitSlop={12} onPress={onLinkPress}>
              <Text className="text-sm leading-tight-1.2 underline">{linkText}</Text>
            </Pressable>
          )}
        </View>
        {!!description && <Text className="text-lg leading-[24px]">{description}</Text>}
        {daypart && <DaypartWarning daypart={daypart} timezone={timezone} />}
      </View>
      {children}
    </View>
  );
}

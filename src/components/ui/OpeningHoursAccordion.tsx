/*
 * Shows a heading that opens and closes a list of days with their hours. The open state lives here
 * and changes only with a press on the heading, which also turns the chevron and changes the
 * spoken label. Public holidays are appended as one more day, so they are drawn and read aloud
 * like the rest. Closing removes the rows from the tree instead of hiding them.
 */
import { type ReactNode, useState } from "react";
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { TurningChevron } from "./TurningChevron";

/**
 * A line separates rows, so the last one has none. Day and hours wrap onto two lines when large
 * text leaves no room for both.
 */
const row = tv({
  base: "flex-row flex-wrap items-center justify-between gap-x-4 py-3",
  variants: { isLast: { false: "border-b border-warm-white-3" } },
});

type OpeningHoursAccordionProps = {
  title?: string;
  /**
   * Shown in the order given. Day and hours together make a row's key, so the same pair must not
   * occur twice.
   */
  items?: readonly { day: string; hours: string }[];
  publicHolidayHours?: string | null;
  /**
   * Read at the first render only; a later change doesn't open or close the list.
   */
  initialExpanded?: boolean;
  /** Stands in the space between the heading and the hours, and stays when they close. */
  children?: ReactNode;
  testID?: string;
};

export function OpeningHoursAccordion({
  title = "Opening hours",
  items = [],
  publicHolidayHours,
  initialExpanded = true,
  children,
  testID,
}: OpeningHoursAccordionProps) {
  const [isExpanded, setExpanded] = useState(initialExpanded);
  // Added before the rows are drawn, so that the last-row test counts it: after seven days it has
  // index 7, and Sunday keeps its line. Null or an empty text adds nothing.
  const days = publicHolidayHours ? [...items, { day: "Public holidays", hours: publicHolidayHours }] : items;
  return (
    <View testID={testID}>
      <Pressable
        accessibilityHint="Double tap to toggle opening hours"
        accessibilityLabel={`${title}, ${isExpanded ? "expanded" : "collapsed"}`}
        accessibilityRole="button"
        className="flex-row items-center justify-between gap-4 py-2"
        onPress={() => setExpanded((wasExpanded) => !wasExpanded)}
        testID={testID && `${testID}-header`}
      >
        <Text className="shrink text-xl font-semibold">{title}</Text>
        <TurningChevron durationMs={300} icon={icons.angleUp} isTurned={!isExpanded} />
      </Pressable>
      {children}
      {isExpanded && (
        <View className="mt-4 rounded-2xl bg-fresh-white px-4 py-1" testID={testID && `${testID}-content`}>
          {days.map(({ day, hours }, index) => (
            <View
              accessibilityLabel={`${day}: ${hours}`}
              accessibilityRole="text"
              accessible
              className={row({ isLast: index === days.length - 1 })}
              key={`${day} ${hours}`}
            >
              <Text className="text-base font-semibold leading-normal-1.4">{day}</Text>
              <Text className="text-base leading-relaxed-1.5">{hours}</Text>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

import type { ReactNode } from "react";
import { View } from "react-native";
import { Highlighter, Text } from "@/components/ui";

type SectionProps = {
  heading: string;
  /** At the other end of the heading's row. */
  note?: ReactNode;
  subtitle?: string | null;
  /** They bring their own side inset: a carousel runs to the edge. */
  children?: ReactNode;
};

/** One question of the product sheet. */
export function Section({ heading, note, subtitle, children }: SectionProps) {
  return (
    <View className="gap-4 pt-9">
      <View className="container flex-row items-center justify-between gap-3">
        <View accessibilityRole="header" accessible className="shrink">
          <Highlighter size="section-label" text={heading} />
        </View>
        {note}
      </View>
      {!!subtitle && <Text className="container text-base">{subtitle}</Text>}
      {children}
    </View>
  );
}

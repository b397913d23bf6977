/*
 * Lays out a page that shows several states of a component under one title, each state in a titled
 * block of its own.
 */
import type { ReactNode } from "react";
import { ScrollView, View } from "react-native";
import { Text } from "@/components/ui";

type ShowcaseProps = { title: string; description?: string; children: ReactNode };

/** One scrolling page with an `Example` for each state of a component. */
export function Showcase({ title, description, children }: ShowcaseProps) {
  return (
    <ScrollView className="flex-1" contentContainerClassName="gap-6 p-4">
      <View className="gap-1">
        <Text className="text-2xl font-bold">{title}</Text>
        {!!description && <Text className="text-grey-70">{description}</Text>}
      </View>
      {children}
    </ScrollView>
  );
}

/**
 * Neither scrolls nor keeps a distance from its neighbours: both come from the `Showcase` around
 * it.
 */
export function Example({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View className="gap-2">
      <Text className="font-semibold text-grey-70">{title}</Text>
      {children}
    </View>
  );
}

/*
 * Draws the current route's name as a heading, with buttons that lead back or on to other routes,
 * and any children below them. The route and its place come from React Navigation's hooks, so the
 * screen needs no navigation props.
 */
import { CommonActions, useNavigation, useNavigationState, useRoute } from "@react-navigation/native";
import type { ReactNode } from "react";
import { Pressable, View } from "react-native";
import { Screen } from "@/components/legacy/Screen";
import { Text } from "@/components/ui/Text";
import type { RouteName } from "@/navigation/routes";

/**
 * Each route name in leadsTo is also its button's React key, so a list must not hold one twice.
 */
type PlaceholderScreenProps = { leadsTo?: RouteName[]; children?: ReactNode };

/** Holds the place of a screen that isn't built yet: names its route, and leads on to what opens from there. */
export function PlaceholderScreen({ leadsTo = [], children }: PlaceholderScreenProps) {
  const { key, name } = useRoute();
  const navigation = useNavigation();
  // Compared by key, as one route name can be open several times. The first screen of its
  // navigator gets no Back button.
  const isFirst = useNavigationState(({ routes }) => routes[0]?.key === key);

  return (
    <Screen edges={["top"]}>
      <View className="container gap-2 py-4">
        <Text accessibilityRole="header" className="text-xl font-semibold">
          {name}
        </Text>
        <View className="flex-row flex-wrap gap-2">
          {!isFirst && <PlaceholderButton label="Back" onPress={navigation.goBack} />}
          {leadsTo.map((route) => (
            <PlaceholderButton
              key={route}
              label={route}
              onPress={() => navigation.dispatch(CommonActions.navigate(route))}
            />
          ))}
        </View>
      </View>
      {children}
    </Screen>
  );
}

function PlaceholderButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      className="rounded-full bg-warm-white-4 px-4 py-2"
      onPress={onPress}
    >
      <Text>{label}</Text>
    </Pressable>
  );
}

import { View } from "react-native";
import { Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { colors, MAX_LOCATION_DISTANCE } from "@/constants";

export function NoRestaurantResults({ locationName }: { locationName?: string }) {
  const place = locationName ? `'${locationName}'` : "your search";
  return (
    <View aria-live="polite" className="flex-1 items-center justify-center gap-2 px-8 pb-16">
      <icons.flames fill={colors.grey30} height={56} width={56} />
      <Text accessibilityRole="header" className="text-xl font-semibold">
        No results
      </Text>
      <Text className="text-center text-base text-grey-70">
        {`Unfortunately we don't have a restaurant within ${MAX_LOCATION_DISTANCE / 1000}km of ${place}.`}
      </Text>
    </View>
  );
}

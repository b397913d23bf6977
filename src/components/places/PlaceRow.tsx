/*
 * Draws one pressable row for any kind of place. `getLines` turns the place into a main line and
 * perhaps a second one, each cut to a single line of text, so the row itself needn't know the
 * kinds apart.
 */
import { View } from "react-native";
import { Pressable, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { colors } from "@/constants";
import type { Place } from "./Place";

export function PlaceRow({ place, onPress }: { place: Place; onPress: () => void }) {
  const [main, second] = getLines(place);
  return (
    <Pressable
      accessibilityRole="button"
      className="min-h-14 flex-row items-center gap-3 border-b border-warm-white-4 py-2"
      onPress={onPress}
    >
      <icons.location fill={colors.black} height={24} width={24} />
      <View className="flex-1">
        <Text className="text-base font-semibold" numberOfLines={1}>
          {main}
        </Text>
        {!!second && (
          <Text className="text-sm text-grey-70" numberOfLines={1}>
            {second}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

/**
 * The kinds carry no tag, so the keys they hold tell them apart: `address` marks a used address,
 * `geometry` the current location, and what remains is a prediction. A new kind needs its own
 * check before the last line.
 */
function getLines(place: Place): [string, string?] {
  if ("address" in place) return [place.address.street, `${place.address.suburb}, ${place.address.state}`];
  if ("geometry" in place) return [place.description];
  return [place.structured_formatting.main_text, place.structured_formatting.secondary_text];
}

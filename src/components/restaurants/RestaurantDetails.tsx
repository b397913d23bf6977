import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { Body, Subheading } from "@/components/legacy/typography";
import { useFeature } from "@/stores/flags/useFeature";
import { RestaurantStatus, type RestaurantStatusProps } from "./RestaurantStatus";
import type { SelectedLocation } from "./SelectedLocation";
import { useFormattedDistance } from "./useFormattedDistance";

type RestaurantDetailsProps = Pick<RestaurantStatusProps, "restaurant" | "type" | "navigation"> & {
  /** A callout shows its distance from here. */
  selectedLocation?: SelectedLocation;
  /** Greys name and address in a list. */
  disabled?: boolean;
  children?: ReactNode;
};

/** A restaurant in brief, for a row or for a callout on the map. */
export const RestaurantDetails = observer(function RestaurantDetails({
  restaurant,
  type = "list",
  selectedLocation,
  disabled = false,
  navigation,
  children,
}: RestaurantDetailsProps) {
  const distance = useFormattedDistance(restaurant, selectedLocation);
  const status = useIsComingSoon(restaurant.id) ? (
    <Subheading variant={5}>New Restaurant - Grilling Soon!</Subheading>
  ) : (
    <RestaurantStatus displayAsList navigation={navigation} restaurant={restaurant} type={type} />
  );

  if (type === "callout") {
    return (
      <View className="gap-3">
        <View className="flex-row gap-2">
          <View className="flex-1">
            <Body fontWeight="600" variant={2}>
              {restaurant.formattedName}
            </Body>
            <Body variant={4}>{restaurant.formattedAddress}</Body>
          </View>
          {!!distance && (
            <Body color="greyPrimary" variant={4}>
              {distance}
            </Body>
          )}
        </View>
        {status}
        {children}
      </View>
    );
  }

  const { address1, suburb, state } = restaurant.address;
  const color = disabled ? "greyPrimary" : "black";
  return (
    <View className="gap-1">
      <Body color={color} fontWeight="600" numberOfLines={1} variant={2}>
        {restaurant.formattedName}
      </Body>
      <Body color={color} numberOfLines={1} variant={4}>
        {`${address1}, ${suburb} ${state}`}
      </Body>
      {status}
      {children}
    </View>
  );
});

function useIsComingSoon(restaurantId: string): boolean {
  const { restaurantIds } = useFeature("coming-soon-restaurant-whitelist") || {};
  // The flag's ids come as numbers as well as texts.
  return restaurantIds?.some((id) => Number(id) === Number.parseInt(restaurantId, 10)) ?? false;
}

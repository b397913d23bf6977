import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Box, type BoxProps } from "@/components/legacy/Box";
import { LinkButton } from "@/components/legacy/LinkButton";
import { Body } from "@/components/legacy/typography";
import { navigationService } from "@/navigation/navigationService";
import type { RouteParams } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { ServiceBadge, ServiceMark } from "./ServiceBadge";

/** It offers every service while it is open, whatever its record says. */
const FULL_SERVICE_RESTAURANT_ID = "280";
const MOST_ALTERNATIVES = 3;

type Navigation = { navigate(name: "ClosestRestaurants", params: RouteParams["ClosestRestaurants"]): void };

export type RestaurantStatusProps = BoxProps & {
  restaurant: Restaurant;
  type?: "list" | "callout";
  /** The list form then begins with whether it is open. */
  displayAsList?: boolean;
  /** A closed restaurant leads on to others nearby. */
  showClosestRestaurant?: boolean;
  navigation?: Navigation;
};

/** Whether a restaurant is open, and which services it offers right now. */
export const RestaurantStatus = observer(function RestaurantStatus({
  restaurant,
  type = "list",
  displayAsList = false,
  showClosestRestaurant = false,
  navigation = navigationService,
  ...container
}: RestaurantStatusProps) {
  const { dineIn, pickUp, delivery } = getServices(restaurant);
  const color = restaurant.isOpen ? "goGreen" : "errorPrimary";
  const openLine = (
    <Body color={color} style={{ flexShrink: 1 }} variant={4}>
      {restaurant.isOpenText}
    </Body>
  );

  return (
    <Box {...container}>
      {type === "callout" ? (
        <View className="gap-2">
          <View className="flex-row items-center gap-2">
            <Box bg={color} className="size-2 rounded-full" />
            {openLine}
          </View>
          <View className="flex-row flex-wrap gap-2">
            <ServiceBadge isAvailable={pickUp} label="Pick up" />
            <ServiceBadge isAvailable={delivery} label="Delivery" />
            <ServiceBadge isAvailable={dineIn} label="Dine in" />
          </View>
        </View>
      ) : (
        <View className="gap-1">
          {displayAsList && openLine}
          <Body fontWeight={displayAsList ? undefined : "bold"} variant={4}>
            Services:
          </Body>
          <View className="flex-row flex-wrap gap-x-3">
            <ServiceMark isAvailable={dineIn} label="Dine in" />
            <ServiceMark isAvailable={pickUp} label="Pick Up" />
            <ServiceMark isAvailable={delivery} label="Delivery" />
          </View>
        </View>
      )}
      {showClosestRestaurant && !restaurant.isOpen && (
        <ClosestRestaurantsLink navigation={navigation} restaurant={restaurant} />
      )}
    </Box>
  );
});

type ClosestRestaurantsLinkProps = { restaurant: Restaurant; navigation: Navigation };

const ClosestRestaurantsLink = observer(function ClosestRestaurantsLink({
  restaurant: { latitude, longitude },
  navigation,
}: ClosestRestaurantsLinkProps) {
  const { RestaurantStore } = useRootStore();
  // The nearest is the restaurant itself.
  const [, ...others] = RestaurantStore.closestRestaurants({ latitude, longitude }, 1 + MOST_ALTERNATIVES);
  if (others.length === 0) return null;

  const closestRestaurants = others.map(({ restaurant }) => restaurant);
  return (
    <LinkButton
      mt={1}
      onPress={() => navigation.navigate("ClosestRestaurants", { latitude, longitude, closestRestaurants })}
      title="View Closest Restaurants"
    />
  );
});

function getServices(restaurant: Restaurant) {
  const { id, isOpen, orderingEnabled, tableOrderingEnabled, pickUpEnabled, deliveryEnabled } = restaurant;
  const isOffered = (isOn: boolean | null) => isOpen && (id === FULL_SERVICE_RESTAURANT_ID || !!isOn);
  return {
    dineIn: isOffered(tableOrderingEnabled),
    pickUp: isOffered(orderingEnabled && pickUpEnabled),
    delivery: isOffered(orderingEnabled && deliveryEnabled),
  };
}

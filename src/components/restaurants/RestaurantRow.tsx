import { observer } from "mobx-react-lite";
import { RestaurantListItemCard } from "@/components/ui";
import { titleCase } from "@/formatters";
import type { Position } from "@/stores/restaurants/distanceBetween";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { useFormattedDistance } from "./useFormattedDistance";

type RestaurantRowProps = {
  restaurant: Restaurant;
  /** In place of the restaurant's own. */
  street?: string;
  distanceOrigin?: Position;
  onSelect: (restaurant: Restaurant) => void;
  testID: string;
};

/** A restaurant in the finder. It follows the clock by itself, so the list around it stays as it is. */
export const RestaurantRow = observer(function RestaurantRow({
  restaurant,
  street = restaurant.address.address1,
  distanceOrigin,
  onSelect,
  testID,
}: RestaurantRowProps) {
  const { address, isOpen } = restaurant;
  const { alert, subtitle } = restaurant.getFormattedStatusMessage();
  const takesOnlineOrders = !alert;
  const distance = useFormattedDistance(restaurant, distanceOrigin);
  return (
    <RestaurantListItemCard
      address={`${street}, ${address.suburb} ${address.state}`}
      distance={distance}
      isOpen={takesOnlineOrders}
      name={titleCase(restaurant.name)}
      onPress={() => onSelect(restaurant)}
      // As on the map: whoever dines in can order at the counter.
      orderTypes={[
        { label: "Pick up", available: takesOnlineOrders && restaurant.pickUpEnabled !== false },
        { label: "Delivery", available: takesOnlineOrders && restaurant.deliveryEnabled !== false },
        { label: "Dine in", available: isOpen && restaurant.tableOrderingEnabled !== false },
      ]}
      statusMessage={subtitle}
      testID={testID}
    />
  );
});

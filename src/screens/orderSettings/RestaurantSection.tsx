/*
 * Shows the chosen restaurant as a card with its status, or a button for finding one while there
 * is none. Both lead to the same `onFindPress`. The card is followed by a notice about the
 * distance and, for dine-in, a reminder; an error comes last, with or without a restaurant.
 */
import { observer } from "mobx-react-lite";
import { LocationDistanceAlert } from "@/components/restaurants/LocationDistanceAlert";
import { IconTextButton, InPageMessage, RestaurantSelectionCard } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { ORDER_TYPES, type OrderType } from "@/constants";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { Section } from "./Section";

type RestaurantSectionProps = {
  orderType: OrderType;
  restaurant?: Restaurant;
  error?: string;
  onFindPress: () => void;
};

/**
 * As an observer it draws itself again when observable data of the restaurant changes, even if its
 * props stay the same.
 */
export const RestaurantSection = observer(function RestaurantSection({
  orderType,
  restaurant,
  error,
  onFindPress,
}: RestaurantSectionProps) {
  // The status is asked for this order type, so it can differ between two types at the same
  // restaurant. Only an alert in it marks the card as not open; a status without one counts as
  // open.
  const status = restaurant?.getFormattedStatusMessage({ orderType });
  return (
    <Section label="Restaurant">
      {restaurant ? (
        <>
          <RestaurantSelectionCard
            isOpen={!status?.alert}
            name={restaurant.formattedName ?? ""}
            onChangePress={onFindPress}
            statusMessage={status?.subtitle}
            testID="order-setting-restaurant"
          />
          <LocationDistanceAlert
            latitude={restaurant.latitude}
            longitude={restaurant.longitude}
            orderType={orderType}
            showInfoWhenGeoDisabled
            testID="order-setting-location-distance-alert"
          />
          {orderType === ORDER_TYPES.DINE_IN && (
            <InPageMessage
              body="Please only select Dine in when you're seated at your table in the restaurant."
              testID="order-setting-dine-in-info"
              variant="info"
            />
          )}
        </>
      ) : (
        <IconTextButton
          fullWidth
          icon={icons.galbo}
          onPress={onFindPress}
          testID="order-setting-find-restaurant"
        >
          Find a restaurant
        </IconTextButton>
      )}
      {!!error && <InPageMessage body={error} testID="order-setting-restaurant-error" variant="error" />}
    </Section>
  );
});

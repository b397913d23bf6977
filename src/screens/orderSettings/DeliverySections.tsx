import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { IconLine } from "@/components/delivery/IconLine";
import { LocationDistanceAlert } from "@/components/restaurants/LocationDistanceAlert";
import { InPageMessage, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { ORDER_TYPES } from "@/constants";
import { useRootStore } from "@/stores/RootStoreContext";
import { DeliveryAddressCard } from "./DeliveryAddressCard";
import { EstimateStatus } from "./EstimateStatus";
import { Section } from "./Section";
import { SetDeliveryAddressButton } from "./SetDeliveryAddressButton";

const REFRESH_MS = 60_000;

type DeliverySectionsProps = {
  /** That the address is missing, or why its restaurant takes no order. */
  error?: string;
  onSearchPress: () => void;
};

/** Where the order goes, and how soon it is there. */
export const DeliverySections = observer(function DeliverySections({
  error,
  onSearchPress,
}: DeliverySectionsProps) {
  const { DeliveryStore } = useRootStore();
  const { deliveryAddress, deliveryNotes, deliveryRestaurant, formattedDeliveryTime, refusal } =
    DeliveryStore;
  // A restaurant that was found before may still be known.
  const isDelivered = !!deliveryRestaurant && !refusal;

  // Restaurants open and drivers come back while the guest looks on, or has left the sheet open overnight.
  useEffect(() => {
    DeliveryStore.refreshDeliveryEstimate();
    const timer = setInterval(DeliveryStore.refreshDeliveryEstimate, REFRESH_MS);
    return () => clearInterval(timer);
  }, [DeliveryStore]);

  const message = !!error && (
    <InPageMessage body={error} testID="order-setting-restaurant-error" variant="error" />
  );

  if (!deliveryAddress) {
    return (
      <Section label="Delivery address">
        <SetDeliveryAddressButton onPress={onSearchPress} testID="order-setting-set-delivery-address" />
        {message}
      </Section>
    );
  }
  return (
    <>
      <Section label="Delivery address">
        <DeliveryAddressCard
          address={deliveryAddress}
          deliveryInstructions={deliveryNotes}
          onChangePress={onSearchPress}
          testID="order-setting-delivery-address"
        />
        {isDelivered ? message : <WhyNobodyDelivers onSearchPress={onSearchPress} />}
        <LocationDistanceAlert
          latitude={deliveryAddress.latitude}
          longitude={deliveryAddress.longitude}
          orderType={ORDER_TYPES.DELIVERY}
          showInfoWhenGeoDisabled
          testID="order-setting-delivery-location-distance-alert"
        />
      </Section>
      {isDelivered && !error && (
        <Section label="When">
          <IconLine icon={icons.clock}>
            <Text className="text-base">ASAP - Estimated delivery in {formattedDeliveryTime}</Text>
          </IconLine>
        </Section>
      )}
    </>
  );
});

const WhyNobodyDelivers = observer(function WhyNobodyDelivers({
  onSearchPress,
}: {
  onSearchPress: () => void;
}) {
  const { DeliveryStore, RestaurantStore } = useRootStore();
  const [isRetrying, setIsRetrying] = useState(false);

  async function retry(): Promise<void> {
    setIsRetrying(true);
    RestaurantStore.loadMissingRestaurants();
    await DeliveryStore.getDeliveryEstimate({ keepRefusal: true });
    setIsRetrying(false);
  }

  return (
    <EstimateStatus
      problem={isRetrying ? undefined : DeliveryStore.refusal}
      remedies={{ changeAddress: onSearchPress, retry }}
      testID="order-setting-delivery"
    />
  );
});

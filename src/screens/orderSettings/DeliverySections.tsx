import { observer } from "mobx-react-lite";
import { IconLine } from "@/components/delivery/IconLine";
import { LocationDistanceAlert } from "@/components/restaurants/LocationDistanceAlert";
import { InPageMessage, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { ORDER_TYPES } from "@/constants";
import { useRootStore } from "@/stores/RootStoreContext";
import { DeliveryAddressCard } from "./DeliveryAddressCard";
import { Section } from "./Section";
import { SetDeliveryAddressButton } from "./SetDeliveryAddressButton";

type DeliverySectionsProps = {
  /** Why the address's restaurant takes no order. */
  error?: string;
  onSearchPress: () => void;
};

/** Where the order goes, and how soon it is there. */
export const DeliverySections = observer(function DeliverySections({
  error,
  onSearchPress,
}: DeliverySectionsProps) {
  const { deliveryAddress, deliveryNotes, deliveryRestaurant, formattedDeliveryTime } =
    useRootStore().DeliveryStore;

  if (!deliveryAddress || !deliveryRestaurant) {
    return (
      <Section label="Delivery address">
        <SetDeliveryAddressButton onPress={onSearchPress} testID="order-setting-set-delivery-address" />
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
        <LocationDistanceAlert
          latitude={deliveryAddress.latitude}
          longitude={deliveryAddress.longitude}
          orderType={ORDER_TYPES.DELIVERY}
          showInfoWhenGeoDisabled
          testID="order-setting-delivery-location-distance-alert"
        />
        {!!error && <InPageMessage body={error} testID="order-setting-restaurant-error" variant="error" />}
      </Section>
      <Section label="When">
        <IconLine icon={icons.clock}>
          <Text className="text-base">ASAP - Estimated delivery in {formattedDeliveryTime}</Text>
        </IconLine>
      </Section>
    </>
  );
});

import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { Button, HandwritingHeader, InPageMessage } from "@/components/ui";
import { OrderTypeButtonSelect } from "@/components/ui/OrderTypeButtonSelect";
import { type OrderTypeKey, orderTypeChoices } from "@/components/ui/orderTypeChoices";
import {
  ANALYTICS_EVENTS,
  ORDER_TYPES,
  ORDER_TYPES_LABELS,
  type OrderType,
  SCHEDULE_TYPES,
} from "@/constants";
import { analytics } from "@/services/analytics";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { DeliverySections } from "./DeliverySections";
import { FormPage } from "./FormPage";
import { PickupTimeSection } from "./PickupTimeSection";
import { RestaurantSection } from "./RestaurantSection";
import type { OrderSettingsScreenProps } from "./routes";
import { Section } from "./Section";
import { useSheetCallbacks } from "./SheetCallbacksContext";
import { TableNumberSection } from "./TableNumberSection";
import { useSettingsDraft } from "./useSettingsDraft";

const ORDER_TYPE_OF: Record<OrderTypeKey, OrderType> = {
  "pick-up": ORDER_TYPES.PICK_UP,
  delivery: ORDER_TYPES.DELIVERY,
  "dine-in": ORDER_TYPES.DINE_IN,
};

export const OrderSettings = observer(function OrderSettings({
  navigation,
}: OrderSettingsScreenProps<"OrderSettings">) {
  const { CartStore, OrderingContextStore, RestaurantStore } = useRootStore();
  const { onClose, onConfirm, onRestaurantSelected } = useSheetCallbacks();
  const { draft, errors, canSave, change, changeTime, save } = useSettingsDraft();
  const isSaved = useRef(false);
  const { orderType, restaurant } = draft;
  const isPickUp = orderType === ORDER_TYPES.PICK_UP;
  const isDineIn = orderType === ORDER_TYPES.DINE_IN;

  useEffect(() => RestaurantStore.loadMissingRestaurants(), [RestaurantStore]);

  function handleRestaurantSelect(chosen: Restaurant): void {
    change("restaurant", chosen);
    if (isPickUp) CartStore.updateDefaultOrderEstimate(chosen.id);
    onRestaurantSelected?.(chosen);
  }

  function handleSave(): void {
    if (isSaved.current || !save()) return;
    isSaved.current = true;
    reportSettings(OrderingContextStore);
    onClose();
    onConfirm?.();
  }

  return (
    <FormPage
      button={
        <Button disabled={!canSave} fullWidth onPress={handleSave} testID="order-setting-confirm">
          Save and continue
        </Button>
      }
      footerTestID="order-setting-footer"
      heading={<HandwritingHeader>Order details</HandwritingHeader>}
    >
      <Section label="Order type">
        <OrderTypeButtonSelect
          onSelect={(key) => change("orderType", ORDER_TYPE_OF[key])}
          selectedType={orderTypeChoices.find(({ key }) => ORDER_TYPE_OF[key] === orderType)?.key}
          testID="order-setting-order-type"
        />
        {!!errors.orderType && (
          <InPageMessage body={errors.orderType} testID="order-setting-order-type-error" variant="error" />
        )}
      </Section>

      {(isPickUp || isDineIn) && (
        <RestaurantSection
          error={errors.restaurant}
          onFindPress={() =>
            navigation.navigate("RestaurantFinder", { onRestaurantSelect: handleRestaurantSelect })
          }
          orderType={orderType}
          restaurant={restaurant}
        />
      )}

      {isDineIn && restaurant && (
        <TableNumberSection
          error={errors.tableNumber}
          onChange={(text) => change("tableNumber", text)}
          value={draft.tableNumber}
        />
      )}

      {isPickUp && restaurant && (
        <PickupTimeSection onChange={changeTime} restaurant={restaurant} value={draft} />
      )}

      {orderType === ORDER_TYPES.DELIVERY && (
        <DeliverySections
          error={errors.deliveryAddress ?? errors.restaurant}
          onSearchPress={() => navigation.navigate("DeliveryAddressSearch")}
        />
      )}
    </FormPage>
  );
});

function reportSettings({
  orderType,
  restaurant,
  fulfilmentOrEmpty,
}: RootStore["OrderingContextStore"]): void {
  analytics.track(ANALYTICS_EVENTS.ORDER_SETTINGS_UPDATED, {
    orderType: orderType && ORDER_TYPES_LABELS[orderType],
    restaurant: restaurant?.name,
    schedule: fulfilmentOrEmpty.schedule === SCHEDULE_TYPES.ASAP ? "ASAP" : "Scheduled",
  });
}

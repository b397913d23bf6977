/*
 * Types the params of each screen in the sheet's inner stack, and derives a screen's props from
 * its name.
 */
import type { NativeStackScreenProps } from "@react-navigation/native-stack";
import type { FoundAddress } from "@/stores/delivery/addressing";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

/** The screens inside the sheet. Only they open each other. */
export type OrderSettingsParams = {
  OrderSettings: undefined;
  RestaurantFinder: { onRestaurantSelect?: (restaurant: Restaurant) => void } | undefined;
  DeliveryAddressSearch: undefined;
  /**
   * Both are required, so the compiler refuses to open this screen without an address.
   */
  DeliveryStreetNumber: { address: FoundAddress; streetNumber: string };
  DeliveryDetails: { address: FoundAddress };
};

export type OrderSettingsScreenProps<Name extends keyof OrderSettingsParams> = NativeStackScreenProps<
  OrderSettingsParams,
  Name
>;

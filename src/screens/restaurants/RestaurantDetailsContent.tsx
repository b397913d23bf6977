/*
 * Draws a restaurant's page: name, hours, address, contact, facilities and, where offered,
 * catering, above a sticky button for ordering. The restaurant is read inside an `observer`, so
 * changes to its observable fields redraw the page. Directions and catering are handled here
 * because they lead out of the app, while going back and ordering are left to the caller's
 * callbacks. The scroll view reports its movement through the modal sheet's scroll context, which
 * the sticky footer is built to work with.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import Animated from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import cateringPhoto from "@/assets/images/catering.webp";
import {
  Button,
  CateringContentBlock,
  DarkStatusBar,
  FacilitiesList,
  ModalSheetStickyFooter,
  Text,
  useModalSheetScrollContext,
} from "@/components/ui";
import { getFooterBottomPadding } from "@/components/ui/footerSpacing";
import { useScrollReports } from "@/components/ui/ModalSheet/useScrollReports";
import { ANALYTICS_EVENTS, MARKET } from "@/constants";
import { analytics } from "@/services/analytics";
import { getConfig } from "@/services/config";
import { openDirections, openWebSite } from "@/services/links";
import { useMarket } from "@/services/market";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { RestaurantDetailsHeader } from "./RestaurantDetailsHeader";
import { RestaurantHours } from "./RestaurantHours";
import { RestaurantInfoSection } from "./RestaurantInfoSection";

/** The footer's button with the room above it. */
const FOOTER_HEIGHT = 72;

/**
 * Navigation and stores stay with the caller, so the page can be drawn alone with just a
 * restaurant and two callbacks.
 */
type RestaurantDetailsContentProps = { restaurant: Restaurant; onBack: () => void; onOrderNow: () => void };

export const RestaurantDetailsContent = observer(function RestaurantDetailsContent({
  restaurant,
  onBack,
  onOrderNow,
}: RestaurantDetailsContentProps) {
  // The top inset pads the whole page, and the bottom one goes into the padding under the scrolled
  // content.
  const { top, bottom } = useSafeAreaInsets();
  // `RestaurantDetails` puts the scroll provider around this component, so the context is read
  // here, below it.
  const scrollReports = useScrollReports(useModalSheetScrollContext());
  const market = useMarket();
  // Both the market and the restaurant must agree: a restaurant with catering switched on shows no
  // catering block outside Australia. `!!` turns an absent flag into `false`.
  const offersCatering = market === MARKET.AUSTRALIA && !!restaurant.cateringEnabled;
  const { id, name, formattedAddress, formattedFacilities } = restaurant;
  // `||` and not `??`, so an empty phone also falls back to the configured number. If that is
  // empty too, the contact section is left out.
  const phone = restaurant.phone || getConfig().DEFAULT_DAVIRE_PHONE;

  // The event is tracked first, so it is recorded whether or not a map opens. A failure to open is
  // swallowed: the page stays as it is and no rejection goes unhandled.
  function handleDirections(): void {
    analytics.track(ANALYTICS_EVENTS.RESTAURANT_DIRECTIONS_CLICKED, { restaurant: name });
    openDirections(`Ardel's - ${name}, ${formattedAddress}`).catch(() => {});
  }

  // The website learns the restaurant from `r`: id 112 gives
  // `/catering?r=112&showAllOrderTypes=true`.
  function handleCatering(): void {
    openWebSite(`/catering?r=${id}&showAllOrderTypes=true`);
  }

  // The content ends with 72 plus the footer's own bottom padding, so its last block can be
  // scrolled clear of the button lying over it. Ordering needs `orderingEnabled` and `openNow`
  // together; a closed restaurant keeps its button, but disabled.
  return (
    <View className="flex-1 bg-warm-white-2" style={{ paddingTop: top }}>
      <DarkStatusBar />
      <Animated.ScrollView
        {...scrollReports}
        contentContainerStyle={{ paddingBottom: FOOTER_HEIGHT + getFooterBottomPadding(bottom) }}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        testID="restaurant-details-scroll"
      >
        <View className="container gap-8 pb-8">
          <RestaurantDetailsHeader name={restaurant.formattedName} onBack={onBack} />
          <RestaurantHours restaurant={restaurant} />
          <RestaurantInfoSection testID="restaurant-address-section" title="Address">
            <Text className="text-base">{formattedAddress}</Text>
            <Button onPress={handleDirections} testID="restaurant-get-directions" variant="tertiary">
              Get directions
            </Button>
          </RestaurantInfoSection>
          {!!phone && (
            <RestaurantInfoSection testID="restaurant-contact-section" title="Contact">
              <Text className="text-base">{phone}</Text>
            </RestaurantInfoSection>
          )}
          {formattedFacilities.length > 0 && (
            <RestaurantInfoSection testID="restaurant-facilities-section" title="Facilities">
              <FacilitiesList facilities={formattedFacilities} testID="restaurant-facilities" />
            </RestaurantInfoSection>
          )}
        </View>
        {offersCatering && (
          <CateringContentBlock
            imageSource={cateringPhoto}
            onButtonPress={handleCatering}
            testID="restaurant-catering"
          />
        )}
      </Animated.ScrollView>
      <ModalSheetStickyFooter revealThreshold={100} testID="restaurant-sticky-footer">
        <Button
          disabled={!restaurant.orderingEnabled || !restaurant.openNow}
          fullWidth
          onPress={onOrderNow}
          testID="restaurant-order-now"
        >
          Order now
        </Button>
      </ModalSheetStickyFooter>
    </View>
  );
});

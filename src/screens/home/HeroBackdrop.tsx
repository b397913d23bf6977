import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { useWindowDimensions, View } from "react-native";
import { GestureDetector } from "react-native-gesture-handler";
import { useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import homeHero from "@/assets/videos/home-hero.mp4";
import { OrderSettingsBar } from "@/components/ordering/OrderSettingsBar";
import { ActiveOrderBanner } from "@/components/ui/ActiveOrderBanner";
import { useCartButtonSpace } from "@/components/ui/CartActionButton";
import { HomeHero } from "@/components/ui/HomeHero";
import { LostHeightContext } from "@/components/ui/Sheet";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";
import type { RouteParams } from "@/navigation/routes";
import { useIsUnderSplash } from "@/services/splashCover";
import { useHasScreenReader } from "@/services/useHasScreenReader";
import { describeOrderTime } from "@/stores/ordering/describeOrderTime";
import { useRootStore } from "@/stores/RootStoreContext";
import { OrderAgain } from "./OrderAgain";
import { useHomeSnapPoints } from "./useHomeSnapPoints";
import { useIsGreetingReady } from "./useIsGreetingReady";
import { type SheetMotion, useSheetDrag } from "./useSheetDrag";

const HEADLINE = ["Ready to", "fire it up?"];
/** Always the same element, so that the hero isn't drawn again for it. */
const ORDER_AGAIN = <OrderAgain />;

/** What lies behind the home sheet. A drag on it moves the sheet too. */
export const HeroBackdrop = observer(function HeroBackdrop({ animatedIndex, animatedPosition }: SheetMotion) {
  const stores = useRootStore();
  const { activeOrders, hasPicturedOrders, reorderCandidates } = stores.PastOrdersStore;
  const [bannerHeight, measureBanner] = useMeasuredHeight();
  const mayHaveBanner = activeOrders.some(({ deliveryTrackingUrl }) => deliveryTrackingUrl);
  // Nobody is greeted under the splash, and a member's name would draw the hero again.
  const userName = (!useIsUnderSplash() && stores.MemberStore.shopperDetails.firstName) || null;
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const lostHeight = useContext(LostHeightContext);
  const isGreetingReady = useIsGreetingReady(userName);
  const contents = { hasRecentOrders: hasPicturedOrders, footerHeight: useCartButtonSpace() };
  const [rest, expanded] = useHomeSnapPoints(contents);
  // The sheet's only height with a screen reader, which the library then counts as 0.
  const raised = useSharedValue(1);
  const barIndex = useHasScreenReader() ? raised : animatedIndex;
  const drag = useSheetDrag({ animatedIndex, animatedPosition }, expanded - rest);

  return (
    <GestureDetector gesture={drag}>
      <View className="absolute inset-0 select-none bg-black" collapsable={false}>
        <HomeHero
          {...contents}
          animatedIndex={animatedIndex}
          backgroundVideo={homeHero}
          bannerHeight={mayHaveBanner ? bannerHeight : 0}
          bottomSafeArea={bottom}
          isReady={isGreetingReady}
          lines={HEADLINE}
          reorderCarousel={reorderCandidates.length > 0 && ORDER_AGAIN}
          screenHeight={height - lostHeight}
          screenWidth={width}
          topSafeArea={top}
          userName={userName}
        />
        <View className="absolute inset-x-0 top-0">
          <View onLayout={measureBanner}>
            <ActiveOrderBanner navigation={navigation} topSafeArea={top} />
          </View>
          <OrderSettingsBar
            animatedIndex={barIndex}
            navigation={navigation}
            orderingContextStore={stores.OrderingContextStore}
            orderTime={describeOrderTime(stores)}
          />
        </View>
      </View>
    </GestureDetector>
  );
});

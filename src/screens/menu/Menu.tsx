/*
 * Draws the menu screen in two stages. The outer component loads the menu and runs the screen's
 * hooks at once, while the costly page waits for a low-priority update or the screen's first
 * focus, whichever comes first. The page lays a sheet over a backdrop of order settings and keeps
 * the enlarged picture in its own state, handing the sheet's content only a setter through
 * context. The backdrop and the connection alert read the stores themselves, so that what changes
 * there redraws them and not the page.
 */
import type { BottomSheetBackdropProps } from "@gorhom/bottom-sheet";
import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { memo, startTransition, useEffect, useMemo, useState } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AlertModal } from "@/components/legacy/AlertModal";
import { Screen } from "@/components/legacy/Screen";
import { Sheet } from "@/components/ui/Sheet";
import { useHasBeenFocused } from "@/components/ui/useHasBeenFocused";
import { useOnlyInFront } from "@/components/ui/useOnlyInFront";
import { useSheetSnapPoints } from "@/components/ui/useSheetSnapPoints";
import { useUserAttributeCheck } from "@/components/ui/useUserAttributeCheck";
import { NAVIGATION, ORDER_PICKER_COMPACT, ORDER_PICKER_EXPANDED } from "@/constants";
import type { RouteParams, ScreenProps } from "@/navigation/routes";
import { describeOrderTime } from "@/stores/ordering/describeOrderTime";
import { useRootStore } from "@/stores/RootStoreContext";
import { MenuBackdrop } from "./MenuBackdrop";
import { MenuBottomOverlay } from "./MenuBottomOverlay";
import { MenuSheetContent } from "./MenuSheetContent";
import { ProductImageZoom } from "./ProductImageZoom";
import { ProductImageZoomContext, type ZoomImage } from "./ProductImageZoomContext";
import { useOrderSettingsPrompt } from "./useOrderSettingsPrompt";
import { usePromotionTrigger } from "./usePromotionTrigger";

/** The menu of the order's restaurant. It is long: drawn ahead of the guest's first look, it comes after all else. */
export const Menu = observer(function Menu({ navigation }: ScreenProps<"Menu">) {
  const { DietaryPreferencesStore, MenuStore } = useRootStore();
  const [isAllElseDrawn, setIsAllElseDrawn] = useState(false);
  const hasBeenFocused = useHasBeenFocused();

  // An effect runs after the first commit, and the transition lets React interrupt the drawing of
  // the page for more urgent work. A guest who comes sooner doesn't wait for it, as hasBeenFocused
  // opens the same gate.
  useEffect(() => startTransition(() => setIsAllElseDrawn(true)), []);
  // Joined into a string because effects compare their dependencies by identity: a new array with
  // the same entries would otherwise load the menu again.
  const diet = DietaryPreferencesStore.dietaryPreferencesList.join();
  // Runs on mount, before the page need be drawn, and again whenever the diet changes.
  useEffect(() => {
    MenuStore.loadMenu();
  }, [MenuStore, diet]);
  useUserAttributeCheck({ navigation, landingScreen: NAVIGATION.MENU });
  usePromotionTrigger();
  useOrderSettingsPrompt();

  return (
    <View className="flex-1" testID="MENU_VIEW">
      {(isAllElseDrawn || hasBeenFocused) && <MenuPage />}
    </View>
  );
});

/** A sheet over the order's settings. */
const MenuPage = memo(function MenuPage() {
  const snapPoints = useSheetSnapPoints(ORDER_PICKER_EXPANDED, ORDER_PICKER_COMPACT);
  // Held above the sheet, so that the picture can be drawn over the whole screen and not inside
  // the sheet.
  const [zoomImage, setZoomImage] = useState<ZoomImage>({ uri: null });
  // The setter never changes, so neither does this value: opening a picture redraws the page but
  // none of the context's readers.
  const zoom = useMemo(() => ({ setProductImageZoomContext: setZoomImage }), []);

  return (
    <>
      <Screen edges={["top"]} statusBarBackgroundColour="transparent">
        <Sheet
          animateOnMount={false}
          backdropComponent={Backdrop}
          enableDynamicSizing={false}
          index={0}
          snapPoints={snapPoints}
          topInset={ORDER_PICKER_COMPACT}
        >
          <ProductImageZoomContext value={zoom}>
            <MenuSheetContent />
          </ProductImageZoomContext>
        </Sheet>
        <MenuBottomOverlay />
      </Screen>
      <ConnectionAlert />
      {zoomImage.uri && <ProductImageZoom onClose={() => setZoomImage({ uri: null })} uri={zoomImage.uri} />}
    </>
  );
});

const ConnectionAlert = observer(function ConnectionAlert() {
  // The button only loads the menu again. Whether the alert shows follows from the connection, not
  // from how that load ends.
  const { ConnectivityStore, MenuStore } = useRootStore();
  // Nothing closes it, so it must not lie over another screen: a payment, say.
  const isShown = useOnlyInFront(ConnectivityStore.offline);
  return (
    <AlertModal
      buttonText="Try again"
      message="Sorry there seems to be a problem with your connection. Please check your internet connection and try again."
      onButtonPress={() => MenuStore.loadMenu()}
      show={isShown}
      title="Connection error"
    />
  );
});

const Backdrop = observer(function Backdrop({ animatedIndex }: BottomSheetBackdropProps) {
  // Defined outside the page because a component created during a draw would be a new type each
  // time, and React would mount it afresh. The order time is worked out while this observer draws,
  // so the observables read for it draw it again.
  const stores = useRootStore();
  return (
    <MenuBackdrop
      animatedIndex={animatedIndex}
      navigation={useNavigation<NavigationProp<RouteParams>>()}
      orderingContextStore={stores.OrderingContextStore}
      orderTime={describeOrderTime(stores)}
      topSafeArea={useSafeAreaInsets().top}
    />
  );
});

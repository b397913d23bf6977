/*
 * Joins the category chips and the product list into one sheet, and gives both what they need from
 * the stores. A pressed chip goes to the navigation hook, which moves the list through its ref;
 * the list reports its top category back, and the hook names the chip to light. The chips lie over
 * the list, so their measured height is passed down as the space to leave above it. As a lit chip
 * draws this component again, the props made here for the list are memoized.
 */
import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useCallback, useEffect, useMemo, useRef } from "react";
import { View } from "react-native";
import { LoadFailure } from "@/components/ui/LoadFailure";
import { PopularThisWeekCarousel } from "@/components/ui/PopularThisWeekCarousel";
import { SHEET_ROUTES } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";
import type { RouteParams } from "@/navigation/routes";
import { useFeature } from "@/stores/flags/useFeature";
import { useIsRestaurantListed } from "@/stores/flags/useIsRestaurantListed";
import { useRootStore } from "@/stores/RootStoreContext";
import { FEATURED_CATEGORY } from "./categoryNavigationReducer";
import { getSourceProduct, type MenuItem } from "./groupMenuItems";
import { MenuListFooter } from "./MenuListFooter";
import { MenuListHeader } from "./MenuListHeader";
import { MenuSheetHandle } from "./MenuSheetHandle";
import { ProductCategoryList } from "./ProductCategoryList";
import { useCategoryNavigation } from "./useCategoryNavigation";
import { useMenuCategories } from "./useMenuCategories";

/** Of the chips alone. With notices above them it is more. */
const UNMEASURED_HANDLE_HEIGHT = 76;
/**
 * Its id is the featured category's name, since chips and categories are matched by name: the id
 * is what travelTo receives, and the selected category's name is what lights the chip.
 */
const FEATURED_CHIP = { id: FEATURED_CATEGORY.name, label: "What's hot" };
const STOCK_SHORTAGE_MESSAGE = [
  "We're temporarily seeing some not-so-welcome disruption to our supply chain. That means some of your fave menu items aren't available and some restaurants may not be open as often as we'd like.",
  "We're super sorry for any hassle (or cravings) this might cause. We're doing everything we can to get Zesta-Zesta back where it belongs – on your plate!",
].join("\n");

/** The chips and the list, which follow each other. A chip that lights up draws nothing of the list again. */
export const MenuSheetContent = observer(function MenuSheetContent() {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const {
    CartStore,
    DeliveryStore,
    DietaryPreferencesStore,
    MenuStore,
    OrderingContextStore,
    ProductDetailsState,
  } = useRootStore();
  const { restaurant } = OrderingContextStore;
  const hasDietaryFilter = useFeature("dietary-preferences");
  const hasStockShortage = useFeature("out-of-stock-products");
  const showHalalAlert = useIsRestaurantListed("halal-alert");
  // The estimate serves until the first layout. After that the measured height counts, and it
  // changes when a notice comes or goes.
  const [scrollOffset, measureHandle] = useMeasuredHeight(UNMEASURED_HANDLE_HEIGHT);

  const categories = useMenuCategories();
  const diet = DietaryPreferencesStore.dietaryPreferencesList.join();
  // Only an empty list of preferences joins to an empty string, so any chosen diet removes the
  // featured chip and the featured section together.
  const showFeaturedSection = diet === "";
  // In the list's order, with the featured chip first. Two categories make three chips without a
  // diet and two with one.
  const chips = useMemo(
    () => [
      ...(showFeaturedSection ? [FEATURED_CHIP] : []),
      ...categories.map(({ name }) => ({ id: name, label: name })),
    ],
    [categories, showFeaturedSection],
  );
  const { list, selectedCategory, travelTo, returnToTop, onTopVisibleChanged } = useCategoryNavigation(
    categories,
    showFeaturedSection,
  );

  // Another diet makes another menu, in which the guest's place in the last one means nothing.
  const hasOpenedDietarySheet = useRef(false);
  // The effect below also runs on mount, and a diet can change without the guest having opened the
  // sheet here. The flag keeps the list in place in those cases, and is cleared so that one visit
  // to the sheet doesn't count for a later change.
  const handleDietChange = useEffectEvent(() => {
    if (hasOpenedDietarySheet.current) returnToTop({ jump: true });
    hasOpenedDietarySheet.current = false;
  });
  // The diet is the only dependency: a new handler alone must not send the guest back to the top.
  useEffect(() => handleDietChange(), [diet]);

  const openDietarySheet = useCallback(() => {
    // A ref and not state, because nothing drawn depends on it.
    hasOpenedDietarySheet.current = true;
    navigation.navigate(SHEET_ROUTES.DIETARY_PREFERENCES);
  }, [navigation]);

  const viewProduct = useCallback(
    (item: MenuItem, analyticsCategory?: string) => {
      // Set before navigating, since the route carries no product: the detail sheet has to find it
      // in the store.
      ProductDetailsState.viewProduct({ product: getSourceProduct(item), analyticsCategory });
      navigation.navigate(SHEET_ROUTES.PRODUCT_DETAIL, { showMealCta: true });
    },
    [ProductDetailsState, navigation],
  );
  // The cart is read when a tile calls this, not here. The function stays the same as the cart
  // changes, and only the tiles that ask are affected.
  const getProductQuantity = useCallback(
    ({ id }: MenuItem) => CartStore.productQuantityInCart(id),
    [CartStore],
  );
  // Elements are new objects on each draw, and would defeat the list's memo if written inline. The
  // header and footer take no props and read the stores themselves, so viewProduct is the only
  // dependency.
  const slots = useMemo(
    () => ({
      header: <MenuListHeader />,
      featuredContent: <PopularThisWeekCarousel viewProduct={viewProduct} />,
      after: <MenuListFooter />,
    }),
    [viewProduct],
  );

  // Comes after all the hooks, which have to run in the same order whether or not the load has
  // failed.
  if (MenuStore.hasFailedToLoad) return <LoadFailure onRetry={MenuStore.loadMenu} what="the menu" />;

  return (
    <View className="flex-1">
      <View className="absolute inset-x-0 top-0 z-10" onLayout={measureHandle} pointerEvents="box-none">
        <MenuSheetHandle
          filters={chips}
          onFilterIconPress={hasDietaryFilter ? openDietarySheet : undefined}
          onFilterPress={travelTo}
          selectedFilter={selectedCategory?.name}
          showHalalAlert={showHalalAlert}
          showHolidaySurchargeAlert={!!restaurant?.isHoliday}
          showStockShortageAlert={hasStockShortage}
          stockShortageAlertMessage={STOCK_SHORTAGE_MESSAGE}
        />
      </View>
      <ProductCategoryList
        {...slots}
        categories={categories}
        getProductQuantity={getProductQuantity}
        hasVerifiedAge={MenuStore.ageVerified}
        isDelivery={OrderingContextStore.isDelivery}
        isDeliveryDiscountActive={DeliveryStore.isDeliveryDiscountActive}
        isLoading={MenuStore.showMenuLoading}
        onTopVisibleChanged={onTopVisibleChanged}
        ref={list}
        scrollOffset={scrollOffset}
        showFeaturedSection={showFeaturedSection}
        timezone={restaurant?.timezone}
        viewProduct={viewProduct}
      />
    </View>
  );
});

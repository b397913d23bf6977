/*
 * Decides which extras stand at the top of the menu list and opens the sheets behind them. The
 * points banner and the row of buttons have separate conditions, so either can show without the
 * other. Both sheets get callbacks as route parameters, through which they send the guest on to
 * the next screen.
 */
import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { MenuButtons } from "@/components/ui/MenuButtons";
import { NAVIGATION, SHEET_ROUTES } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { useIsRestaurantListed } from "@/stores/flags/useIsRestaurantListed";
import { useRootStore } from "@/stores/RootStoreContext";
import { useShouldEnableRecommendationEngine } from "@/stores/recommendations/useShouldEnableRecommendationEngine";
import { PointsRedemptionBanner } from "./PointsRedemptionBanner";

/** What stands before the first category: the member's points and, at a table, the quiz and the group order. */
export const MenuListHeader = observer(function MenuListHeader() {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const { FeatureFlagStore, GroupOrderStore, OrderingContextStore } = useRootStore();
  const hasTabOrdering = useIsRestaurantListed("tab-ordering-restaurant-whitelist");
  const hasQuiz = useShouldEnableRecommendationEngine();
  // An invitee of a group gets no points banner, nor does anyone on the restaurant's holiday. With
  // no restaurant chosen the holiday check passes, so the banner can still show.
  const canUsePoints =
    FeatureFlagStore.hasWholeDollarPoints &&
    !GroupOrderStore.isGroupInvitee &&
    !OrderingContextStore.restaurant?.isHoliday;

  // Shared by the help button and the group order sheet, so both ways into the quiz end with the
  // same step to the cart.
  function openQuiz(): void {
    navigation.navigate(SHEET_ROUTES.RECOMMENDATION_ENGINE, {
      onAddAndViewCart: () => navigation.navigate("Cart"),
    });
  }

  // The sheet gets openQuiz itself, and can so lead to the quiz without knowing its route or
  // parameters.
  function openGroupOrder(): void {
    navigation.navigate(SHEET_ROUTES.GROUP_ORDER, {
      onComplete: () => navigation.navigate(NAVIGATION.MENU),
      onShowRecEngine: openQuiz,
    });
  }

  return (
    <>
      {canUsePoints && <PointsRedemptionBanner />}
      {/* A group outlasts the end of table ordering at its restaurant. */}
      {OrderingContextStore.isDineIn && (hasTabOrdering || hasQuiz || GroupOrderStore.isInGroup) && (
        <View className="pt-4">
          <MenuButtons
            isInGroup={GroupOrderStore.isInGroup}
            onGroupOrderPress={openGroupOrder}
            onHelpPress={openQuiz}
            showHelpButton={hasQuiz}
          />
        </View>
      )}
    </>
  );
});

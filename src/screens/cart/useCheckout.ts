import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { useModalSheetScrollContext } from "@/components/ui";
import { NAVIGATION } from "@/constants";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import type { ScreenProps } from "@/navigation/routes";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";
import { waitBriefly } from "@/stores/withinTimeLimit";
import { useConfirmation } from "../orderConfirmation/useConfirmation";
import { useCartSheet } from "./useCartSheet";
import { useLastLookAtGroup } from "./useLastLookAtGroup";

const SIGN_IN_DELAY = 100;

/** What the checkout button does: once the order is checked, a group's guest hands it in, and others pay or sign in. */
export function useCheckout() {
  const { AlertsStore, CartStore, GroupOrderStore, MemberStore } = useRootStore();
  const navigation = useNavigation<ScreenProps<"Cart">["navigation"]>();
  const { leaveFor, parentNavigation } = useCartSheet();
  const isGroupComplete = useLastLookAtGroup();
  useConfirmation(() => navigation.navigate(NAVIGATION.ORDER_CONFIRMATION));
  const scroll = useModalSheetScrollContext();
  // Not the store's: that tries again by itself, and the button would flicker.
  const [isLoadingAccount, setIsLoadingAccount] = useState(false);

  async function checkOut(): Promise<void> {
    if (GroupOrderStore.isHost && !(await isGroupComplete())) return;
    const { lineIds } = CartStore;
    // They have to see what is left, and may want another dish. A group's host can't choose for their guests.
    const hasLostDish = () => !GroupOrderStore.isHost && CartStore.hasLostAnyOf(lineIds);
    CartStore.dropOffSale();
    if (CartStore.isEmpty || hasLostDish()) return;
    CartStore.setAddCutleryAndSauces(CartStore.tickedExtras);
    if (MemberStore.isAwaited) {
      setIsLoadingAccount(true);
      await waitBriefly(MemberStore.loadProfile());
      setIsLoadingAccount(false);
    }
    const isSound = await CartStore.checkForCheckout();
    // Meanwhile the guest may have cleared or closed the cart, or opened its settings.
    if (CartStore.isEmpty || !parentNavigation.isFocused()) return;

    if (!isSound || hasLostDish()) {
      // What is wrong stands at the top, above what is left.
      scroll?.scrollToOffset(0);
    } else if (GroupOrderStore.isGroupInvitee) {
      await CartStore.createOrder();
    } else if (MemberStore.isSignedIn) {
      navigation.navigate(NAVIGATION.PAYMENTS);
    } else if (MemberStore.isAwaited) {
      AlertsStore.add({
        title: "We couldn't load your account",
        body: "Please check your internet connection and try again.",
      });
    } else {
      const params = { landingScreen: NAVIGATION.HOME };
      leaveFor("App", { screen: NAVIGATION.LOGIN_FLOW, params }, SIGN_IN_DELAY);
    }
  }

  return {
    checkOut: useOneAtATime(() => checkOut().catch((error) => logger.log("Checkout failed", { error }))),
    isLoadingAccount,
  };
}

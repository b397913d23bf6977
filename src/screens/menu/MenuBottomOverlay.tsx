/*
 * Draws the cart button and, when the menu has a campaign message, a dismissible banner that moves
 * up to leave the button room. A shared value between 0 and 1 follows whether the cart is empty,
 * and the banner's offset is computed from it.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from "react-native-reanimated";
import { CartActionButton } from "@/components/ui/CartActionButton";
import { SurpriseGlobalBanner } from "@/components/ui/SurpriseGlobalBanner";
import { useRootStore } from "@/stores/RootStoreContext";

/** The banner makes way as the cart button slides in. */
const LIFT_DELAY_MS = 300;
const LIFT_MS = 300;
const LIFT = 64;

/** What floats over the end of the menu: a campaign's banner, and the button that opens the cart. */
export const MenuBottomOverlay = observer(function MenuBottomOverlay() {
  const { CartStore, MenuStore } = useRootStore();
  const { isEmpty } = CartStore;
  const message = MenuStore.surpriseAndDelightBanner?.cta;
  // Not tied to the message: once dismissed, the banner stays away until this component is mounted
  // anew.
  const [isDismissed, setIsDismissed] = useState(false);
  // Starts at its resting value, so a cart that already has items shows the banner lifted from the
  // first frame.
  const cartVisible = useSharedValue(isEmpty ? 0 : 1);
  // Negative is up: 0 leaves the banner in place, 0.5 lifts it by 32 and 1 by 64.
  const lift = useAnimatedStyle(() => ({ transform: [{ translateY: -LIFT * cartVisible.get() }] }));

  // A filled cart lifts the banner after 300 ms, and it rests at 600 ms. An emptied cart drops it
  // at once, which also cancels a lift under way.
  useEffect(() => {
    cartVisible.set(isEmpty ? 0 : withDelay(LIFT_DELAY_MS, withTiming(1, { duration: LIFT_MS })));
  }, [isEmpty, cartVisible]);

  return (
    <>
      <CartActionButton />
      {!!message && !isDismissed && (
        <Animated.View className="absolute inset-x-0 bottom-6" pointerEvents="box-none" style={lift}>
          <SurpriseGlobalBanner
            message={message}
            onDismiss={() => setIsDismissed(true)}
            testID="surprise-and-delight-global-banner"
          />
        </Animated.View>
      )}
    </>
  );
});

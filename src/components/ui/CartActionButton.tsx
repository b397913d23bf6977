import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useState } from "react";
import { View } from "react-native";
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { SHEET_ROUTES } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { CartBadgeText, CartViewButton } from "./CartViewButton";
import { DownwardGradient } from "./DownwardGradient";

export const CART_ACTION_BUTTON_SPACING = 80;

/** The sheet from which the guest added something closes first. */
const DELAY_MS = 300;
const SLIDE_MS = 300;
const SLIDE_OFFSET = 68;
const ROLL_LEG_MS = 200;
const BADGE_ROLL_OFFSET = 10;

/** Floats at the bottom of the screen that holds it while the cart holds anything, and opens the cart. */
export const CartActionButton = observer(function CartActionButton() {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const { CartStore, MenuStore, OrderStore } = useRootStore();
  const [hasBeenEmpty, setHasBeenEmpty] = useState(CartStore.isEmpty);

  if (CartStore.isEmpty) {
    if (!hasBeenEmpty) setHasBeenEmpty(true);
    return null;
  }
  return (
    <Floating slidesIn={hasBeenEmpty}>
      <CartViewButton
        badgeContent={<RollingCount count={CartStore.itemCount} />}
        disabled={MenuStore.loading}
        fullWidth
        loading={MenuStore.loading}
        loadingText="Loading Menu"
        onPress={() => navigation.navigate(SHEET_ROUTES.CART)}
        price={OrderStore.subTotal.formattedPrice}
      >
        View Order
      </CartViewButton>
    </Floating>
  );
});

/** Ends a screen's scrolling content, so that its last row can be scrolled clear of the button. */
export const CartActionButtonSpacer = observer(function CartActionButtonSpacer() {
  return <View style={{ height: useCartButtonSpace() }} />;
});

/** What the button covers of its screen's foot. Only an observer follows it. */
export function useCartButtonSpace(): number {
  return useRootStore().CartStore.isEmpty ? 0 : CART_ACTION_BUTTON_SPACING;
}

function Floating({ slidesIn, children }: { slidesIn: boolean; children: ReactNode }) {
  const showProgress = useSharedValue(slidesIn ? 0 : 1);

  useEffect(() => {
    if (!slidesIn) return;
    showProgress.set(withDelay(DELAY_MS, withTiming(1, { duration: SLIDE_MS })));
    return () => cancelAnimation(showProgress);
  }, [slidesIn, showProgress]);

  const fade = useAnimatedStyle(() => ({ opacity: showProgress.get() }));
  const slide = useAnimatedStyle(() => ({
    opacity: showProgress.get(),
    transform: [{ translateY: SLIDE_OFFSET * (1 - showProgress.get()) }],
  }));

  return (
    <>
      <Animated.View className="pointer-events-none absolute inset-x-0 bottom-0 h-[145px]" style={fade}>
        <DownwardGradient
          colors={["rgba(247, 241, 238, 0)", "rgba(247, 241, 238, 0.8)"]}
          locations={[0.4018, 0.8857]}
          style={{ flex: 1 }}
        />
      </Animated.View>
      <Animated.View className="absolute inset-x-4 bottom-6" style={slide}>
        {children}
      </Animated.View>
    </>
  );
}

/** The old number rises out, then the new one rises in. A count that is overtaken on the way is never shown. */
function RollingCount({ count }: { count: number }) {
  const [shownCount, setShownCount] = useState(count);
  // At rest at 0 and at 2. At 1 nothing is seen, and the number changes.
  const countProgress = useSharedValue(0);

  useEffect(() => {
    if (count === shownCount) {
      const hasJustChanged = countProgress.get() === 1;
      countProgress.set(
        hasJustChanged ? withTiming(2, { duration: ROLL_LEG_MS, easing: Easing.out(Easing.ease) }) : 0,
      );
    } else {
      const riseOut = withTiming(
        1,
        { duration: ROLL_LEG_MS, easing: Easing.in(Easing.ease) },
        (isFinished) => {
          "worklet";
          if (isFinished) scheduleOnRN(setShownCount, count);
        },
      );
      countProgress.set(0);
      countProgress.set(withDelay(DELAY_MS, riseOut));
    }
    return () => cancelAnimation(countProgress);
  }, [count, shownCount, countProgress]);

  const roll = useAnimatedStyle(() => {
    const progress = countProgress.get();
    return {
      opacity: Math.abs(1 - progress),
      transform: [{ translateY: BADGE_ROLL_OFFSET * (progress <= 1 ? -progress : 2 - progress) }],
    };
  });

  return (
    <Animated.View style={roll}>
      <CartBadgeText>{shownCount}</CartBadgeText>
    </Animated.View>
  );
}

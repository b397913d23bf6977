/*
 * Puts the order settings bar inside a fading backdrop and gives both the same animated index, so
 * that they follow the sheet's position together.
 */
import type { SharedValue } from "react-native-reanimated";
import { OrderSettingsBar, type OrderSettingsBarProps } from "@/components/ordering/OrderSettingsBar";
import { FadingBackdrop } from "@/components/ui/FadingBackdrop";

/**
 * Picked from the bar's own props, so that the two can't drift apart: these pass through
 * untouched.
 */
type MenuBackdropProps = Pick<OrderSettingsBarProps, "navigation" | "orderingContextStore" | "orderTime"> & {
  animatedIndex: SharedValue<number>;
  topSafeArea: number;
};

/** What lies behind the menu's sheet: the order's settings. */
export function MenuBackdrop({ animatedIndex, topSafeArea, ...settings }: MenuBackdropProps) {
  return (
    <FadingBackdrop animatedIndex={animatedIndex} topSafeArea={topSafeArea}>
      <OrderSettingsBar {...settings} animatedIndex={animatedIndex} showDivider={false} />
    </FadingBackdrop>
  );
}

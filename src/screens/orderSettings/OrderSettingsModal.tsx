import { useSafeAreaInsets } from "react-native-safe-area-context";
import { DarkStatusBar, DEFAULT_SNAP_POINTS, Sheet } from "@/components/ui";
import { OrderSettingsSheet, type OrderSettingsSheetProps } from "./OrderSettingsSheet";

/** The settings as a screen of a stack. Their scroll views work only inside a sheet, so they get one of their own. */
export function OrderSettingsModal(props: OrderSettingsSheetProps) {
  const { top } = useSafeAreaInsets();
  return (
    // It has to slide in: without the animation, the library takes the position 0 for none and stays out of sight.
    <Sheet enableDynamicSizing={false} snapPoints={DEFAULT_SNAP_POINTS} topInset={top}>
      <DarkStatusBar />
      <OrderSettingsSheet {...props} />
    </Sheet>
  );
}

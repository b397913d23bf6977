import { observer } from "mobx-react-lite";
import { ModalSheetFloatingHeader } from "@/components/ui";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { ConfirmationPage } from "./OrderConfirmationScreen";

/** The last order's confirmation once more, in the orders tab. What the cart holds by now is the next order, and stays. */
export const HeldConfirmation = observer(function HeldConfirmation({
  navigation,
}: ScreenProps<"OrderConfirmation">) {
  if (!useRootStore().OrderConfirmationState.isHeld) return <GoBack />;
  return (
    <SheetSurface>
      <ModalSheetFloatingHeader onClose={navigation.goBack} />
      <ConfirmationPage />
    </SheetSurface>
  );
});

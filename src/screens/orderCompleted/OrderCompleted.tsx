import { observer } from "mobx-react-lite";
import type { ScreenProps } from "@/navigation/routes";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import { ThankYouPage } from "./ThankYouPage";

type VersionProps = { onClose: () => void };

/** Ends an order that was followed on the status screen. Its two versions differ in who tells the order's type. */
export const OrderCompleted = observer(function OrderCompleted({
  navigation,
}: ScreenProps<"OrderCompleted">) {
  const Version = useFeature("improved-order-confirmation-screen") ? OrderCompletedNew : OrderCompletedLegacy;
  return <Version onClose={navigation.goBack} />;
});

const OrderCompletedLegacy = observer(function OrderCompletedLegacy({ onClose }: VersionProps) {
  const { currentActiveOrder } = useRootStore().PastOrdersStore;
  return <ThankYouPage onClose={onClose} orderType={currentActiveOrder?.orderType} />;
});

const OrderCompletedNew = observer(function OrderCompletedNew({ onClose }: VersionProps) {
  const { orderType } = useRootStore().OrderConfirmationState;
  // The status screen clears the confirmation when it takes the order over.
  return orderType ? (
    <ThankYouPage onClose={onClose} orderType={orderType} />
  ) : (
    <OrderCompletedLegacy onClose={onClose} />
  );
});

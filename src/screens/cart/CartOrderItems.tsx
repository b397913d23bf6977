import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { IconTextLink } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { colors, SHEET_ROUTES } from "@/constants";
import { MENU_TAB } from "@/navigation/openMenu";
import type { OrderItem } from "@/stores/lines/OrderItem";
import { useRootStore } from "@/stores/RootStoreContext";
import { CartItemList } from "./CartItemList";
import { GroupSubCarts } from "./GroupSubCarts";
import { SurpriseAndDelight } from "./SurpriseAndDelight";
import { useCartSheet } from "./useCartSheet";
import { useFreeGiftOrderItem } from "./useFreeGiftOrderItem";
import { withFreeGiftOrderItem } from "./withFreeGiftOrderItem";

const LEAVING_DELAY = 100;

/** The order's gift, and the guest's own lines. A group's host sees everybody's instead. */
export const CartOrderItems = observer(function CartOrderItems({
  onClearOrder,
}: {
  onClearOrder: () => void;
}) {
  const { CartStore, GroupOrderStore, ProductDetailsState } = useRootStore();
  const { leaveFor } = useCartSheet();
  const freeGift = useFreeGiftOrderItem();

  function handleEdit(orderItem: OrderItem): void {
    ProductDetailsState.editOrderItem({ orderItem });
    leaveFor(SHEET_ROUTES.PRODUCT_DETAIL, undefined, LEAVING_DELAY);
  }

  function handleDecrement(orderItem: OrderItem): void {
    if (orderItem.quantity > 1) CartStore.decrementOrderItem(orderItem);
    // Without its last line the order is cleared, and the guest may have it back.
    else if (CartStore.orderItems.length === 1) onClearOrder();
    else CartStore.removeOrderItem(orderItem);
  }

  const gift = <SurpriseAndDelight onBrowseMenu={() => leaveFor("App", MENU_TAB, LEAVING_DELAY)} />;
  if (GroupOrderStore.isHost) {
    return (
      <GroupSubCarts>
        {gift}
        <CartItemList orderItems={withFreeGiftOrderItem([], freeGift)} />
      </GroupSubCarts>
    );
  }
  if (CartStore.isEmpty) return null;

  return (
    <View className="rounded-2xl bg-fresh-white px-4">
      {gift}
      <CartItemList
        onDecrement={handleDecrement}
        onIncrement={CartStore.incrementOrderItem}
        onItemPress={handleEdit}
        orderItems={withFreeGiftOrderItem(CartStore.lineIds, freeGift)}
      />
      <View className="items-center py-4">
        <IconTextLink icon={icons.trash} iconColor={colors.primaryRed} onPress={onClearOrder}>
          Clear order
        </IconTextLink>
      </View>
    </View>
  );
});

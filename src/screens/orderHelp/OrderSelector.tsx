/*
 * Draws recent orders as rows and hands the pressed one to onSelect. The list comes from
 * PastOrdersStore and not from props, so the screen around it only has to load the orders and act
 * on the choice.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Pressable, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { ProductThumbnail } from "@/components/ui/ProductThumbnail";
import { colors } from "@/constants";
import type { PastOrder } from "@/stores/history/PastOrder";
import { useRootStore } from "@/stores/RootStoreContext";

type OrderSelectorProps = { onSelect: (order: PastOrder) => void };

/** The orders of the last week with which the member may ask for help. */
export const OrderSelector = observer(function OrderSelector({ onSelect }: OrderSelectorProps) {
  const { PastOrdersStore } = useRootStore();
  // The store decides what is recent, and each order then says whether it may be shown here. If
  // none is left the container is empty, and any explanation is up to the caller.
  const orders = PastOrdersStore.recentOrders.filter(({ isVisibleInHelpFlow }) => isVisibleInHelpFlow);
  return (
    <View testID="ORDER_CONTAINER">
      {orders.map((order) => (
        <OrderRow key={order.id} onPress={() => onSelect(order)} order={order} />
      ))}
    </View>
  );
});

/**
 * An observer of its own: the fields it reads are tracked for this row, not for the whole list.
 */
const OrderRow = observer(function OrderRow({ order, onPress }: { order: PastOrder; onPress: () => void }) {
  // isRefunded gives both the badge and the accessibility hint, because the row's own label takes
  // the place of the texts inside it for a screen reader. Without a showcaseProduct the thumbnail
  // gets no image.
  const { formattedDate, id, isRefunded, productNamesJoined, showcaseProduct } = order;
  return (
    <Pressable
      accessibilityHint={isRefunded ? "Refunded" : undefined}
      accessibilityLabel={`${productNamesJoined}, ${formattedDate}`}
      accessibilityRole="button"
      className="flex-row items-center gap-4 border-b border-black/10 p-4"
      onPress={onPress}
      testID={`order-button-${id}`}
    >
      <ProductThumbnail className="rounded-lg bg-warm-white-3" image={showcaseProduct?.image} size={64} />
      <View className="flex-1 gap-1">
        {isRefunded && (
          <View className="self-start rounded bg-flame-grill-black px-1.5 py-0.5">
            <Text className="text-xs font-semibold text-fresh-white">REFUNDED</Text>
          </View>
        )}
        <Text className="text-base font-semibold leading-tight-1.2" numberOfLines={2}>
          {productNamesJoined}
        </Text>
        <Text className="text-sm text-grey-70">{formattedDate}</Text>
      </View>
      <icons.angleRight fill={colors.black} height={20} width={20} />
    </Pressable>
  );
});

import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { useOrderAgain } from "@/components/orders/useOrderAgain";
import { Carousel } from "@/components/ui/Carousel";
import { ReorderHeading } from "@/components/ui/ReorderHeading";
import { REORDER_TILE_WIDTH, ReorderTile } from "@/components/ui/ReorderTile";
import type { PastOrder } from "@/stores/history/PastOrder";
import { useRootStore } from "@/stores/RootStoreContext";

/** The member's last orders. A press puts one into the cart, and shows that. */
export const OrderAgain = observer(function OrderAgain() {
  const { PastOrdersStore } = useRootStore();
  return (
    <View className="gap-2">
      <View className="container">
        <ReorderHeading>Order again</ReorderHeading>
      </View>
      <Carousel narrowestCard={REORDER_TILE_WIDTH} variant="compact">
        {PastOrdersStore.reorderCandidates.map((order) => (
          <Candidate key={order.id} order={order} />
        ))}
      </Carousel>
    </View>
  );
});

const Candidate = observer(function Candidate({ order }: { order: PastOrder }) {
  const { isWaiting, orderAgain } = useOrderAgain(order);
  return (
    <ReorderTile
      additionalItems={order.itemCount - 1}
      imageSource={order.showcaseProduct?.image ?? ""}
      loading={isWaiting}
      onPress={orderAgain}
      productName={order.showcaseProduct?.name ?? ""}
      timestamp={order.formattedDate || "Recently"}
    />
  );
});

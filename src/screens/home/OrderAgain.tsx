import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Carousel } from "@/components/ui/Carousel";
import { ReorderHeading } from "@/components/ui/ReorderHeading";
import { ReorderTile } from "@/components/ui/ReorderTile";
import { SHEET_ROUTES } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import type { PastOrder } from "@/stores/history/PastOrder";
import { useRootStore } from "@/stores/RootStoreContext";

/** The member's last orders. A press puts one into the cart, and shows that. */
export const OrderAgain = observer(function OrderAgain() {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const { PastOrdersStore } = useRootStore();

  function orderAgain(order: PastOrder): void {
    if (order.isAvailableAtCurrentRestaurant) order.addOrderItemsToCart();
    navigation.navigate(SHEET_ROUTES.CART);
  }

  return (
    <View className="gap-2">
      <View className="container">
        <ReorderHeading>Order again</ReorderHeading>
      </View>
      <Carousel variant="compact">
        {PastOrdersStore.reorderCandidates.map((order) => (
          <ReorderTile
            additionalItems={order.itemCount - 1}
            imageSource={order.showcaseProduct?.image ?? ""}
            key={order.id}
            onPress={() => orderAgain(order)}
            productName={order.showcaseProduct?.name ?? ""}
            timestamp={order.formattedDate || "Recently"}
          />
        ))}
      </Carousel>
    </View>
  );
});

import { observer } from "mobx-react-lite";
import { CartItemCard } from "@/components/ui";
import type { OrderItem } from "@/stores/lines/OrderItem";
import { useRootStore } from "@/stores/RootStoreContext";
import type { FreeGiftOrderItem } from "./useFreeGiftOrderItem";

type LineActions = {
  onItemPress?: (orderItem: OrderItem) => void;
  onIncrement?: (orderItem: OrderItem) => void;
  onDecrement?: (orderItem: OrderItem) => void;
};

type CartItemListProps = LineActions & {
  /** Lines by their ids: in development React reads through earlier properties, and a removed line warns of that. */
  orderItems?: readonly (string | FreeGiftOrderItem)[];
  allowInteraction?: boolean;
};

export function CartItemList({ orderItems = [], allowInteraction = true, ...actions }: CartItemListProps) {
  return orderItems.map((line) =>
    typeof line === "string" ? (
      <Line id={line} key={line} {...(allowInteraction && actions)} />
    ) : (
      <GiftLine gift={line} key={line.id} />
    ),
  );
}

/** Watches its own line: a step draws no other. */
const Line = observer(function Line({
  id,
  onItemPress,
  onIncrement,
  onDecrement,
}: LineActions & { id: string }) {
  const { CartStore, OrderingContextStore } = useRootStore();
  const orderItem = CartStore.orderItems.find((line) => line.id === id);
  if (!orderItem) return null;

  const { formattedKilojoules, options, product, quantity, totals } = orderItem;
  return (
    <CartItemCard
      calories={formattedKilojoules}
      daypart={product?.daypart}
      imageSource={product?.image}
      modifiers={options.map(({ name }) => name)}
      name={product?.name ?? "Unknown Item"}
      onDecrement={onDecrement && (() => onDecrement(orderItem))}
      onIncrement={onIncrement && (() => onIncrement(orderItem))}
      onPress={onItemPress && (() => onItemPress(orderItem))}
      price={totals.formattedPrice}
      quantity={quantity}
      timezone={OrderingContextStore.restaurant?.timezone}
    />
  );
});

function GiftLine({ gift }: { gift: FreeGiftOrderItem }) {
  const { CartStore } = useRootStore();
  return (
    <CartItemCard
      imageSource={gift.image}
      name={gift.name}
      onRemove={CartStore.clearSurpriseAndDelightSelection}
      price={gift.totals.formattedPrice}
      removeOnly
      tags={gift.tags}
    />
  );
}

import { getRoot, getSnapshot, type SnapshotIn } from "mobx-state-tree";
import { dollarsFromCentsFormatter } from "@/formatters";
import type { OrderConfirmationState } from "../checkout/OrderConfirmationState";
import { toOrderedLines } from "../checkout/OrderedLine";
import type { RootStore } from "../RootStore";
import type { CartViews } from "./CartViews";
import type { CreateOrderInput } from "./paymentInput";

/** What the guest agreed to pay for. It is placed as it is, however the menu changes until the payment is through. */
export type AgreedOrder = {
  input: CreateOrderInput;
  isGroupInvitee: boolean;
  isGroupHost: boolean;
  /** For the confirmation. */
  details: Pick<
    SnapshotIn<typeof OrderConfirmationState>,
    | "deliveryFee"
    | "discount"
    | "fulfilment"
    | "lines"
    | "paymentTypes"
    | "purchase"
    | "restaurant"
    | "subCarts"
    | "surcharges"
  >;
};

export function agreeOn(cart: CartViews, input: CreateOrderInput): AgreedOrder {
  const { GroupOrderStore, OrderingContextStore, OrderStore } = getRoot<RootStore>(cart);
  const { fulfilment, restaurantId } = OrderingContextStore;
  return {
    input,
    isGroupInvitee: GroupOrderStore.isGroupInvitee,
    isGroupHost: GroupOrderStore.isHost,
    details: {
      deliveryFee: OrderStore.deliveryCost?.cents,
      discount: cart.discountPrices.cents,
      fulfilment: fulfilment && getSnapshot(fulfilment),
      lines: toOrderedLines({
        orderItems: cart.orderItems,
        giftPlu: input.selectedGiftPlu,
        menu: cart.orderMenu,
      }),
      paymentTypes: [...cart.paymentTypes],
      purchase: {
        cartId: input.cartId,
        total: dollarsFromCentsFormatter(input.orderTotal),
        coupon: cart.offer?.description,
        products: cart.analyticsProducts,
      },
      restaurant: restaurantId,
      subCarts: getSnapshot(cart.subCarts),
      surcharges: getSnapshot(cart.surcharges),
    },
  };
}

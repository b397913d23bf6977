import { getRoot } from "mobx-state-tree";
import { ORDER_TIMES, PAYMENT_TYPES, RECEIPT_TYPES } from "@/constants";
import type { graphql } from "@/services/api/graphql";
import { type Dayjs, dayjs } from "@/time/dayjs";
import type { OrderItemInput } from "../lines/OrderItem";
import type { RootStore } from "../RootStore";
import type { CalculateSurchargesInput } from "./calculateSurcharges";
import type { PricedCart } from "./PricedCart";

export type OrderInput = ReturnType<typeof graphql.scalar<"OrderInput">>;

/** The order without its payment. */
export type BaseOrderInput = Omit<OrderInput, "cartId" | "orderTotalSplitArray"> & { cartId: string };

type DeliveryInput = Pick<OrderInput, "deliveryAddress" | "deliveryNotes" | "deliveryProvider" | "quoteId">;
type GiftInput = Pick<OrderInput, "surpriseAndDelightCampaignId" | "selectedGiftPlu">;

/** How the cart describes the order to the server. */
export const orderInput = (self: PricedCart) => {
  function describeItems(): OrderItemInput[] {
    return self.orderItems.flatMap(({ orderInput }) => orderInput ?? []);
  }

  /** Only a pick-up can be scheduled. */
  function toPickUpTime(): Dayjs | typeof ORDER_TIMES.ASAP {
    const { fulfilmentOrEmpty, isPickUp } = getRoot<RootStore>(self).OrderingContextStore;
    return !isPickUp || fulfilmentOrEmpty.isAsap ? ORDER_TIMES.ASAP : dayjs(fulfilmentOrEmpty.time);
  }

  function formatPickUpTime(): string | null {
    const { fulfilmentOrEmpty, isCateringOrder } = getRoot<RootStore>(self).OrderingContextStore;
    if (isCateringOrder) return fulfilmentOrEmpty.cateringPickupDateTime ?? null;
    const pickUpTime = toPickUpTime();
    return pickUpTime === ORDER_TIMES.ASAP ? pickUpTime : pickUpTime.format("YYYY-MM-DDTHH:mm:ss.SSSZ");
  }

  function describeOffers(): OrderInput["offers"] {
    const { discountPrices, offer } = self;
    if (!offer) return [];
    return [{ discountAmount: discountPrices.cents, hash: offer.hash, offerPLUs: [...offer.plus] }];
  }

  function describeGroup(): OrderInput["groupOrderDetails"] {
    const { group, inviteeName } = getRoot<RootStore>(self).GroupOrderStore;
    return group && { id: group.id, inviteeName, token: self.groupInviteeSubmissionToken };
  }

  function describeDelivery(): DeliveryInput {
    const { DeliveryStore, OrderingContextStore } = getRoot<RootStore>(self);
    if (!OrderingContextStore.usesDeliveryFulfilment) return {};
    const { deliveryAddress, deliveryNotes, deliveryProvider, quoteId } = DeliveryStore;
    if (!deliveryAddress) throw new Error("The delivery has no address");
    const { street, suburb, state, postcode, unit, latitude, longitude } = deliveryAddress;
    return {
      deliveryAddress: { street, suburb, state, postcode, unit, latitude, longitude },
      deliveryNotes,
      deliveryProvider,
      quoteId: OrderingContextStore.isCateringDelivery && quoteId ? quoteId : undefined,
    };
  }

  function describeGift(): GiftInput {
    const { selectedGiftPlu, surpriseAndDelightCampaignId, surpriseAndDelightIsEligible } = self;
    if (!surpriseAndDelightIsEligible || !selectedGiftPlu) return {};
    return { surpriseAndDelightCampaignId, selectedGiftPlu };
  }

  /** Undefined without an order type, and while the lines don't fit the menu. Throws when something is missing. */
  function toOrderInput(): BaseOrderInput | undefined {
    const context = getRoot<RootStore>(self).OrderingContextStore;
    const { cateringHeadcount, fulfilmentOrEmpty, isCateringOrder, isDineIn, orderType, restaurantId } =
      context;
    if (!orderType || !self.isInSyncWithMenu) return undefined;
    return {
      cartId: self.cartId,
      offers: describeOffers(),
      orderItems: describeItems(),
      orderNotes: self.notes,
      company: self.company,
      addCutlery: self.addCutlery,
      addZestaSauce: self.addZestaSauce,
      addTomatoSauce: self.addTomatoSauce,
      orderTotal: self.totalPrices.cents,
      orderType,
      pickUpTime: formatPickUpTime(),
      receiptType: RECEIPT_TYPES.NONE,
      restaurantId,
      tableNumber: isDineIn ? fulfilmentOrEmpty.tableNumber : undefined,
      surcharges: self.surcharges.map(({ type, name, amount }) => ({ type, name, amount })),
      groupOrderDetails: describeGroup(),
      ...describeDelivery(),
      cateringHeadcount: isCateringOrder ? cateringHeadcount || null : undefined,
      ...describeGift(),
    };
  }

  /** For checking the order. How it will be paid doesn't matter yet. */
  function toValidateOrderInput(): OrderInput | undefined {
    const order = toOrderInput();
    if (!order) return undefined;
    const { isGroupInvitee } = getRoot<RootStore>(self).GroupOrderStore;
    const paymentType = isGroupInvitee ? PAYMENT_TYPES.GROUP_HOST : PAYMENT_TYPES.CREDIT_CARD;
    return {
      ...order,
      cartId: self.orderUuid,
      orderTotalSplitArray: [{ paymentType, orderTotal: order.orderTotal }],
    };
  }

  /** What the surcharges are worked out from: the order's price without them. */
  function toCalculateSurchargesInput(): CalculateSurchargesInput | undefined {
    const order = toOrderInput();
    if (!order) return undefined;
    const { cartId, company, groupOrderDetails, surcharges, ...surchargedOrder } = order;
    const { selectedGiftPlu, surpriseAndDelightCampaignId, ...input } = surchargedOrder;
    const orderTotal = getRoot<RootStore>(self).OrderStore.subtotalWithDelivery.cents;
    return {
      ...input,
      orderTotal,
      orderTotalSplitArray: [{ paymentType: PAYMENT_TYPES.CREDIT_CARD, orderTotal }],
    };
  }

  return {
    /** Lines that haven't changed are the same objects as before. */
    get orderItemsToOrderInput(): OrderItemInput[] {
      return describeItems();
    },
    toPickUpTime,
    toOrderInput,
    toValidateOrderInput,
    toCalculateSurchargesInput,
  };
};

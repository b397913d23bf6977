import { getEnv, getRoot, getSnapshot } from "mobx-state-tree";
import { isWallet, PAYMENT_TYPES, type PaymentType } from "@/constants";
import type { StoreEnvironment } from "../environment";
import type { OrderItemInput } from "../lines/OrderItem";
import type { RootStore } from "../RootStore";
import type { OrderInput, orderInput } from "./orderInput";
import type { PricedCart } from "./PricedCart";

const { CREDIT_CARD, GIFT_CARD, GROUP_HOST } = PAYMENT_TYPES;

/** An order that can be placed: it comes from a cart and has a line. */
export type CreateOrderInput = OrderInput & {
  cartId: string;
  orderItems: [OrderItemInput, ...OrderItemInput[]];
};

/** What a payment step, such as a 3-D Secure challenge, answered. */
export type PaymentStepAnswer = { paymentDetails?: Record<string, unknown>; paymentData?: string };

type PaymentFields = Pick<OrderInput, "orderTotalSplitArray" | "payment" | "paymentData" | "paymentDetails">;

/** How the cart tells the server to take the payment. */
export const paymentInput = (self: PricedCart & ReturnType<typeof orderInput>) => {
  function splitTotal(isGroupInvitee: boolean): OrderInput["orderTotalSplitArray"] {
    if (isGroupInvitee) return [{ paymentType: GROUP_HOST, orderTotal: self.totalPrices.cents }];
    const { giftCard, loyalty, rest } = self.paymentShares;
    const shares: Partial<Record<PaymentType, number>> = { LOYALTY: loyalty, GIFT_CARD: giftCard };
    return self.paymentTypes
      .filter((paymentType) => !isWallet(paymentType) || paymentType === self.payingWallet)
      .map((paymentType) => ({ paymentType, orderTotal: shares[paymentType] ?? rest }));
  }

  function describeCard(): OrderInput["payment"] {
    if (!self.payingWallet && !self.hasPaymentType(CREDIT_CARD)) return null;
    const { newCard, paymentMethodId, storePaymentMethod } = self.payment;
    return {
      encryptedCardNumber: newCard?.encryptedCardNumber,
      encryptedExpiryMonth: newCard?.encryptedExpiryMonth,
      encryptedExpiryYear: newCard?.encryptedExpiryYear,
      encryptedSecurityCode: newCard?.encryptedSecurityCode,
      holderName: newCard?.name,
      recurringDetailReference: newCard ? null : paymentMethodId,
      storePaymentMethod,
    };
  }

  function describeWallet(isGroupInvitee: boolean): OrderInput["alternativePaymentMethod"] {
    if (!self.payingWallet) return undefined;
    const { alternativePaymentMethod } = self.payment;
    if (alternativePaymentMethod) return getSnapshot(alternativePaymentMethod);
    if (!isGroupInvitee) throw new Error("The token of the wallet to pay with is missing");
    return undefined;
  }

  function describeGiftCard(): OrderInput["giftCard"] {
    if (!self.hasPaymentType(GIFT_CARD)) return null;
    const { giftCard } = self.payment;
    if (!giftCard) throw new Error("The gift card to pay with is missing");
    const { cardNumber, verificationCode } = giftCard;
    return { cardNumber, verificationCode };
  }

  function buildPaymentFields(answer: PaymentStepAnswer, isGroupInvitee: boolean): PaymentFields {
    return {
      orderTotalSplitArray: splitTotal(isGroupInvitee),
      payment: describeCard(),
      ...describePaymentStep(answer),
    };
  }

  return {
    buildPaymentFields,
    /** Undefined when there is nothing to order, or the lines don't fit the menu: wait until they do. */
    toCreateOrderInput(answer: PaymentStepAnswer = {}): CreateOrderInput | undefined {
      const order = self.toOrderInput();
      const [firstItem, ...otherItems] = order?.orderItems ?? [];
      if (!order || !firstItem) return undefined;

      const { BrazeStore, GroupOrderStore, MemberStore } = getRoot<RootStore>(self);
      const { isGroupInvitee } = GroupOrderStore;
      const { browserInfo, newCard } = self.payment;
      return {
        ...order,
        orderItems: [firstItem, ...otherItems],
        alternativePaymentMethod: describeWallet(isGroupInvitee),
        browserInfo,
        channel: getEnv<StoreEnvironment>(self).platform,
        ...buildPaymentFields(answer, isGroupInvitee),
        riskData: newCard?.riskData,
        shopperDetails: MemberStore.shopperDetails,
        giftCard: describeGiftCard(),
        brazeUserId: BrazeStore.brazeUserId,
        guestCheckoutCustomerDetails:
          self.guestCheckoutCustomerDetails && getSnapshot(self.guestCheckoutCustomerDetails),
      };
    },
  };
};

/** What the order is sent again with. */
export function describePaymentStep({ paymentDetails, paymentData }: PaymentStepAnswer) {
  return {
    paymentDetails: paymentDetails && JSON.stringify(paymentDetails, withoutWrittenLineBreaks),
    paymentData,
  };
}

/** The payment module writes line breaks as a backslash and an "n", which the server can't read. */
function withoutWrittenLineBreaks(_name: string, value: unknown): unknown {
  return typeof value === "string" ? value.replaceAll("\\n", "") : value;
}

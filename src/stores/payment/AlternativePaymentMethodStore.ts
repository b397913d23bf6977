import { types } from "mobx-state-tree";
import { PAYMENT_METHODS } from "@/constants";

const AlternativePaymentMethodType = types
  .model("AlternativePaymentMethodType", {
    /** Its name at the payment service. */
    type: types.string,
    isAvailableOnPlatform: false,
    isAccepted: false,
  })
  .views((self) => ({
    get isSupported(): boolean {
      return self.isAccepted && self.isAvailableOnPlatform;
    },
  }));

const method = (type: string) => types.optional(AlternativePaymentMethodType, { type });

/** Wallets and PayPal: the restaurant has to accept them, and the device to offer them. */
export const AlternativePaymentMethodStore = types
  .model("AlternativePaymentMethodStore", {
    applePay: method(PAYMENT_METHODS.APPLE_PAY),
    googlePay: method(PAYMENT_METHODS.GOOGLE_PAY),
    paypal: method(PAYMENT_METHODS.PAYPAL),
  })
  .views((self) => ({
    get isApplePaySupported(): boolean {
      return self.applePay.isSupported;
    },
    get isGooglePaySupported(): boolean {
      return self.googlePay.isSupported;
    },
    get isPaypalSupported(): boolean {
      return self.paypal.isSupported;
    },
  }))
  .actions((self) => ({
    setSupportedAlternativePaymentMethods(accepted: readonly string[]): void {
      for (const method of [self.applePay, self.googlePay, self.paypal]) {
        method.isAccepted = accepted.includes(method.type);
      }
    },
    /** What the device has once offered stays available. */
    addAvailableOnPlatform(offered: { applePay?: boolean; googlePay?: boolean; paypal?: boolean }): void {
      self.applePay.isAvailableOnPlatform ||= !!offered.applePay;
      self.googlePay.isAvailableOnPlatform ||= !!offered.googlePay;
      self.paypal.isAvailableOnPlatform ||= !!offered.paypal;
    },
  }));

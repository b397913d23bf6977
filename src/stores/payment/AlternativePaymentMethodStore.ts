import { types } from "mobx-state-tree";
import { WALLETS, type Wallet, type WalletField } from "@/constants";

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

const method = (wallet: Wallet) =>
  types.optional(AlternativePaymentMethodType, { type: WALLETS[wallet].method });

/** The restaurant has to accept them, and the device to offer them. */
export const AlternativePaymentMethodStore = types
  .model("AlternativePaymentMethodStore", {
    applePay: method("APPLE_PAY"),
    googlePay: method("GOOGLE_PAY"),
    paypal: method("PAYPAL"),
  } satisfies Record<WalletField, unknown>)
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
      for (const { field, method } of Object.values(WALLETS)) {
        self[field].isAccepted = accepted.includes(method);
      }
    },
    /** What the device has once offered stays available. */
    addAvailableOnPlatform(offered: Partial<Record<WalletField, boolean>>): void {
      for (const { field } of Object.values(WALLETS)) {
        self[field].isAvailableOnPlatform ||= !!offered[field];
      }
    },
  }));

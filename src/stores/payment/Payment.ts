import { applySnapshot, getEnv, type Instance, type SnapshotIn, toGenerator, types } from "mobx-state-tree";
import { DATE_TIME_FORMATS } from "@/constants";
import { priceFormatter } from "@/formatters";
import { dayjs } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";
import type { StoreEnvironment } from "../environment";
import { askFlow, loadFlow } from "../storeFlow";
import { getGiftCard } from "./getGiftCard";

export const INVALID_GIFT_CARD =
  "The gift card details you entered are invalid, please check them and try again.";

/** A card entered for this order. The card data itself is encrypted on the device and never kept. */
export const CreditCard = types.model("CreditCard", {
  id: types.identifier,
  /** "card" when the scheme is unknown. */
  brand: "",
  lastFour: "",
  expiryMonth: "",
  expiryYear: "",
  /** The holder's. */
  name: "",
  encryptedCardNumber: types.string,
  encryptedExpiryMonth: types.string,
  encryptedExpiryYear: types.string,
  encryptedSecurityCode: types.string,
  browserInfo: types.maybe(types.frozen<Record<string, unknown>>()),
  riskData: types.maybe(types.frozen<Record<string, unknown>>()),
});

export const GiftCard = types
  .model("GiftCard", {
    /** Dollars. */
    balance: types.number,
    cardNumber: types.string,
    expiryDate: types.maybeNull(types.Date),
    verificationCode: types.string,
  })
  .views((self) => ({
    get formattedBalance() {
      return priceFormatter(self.balance * 100);
    },
    get formattedExpiryDate() {
      return self.expiryDate && dayjs(self.expiryDate).format(DATE_TIME_FORMATS.DATE_SLASH);
    },
    get hasExpired() {
      return self.expiryDate !== null && self.expiryDate.getTime() <= minuteNow();
    },
    get canPay(): boolean {
      return self.balance > 0 && !this.hasExpired;
    },
  }));

/** A card that the member saved with an earlier order. */
export const StoredPaymentMethod = types
  .model("StoredPaymentMethod", {
    id: types.identifier,
    expiryMonth: types.string,
    expiryYear: types.string,
    brand: types.string,
    lastFour: types.string,
    name: types.string,
  })
  .views((self) => ({
    get formattedCard(): string {
      return `Ends in: ${self.lastFour} Expires: ${self.expiryMonth}/${self.expiryYear}`;
    },
  }));

/** Who orders without an account. */
export const GuestCheckoutCustomerDetails = types.model("GuestCheckoutCustomerDetails", {
  givenName: types.string,
  surname: types.string,
  mobile: types.string,
  email: types.string,
  token: types.maybe(types.string),
  tokenReCaptchaV2: types.maybe(types.string),
});

/** A wallet or PayPal. */
export const AlternativePaymentMethod = types.model("AlternativePaymentMethod", {
  type: types.string,
  token: types.string,
});

/** With what the user pays an order. How the total is split between the kinds of payment is the cart's. */
export const Payment = types
  .model("Payment", {
    /** Shown on the payments screen. */
    errorMessage: types.maybe(types.string),
    /** Keep the newly entered card for later orders. */
    storePaymentMethod: false,
    alternativePaymentMethod: types.maybe(AlternativePaymentMethod),
    creditCard: types.maybe(CreditCard),
    giftCard: types.maybe(GiftCard),
    /** One of the payment store's stored methods. */
    paymentMethod: types.safeReference(StoredPaymentMethod),
    /** The newly entered card pays, not a stored one. */
    useNewCreditCard: false,
  })
  .views((self) => ({
    /** The entered card, while it pays. It stays when the guest goes on to pick a stored one or a wallet. */
    get newCard(): CreditCard | undefined {
      return self.useNewCreditCard ? self.creditCard : undefined;
    },
  }))
  .views((self) => ({
    /** The device record that a 3-D Secure step needs. A new card brings its own, or none. */
    get browserInfo() {
      return self.newCard ? self.newCard.browserInfo : describeDevice();
    },
    get hasCreditCard() {
      return self.creditCard !== undefined;
    },
    get isPayingWithAlternativePaymentMethod() {
      return !!self.alternativePaymentMethod?.token;
    },
    /** The card that the guest has picked is there: a stored one may be gone by now. */
    get canChargeCard() {
      return self.useNewCreditCard ? self.creditCard !== undefined : self.paymentMethod !== undefined;
    },
    get paymentMethodId() {
      return self.paymentMethod?.id ?? null;
    },
  }))
  .actions((self) => ({
    setAlternativePaymentMethod(value: SnapshotIn<typeof AlternativePaymentMethod> | undefined) {
      self.alternativePaymentMethod = value && AlternativePaymentMethod.create(value);
    },
    setPaymentMethod(value: StoredPaymentMethod | undefined) {
      self.paymentMethod = value;
    },
    setStorePaymentMethod(value: boolean) {
      self.storePaymentMethod = value;
    },
    setCreditCard(value: SnapshotIn<typeof CreditCard> | undefined) {
      self.creditCard = value && CreditCard.create(value);
    },
    setUseNewCreditCard(value: boolean) {
      self.useNewCreditCard = value;
    },
    setErrorMessage(value: string | undefined) {
      self.errorMessage = value;
    },

    /**
     * Pays with this gift card, unless it is an empty or expired one and another can pay: an order takes one. False when
     * number and code match no card; fails when nobody could tell. Undefined when the cart was cleared or ordered
     * meanwhile.
     */
    setGiftCard: askFlow(self, function* (isNewest, cardNumber: string, verificationCode: string) {
      const found = yield* toGenerator(lookUpGiftCard(getEnv(self), cardNumber, verificationCode));
      if (!found) return false;
      const giftCard = GiftCard.create(found);
      const isSame = giftCard.cardNumber === self.giftCard?.cardNumber;
      const isBetter = isSame || giftCard.canPay || !self.giftCard?.canPay;
      if (isNewest() && isBetter) self.giftCard = giftCard;
      return true;
    }),
    /** It may have been used elsewhere. One that takes its place meanwhile stays. Fails when nobody could tell. */
    refreshGiftCard: loadFlow(self, function* () {
      const { giftCard } = self;
      if (!giftCard) return;
      const { cardNumber, verificationCode } = giftCard;
      const found = yield* toGenerator(lookUpGiftCard(getEnv(self), cardNumber, verificationCode));
      // The same object, by which the form of a second card sees that the first was kept.
      if (found && self.giftCard === giftCard) applySnapshot(giftCard, found);
    }),
    /** Keeps nothing. Fails when nobody could tell. */
    async checkGiftCard(cardNumber: string, verificationCode: string) {
      const giftCard = await lookUpGiftCard(getEnv(self), cardNumber, verificationCode);
      return giftCard
        ? { success: true as const, ...giftCard }
        : { success: false as const, error: INVALID_GIFT_CARD };
    },
    removeGiftCard() {
      self.giftCard = undefined;
    },
  }));

export interface CreditCard extends Instance<typeof CreditCard> {}
export interface GiftCard extends Instance<typeof GiftCard> {}
export interface StoredPaymentMethod extends Instance<typeof StoredPaymentMethod> {}
export interface Payment extends Instance<typeof Payment> {}

async function lookUpGiftCard(
  { getApiClient }: StoreEnvironment,
  cardNumber: string,
  verificationCode: string,
) {
  const giftCard = await getGiftCard(cardNumber, verificationCode, { apiClient: await getApiClient() });
  if (!giftCard) return undefined;
  const expiryDate = giftCard.expiryDate ? readExpiry(giftCard.expiryDate) : null;
  return { ...giftCard, expiryDate, verificationCode };
}

/** A date without a time is the last day on which the card pays. */
function readExpiry(text: string): Date {
  const date = dayjs(text);
  return (text.includes("T") ? date : date.endOf("day")).toDate();
}

/** A value that this device doesn't tell is sent as an empty text, an unknown language not at all. */
function describeDevice() {
  const { navigator, screen } = globalThis as Partial<typeof globalThis>;
  return {
    acceptHeader: "*/*",
    screenWidth: screen?.width ?? "",
    screenHeight: screen?.height ?? "",
    colorDepth: screen?.colorDepth ?? "",
    userAgent: navigator?.userAgent ?? "",
    /** Minutes from local time to UTC: -600 at UTC+10. */
    timeZoneOffset: new Date().getTimezoneOffset(),
    language: navigator?.language,
    javaEnabled: false,
  };
}

import type { EventChannel } from "../createEventChannel";

/** Card data that only the payment service can read. */
export type EncryptedCard = {
  encryptedCardNumber: string;
  encryptedExpiryMonth: string;
  encryptedExpiryYear: string;
  encryptedSecurityCode: string;
  /** Device and risk records, where the module makes them. */
  browserInfo?: Record<string, unknown>;
  riskData?: Record<string, unknown>;
};

/** Card encryption, and the steps with which a bank or a payment service asks the user to confirm. */
export type AdyenPayment = {
  /** Takes the card as it was typed: the year may be "30", where the payment service wants "2030". */
  encryptCard(
    number: string,
    expiryMonth: string,
    expiryYear: string,
    securityCode: string,
    publicKey: string,
  ): Promise<EncryptedCard>;
  /** Starts the step that an order's answer asks for, given as JSON text. What comes of it arrives as an event. */
  handleAction(action: string): void;
  events: EventChannel<AdyenPaymentEvents>;
};

export type AdyenPaymentEvents = {
  /** The user has taken the step: the order wants to be sent again with these. */
  onPaymentProvide: { data: { details: Record<string, unknown>; paymentData?: string } };
  /** The user left it, if the error is "cancelled" or the message "Challenge has been cancelled."; else it broke down. */
  onPaymentFail: { error?: string; msg?: string };
};

export type GooglePaySettings = {
  /** Such as "VISA". */
  availableCardTypes: string[];
  isTestEnvironment: boolean;
  currencyCode: string | undefined;
};

export type AdyenGooglePay = {
  supportsGooglePay(settings: GooglePaySettings): Promise<boolean>;
  /** Asks the user to pay. What comes of it arrives as an event. */
  payWithGooglePay(
    request: GooglePaySettings & {
      /** Dollars, in their shortest form: "12.5". */
      price: string;
      countryCode: string | undefined;
      publicKey: string;
    },
  ): void;
  events: EventChannel<AdyenGooglePayEvents>;
};

export type AdyenGooglePayEvents = {
  /** The payment token. */
  onGooglePaySuccess: string;
  onGooglePayFail: { message: string };
};

import { createEventChannel, type EventChannel } from "@/platform/createEventChannel";
import { AdyenGooglePay, AdyenPayment } from "@/platform/payments";
import type { EncryptedCard } from "@/platform/payments/contract";
import { inTime } from "@/time/inTime";
import { getConfig, getIsDevBox, getIsDevelopment, getIsStaging } from "./config";
import { logger } from "./logger";

const ENCRYPTION_LIMIT_MS = 10_000;
/** The whole checkout waits for it. */
const GOOGLE_PAY_LIMIT_MS = 3_000;
/** For a module that has kept silent before. */
const GOOGLE_PAY_REPEAT_MS = 1_000;

/** Whether there is Google Pay, asked before and not answered in time. On Android the module can forget a question. */
let openQuestion: Promise<boolean> | undefined;

/** What came of a payment step: `AdyenEvents.listen("onPaymentProvide", …)` returns what ends the listening. */
export const AdyenEvents = keepUnheard(AdyenPayment.events, ["onPaymentProvide", "onPaymentFail"]);

/** What came of Google Pay. */
export const GooglePayEvents = keepUnheard(AdyenGooglePay.events, ["onGooglePaySuccess", "onGooglePayFail"]);

/** As the user typed them. */
export type TypedCard = {
  creditCardNumber: string;
  creditCardExpiryMonth: string;
  creditCardExpiryYear: string;
  creditCardSecurityCode: string;
};

/** Null when it fails, or takes too long. */
export async function encryptCreditCard(card: TypedCard): Promise<EncryptedCard | null> {
  try {
    const encrypted = AdyenPayment.encryptCard(
      card.creditCardNumber,
      card.creditCardExpiryMonth,
      card.creditCardExpiryYear,
      card.creditCardSecurityCode,
      getPublicKey(),
    );
    return await inTime(encrypted, ENCRYPTION_LIMIT_MS, new Error("The payment module doesn't answer"));
  } catch (error) {
    logger.error(error, { message: "credit card encryption failed" });
    return null;
  }
}

/** Starts the payment step that an order's answer asks for; `AdyenEvents` tell what came of it. */
export function handleAdyenAction(action: unknown): void {
  AdyenPayment.handleAction(JSON.stringify(action));
}

/** Rejects when the device can't tell, or says nothing. What it says too late counts for whoever asks next. */
export async function getIsGooglePayAvailableOnDevice(availableCardTypes: string[]): Promise<boolean> {
  const question = AdyenGooglePay.supportsGooglePay(getGooglePaySettings(availableCardTypes));
  const answer = openQuestion ? Promise.race([openQuestion, question]) : question;
  const limitMs = openQuestion ? GOOGLE_PAY_REPEAT_MS : GOOGLE_PAY_LIMIT_MS;
  const silence = new Error("Google Pay doesn't answer");
  openQuestion = undefined;
  try {
    return await inTime(answer, limitMs, silence);
  } catch (error) {
    if (error === silence) openQuestion = answer;
    throw error;
  }
}

/** Opens Google Pay; `GooglePayEvents` tell what came of it. */
export function payWithGooglePay(summary: { price: string }, availableCardTypes: string[]): void {
  AdyenGooglePay.payWithGooglePay({
    ...summary,
    ...getGooglePaySettings(availableCardTypes),
    countryCode: getConfig().COUNTRY_CODE,
    publicKey: getPublicKey(),
  });
}

/** Apple Pay belongs to another platform. */
export async function getIsApplePayAvailableOnDevice(_availableCardTypes: string[]): Promise<boolean> {
  return false;
}

function getGooglePaySettings(availableCardTypes: string[]) {
  return {
    availableCardTypes,
    isTestEnvironment: getIsDevelopment() || getIsStaging() || getIsDevBox(),
    currencyCode: getConfig().CURRENCY,
  };
}

function getPublicKey(): string {
  return getConfig().PAYMENT_PUBLIC_KEY ?? "";
}

/**
 * A payment module's events. Nobody listens while Android draws the app anew: what comes of a payment then waits for the
 * next listener, who has to know what they have asked for.
 */
function keepUnheard<Events>(module: EventChannel<Events>, names: (keyof Events)[]): EventChannel<Events> {
  const channel = createEventChannel<Events>();
  const unheard: Partial<Events> = {};
  for (const name of names) {
    module.listen(name, (payload) => {
      if (!channel.emit(name, payload)) unheard[name] = payload;
    });
  }

  return {
    listen(name, listener) {
      const stopListening = channel.listen(name, listener);
      const payload = unheard[name];
      delete unheard[name];
      if (payload !== undefined) listener(payload);
      return stopListening;
    },
  };
}

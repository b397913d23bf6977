/*
 * Settles an order's total from points, a gift card and a card or wallet, in that order of
 * checking. takePayment first makes sure that points and gift card suffice, then lets chargeRest
 * charge what remains, and only after that lowers the balances. The charge is the last step that
 * can fail, so a refusal or a pending action leaves points and gift card as they were and nothing
 * has to be undone.
 */
import { randomUUID } from "node:crypto";
import { decidePayment, type PaymentAction } from "../../payments/decidePayment";
import { type Card, decryptCard } from "../../payments/decryptCard";
import { refuse } from "../../refuse";
import type { World } from "../createWorld";
import { findGiftCard, type GiftCard } from "../giftCards";
import type { Member } from "../members";
import { hasWholeDollarPoints, pointsToPay, roundPoints } from "../points";
import type { Schema } from "../schemaTypes";

export type PaymentResult =
  | { outcome: "paid" }
  | { outcome: "refused"; message: string }
  | { outcome: "action"; action: PaymentAction };

type OrderToPay = {
  input: Schema<"OrderInput">;
  cartId: string;
  /** Cents. */
  total: number;
  acceptedBrands: string[];
  member: Member;
  world: World;
  now: Date;
};

/** Takes the parts of a split payment: all of them, or nothing. */
export function takePayment(order: OrderToPay): PaymentResult {
  const { input, total, member, world, now } = order;
  const parts = input.orderTotalSplitArray;
  const isWhole = parts.reduce((sum, { orderTotal }) => sum + orderTotal, 0) === total;
  // Negative parts are ruled out separately, because 2000 and -500 would also add up to a total of
  // 1500.
  if (!isWhole || parts.some(({ orderTotal }) => orderTotal < 0)) {
    return refused("The payment doesn't add up to the order's total. Please choose again how to pay.");
  }
  const amountOf = (type: string) => parts.find(({ paymentType }) => paymentType === type)?.orderTotal ?? 0;
  const giftCardCents = amountOf("GIFT_CARD");
  const loyaltyCents = amountOf("LOYALTY");

  // 1000 cents take 10 points while a point is worth a dollar, otherwise 100.
  const points = pointsToPay(loyaltyCents, hasWholeDollarPoints(world.flags));
  if (points > member.balances.points) {
    throw refuse("Not enough points", "INSUFFICIENT_LOYALTY_POINTS", {
      template: "You don't have enough points for this order. Please choose another way to pay.",
    });
  }
  const giftCard = input.giftCard ? findGiftCard(world.giftCards, input.giftCard) : undefined;
  // A gift card that is unknown or expired matters only when a part of the payment falls to it.
  if (giftCardCents > 0 && !covers(giftCard, giftCardCents, now)) {
    return refused("Your gift card can't pay for this. Please check its balance.");
  }
  // Of a total of 3000 with 500 on the gift card and 1000 in points, 1500 is left to charge.
  const charge = chargeRest(order, total - giftCardCents - loyaltyCents);
  if (charge.outcome !== "paid") return charge;

  member.balances.points = roundPoints(member.balances.points - points);
  member.pointsInDollarsSaved += loyaltyCents / 100;
  if (giftCard) giftCard.balance -= giftCardCents;
  return charge;
}

function covers(giftCard: GiftCard | undefined, cents: number, now: Date): boolean {
  if (!giftCard || (giftCard.expiryDate && new Date(giftCard.expiryDate) <= now)) return false;
  return giftCard.balance >= cents;
}

/** Charges a card or wallet with what points and gift card leave. */
function chargeRest({ input, cartId, member, acceptedBrands }: OrderToPay, amount: number): PaymentResult {
  // Points and gift card paid for everything, so no card is needed, and one that was sent along is
  // neither read nor stored.
  if (amount === 0) return { outcome: "paid" };

  const { payment, alternativePaymentMethod: wallet, paymentDetails, paymentData } = input;
  const storedCardId = wallet ? undefined : payment?.recurringDetailReference;
  const storedCard = member.cards.find(({ id }) => id === storedCardId);
  // Without this stop, the payment would go on to decryptCard as if it were a newly entered card.
  if (storedCardId && !storedCard) return refused("This card is no longer stored.");
  const card = payment && !storedCard && !wallet ? decryptCard(payment) : undefined;
  const brand = card ? brandOf(card) : storedCard?.brand;
  // A wallet has no brand here and skips this check.
  if (brand && !acceptedBrands.includes(brand)) return refused("This restaurant doesn't accept your card.");

  const decision = decidePayment({ cartId, amount, card, storedCard, wallet, paymentDetails, paymentData });
  if (decision.outcome !== "approved") return decision;
  // Stored only once the charge is approved, so a declined card never joins the member's cards.
  if (card && payment?.storePaymentMethod) member.cards.push(storeCard(card));
  return { outcome: "paid" };
}

function storeCard(card: Card): Schema<"StoredPaymentMethod"> {
  const brand = brandOf(card);
  return {
    id: randomUUID(),
    brand,
    name: { visa: "Visa", mc: "Mastercard", amex: "American Express" }[brand],
    lastFour: card.number.slice(-4),
    expiryMonth: card.expiryMonth,
    expiryYear: card.expiryYear,
  };
}

function brandOf({ number }: Card): "visa" | "mc" | "amex" {
  if (number.startsWith("4")) return "visa";
  return number.startsWith("3") ? "amex" : "mc";
}

function refused(message: string): PaymentResult {
  return { outcome: "refused", message };
}

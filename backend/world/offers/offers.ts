/*
 * Creates the offers a world starts with, adds further ones and tells whether a member can still
 * redeem one. The details state what is special about an offer, and `issueOffer` fills in the rest
 * and appends the result to the shared list. What an offer is worth, and whether an order fits it,
 * is worked out elsewhere from these fields.
 */
import { inDays } from "../inDays";
import type { Member } from "../members";
import type { Schema } from "../schemaTypes";

/** Members hold an offer by its hash, or get at it with its promo code. */
export type Offer = Schema<"Offer"> & { promoCode?: string };

/**
 * Just the hash and the name are required, as `issueOffer` has a default for the other fields it
 * needs.
 */
type OfferDetails = Partial<Offer> & Pick<Offer, "hash" | "name">;

/** An offer whose `saleTypeList` has this code is for catering alone. */
export const cateringSaleType = 107;

/**
 * Ids and barcodes follow the position in the list, so inserting an offer in the middle renumbers
 * those after it. Expiry dates are relative to `now`.
 */
export function createOffers(now: Date): Offer[] {
  // `discountAmount` is in dollars or per cent, depending on the type, and `minOrderValue` is in
  // dollars. `minimumOrderSpend` is in cents and is compared after the discount: $20 less $5
  // leaves 15_00 for `welcome`, and $220 less $20 leaves 200_00 for `party`.
  const details: OfferDetails[] = [
    {
      hash: "welcome",
      name: "$5 off your order",
      description: "On any order over $20",
      longDescription: "A little something to begin with: $5 off any order over $20.",
      discountType: "DOLLARS_OFF_ORDER",
      discountAmount: 5,
      minimumOrderSpend: 15_00,
      minOrderValue: 20,
      image: "gift",
    },
    {
      hash: "halfPriceChicken",
      name: "Half-price whole chicken",
      description: "Basted just as you like it",
      discountType: "PERCENTAGE_OFF_ENFORCED_PRODUCT",
      discountAmount: 50,
      plus: ["1000203"],
      image: "wholeChicken",
      type: inRestaurant + online,
    },
    {
      hash: "dollarAvocado",
      name: "Avocado for $1",
      description: "A little extra for a lot less",
      longDescription: "On any burger, wrap or pita.",
      discountType: "PRICE_OVERRIDE",
      discountAmount: 1,
      plus: ["2000203"],
      image: "bowl",
    },
    {
      hash: "dollarTart",
      name: "Custard tart for $1",
      description: "Show this at the counter",
      discountType: "PRICE_OVERRIDE",
      discountAmount: 1,
      plus: ["1000901"],
      image: "tart",
      type: inRestaurant,
      expiryDate: inDays(now, 2),
    },
    {
      hash: "tenPercent",
      name: "10% off",
      description: "On your whole order",
      longDescription: "10% off the whole order, up to $10.",
      discountType: "PERCENTAGE_OFF_ORDER",
      discountAmount: 10,
      discountLimit: 10,
      image: "feast",
      promoCode: "FLAME10",
    },
    {
      hash: "cheapBurger",
      name: "$8 off a burger",
      description: "Pick one of three favourites",
      discountType: "DOLLARS_OFF_PRODUCT",
      discountAmount: 8,
      plus: ["1000401", "1000402", "1000403"],
      image: "burger",
      promoCode: "BURGER8",
    },
    {
      hash: "party",
      name: "$20 off catering",
      description: "On any catering order over $220",
      discountType: "DOLLARS_OFF_ORDER",
      discountAmount: 20,
      minimumOrderSpend: 200_00,
      minOrderValue: 220,
      saleTypeList: [cateringSaleType],
      image: "feast",
      promoCode: "PARTY20",
    },
    {
      hash: "tooLate",
      name: "Chips for $1, until yesterday",
      discountType: "PRICE_OVERRIDE",
      discountAmount: 1,
      plus: ["1000701"],
      expiryDate: inDays(now, -1),
      promoCode: "TOOLATE",
    },
    {
      hash: "cheapTart",
      name: "$2 off a custard tart",
      description: "Something sweet to finish",
      discountType: "DOLLARS_OFF_PRODUCT",
      discountAmount: 2,
      plus: ["1000901"],
      image: "tart",
      promoCode: "SWEET2",
    },
    {
      hash: "thanks",
      name: "$2 off your order",
      discountType: "DOLLARS_OFF_ORDER",
      discountAmount: 2,
      plus: null,
      restaurantIds: null,
      saleTypeList: null,
      isPromoCode: null,
    },
  ];

  const offers: Offer[] = [];
  // One at a time and in order, because each number comes from the length of the list so far.
  for (const offer of details) issueOffer(offers, offer, now);
  return offers;
}

/** Adds an offer that holds for three weeks and can be redeemed online, unless its details say otherwise. */
export function issueOffer(offers: Offer[], details: OfferDetails, now: Date): Offer {
  // Counts from 1: the first offer becomes `offer-1`. Numbers stay unique as long as nothing is
  // removed from the list.
  const number = offers.length + 1;
  // The details are spread last, so they win over the defaults. An explicit null wins too:
  // `thanks` ends up with null lists, which is why readers of `plus` and `saleTypeList` have to
  // allow for null.
  const offer = {
    id: `offer-${number}`,
    barcode: `27000000000${number}`,
    description: details.name,
    discountAmount: 0,
    discountLimit: 0,
    discountUsage: 0,
    minimumOrderSpend: 0,
    plus: [],
    restaurantIds: [],
    saleTypeList: [],
    startDate: inDays(now, -7),
    expiryDate: inDays(now, 21),
    type: online,
    isPromoCode: details.promoCode !== undefined,
    ...details,
  };
  // Changes the caller's list, so the offer is there for whoever holds the same array.
  offers.push(offer);
  return offer;
}

/** Whether it still holds for the member, who can use each offer once. A promo code is for everybody. */
export function isRedeemable(offer: Offer, member: Member | undefined, now: Date): boolean {
  // Without a promo code, the member has to hold the hash. A guest has no list, which gives
  // undefined and counts as no.
  const isTheirs = offer.promoCode !== undefined || member?.offers.includes(offer.hash);
  const isUsed = member?.usedOffers.includes(offer.hash);
  // The moment of expiry itself still counts. `tooLate` expired a day before the world's start, so
  // it fails here although its promo code is open to everybody.
  return !!isTheirs && !isUsed && new Date(offer.expiryDate) >= now;
}

// Bits of an offer's `type`.
const inRestaurant = 1;
/**
 * Each constant is a separate bit, so a sum holds both: 1 + 2 = 3. They may stand below the
 * functions that use them because they are read when those run, after the module has loaded.
 */
const online = 2;

/*
 * Collects the reasons why an order can't be taken, and hands back what it looked up on the way.
 * The restaurant comes first, as its menu is needed to read the items into lines. After that,
 * restaurant, lines, offer and amount are checked independently, so one answer can hold several
 * problems. Within the restaurant, offer and amount checks, the first problem found ends that
 * check.
 */
import type { World } from "../createWorld";
import type { Member } from "../members";
import { cateringSaleType, isRedeemable, type Offer } from "../offers/offers";
import { isCatering } from "../orderTypes";
import type { Restaurant } from "../restaurants/Restaurant";
import { windowAt } from "../restaurants/tradingHours";
import type { Schema } from "../schemaTypes";
import { discountOf, fitsOffer } from "./discount";
import { type OrderLine, pluOf, readOrderLine, subtotalOf } from "./orderLines";

/** Cents. */
const minimumCateringSpend = 150_00;

/** Why the kitchen won't take an order as it is. */
export type Problem = {
  message: string;
  code: string;
  /** For a problem with a line. */
  path?: "/orderItems";
  /** PLU of the product, or the option's id: the app puts its name into the template. */
  productId?: string;
  /**
   * Text with placeholders, as opposed to `message`, which is complete as it stands.
   */
  template?: string;
};

/**
 * An order is fine when `problems` is empty. The other fields are filled in even if there are
 * problems, as far as they could be found.
 */
export type CheckedOrder = {
  problems: Problem[];
  restaurant: Restaurant | undefined;
  lines: OrderLine[];
  offer: Offer | undefined;
};

type Circumstances = { world: World; member: Member | undefined; now: Date };

export function checkOrder(input: Schema<"OrderInput">, circumstances: Circumstances): CheckedOrder {
  const { world, now } = circumstances;
  const restaurant = world.restaurants.find(({ id }) => id === input.restaurantId);
  // Without a restaurant there is no menu to read the items from, so this is the one problem that
  // stops everything else.
  if (!restaurant) {
    const problem = { message: "Please choose a restaurant.", code: "RESTAURANT_NOT_FOUND" };
    return { problems: [problem], restaurant, lines: [], offer: undefined };
  }

  const menu = world.findMenu(restaurant, input.orderType);
  // Each item stays paired with its line, so that an item without one can still be named in a
  // problem.
  const read = input.orderItems.map((item) => ({ item, line: readOrderLine(menu, item) }));
  // Items that couldn't be read drop out here. Discounts and minimum amounts are therefore worked
  // out from the readable lines alone.
  const lines = read.flatMap(({ line }) => line ?? []);
  // Just the first offer of the input is looked at. With no offers the hash is undefined and
  // nothing matches.
  const offer = world.offers.find(({ hash }) => hash === input.offers[0]?.hash);
  // The offer check depends on whether the input names an offer, not on whether one was found: an
  // unknown hash has to be reported as well.
  return {
    restaurant,
    lines,
    offer,
    problems: [
      ...checkRestaurant(restaurant, input, now),
      ...read.flatMap(({ item, line }) => (line ? checkAvailability(line) : notOnMenu(item))),
      ...(input.offers.length > 0 ? checkOffer(offer, input, lines, circumstances) : []),
      ...checkAmount(input, lines),
    ],
  };
}

function checkRestaurant(restaurant: Restaurant, input: Schema<"OrderInput">, now: Date): Problem[] {
  if (!takesOrderType(restaurant, input.orderType)) {
    return [{ message: "This restaurant doesn't take such orders.", code: "ORDER_TYPE_NOT_AVAILABLE" }];
  }
  // A catering order may have no time yet.
  if (!input.pickUpTime) return [];
  // ASAP is checked against the present moment, any other value against the time it names.
  const moment = input.pickUpTime === "ASAP" ? now : new Date(input.pickUpTime);
  return windowAt(restaurant, moment)
    ? []
    : [{ message: "The restaurant is closed at that time.", code: "RESTAURANT_CLOSED" }];
}

function takesOrderType(restaurant: Restaurant, orderType: Schema<"OrderType">): boolean {
  const { pickUpEnabled, tableOrderingEnabled, deliveryEnabled, cateringEnabled } = restaurant;
  // CATERING_DELIVERY needs both switches, as it is a catering order that a courier brings.
  const isTaken = {
    PICK_UP: pickUpEnabled,
    DINE_IN: tableOrderingEnabled,
    DELIVERY: deliveryEnabled,
    CATERING: cateringEnabled,
    CATERING_DELIVERY: cateringEnabled && deliveryEnabled,
    DRIVE_THROUGH: false,
    WEB_ORDERING: false,
  };
  // Comparing with true turns a switch that is null or undefined into a plain no.
  return isTaken[orderType] === true;
}

/**
 * Gives one problem for the product and one for each sold-out option, so a single line can report
 * several.
 */
function checkAvailability({ product, options }: OrderLine): Problem[] {
  const soldOutOptions = options.filter(({ option }) => !option.isAvailable).map(({ option }) => option);
  return [
    ...(product.isAvailable ? [] : [soldOut(product.name, pluOf(product.id))]),
    ...soldOutOptions.map(({ name, id }) => soldOut(name, id)),
  ];
}

function soldOut(name: string, productId: string): Problem {
  return {
    message: `${name} is sold out.`,
    code: "SOLD_OUT",
    path: "/orderItems",
    productId,
    template: `${placeholder("friendlyName")} is sold out. Please take it out of your order.`,
  };
}

/**
 * Takes the name from the item itself, because the menu has no product to take it from.
 */
function notOnMenu({ name, productId }: Schema<"OrderItem">): Problem {
  return {
    message: `${name} is not on the menu.`,
    code: "NOT_ON_MENU",
    path: "/orderItems",
    productId: pluOf(productId),
    template: `${placeholder("friendlyName")} can't be ordered here. Please take it out of your order.`,
  };
}

/**
 * The order of the checks matters: the later ones need an offer that exists, and the minimum makes
 * sense only once the offer is known to fit.
 */
function checkOffer(
  offer: Offer | undefined,
  input: Schema<"OrderInput">,
  lines: OrderLine[],
  { member, now }: Circumstances,
): Problem[] {
  if (!offer || !isRedeemable(offer, member, now)) {
    return [{ message: "This offer is no longer valid.", code: "OFFER_NOT_VALID" }];
  }
  // An offer without a list counts as one for ordinary orders. The comparison works both ways: a
  // catering offer fails on a pick-up, and an ordinary one fails on catering.
  const isForCatering = offer.saleTypeList?.includes(cateringSaleType) ?? false;
  if (isForCatering !== isCatering(input.orderType)) {
    return [{ message: "This offer is not for such orders.", code: "OFFER_NOT_APPLICABLE" }];
  }
  if (!fitsOffer(offer, lines)) {
    return [
      {
        message: "This offer doesn't apply to anything in the order.",
        code: "OFFER_NOT_APPLICABLE_PLU",
        template: `This offer is for: ${placeholder("productNames")}`,
      },
    ];
  }
  // The minimum applies to what is left after the discount. With `welcome`, a subtotal of 2000
  // less 500 is 1500 and passes, while 1999 leaves 1499 and fails.
  if (subtotalOf(lines) - discountOf(offer, lines) < offer.minimumOrderSpend) {
    return [
      {
        message: "The order is too small for this offer.",
        code: "OFFER_MIN_VALUE_NOT_MET",
        template: `Spend $${placeholder("minOrderValue")} or more to take ${placeholder("discountAmount")} off.`,
      },
    ];
  }
  return [];
}

function checkAmount(input: Schema<"OrderInput">, lines: OrderLine[]): Problem[] {
  // An empty catering order gets this problem alone, not the one about the minimum as well.
  if (input.orderItems.length === 0) return [{ message: "The order is empty.", code: "EMPTY_ORDER" }];
  // Compares the subtotal before any discount, and exactly 150_00 is enough.
  return isCatering(input.orderType) && subtotalOf(lines) < minimumCateringSpend
    ? [{ message: "Catering orders start at $150.", code: "MINIMUM_CATERING_SPEND" }]
    : [];
}

/** The app fills these from what it knows of the order. */
function placeholder(name: string): string {
  // The backslash keeps the dollar sign literal: `friendlyName` comes out as the name in braces
  // after a dollar sign, for the app to replace.
  return `\${${name}}`;
}

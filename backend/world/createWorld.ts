import { type Competition, createCompetition } from "./competition";
import { createFlags, type Flags } from "./flags";
import { createGiftCards, type GiftCard } from "./giftCards";
import type { Group } from "./groups";
import { createMember, createStartingMembers, type Member, type NewMember } from "./members";
import { type FindMenu, openMenus } from "./menu/openMenus";
import { createOffers, type Offer } from "./offers/offers";
import type { PlacedCart, PlacedOrder } from "./orders/PlacedOrder";
import { createBareOrder, createPastOrders } from "./orders/pastOrders";
import { createReceipts, type Receipt } from "./receipts";
import { australia } from "./restaurants/australia";
import { newZealand } from "./restaurants/newZealand";
import { openRestaurant, type Restaurant } from "./restaurants/Restaurant";
import type { Schema } from "./schemaTypes";

export type Market = "au" | "nz";

export type WorldOptions = { market: Market; now: () => Date };

/** Everything the chain's servers know, in memory. */
export type World = {
  market: Market;
  /** An operation reads them at each call, so a test may change one at any time. */
  flags: Flags;
  restaurants: Restaurant[];
  findMenu: FindMenu;
  offers: Offer[];
  competition: Competition;
  giftCards: GiftCard[];
  receipts: Receipt[];
  members: Member[];
  /** Makes the records of somebody who just signed up. */
  addMember(person: NewMember): Member;
  /** By the cart's id: sent again, a cart finds its order here. */
  placedCarts: Map<string, PlacedCart>;
  groups: Group[];
  /** Catering ordered without an account on the chain's web site, by the token that its guest got. */
  guestOrders: Map<string, PlacedOrder>;
  /** How old an order has to be before the history lists it: a real server may need minutes. */
  listsOrdersAfterMs: number;
  /** Messages to the support desk. */
  tickets: Schema<"CreateTicketInput">[];
  /** By device id: where push messages to a member go. */
  pushDevices: Map<string, { memberId: string; token: string }>;
};

export function createWorld({ market, now }: WorldOptions): World {
  const startedAt = now();
  const places = market === "au" ? australia : newZealand;
  const flags = createFlags(market);
  const restaurants = places.map((place) => openRestaurant(place, market, startedAt));
  const findMenu = openMenus(market, flags);
  const members = createStartingMembers(market);
  members[0]?.orders.push(...createPastOrders(restaurants, findMenu, startedAt));
  members[3]?.orders.push(createBareOrder(startedAt));
  return {
    market,
    flags,
    restaurants,
    findMenu,
    offers: createOffers(startedAt),
    competition: createCompetition(market, startedAt),
    giftCards: createGiftCards(startedAt),
    receipts: createReceipts(market),
    members,
    addMember(person) {
      const member = createMember(person);
      members.push(member);
      return member;
    },
    placedCarts: new Map(),
    groups: [],
    guestOrders: new Map(),
    listsOrdersAfterMs: 0,
    tickets: [],
    pushDevices: new Map(),
  };
}

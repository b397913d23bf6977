import { createHash, randomUUID } from "node:crypto";
import { startingAccounts } from "../identity/startingAccounts";
import type { Market } from "./createWorld";
import type { PlacedOrder } from "./orders/PlacedOrder";
import type { Schema } from "./schemaTypes";

/** A member's profile as the API answers it, and what else the chain's servers keep of a member. */
export type Member = Schema<"Profile"> & {
  cards: Schema<"StoredPaymentMethod">[];
  /** Newest first. */
  orders: PlacedOrder[];
  /** What the member got points for without an order. */
  claimedReceipts: Schema<"Transaction">[];
  /** Hashes of the offers in the member's wallet. */
  offers: string[];
  /** Hashes of what the member has redeemed with an order. */
  usedOffers: string[];
  activatedPromoCodes: string[];
  competitionEntries: number;
};

export type NewMember = {
  givenName: string;
  familyName: string;
  email: string;
  mobile: string | null;
  emailCommunication: boolean | null;
  /** Number of the loyalty card that the member brings along. */
  memberNumber?: string;
};

export function createMember(person: NewMember, id: string = randomUUID()): Member {
  const digits = BigInt(`0x${createHash("sha256").update(id).digest("hex")}`).toString();
  const memberNumber = person.memberNumber ?? `6001${digits.slice(0, 12)}`;
  return {
    ...person,
    id,
    memberNumber,
    barcode: memberNumber,
    memberType: "Zesta-Perks",
    encryptedMemberId: createHash("sha256").update(`analytics ${id}`).digest("hex"),
    smsCommunication: false,
    balances: { points: 0, credit: 0 },
    pendingPointsUsedInCateringOrders: 0,
    pointsInDollarsSaved: 0,
    addresses: [],
    restaurants: [],
    cards: [],
    orders: [],
    claimedReceipts: [],
    offers: ["welcome"],
    usedOffers: [],
    activatedPromoCodes: [],
    competitionEntries: 0,
  };
}

/** Whatever letters of an address are capitals, it is the same member's. */
export function findMember(members: readonly Member[], email: string): Member | undefined {
  return members.find((member) => member.email.toLowerCase() === email.toLowerCase());
}

/** A member for each starting account: a regular with everything, a beginner, one of the old days, and one who left out what they could. */
export function createStartingMembers(market: Market): Member[] {
  const [regular, beginner, legacy, secretive] = startingAccounts;
  return [
    {
      ...createMember(
        {
          givenName: "Mia",
          familyName: "Example",
          email: regular.email,
          mobile: mobiles[market][0],
          emailCommunication: true,
        },
        regular.memberId,
      ),
      dob: "1990-04-12",
      gender: "female",
      ...homes[market],
      balances: { points: 42.5, credit: 0 },
      pointsInDollarsSaved: 118.4,
      // The last digits decide how a payment goes: see backend/payments/testCards.ts.
      cards: [
        storedCard("visa", "Visa", "1111"),
        storedCard("mc", "Mastercard", "3336"),
        storedCard("amex", "American Express", "1114"),
      ],
      offers: ["welcome", "halfPriceChicken", "dollarAvocado", "dollarTart"],
      competitionEntries: 3,
    },
    createMember(
      {
        givenName: "Noah",
        familyName: "Example",
        email: beginner.email,
        mobile: mobiles[market][1],
        emailCommunication: false,
      },
      beginner.memberId,
    ),
    {
      ...createMember(
        {
          givenName: "Olive",
          familyName: "Example",
          email: legacy.email,
          mobile: mobiles[market][2],
          emailCommunication: false,
        },
        legacy.memberId,
      ),
      balances: { points: 7.25, credit: 0 },
    },
    {
      ...createMember(
        {
          givenName: "Ruby",
          familyName: "Example",
          email: secretive.email,
          mobile: null,
          emailCommunication: null,
        },
        secretive.memberId,
      ),
      smsCommunication: null,
      addresses: homes[market].addresses.map((address) => ({ ...address, unit: null, postcode: null })),
      offers: ["thanks"],
    },
  ];
}

function storedCard(brand: string, name: string, lastFour: string): Schema<"StoredPaymentMethod"> {
  return { id: `card-${lastFour}`, brand, name, lastFour, expiryMonth: "03", expiryYear: "2035" };
}

// Australia keeps these numbers free for stories and films; New Zealand's don't exist either.
const mobiles = {
  au: ["0491570006", "0491570156", "0491570157"],
  nz: ["0210000001", "0210000002", "0210000003"],
} as const;

const homes = {
  au: {
    postcode: "3006",
    state: "vic",
    restaurants: ["274", "112"],
    addresses: [
      {
        id: "address-1",
        unit: "5",
        street: "12 City Road",
        suburb: "Southbank",
        state: "VIC",
        postcode: "3006",
        latitude: -37.8241,
        longitude: 144.9622,
      },
    ],
  },
  nz: {
    postcode: "1010",
    state: "auk",
    restaurants: ["334", "341"],
    addresses: [
      {
        id: "address-1",
        unit: "5",
        street: "12 High Street",
        suburb: "Auckland Central",
        state: "AUK",
        postcode: "1010",
        latitude: -36.8479,
        longitude: 174.7669,
      },
    ],
  },
};

import type { ANALYTICS_EVENTS, AnalyticsEvent } from "@/constants";

/** How the events about products describe one. */
export type ProductRecord = {
  /** The PLU. */
  product_id: string;
  name: string;
  /** Dollars. */
  price?: number;
  quantity?: number;
  category?: string;
  analyticsCategory?: string;
  orderType?: string;
  /** Whence the product came into the cart. */
  sources?: { type: string; id: string; label: string }[];
};

type CartRecord = {
  products: ProductRecord[];
  /** Dollars. */
  total: number;
  /** The offer's description. */
  coupon?: string;
};

type Events = typeof ANALYTICS_EVENTS;

/** The events whose properties a destination reads, with what it needs. */
type ReadEvent =
  | [event: Events["PRODUCT_LIST_VIEWED"], properties: { category: string; products: ProductRecord[] }]
  | [
      event: Events["PRODUCT_CLICKED" | "PRODUCT_VIEWED" | "PRODUCT_ADDED" | "PRODUCT_REMOVED"],
      properties: ProductRecord,
    ]
  | [event: Events["RECOMMENDED_CART_REQUEST_VIEW"], properties: { products: ProductRecord[] }]
  | [
      event: Events["RECOMMENDED_CART_ADJUSTED_ADDED" | "RECOMMENDED_CART_ADJUSTED_REMOVED"],
      properties: { cartId: string; product: ProductRecord },
    ]
  | [event: Events["CART_VIEWED" | "CHECKOUT_STARTED"], properties: CartRecord]
  | [event: Events["PAYMENT_INFO_ENTERED"], properties: CartRecord & { paymentType: string }]
  | [
      event: Events["ORDER_COMPLETED"],
      properties: CartRecord & { cartId: string; orderReference?: string | null; shipping?: number },
    ]
  | [event: Events["USER_SIGNED_IN"], properties: Traits & { userId: string }]
  | [
      event: Events["USER_SIGNED_UP"],
      properties: {
        givenName: string;
        familyName: string;
        email: string;
        mobile: string;
        emailCommunication: boolean;
      },
    ];

/** A measured step: its text in ANALYTICS_EVENTS, and properties that only some events prescribe. */
export type Report = ReadEvent | [event: Exclude<AnalyticsEvent, ReadEvent[0]>, properties?: object];

export type Traits = { memberNumber: string; email: string };

/** An analytics service, with how it is told of each report. What it has no operation for, it doesn't hear of. */
export type Destination = {
  name: "mparticle" | "google-analytics" | "facebook" | "log";
  /** With `enabled` false it hears of nothing. */
  readonly config?: { enabled?: boolean };
  track(...report: Report): void | Promise<void>;
  page?(properties: { url: string }): void | Promise<void>;
  identify?(userId: string, traits: Traits): void | Promise<void>;
  reset?(): void | Promise<void>;
};

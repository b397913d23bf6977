import { array, boolean, lazy, mixed, number, object, string } from "yup";
import { DAYS, innerRecord, storeTimeRange } from "./schemas";

type Id = string | number;
const isId = (value: unknown) => typeof value === "string" || typeof value === "number";

const id = mixed<Id>()
  .nullable()
  .test("is-id-like", "must be a string or a number", (value) => value == null || isId(value));

const pluQuantity = object({ pluCode: id.required(), qty: number().integer().positive().required() });

/** One free gift for carts that qualify. The server picks the campaign and tells the app the outcome. */
const createCampaign = () =>
  object({
    /** Reaches the app as `campaignId`: unique among the campaigns that run at the same time. */
    name: string().required(),
    country: array()
      .of(string().oneOf(["AU", "NZ"]).defined())
      .min(1)
      .required(),
    salesTypes: array().of(string().defined()).min(1).required(),
    storeIds: mixed<"all" | Id[]>()
      .test(
        "is-all-or-array",
        'storeIds must be "all" or an array of store IDs (strings or numbers)',
        (value) => value === "all" || (Array.isArray(value) && value.every(isId)),
      )
      .required(),
    /** False stops the campaign without removing it. */
    enabled: boolean().default(true),
    /** Where several campaigns match, the highest number wins. */
    priority: number().integer().required(),
    /** The cart's minimum spend. */
    minCentsCriteria: number().integer().positive().nullable(),
    minPluQtyCriteria: mixed<{ pluCode: Id; qty: number }>()
      .nullable()
      .test(
        "is-valid-plu-qty-criteria",
        "minPluQtyCriteria must be null or { pluCode, qty }",
        (value) => value == null || pluQuantity.isValidSync(value, { strict: true }),
      ),
    /** False keeps the campaign out of sight until the cart qualifies. */
    showBeforeQualifiedMessage: boolean().default(true),
    /** No day named means every day. */
    daysIncluded: array().of(string().lowercase().oneOf(DAYS).defined()).nullable(),
    /** Absent means all day. Several windows take several campaigns. */
    storeTimeRange: storeTimeRange.nullable().optional(),
    offer: innerRecord({
      /** Shows while the cart is below the threshold. */
      qualifyingMessage: string().required(),
      qualifiedMessage: string().required(),
      /** The menu's banner before anything is in the cart. */
      cta: string().required(),
    }).required(),
    reward: innerRecord({
      /** The promo code that the point of sale applies. */
      promoId: id,
      /** An older name for `promoId`, still accepted. */
      couponId: id,
      /** The products from which the guest picks the gift. */
      eligibleGiftPlus: array().of(id.required()).min(1).required(),
      /** Offers free delivery as one more gift on delivery orders. */
      freeDeliveryEnabled: boolean().default(false),
    }).required(),
  }).test(
    "exactly-one-criteria",
    "exactly one of minCentsCriteria or minPluQtyCriteria must be set",
    ({ minCentsCriteria, minPluQtyCriteria }) => (minCentsCriteria == null) !== (minPluQtyCriteria == null),
  );

export const surpriseAndDelightCampaigns = {
  schema: () => {
    const campaigns = array().of(createCampaign());
    return lazy((value: unknown) =>
      Array.isArray(value) && value.length > 0 ? campaigns : mixed().nullable(),
    );
  },
  variants: [
    { description: "Off", value: [] },
    {
      description: "Minimum spend — AU all stores",
      value: [
        {
          name: "au-spend-30",
          country: ["AU"],
          salesTypes: ["PICK_UP", "DELIVERY"],
          storeIds: "all",
          enabled: true,
          priority: 10,
          minCentsCriteria: 3000,
          minPluQtyCriteria: null,
          showBeforeQualifiedMessage: true,
          daysIncluded: null,
          storeTimeRange: null,
          offer: {
            qualifyingMessage: "Spend $30 to get a free treat!",
            qualifiedMessage: "You've earned a free item!",
            cta: "FREE item with orders over $30",
          },
          reward: {
            promoId: "GIFT_SPEND_30",
            eligibleGiftPlus: ["1234567", "7654321"],
            freeDeliveryEnabled: false,
          },
        },
      ],
    },
    {
      description: "PLU quantity trigger — AU specific stores, weekday lunch",
      value: [
        {
          name: "au-plu-flame-lunch",
          country: ["AU"],
          salesTypes: ["PICK_UP"],
          storeIds: ["42", "87"],
          enabled: true,
          priority: 20,
          minCentsCriteria: null,
          minPluQtyCriteria: { pluCode: "9876543", qty: 2 },
          showBeforeQualifiedMessage: false,
          daysIncluded: ["monday", "tuesday", "wednesday", "thursday", "friday"],
          storeTimeRange: { start: "11:00", end: "14:30" },
          offer: {
            qualifyingMessage: "Buy 2 flame-grilled mains to get a free side!",
            qualifiedMessage: "Free side on us!",
            cta: "FREE side with 2 flame-grilled mains",
          },
          reward: { promoId: null, eligibleGiftPlus: ["1112233"], freeDeliveryEnabled: false },
        },
      ],
    },
  ],
};

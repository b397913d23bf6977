import { array, boolean, type InferType, number, type Schema, string } from "yup";
import { isValidURL } from "./isValidURL";

// The engagement service delivers every value as text.
const text = string().strict().defined();
const url = text.test({ message: "Must be a valid URL", skipAbsent: true, test: isValidURL });
/** Between commas, and perhaps blanks. */
const list = array(text)
  .transform((_value, original) =>
    String(original)
      .split(",")
      .map((entry) => entry.trim()),
  )
  .defined();
const flag = boolean()
  .transform((_value, original) => (original === "true" ? true : original === "false" ? false : undefined))
  .defined('String should only contain "true" or "false"');
const amount = number()
  .transform((_value, original) => Number(original))
  .typeError("String should only contain numbers")
  .defined();

const optionalText = text.optional();
const optionalList = list.optional();
const optionalLink = optionalText.test({
  message: "Must be a valid URL or an empty string",
  test: (link) => !link || isValidURL(link),
});

const promotion = {
  heading: { mapping: "header", schema: text },
  body: { mapping: "description", schema: optionalText },
  disclaimer: { mapping: "disclaimer", schema: optionalText },
  image: { mapping: "image", schema: url },
  cta: { mapping: "buttonText", schema: optionalText },
  "cta-link": { mapping: "buttonLink", schema: optionalText },
  "text-width": { mapping: "textWidth", schema: optionalText },
} as const;

/** By card type the extras that the app reads: its own name for each, and what the text has to be. */
export const CONTENT_CARD_MAPPINGS_AND_SCHEMAS = {
  "popular-this-week": {
    "category-header": { mapping: "title", schema: text },
    "fav-products": { mapping: "favourites", schema: list },
  },
  "app-home-screen": {
    greeting: { mapping: "heading", schema: text },
    subheader: { mapping: "subheading", schema: optionalText },
    cta: { mapping: "cta", schema: optionalText },
    "top-tile-image": { mapping: "image", schema: url },
  },
  "menu-hero-image": {
    image: { mapping: "image", schema: url },
    header: { mapping: "heading", schema: text },
    "keep-border": { mapping: "border", schema: flag },
  },
  "hero-banner": {
    heading: { mapping: "heading", schema: text },
    body: { mapping: "body", schema: optionalText },
    image: { mapping: "image", schema: url },
    cta: { mapping: "button", schema: optionalText },
    "cta-link": { mapping: "buttonLink", schema: optionalLink },
    "cms-id": { mapping: "cmsId", schema: text },
  },
  "app-content-block": {
    heading: { mapping: "heading", schema: text },
    body: { mapping: "body", schema: optionalText },
    image: { mapping: "image", schema: url },
    "internal-app-link": { mapping: "internalAppLink", schema: optionalText },
    "external-link": { mapping: "externalLink", schema: optionalText },
    "cms-id": { mapping: "cmsId", schema: text },
  },
  "content-image-block": {
    heading: { mapping: "heading", schema: text },
    body: { mapping: "body", schema: optionalText },
    cta: { mapping: "button", schema: optionalText },
    "cta-link": { mapping: "buttonLink", schema: optionalLink },
    image: { mapping: "image", schema: url },
    "cms-id": { mapping: "cmsId", schema: text },
  },
  "page-header-block": {
    heading: { mapping: "heading", schema: text },
    subheading: { mapping: "subheading", schema: optionalText },
    body: { mapping: "body", schema: optionalText },
    "cms-id": { mapping: "cmsId", schema: text },
  },
  "special-offer-promotion-modal": {
    heading: { mapping: "heading", schema: text },
    subheading: { mapping: "subheading", schema: optionalText },
    plu: { mapping: "plu", schema: text },
    body: { mapping: "body", schema: optionalText },
    cta: { mapping: "cta", schema: text },
    "cta-dismiss": { mapping: "ctaDismiss", schema: text },
  },
  "perks-signed-in": {
    heading: { mapping: "heading", schema: text },
    subheading: { mapping: "subheading", schema: optionalText },
  },
  "app-perks-header-image": {
    image: { mapping: "image", schema: url },
  },
  "post-order-content": {
    heading: { mapping: "title", schema: text },
    body: { mapping: "description", schema: text },
    cta: { mapping: "buttonText", schema: optionalText },
    "cta-link": { mapping: "href", schema: optionalLink },
    order: { mapping: "order", schema: amount },
  },
  "menu-content": {
    name: { mapping: "name", schema: text },
    description: { mapping: "description", schema: text },
    products: { mapping: "products", schema: optionalList },
    "category-order": { mapping: "order", schema: amount },
    "category-handle": { mapping: "handle", schema: text },
  },
  "hot-picks": {
    heading: { mapping: "heading", schema: text },
    products: { mapping: "products", schema: optionalList },
    cta: { mapping: "cta", schema: text },
    "new-products": { mapping: "newProducts", schema: optionalList },
  },
  "welcome-page-header": {
    heading: { mapping: "heading", schema: text },
    headingHighlight: { mapping: "headingHighlight", schema: optionalText },
  },
  "order-at-table-promotions": promotion,
  "catering-order-promotions": promotion,
} as const satisfies Record<string, Record<string, CardField>>;

export type CardField = { mapping: string; schema: Schema };

type CardTypes = typeof CONTENT_CARD_MAPPINGS_AND_SCHEMAS;
export type ContentCardType = keyof CardTypes;

/** These fields take the form that the content system gives them. */
type BlockFields = {
  image: { url: string; lo: string; hi: string }[];
  /** Plain text while it has no link. */
  button: string | { buttonText: string; link: string[] }[] | undefined;
};

type FieldsOf<Rules extends Record<string, CardField>> = {
  [Key in keyof Rules as Rules[Key]["mapping"]]: Rules[Key]["mapping"] extends keyof BlockFields
    ? BlockFields[Rules[Key]["mapping"]]
    : InferType<Rules[Key]["schema"]>;
};

/** What a card says, and how to report that somebody saw or pressed it. */
export type ContentCardExtras<Type extends ContentCardType> = FieldsOf<CardTypes[Type]> & {
  type: Type;
  internalLink?: { uri: string }[];
  brazeLogClick(): void;
  brazeLogImpression(): void;
};

/** These cards lie over the block of the content system that their `cmsId` names. */
export const BRAZE_CMS_TYPES = [
  "content-image-block",
  "page-header-block",
  "app-content-block",
  "hero-banner",
] as const satisfies ContentCardType[];

export type CmsCardType = (typeof BRAZE_CMS_TYPES)[number];

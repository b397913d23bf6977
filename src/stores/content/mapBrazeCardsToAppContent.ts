import { object } from "yup";
import { lowerCase } from "@/formatters";
import { getFieldErrors } from "@/schemas/getFieldErrors";
import type { Braze, ContentCard } from "@/services/braze";
import type { StoreEnvironment } from "../environment";
import {
  type CardField,
  CONTENT_CARD_MAPPINGS_AND_SCHEMAS,
  type ContentCardExtras,
  type ContentCardType,
} from "./contentCardTypes";

export type AppContentCard<Type extends ContentCardType> = Omit<ContentCard, "extras"> & {
  extras: ContentCardExtras<Type>;
};

export type AppContent = { readonly [Type in ContentCardType]?: readonly AppContentCard<Type>[] };

type Services = { braze: Braze; logger: StoreEnvironment["logger"] };
type Delivery = Services & { cards: readonly ContentCard[] };
type OneCard = Services & { card: ContentCard };

type CardActions = Record<"brazeLogClick" | "brazeLogImpression", () => void>;

const cardActions = new WeakMap<ContentCard, CardActions>();

/** Its extras keep the rules of its type, and have the values that those give. */
type ParsedCard = Omit<ContentCard, "extras"> & { extras: { type: ContentCardType; [key: string]: unknown } };

/** By type, in the given order. A card of an unknown type, or one that breaks a rule of its type, is left out. */
export function mapBrazeCardsToAppContent(delivery: Delivery): AppContent {
  const content: Record<string, object[]> = {};
  for (const card of mapKeysAndAugmentCmsCards(parseCards(delivery))) {
    const { type } = card.extras;
    content[type] = [...(content[type] ?? []), card];
  }
  // Each card has just been held against the rules of its type.
  return content as AppContent;
}

/** The valid cards, with their extras still under the service's keys. What is wrong with the others is logged. */
export function parseCards({ cards, ...services }: Delivery): ParsedCard[] {
  return cards.flatMap((card) => {
    const { extras, error } = parseExtras(card.extras);
    if (extras) return { ...card, extras: { ...extras, ...getExtraActions({ card, ...services }) } };
    services.logger.error(`Failed to validate card ${card.extras.type} with error: ${error}`, card.extras);
    return [];
  });
}

/** Gives the extras the app's names and the content system's forms. One that no rule is about keeps its key. */
export function mapKeysAndAugmentCmsCards(cards: readonly ParsedCard[]): ParsedCard[] {
  return cards.map((card) => {
    const { type } = card.extras;
    const fields: Record<string, CardField> = CONTENT_CARD_MAPPINGS_AND_SCHEMAS[type];
    const named = Object.fromEntries(
      Object.entries(card.extras).map(([key, value]) => [fields[key]?.mapping ?? key, value]),
    );
    const { button, buttonLink, image } = named;
    const appLink = card.extras["internal-app-link"];
    if (image !== undefined) named.image = [{ url: image, lo: image, hi: image }];
    if (button !== undefined && buttonLink !== undefined) {
      named.button = [{ buttonText: button, link: [buttonLink] }];
    }
    if (typeof appLink === "string") named.internalLink = [{ uri: lowerCase(appLink) }];
    return { ...card, extras: { ...named, type } };
  });
}

/** The same for each time that it is asked about a card: whoever shows it reports it as seen once for each function. */
export function getExtraActions(oneCard: OneCard): CardActions {
  const actions = cardActions.get(oneCard.card) ?? {
    brazeLogClick: () => appBrazeContentCardLogClick(oneCard),
    brazeLogImpression: () => appBrazeContentCardLogImpression(oneCard),
  };
  cardActions.set(oneCard.card, actions);
  return actions;
}

export function appBrazeContentCardLogClick({ braze, card, logger }: OneCard): void {
  braze.logContentCardClicked(card.id);
  logger.log("braze logContentCardClicked called", card);
}

export function appBrazeContentCardLogImpression({ braze, card, logger }: OneCard): void {
  braze.logContentCardImpression(card.id);
  logger.log("braze logContentCardImpression called", card);
}

function parseExtras(typedExtras: ContentCard["extras"]) {
  // Marketing types them by hand, and a blank before an address or a dish would cost the whole card.
  const extras = Object.fromEntries(Object.entries(typedExtras).map(([key, text]) => [key, text.trim()]));
  const { type = "" } = extras;
  if (!isContentCardType(type)) return { error: "no mapping found" };
  const fields: Record<string, CardField> = CONTENT_CARD_MAPPINGS_AND_SCHEMAS[type];
  const schema = object(
    Object.fromEntries(Object.entries(fields).map(([key, field]) => [key, field.schema])),
  );
  const errors = getFieldErrors(schema, extras);
  if (Object.keys(errors).length > 0) return { error: JSON.stringify(errors) };
  return { extras: { ...schema.cast(extras), type } };
}

function isContentCardType(type: string): type is ContentCardType {
  return Object.hasOwn(CONTENT_CARD_MAPPINGS_AND_SCHEMAS, type);
}

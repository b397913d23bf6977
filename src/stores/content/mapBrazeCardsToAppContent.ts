import { object } from "yup";
import { getFieldErrors } from "@/schemas/getFieldErrors";
import type { Braze, ContentCard } from "@/services/braze";
import type { StoreEnvironment } from "../environment";
import {
  type CardField,
  CONTENT_CARD_MAPPINGS_AND_SCHEMAS,
  type ContentCardExtras,
  type ContentCardType,
} from "./contentCardTypes";

type AppContentCard<Type extends ContentCardType> = Omit<ContentCard, "extras"> & {
  extras: ContentCardExtras<Type>;
};

export type AppContent = { readonly [Type in ContentCardType]?: readonly AppContentCard<Type>[] };

type Services = { braze: Braze; logger: StoreEnvironment["logger"] };

/** By type, in the given order. A card of an unknown type, or one that breaks a rule of its type, is left out. */
export function mapBrazeCardsToAppContent({
  cards,
  ...services
}: Services & { cards: readonly ContentCard[] }): AppContent {
  const content: Record<string, object[]> = {};
  for (const card of cards) {
    const { type = "undefined" } = card.extras;
    const { extras, error } = parseExtras(card.extras, type);
    if (extras) {
      const parsedCard = { ...card, extras: { ...extras, ...getExtraActions(card, services) } };
      content[type] = [...(content[type] ?? []), parsedCard];
    } else {
      services.logger.error(`Failed to validate card ${type} with error: ${error}`, card.extras);
    }
  }
  // Each card has just been held against the rules of its type.
  return content as AppContent;
}

function parseExtras(extras: ContentCard["extras"], type: string) {
  if (!isContentCardType(type)) return { error: "no mapping found" };
  const fields: Record<string, CardField> = CONTENT_CARD_MAPPINGS_AND_SCHEMAS[type];
  const schema = object(
    Object.fromEntries(Object.entries(fields).map(([key, field]) => [key, field.schema])),
  );
  const errors = getFieldErrors(schema, extras);
  if (Object.keys(errors).length > 0) return { error: JSON.stringify(errors) };
  return { extras: nameFields(schema.cast(extras), fields) };
}

function isContentCardType(type: string): type is ContentCardType {
  return Object.hasOwn(CONTENT_CARD_MAPPINGS_AND_SCHEMAS, type);
}

/** An extra that no rule is about keeps its key. */
function nameFields(extras: object, fields: Record<string, CardField>): object {
  const named: Record<string, unknown> = Object.fromEntries(
    Object.entries(extras).map(([key, value]) => [fields[key]?.mapping ?? key, value]),
  );
  const { button, buttonLink, image } = named;
  if (image !== undefined) named.image = [{ url: image, lo: image, hi: image }];
  if (button !== undefined && buttonLink !== undefined) {
    named.button = [{ buttonText: button, link: [buttonLink] }];
  }
  return named;
}

function getExtraActions(card: ContentCard, { braze, logger }: Services) {
  return {
    brazeLogClick() {
      braze.logContentCardClicked(card.id);
      logger.log("braze logContentCardClicked called", card);
    },
    brazeLogImpression() {
      braze.logContentCardImpression(card.id);
      logger.log("braze logContentCardImpression called", card);
    },
  };
}

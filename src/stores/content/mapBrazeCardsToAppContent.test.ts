import { createContentCards } from "../../platform/braze/contentCards";
import { braze } from "../../platform/braze/standIn";
import { logger } from "../../services/logger";
import type { ContentCardType } from "./contentCardTypes";
import { isValidURL } from "./isValidURL";
import { mapBrazeCardsToAppContent } from "./mapBrazeCardsToAppContent";

const usualCards = createContentCards("https://example.com/pictures");

/** What the app makes of a usual card with other extras, and what it says about it. */
function parse(type: string, changes: object) {
  const logError = jest.fn();
  const usual = usualCards.find(({ extras }) => extras.type === type) ?? usualCards[0]!;
  const content = mapBrazeCardsToAppContent({
    braze,
    cards: [{ ...usual, extras: { ...usual.extras, type, ...changes } }],
    logger: { ...logger, error: logError },
  });
  return {
    extras: content[type as ContentCardType]?.[0]?.extras,
    errors: logError.mock.calls.map(([text]) => text),
  };
}

test.each([
  { type: "post-order-content", says: { order: "" }, means: { title: "While you wait", order: 0 } },
  { type: "post-order-content", says: { order: " 1.5e1 " }, means: { order: 15 } },
  { type: "menu-hero-image", says: { "keep-border": "false" }, means: { border: false } },
  { type: "hot-picks", says: { products: "1, 2" }, means: { products: ["1", "2"] } },
  { type: "hot-picks", says: { products: "" }, means: { products: [""] } },
  { type: "hot-picks", says: { season: "summer" }, means: { season: "summer", device: "app" } },
  { type: "hero-banner", says: { cta: "Go", "cta-link": "" }, means: { buttonLink: "" } },
  {
    type: "hero-banner",
    says: { cta: "Go", "cta-link": " example.com " },
    means: { buttonLink: "example.com" },
  },
  {
    type: "app-content-block",
    says: { "internal-app-link": "pastOrders" },
    means: { internalLink: [{ uri: "past orders" }] },
  },
  { type: "content-image-block", says: { cta: "Go" }, means: { button: "Go" } },
  {
    type: "content-image-block",
    says: { cta: "Go", "cta-link": "example.com" },
    means: { button: [{ buttonText: "Go", link: ["example.com"] }], buttonLink: "example.com" },
  },
  {
    type: "app-home-screen",
    says: { "top-tile-image": "example.com/a.png" },
    means: { image: [{ url: "example.com/a.png", lo: "example.com/a.png", hi: "example.com/a.png" }] },
  },
])("a $type card with $says means $means", ({ type, says, means }) => {
  expect(parse(type, says)).toMatchObject({ extras: means, errors: [] });
});

test.each([
  {
    type: "menu-hero-image",
    says: { "keep-border": "TRUE", image: "" },
    problem: JSON.stringify({
      image: "Must be a valid URL",
      "keep-border": 'String should only contain "true" or "false"',
    }),
  },
  {
    type: "post-order-content",
    says: { order: "first", "cta-link": "soon" },
    problem: JSON.stringify({
      "cta-link": "Must be a valid URL or an empty string",
      order: "String should only contain numbers",
    }),
  },
  { type: "surprise", says: {}, problem: "no mapping found" },
  { type: "toString", says: {}, problem: "no mapping found" },
])("a $type card with $says is left out", ({ type, says, problem }) => {
  expect(parse(type, says)).toEqual({
    extras: undefined,
    errors: [`Failed to validate card ${type} with error: ${problem}`],
  });
});

test.each([
  { address: "https://www.example.com:8080/a/b-c.png?size=2&x=%20#top", isValid: true },
  { address: "EXAMPLE.com", isValid: true },
  { address: "http://127.0.0.1:4000/pictures/feast.webp", isValid: true },
  { address: "http://localhost/feast.png", isValid: false },
  { address: "ftp://example.com", isValid: false },
  { address: "https://-example.com", isValid: false },
  { address: "https://example.com/a b", isValid: false },
  { address: "javascript:alert(1)", isValid: false },
])("the address $address is valid: $isValid", ({ address, isValid }) => {
  expect(isValidURL(address)).toBe(isValid);
});

test.each([
  { kind: "host name", address: "a".repeat(50_000) },
  { kind: "hyphenated host name", address: `${"a-".repeat(20_000)}.com` },
  { kind: "path", address: `example.com${"/a".repeat(20_000)}!` },
])("a long $kind that doesn't fit is refused, and the app doesn't hang", ({ address }) => {
  expect(isValidURL(address)).toBe(false);
});

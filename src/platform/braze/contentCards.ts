/*
 * Builds a fixed list of content cards from plain string records, then wraps each record with an
 * id, a rank by age and a device. Values are all text, so numbers, flags and product lists are
 * written as "6", "true" or ids joined by commas. A record's place in the list decides both its id
 * and how new it counts as, so inserting or moving one changes those of its neighbours. Each call
 * returns new objects, which a caller can change without affecting the next call.
 */
import type { ContentCard } from "./contract";

/** The cards of the campaigns that run in development, one of each type at least. */
export function createContentCards(pictures: string): ContentCard[] {
  // The prefix must come without a slash at its end: "base/pictures" and "corn" give
  // "base/pictures/corn.webp".
  const picture = (name: string) => `${pictures}/${name}.webp`;

  // The record type accepts any key, so a misspelt one compiles and simply goes out with the card.
  const cards: Record<string, string>[] = [
    // The menu gets a category of its own, and one of its categories gets another face.
    {
      type: "menu-content",
      name: "Picked for you",
      description: "What our regulars come back for.",
      products: "1001314,1000402,1000204,1000101",
      "category-order": "0",
      "category-handle": "pickedForYou",
    },
    {
      type: "menu-content",
      name: "Salads + Bowls",
      description: "Crisp, colourful and on the table in minutes.",
      products: "1000502",
      "category-order": "6",
      "category-handle": "salads",
    },
    {
      type: "popular-this-week",
      "category-header": "Hot off the grill",
      "fav-products": "1000204,1001314,1000411,1000702",
    },
    {
      type: "hot-picks",
      heading: "Room for a little more?",
      // One tap adds them, so they ask nothing.
      products: "1000701,1000901,1000709,1000904",
      "new-products": "1000904",
      cta: "Continue to checkout",
    },
    {
      type: "order-at-table-promotions",
      heading: "Feast night is tonight",
      body: "A whole chicken, sides to share and nothing to wash up.",
      image: picture("feastPoster"),
      cta: "See the menu",
      "cta-link": "Menu",
      "text-width": "60%",
    },
    {
      type: "catering-order-promotions",
      heading: "Lunch for the whole team",
      body: "Platters for 8 to 150 people.",
      image: picture("wrap"),
      cta: "Plan a lunch",
      "cta-link": "Menu",
    },
    {
      type: "app-home-screen",
      greeting: "Smells like dinner",
      subheader: "The grill is hot",
      cta: "Order now",
      "top-tile-image": picture("wholeChicken"),
    },
    {
      type: "menu-hero-image",
      header: "Straight from the flame",
      image: picture("halfChicken"),
      "keep-border": "true",
    },
    {
      type: "special-offer-promotion-modal",
      heading: "The paella is back",
      subheading: "For a few weeks only",
      body: "Saffron rice, capsicum and sliced chicken thigh.",
      plu: "1000101",
      cta: "Have a look",
      "cta-dismiss": "Not today",
    },
    {
      type: "app-perks-header-image",
      image: picture("perks"),
    },
    {
      type: "perks-signed-in",
      heading: "Good to see you",
      subheading: "Your points are waiting.",
    },
    {
      type: "welcome-page-header",
      heading: "Welcome to the table",
      headingHighlight: "table",
    },
    {
      type: "post-order-content",
      heading: "While you wait",
      body: "Every order brings you closer to a free one.",
      cta: "See your perks",
      "cta-link": "",
      order: "1",
    },
    // These change a block of the content system, which is named by its "cms-id".
    {
      type: "hero-banner",
      "cms-id": "home-hero",
      heading: "Flame-grilled since breakfast",
      image: picture("quarterChicken"),
    },
    {
      type: "app-content-block",
      "cms-id": "home-story",
      heading: "A day in the marinade",
      body: "That is how long our chicken takes before it meets the flame.",
      image: picture("skewer"),
      "internal-app-link": "Menu",
    },
    {
      type: "content-image-block",
      "cms-id": "home-sides",
      heading: "Sides that steal the show",
      image: picture("corn"),
    },
    {
      type: "page-header-block",
      "cms-id": "perks-header",
      heading: "Zesta-Perks",
      subheading: "Eat well, earn more.",
    },
  ];

  // Ids count up while created counts down, so the first card is the newest: of the 17 here, the
  // first becomes card-1 with created 17 and the last card-17 with created 1. The record is spread
  // after device, so one that named a device of its own would override "app".
  return cards.map((extras, index) => ({
    id: `card-${index + 1}`,
    created: cards.length - index,
    extras: { device: "app", ...extras },
  }));
}

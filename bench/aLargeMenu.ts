/*
 * Builds menus of a fixed size and with predictable content, without a server. Both exported
 * functions number their products on from one category to the next, and the id of a product,
 * choice or option extends that of what it belongs to. Nothing is random, so two calls with the
 * same arguments give equal but separate objects.
 */
import type { ChoiceRecord } from "../src/stores/menu/Choice";
import type { MenuRecord } from "../src/stores/menu/Menu";
import type { OptionRecord } from "../src/stores/menu/Option";
import type { ProductRecord } from "../src/stores/menu/Product";

const CATEGORIES = 12;
const LONG_MENU_CATEGORIES = 20;
const PRODUCTS_IN_CATEGORY = 15;
const CHOICES = 6;
const OPTIONS = 12;

/** As large as a restaurant's menu gets: 180 products with 12,960 options, every field filled as by the server. */
export function aLargeMenu(id: string): MenuRecord {
  // Product numbers run on without gaps, which keeps the ids unique: index 4 in category 2 is
  // product 2 * 15 + 4 = 34.
  return {
    id,
    name: "Menu",
    etag: "1",
    notModified: false,
    categories: listOf(CATEGORIES, (category) => ({
      ...aCategory(category),
      products: listOf(PRODUCTS_IN_CATEGORY, (index) =>
        aProduct(id, category * PRODUCTS_IN_CATEGORY + index),
      ),
    })),
    nutrition: {},
    recommendedProducts: [],
    featuredProducts: [],
    upsellModal: null,
    menuPromotion: null,
    showStockShortageAlert: false,
    minimumCateringOrderSpend: 0,
    surpriseAndDelight: null,
  };
}

/** As long as a menu gets: 300 tiles in 20 categories, with these pictures in turn. */
export function aLongMenu(id: string, pictures: readonly string[]): MenuRecord {
  // The spread comes first, so that the fields after it win over those of `aProduct`. The pictures
  // start over when they run out: of ten, product 23 gets the one at index 3. With an empty list,
  // the image is undefined.
  const aListedProduct = (number: number) => ({
    ...aProduct(id, number),
    image: pictures[number % pictures.length],
    modifier: "ITEM",
    groupName: null,
  });
  return {
    id,
    categories: listOf(LONG_MENU_CATEGORIES, (category) => ({
      ...aCategory(category),
      products: listOf(PRODUCTS_IN_CATEGORY, (index) =>
        aListedProduct(category * PRODUCTS_IN_CATEGORY + index),
      ),
    })),
  };
}

function aCategory(number: number) {
  return {
    name: `Category ${number}`,
    handle: `category${number}`,
    description: "Grilled over an open flame",
    daypart: null,
  };
}

/**
 * Products 0, 1 and 2 share "Group 0", and the last of each three is the "MEAL": numbers 2, 5, 8
 * and so on.
 */
function aProduct(menuId: string, number: number): ProductRecord {
  // Product 17 of the menu "PICK_UP-274" gets the id "PICK_UP-274-1000017".
  const id = `${menuId}-${1000000 + number}`;
  return {
    choices: listOf(CHOICES, (choice) => aChoice(`${id}-${choice}`, choice)),
    description: "With crisp lettuce, tomato and our own sauce, in a soft bun",
    disclaimer: null,
    id,
    image: `https://images.example.com/products/${number}.png`,
    kilojoules: 2000 + number,
    serves: 1,
    isDetailedProduct: true,
    byoType: null,
    modifier: number % 3 === 2 ? "MEAL" : "ITEM",
    longName: `Grilled product number ${number}`,
    shortName: `Product ${number}`,
    groupName: `Group ${Math.floor(number / 3)}`,
    name: `Product ${number}`,
    otherSizes: [],
    points: 12,
    prices: { cents: 1290, points: 129 },
    size: "Regular",
    suitability: aSuitability(number),
    isAvailable: true,
    isEligibleForDeliveryDiscount: false,
    hidesBastingIfProteinSelected: false,
    minQty: 1,
    qtyIncrement: 1,
  };
}

/**
 * The default names the first option by its id, so it has to follow the same pattern as the ids
 * that the options get below.
 */
function aChoice(id: string, number: number): ChoiceRecord {
  return {
    id,
    type: "SINGLE",
    name: `Pick number ${number}`,
    maximumOptionQuantity: 1,
    maximumOptionLimit: 1,
    minimumOptionLimit: 1,
    defaultSelectedOptions: [`${id}-0`],
    options: listOf(OPTIONS, (option) => anOption(`${id}-${option}`, option)),
  };
}

/**
 * The id is unique in the menu, but `plu` depends on the position alone: option 3 has "2003" in
 * every choice.
 */
function anOption(id: string, number: number): OptionRecord {
  return {
    id,
    description: "",
    kilojoules: 400 + number,
    name: `Option number ${number}`,
    plu: `${2000 + number}`,
    points: 1,
    prices: { cents: 100, points: 10 },
    sortOrder: number,
    size: null,
    groupName: null,
    suitability: aSuitability(number),
    isAvailable: true,
    image: `https://images.example.com/options/${number}.png`,
    isEligibleForDeliveryDiscount: false,
    hidesBastingIfSelected: false,
    tags: [],
  };
}

/**
 * Even numbers get [0] and odd ones [1]. All four entries hold the same array, so a change to one
 * would show in the others.
 */
function aSuitability(number: number) {
  const range = [number % 2];
  return { vegetarian: { range }, vegan: { range }, noDairy: { range }, noGluten: { range } };
}

/**
 * Calls `create` once for each index from 0, so the items share no objects unless `create` does.
 */
function listOf<Item>(length: number, create: (index: number) => Item): Item[] {
  return Array.from({ length }, (_, index) => create(index));
}

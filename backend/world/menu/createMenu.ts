import { createHash } from "node:crypto";
import type { Market } from "../createWorld";
import { largeCola } from "../delivery";
import { findGiftCampaign } from "../orders/giftCampaigns";
import { pointsEarned } from "../points";
import type { Schema } from "../schemaTypes";
import { removals, sideAndDrinkApart, sideAndDrinkOfMeal } from "./choices";
import type { Category, Diet, Dish, DishChoice, DishOption } from "./Dish";
import { describeNutrition, type NutritionEntry } from "./nutrition";
import { printedMenu } from "./printedMenu";

export type Menu = Omit<Schema<"Menu">, "id" | "etag" | "nutrition"> & {
  id: string;
  etag: string;
  /** By PLU. */
  nutrition: Record<string, NutritionEntry> | null;
  /** Every product by its id. */
  products: Map<string, Product>;
};
/** `image` is the name of a picture; the answer makes an address of it. */
export type Product = Schema<"Product">;

/** Whatever makes one menu differ from another. */
export type MenuOrder = {
  market: Market;
  restaurantId: string;
  orderType: Schema<"OrderType">;
  /** Hundredths of the printed prices. */
  priceLevel: number;
  soldOut: string[];
  /** Keys of choices and PLUs of options. */
  lacks: string[];
  /** As at the restaurant: null is all that the API lets be null, but for what makes up a menu. */
  leavesOut: boolean;
  /** Marks the drink that pays for the courier. */
  colaDeliversFree: boolean;
  /** A point is worth a dollar, not ten cents: the flag "partial-point-redemption-enabled". */
  wholeDollarPoints: boolean;
};

/** The printed menu as one restaurant serves it to one kind of order. */
export function createMenu(order: MenuOrder): Menu {
  const id = `${order.orderType}-${order.restaurantId}`;
  const printed = printedMenu(order.market, order.orderType);
  const categories = printed.map(({ handle, name, description, daypart, dishes }) => ({
    handle,
    name,
    description,
    daypart,
    products: dishes.flatMap((dish) => createProducts(dish, id, order)),
  }));
  const campaign = findGiftCampaign(order.orderType);
  const products = new Map(
    categories.flatMap((category) => category.products.map((product) => [product.id, product])),
  );
  const productIds = (plus: string[]) => plus.map((plu) => `${id}-${plu}`).filter((id) => products.has(id));

  return {
    id,
    etag: createHash("sha256").update(JSON.stringify(order)).digest("hex"),
    name: `Ardel's ${order.restaurantId}`,
    categories,
    products,
    nutrition: createNutritionTable(printed),
    featuredProducts: productIds([
      "1001314",
      "1000402",
      "1000204",
      "1000101",
      "1000411",
      "1000901",
      "1001601",
    ]),
    recommendedProducts: productIds(["1000701", "1000709", "1000901", "1001101"]),
    upsellModal: {
      heading: "Something extra?",
      subheading: "Goes well with your order",
      description: "A little on the side never hurt anybody.",
      disclaimer: "You can always edit your order before you confirm",
      // One tap adds them, so they ask nothing.
      recommendedProducts: productIds(["1000701", "1000601", "1000709", "1000901", "1000904", "1001101"]),
      cta: "Continue to checkout",
    },
    menuPromotion: {
      enabled: true,
      name: "Zesta-Zesta Chicken Paella",
      description: "One pan, saffron rice and the best of the grill. Today is a good day for it.",
      plu: "1000101",
    },
    showStockShortageAlert: order.soldOut.length > 0,
    minimumCateringOrderSpend: 150,
    surpriseAndDelight: campaign && { campaignId: campaign.name, cta: campaign.messaging.cta },
    ...(order.leavesOut && { name: null, nutrition: null, upsellModal: null, menuPromotion: null }),
  };
}

/** A dish and, where it has one, its meal. */
function createProducts(dish: Dish, menuId: string, order: MenuOrder): Product[] {
  const item = createProduct(dish, menuId, order);
  if (!dish.meal) return [item];

  const choices = (dish.choices ?? []).map((choice) => {
    const asked = sideAndDrinkApart.indexOf(choice);
    return sideAndDrinkOfMeal[asked] ?? choice;
  });
  const meal = createProduct({ ...dish, ...dish.meal, name: `${dish.name} Meal`, choices }, menuId, order);
  const family = { groupName: dish.name, otherSizes: [item.id, meal.id] };
  return [
    { ...item, ...family },
    { ...meal, ...family, modifier: "MEAL" },
  ];
}

function createProduct(dish: Dish, menuId: string, order: MenuOrder): Product {
  const id = `${menuId}-${dish.plu}`;
  const choices = (dish.choices ?? []).filter(({ key }) => !order.lacks.includes(key));
  return {
    id,
    name: dish.name,
    longName: dish.name,
    shortName: dish.name,
    description: dish.description ?? "",
    disclaimer: dish.disclaimer,
    image: dish.picture,
    kilojoules: dish.kilojoules,
    ...priced(dish.price, order),
    modifier: dish.modifier ?? "ITEM",
    groupName: dish.group,
    otherSizes: [],
    size: dish.size,
    serves: dish.serves,
    suitability: suitabilityOf(dish),
    isAvailable: !order.soldOut.includes(dish.plu),
    isDetailedProduct: true,
    isEligibleForDeliveryDiscount: order.colaDeliversFree && dish.plu === largeCola,
    hidesBastingIfProteinSelected: choices.some(({ options }) =>
      options.some((option) => option.hidesBasting),
    ),
    byoType: dish.byoType,
    minQty: dish.quantity?.least ?? 1,
    qtyIncrement: dish.quantity?.step ?? 1,
    choices: choices.map((choice) => createChoice(choice, id, order)),
    ...(order.leavesOut && { description: null, kilojoules: null, suitability: null }),
  };
}

function createChoice(choice: DishChoice, productId: string, order: MenuOrder): Schema<"Choice"> {
  const id = `${productId}-${choice.key}`;
  return {
    id,
    type: choice.picker,
    name: choice.title,
    minimumOptionLimit: choice.pick[0],
    maximumOptionLimit: choice.pick[1],
    maximumOptionQuantity: choice.each ?? 1,
    defaultSelectedOptions: choice.preselected ? [`${id}-${choice.preselected}`] : [],
    options: choice.options
      .filter(({ plu }) => !order.lacks.includes(plu))
      .map((option, index) => ({
        id: `${id}-${option.plu}`,
        plu: option.plu,
        name: typeof option.name === "string" ? option.name : option.name[order.market],
        description: "",
        kilojoules: option.kilojoules,
        ...priced(option.price ?? 0, order),
        sortOrder: index + 1,
        size: option.size,
        groupName: option.group,
        suitability: option.suits && verdicts(option.suits, [0]),
        isAvailable: !order.soldOut.includes(option.plu),
        image: option.picture,
        isEligibleForDeliveryDiscount: order.colaDeliversFree && option.plu === largeCola,
        hidesBastingIfSelected: option.hidesBasting ?? false,
        tags: (option.tags ?? []).map((label) => ({ label })),
        ...(order.leavesOut && { kilojoules: null, suitability: null, sortOrder: null }),
      })),
  };
}

/** The price here, the same in points, and the points that it earns. */
function priced(printedCents: number, order: MenuOrder) {
  const cents = Math.round((printedCents * order.priceLevel) / 100 / 5) * 5;
  return {
    prices: { cents, points: cents / 10 },
    points: pointsEarned(cents, order.wholeDollarPoints),
  };
}

/** A dish only names the diets that it fits. */
function suitabilityOf({ suits = [], choices = [] }: Dish) {
  const withoutMeat = choices.flatMap(({ key, options }) =>
    key === "protein" ? options.filter((option) => option.suits?.includes("VG")) : [],
  );
  return suits.includes("VGO")
    ? {
        ...verdicts(suits),
        vegetarian: { range: [0, 0.5], standardOptions: withoutMeat.map(({ name }) => name) },
      }
    : verdicts(suits);
}

const dietNames: [Diet, string][] = [
  ["VG", "vegetarian"],
  ["V", "vegan"],
  ["ND", "noDairy"],
  ["NG", "noGluten"],
];

/** By diet the grades of its foods; one that is not in `suits` gets `otherwise`, or no entry. */
function verdicts(suits: Diet[], otherwise?: number[]) {
  return Object.fromEntries(
    dietNames.flatMap(([diet, name]) => {
      const range = suits.includes(diet) ? [0.5] : otherwise;
      return range ? [[name, { range, standardOptions: [] }]] : [];
    }),
  );
}

/** Every PLU that stands for food: the dishes, and the options that no dish stands for. */
function createNutritionTable(printed: Category[]): Record<string, NutritionEntry> {
  const table: Record<string, NutritionEntry> = {};
  for (const { dishes, makeup } of printed) {
    for (const dish of dishes) {
      const kilojoules = dish.kilojoules - energyOfPreselected(dish);
      table[dish.plu] = describeNutrition({ ...dish, kilojoules, makeup });
    }
  }
  for (const option of printed.flatMap(allFoodOptions)) {
    table[option.plu] ??= describeNutrition({ kilojoules: 0, ...option, makeup: "grill" });
  }
  return table;
}

/** The menu states it with the dish, and the table with the option. */
function energyOfPreselected({ choices = [] }: Dish): number {
  const preselected = choices.flatMap((choice) =>
    choice.options.filter(({ plu }) => plu === choice.preselected),
  );
  return preselected.reduce((total, { kilojoules = 0 }) => total + kilojoules, 0);
}

function allFoodOptions({ dishes }: Category): DishOption[] {
  return dishes.flatMap(({ choices = [] }) =>
    choices.flatMap((choice) => (choice === removals ? [] : choice.options)),
  );
}

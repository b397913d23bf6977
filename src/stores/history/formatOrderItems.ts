import { centsFromDollars, kilojoulesFormatter, priceFormatter } from "@/formatters";
import type { StoreEnvironment } from "../environment";
import type { OrderItemSnapshot } from "../lines/OrderItemFields";
import type { Choice } from "../menu/Choice";
import type { Menu } from "../menu/Menu";
import type { Option } from "../menu/Option";
import { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import type { OrderChoice, PastOrderItem } from "./PastOrder";

/** An ordered item with what the menu knows of it now, or as it was ordered if the menu lacks it. */
export type FormattedItem = {
  /** One that the menu lacks has no id. */
  product: Product;
  productChoices: readonly FormattedChoice[];
  productQuantity: number;
  /** What was paid for all units, whatever they cost now. */
  price: string;
  wasFree: boolean;
  formattedKilojoules?: string;
};

/** An option of the item. Only one that the menu still offers has more than its name. */
export type FormattedChoice = Pick<Option, "name"> &
  Partial<Pick<Option, "id" | "plu" | "prices">> & {
    quantity: number;
    /** The title of the choice that it answers. */
    choiceType?: string;
    /** Most distinct options of that choice. */
    maximumOptionLimit?: number;
  };

type BuiltChoice = Required<FormattedChoice>;
type Logger = StoreEnvironment["logger"];

/** The options of an ordered item are unknown until its product on the shown menu has all its choices. */
export async function loadProductDetails(
  orderItems: readonly PastOrderItem[],
  { getProductByPartialId, menu }: RootStore["MenuStore"],
): Promise<void> {
  const products = orderItems.flatMap(({ productId }) => getProductByPartialId(productId ?? "", menu) ?? []);
  const withoutDetails = products.filter(({ isDetailedProduct }) => !isDetailedProduct);
  await menu?.loadProducts([...new Set(withoutDetails.map(({ id }) => id))]);
}

/** Matches ordered items to a menu, else to the one shown. Keep the result: this takes a while. */
export function formatOrderItems(
  orderItems: readonly PastOrderItem[],
  menuStore: RootStore["MenuStore"],
  logger: Logger,
  menu: Menu | undefined = menuStore.menu,
): FormattedItem[] {
  return orderItems.map((orderItem) => {
    const product = menuStore.getProductByPartialId(orderItem.productId ?? "", menu);
    return menu && product
      ? formatOnMenu(orderItem, product, menu, logger)
      : formatAsOrdered(orderItem, menuStore.menu, logger);
  });
}

/**
 * What the same order would be made of now. What was free in an order that wasn't, such as a gift, is left out: it would
 * cost money, unless it is earned anew.
 */
export function withoutGifts(items: readonly FormattedItem[]): readonly FormattedItem[] {
  const paid = items.filter(({ wasFree }) => !wasFree);
  return paid.length > 0 ? paid : items;
}

/** The item that a meal is made of; any other product stands for itself. */
export function attemptToExtractMealProduct(product: Product): Product {
  return product.itemProduct ?? product;
}

/** The menu has it, sells it to such orders, and it isn't sold out. */
export function isProductAvailable({
  id,
  isAvailable,
  isSold,
}: Pick<Product, "id" | "isAvailable" | "isSold">): boolean {
  return !!id && isAvailable && isSold;
}

/** By the choices' titles, as an order line keeps its picks. */
export function formatChoicesForCart(choices: readonly FormattedChoice[]): OrderItemSnapshot["choices"] {
  const picks: Record<string, { option: string; quantity: number }[]> = {};
  for (const { choiceType, id, quantity } of choices) {
    if (!id || !choiceType) continue;
    picks[choiceType] = [...(picks[choiceType] ?? []), { option: id, quantity }];
  }
  return picks;
}

function formatOnMenu(orderItem: PastOrderItem, product: Product, menu: Menu, logger: Logger): FormattedItem {
  const choices = buildChoicesFromProductForOrderItem(orderItem, product, logger);
  const { plu = "" } = attemptToExtractMealProduct(product);
  const nutrition = menu.getProductNutrition([plu, ...choices.map((choice) => choice.plu)]);
  // The table may list a side before the product.
  const ownEntry = nutrition.find(({ plus }) => plus.includes(plu)) ?? nutrition[0];
  const kilojoules = kilojoulesFormatter(ownEntry?.nutrition["Energy (kJ)"]);
  return {
    product,
    productChoices: [...choices, ...findDropped(orderItem, choices).map(asOrdered)],
    productQuantity: orderItem.quantity,
    ...describePayment(orderItem),
    formattedKilojoules: menu.showsKilojoules ? kilojoules : undefined,
  };
}

/** The shown menu may have a picture under the same name. */
function formatAsOrdered(
  orderItem: PastOrderItem,
  shownMenu: Menu | undefined,
  logger: Logger,
): FormattedItem {
  const { productId, productName, quantity } = orderItem;
  logger.info(
    `Unable to find menu product for orderItem ${productId} (${productName}), building order history from tillora data`,
  );
  const choices = orderItem.choices ?? [];
  const image = shownMenu?.getProductByName(productName)?.image;
  return {
    product: new Product({
      id: "",
      name: productName,
      longName: productName,
      image,
      prices: { cents: centsFromDollars(orderItem.price), points: 0 },
      isAvailable: false,
    }),
    productChoices: choices.map(asOrdered),
    productQuantity: quantity,
    ...describePayment(orderItem),
  };
}

function describePayment({
  choices,
  price,
  quantity,
}: PastOrderItem): Pick<FormattedItem, "price" | "wasFree"> {
  const optionCents = (choices ?? []).map((choice) => centsFromDollars(choice.price) * choice.quantity);
  const unitCents = optionCents.reduce((sum, cents) => sum + cents, centsFromDollars(price));
  return { price: priceFormatter(unitCents * quantity), wasFree: unitCents === 0 };
}

/**
 * The options that the product still has. One that it offers under several choices goes to the first that has room.
 * A product whose details aren't loaded has none yet.
 */
export function buildChoicesFromProductForOrderItem(
  orderItem: PastOrderItem,
  product: Product,
  logger: Logger,
): BuiltChoice[] {
  const built: BuiltChoice[] = [];
  if (!product.isDetailedProduct) return built;
  for (const { plu, name, quantity } of orderItem.choices ?? []) {
    const choice = product.choices.find(
      (candidate) =>
        candidate.options.some((option) => option.plu === plu) &&
        !maximumOptionLimitReachedForProductChoiceType(built, candidate),
    );
    const option = choice?.options.find((option) => option.plu === plu);
    if (choice && option) {
      built.push({
        id: option.id,
        name: option.name,
        plu: option.plu,
        prices: option.prices,
        quantity,
        choiceType: choice.name,
        maximumOptionLimit: choice.maximumOptionLimit,
      });
    } else {
      logger.info(
        `Order history choice ${plu} (${name}) not found in options for product ${product.id} (${product.name})`,
      );
    }
  }
  return built;
}

/** What was picked for the item and isn't among its options any more. */
function findDropped({ choices }: PastOrderItem, built: readonly BuiltChoice[]): OrderChoice[] {
  const kept = built.map(({ plu }) => plu);
  return (choices ?? []).filter(({ plu }) => {
    const position = kept.indexOf(plu ?? "");
    if (position >= 0) kept.splice(position, 1);
    return position < 0;
  });
}

function asOrdered({ name, quantity }: OrderChoice): FormattedChoice {
  return { name: name ?? "", quantity };
}

/** Distinct options count, not their quantities. */
export function maximumOptionLimitReachedForProductChoiceType(
  builtChoices: readonly Pick<BuiltChoice, "choiceType">[],
  { name, maximumOptionLimit }: Pick<Choice, "name" | "maximumOptionLimit">,
): boolean {
  return builtChoices.filter(({ choiceType }) => choiceType === name).length >= maximumOptionLimit;
}

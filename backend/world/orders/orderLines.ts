import type { Menu, Product } from "../menu/createMenu";
import type { Schema } from "../schemaTypes";

/** A line of an order as the menu knows it. */
export type OrderLine = {
  quantity: number;
  product: Product;
  options: { option: Schema<"Option">; quantity: number }[];
};

/** Undefined when the menu lacks the product or one of the options, or when nobody can eat so many. */
export function readOrderLine(menu: Menu, item: Schema<"OrderItem">): OrderLine | undefined {
  const product = menu.products.get(item.productId);
  const onOffer = product?.choices.flatMap((choice) => choice.options) ?? [];
  const options = item.options.flatMap(({ choiceId, quantity }) => {
    const option = onOffer.find(({ id }) => id === choiceId);
    return option ? [{ option, quantity }] : [];
  });
  const isComplete = options.length === item.options.length;
  const isCountable = item.quantity > 0 && options.every(({ quantity }) => quantity >= 0);
  return product && isComplete && isCountable ? { quantity: item.quantity, product, options } : undefined;
}

export function pluOf(productId: string): string {
  return productId.slice(productId.lastIndexOf("-") + 1);
}

/** Cents for one unit, options included. */
export function unitPrice({ product, options }: OrderLine): number {
  return options.reduce(
    (sum, { option, quantity }) => sum + option.prices.cents * quantity,
    product.prices.cents,
  );
}

/** Cents for all lines. */
export function subtotalOf(lines: OrderLine[]): number {
  return lines.reduce((sum, line) => sum + unitPrice(line) * line.quantity, 0);
}

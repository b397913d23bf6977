import type { Product } from "../menu/Product";
import type { OrderItemSnapshot } from "./OrderItemFields";

type ChoicesSnapshot = NonNullable<OrderItemSnapshot["choices"]>;

/** What is picked when a product is first opened, as the `choices` of a line. */
export function defaultChoices(product: Product): ChoicesSnapshot {
  return Object.fromEntries(
    product.choices
      .filter(({ defaultSelectedOptions }) => defaultSelectedOptions.length > 0)
      .map(({ name, defaultSelectedOptions }) => [
        name,
        defaultSelectedOptions.map(({ id }) => ({ option: id })),
      ]),
  );
}

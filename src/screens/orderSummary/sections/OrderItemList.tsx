/*
 * Lists ordered items with their quantity, name, price and, if wanted, the chosen options.
 * toListedItem brings an item of the order history into the shape of a row, grouping its flat list
 * of options by choice. OrderItemList draws a row for each item, and the row flattens the groups
 * again, now in the order of the menu.
 */
import { Body, Box, Divider } from "@/components/legacy";
import type { FormattedChoice, FormattedItem } from "@/stores/history/formatOrderItems";

/** What a row needs to know of an ordered item. */
export type orderItemPropTypes = {
  id?: string;
  quantity: number;
  /** One that the menu lacks has no choices. */
  product: { id?: string; name: string; longName?: string | null; choices?: readonly { name: string }[] };
  /** The chosen options, by the name of their choice. */
  choices: Partial<Record<string, readonly Pick<FormattedChoice, "name" | "quantity">[]>>;
  totals: { formattedPrice: string };
};

export function toListedItem({
  product,
  productChoices,
  productQuantity,
  price,
}: FormattedItem): orderItemPropTypes {
  const choices: orderItemPropTypes["choices"] = {};
  // Options of one choice needn't stand together: Sauce garlic, Salad onion, Sauce chilli become
  // Sauce [garlic, chilli] and Salad [onion]. Without the spread, chilli would replace garlic.
  for (const option of productChoices) {
    // Options without a type share one group, so they are listed too.
    const { choiceType = "" } = option;
    choices[choiceType] = [...(choices[choiceType] ?? []), option];
  }
  return { product, choices, quantity: productQuantity, totals: { formattedPrice: price } };
}

type OrderItemListProps = { orderItems?: readonly orderItemPropTypes[]; showChoices: boolean };

export function OrderItemList({ orderItems = [], showChoices }: OrderItemListProps) {
  return orderItems.map((orderItem, index) => (
    <OrderItemListItem
      isLastItem={index === orderItems.length - 1}
      // A product may stand on two lines.
      key={orderItem.id ?? `${orderItem.product.id}-${index}`}
      orderItem={orderItem}
      showChoices={showChoices}
    />
  ));
}

type OrderItemListItemProps = { orderItem: orderItemPropTypes; isLastItem: boolean; showChoices: boolean };

function OrderItemListItem({ orderItem, isLastItem, showChoices }: OrderItemListItemProps) {
  const { choices, product, quantity, totals } = orderItem;
  // What the menu lacks by now was ordered all the same.
  const titles = new Set([...(product.choices ?? []).map(({ name }) => name), ...Object.keys(choices)]);
  // The menu's choices come first, then those found only in the order, and the Set drops repeats.
  // Menu choices Size and Sauce with ordered Sauce and Extra give Size, Sauce, Extra; Size has no
  // options here and adds no line. An option taken twice reads "Cheese x 2", a single one just
  // "Cheese".
  const optionLines = [...titles]
    .flatMap((title) => choices[title] ?? [])
    .map(({ name, quantity }) => (quantity > 1 ? `${name} x ${quantity}` : name));
  // The quantity box, the name and the price are each 24 high, so they stay level at the top when
  // options make the row taller. The last row has neither divider nor bottom margin, which leaves
  // the spacing there to the section.
  return (
    <>
      <Box alignItems="flex-start" flexDirection="row" mb={isLastItem ? 0 : 1} mt={1}>
        <Box
          alignItems="center"
          borderColor="grey300"
          borderWidth={1}
          justifyContent="center"
          minHeight={24}
          minWidth={24}
        >
          <Body variant={4}>{quantity}</Body>
        </Box>
        <Box flex={1} mx={1}>
          <Body fontWeight="600" lineHeight={24} variant={3}>
            {product.longName || product.name}
          </Body>
          {showChoices && optionLines.length > 0 && (
            <Body color="grey600" lineHeight={20} variant={4}>
              {optionLines.join("\n")}
            </Body>
          )}
        </Box>
        <Body lineHeight={24} variant={3}>
          {totals.formattedPrice}
        </Body>
      </Box>
      {!isLastItem && <Divider />}
    </>
  );
}

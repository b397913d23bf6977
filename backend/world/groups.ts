import type { Schema } from "./schemaTypes";

/** A group order at a table, with the carts that its guests have handed in. */
export type Group = Schema<"Group"> & {
  /** The `group-session-id` of the app that opened it. */
  hostSessionId: string;
  carts: Schema<"GroupCart">[];
};

/** Hands a guest's cart to the host, who pays for it: nothing is cooked or charged yet. */
export function fileWithGroup(
  groups: Group[],
  cartId: string,
  { groupOrderDetails, orderItems }: Schema<"OrderInput">,
): Schema<"CreateOrderResult"> {
  const group = groups.find(({ id }) => id === groupOrderDetails?.id);
  if (!group) return { success: false, message: "Group does not exist on the database." };
  if (group.status !== "receiving") {
    return { success: false, message: "This group order has already been submitted." };
  }
  group.carts.push({
    id: cartId,
    name: groupOrderDetails?.inviteeName ?? "Guest",
    cartItems: orderItems.map(({ productId, quantity, options }) => ({
      product: productId,
      quantity,
      choices: choicesOf(options),
    })),
  });
  return { success: true, isPaidInFull: false };
}

/** The host has ordered: nobody can add to it any more. */
export function closeGroup(groups: Group[], id: string | undefined, sessionId: string | undefined): void {
  const group = groups.find((group) => group.id === id && group.hostSessionId === sessionId);
  if (group) group.status = "order-placed";
}

function choicesOf(options: Schema<"OrderItemOption">[]) {
  const choices: Record<string, { option: string; quantity: number }[]> = {};
  for (const { category, choiceId, quantity } of options) {
    choices[category] = [...(choices[category] ?? []), { option: choiceId, quantity }];
  }
  return choices;
}

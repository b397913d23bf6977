import { aCheckout } from "../../../testing/builders/checkout";
import { aProductRecord } from "../../../testing/builders/menu";

test("a product counts in all of its sizes", () => {
  const groupName = "Burger";
  const products = [
    aProductRecord({ id: "PICK_UP-112-1", groupName }),
    aProductRecord({ id: "PICK_UP-112-2", groupName }),
    aProductRecord({ id: "PICK_UP-112-3" }),
  ];
  const { CartStore } = aCheckout({
    products,
    orderItems: products.map(({ id }, index) => ({ product: id, quantity: index + 1 })),
  });
  expect(products.map(({ id }) => CartStore.productQuantityInCart(id))).toEqual([3, 3, 3]);
  expect(CartStore.formattedItemCount).toBe("6 items");
});

test("an offer may apply to the lines that it names", () => {
  const { CartStore } = aCheckout({
    products: [aProductRecord({ id: "PICK_UP-112-1" }), aProductRecord({ id: "PICK_UP-112-2" })],
    orderItems: [{ product: "PICK_UP-112-1" }, { product: "PICK_UP-112-2", isReorderItem: true }],
    offer: { plus: ["2"] },
  });
  expect(CartStore.eligibleOrderItems).toEqual([CartStore.orderItems[1]]);
  expect(CartStore).toMatchObject({ hasReordered: true, offerId: "offer-1" });
});

test("a cart that was removed as a whole can come back", () => {
  const { CartStore } = aCheckout();
  expect(CartStore).toMatchObject({ isCartRemoved: false, isEmpty: false });

  CartStore.removeAllSubCarts();
  expect(CartStore).toMatchObject({ anythingToUndo: true, isCartRemoved: true, isEmpty: true });
  expect(CartStore.removedSubCartIds).toEqual([{ id: "DEFAULT_SUB_CART_ID", name: "You" }]);

  CartStore.undoRemoveAllSubCarts();
  expect(CartStore).toMatchObject({ anythingToUndo: false, isCartRemoved: false, isEmpty: false });
});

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
  expect(CartStore.itemCount).toBe(6);
});

test("a cart that was removed as a whole can come back", () => {
  const { CartStore } = aCheckout();
  expect(CartStore).toMatchObject({ isCartRemoved: false, isEmpty: false });

  CartStore.removeAllSubCarts();
  expect(CartStore).toMatchObject({ isCartRemoved: true, isEmpty: true });
  expect(CartStore.removedSubCartIds).toEqual([{ id: "DEFAULT_SUB_CART_ID", name: "You" }]);

  CartStore.undoRemoveAllSubCarts();
  expect(CartStore).toMatchObject({ isCartRemoved: false, isEmpty: false });
});

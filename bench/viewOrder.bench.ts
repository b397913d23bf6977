/*
 * Measures the opening of the cart sheet from the menu, with an item put in the cart through the
 * store.
 */
import { measureOpening } from "./openedSheet";

/** The first time for a cart: its extras open over it. */
measureOpening({
  what: '"View Order"',
  sheet: "@/screens/cart/CartSheet",
  async findButton(page) {
    await page.goto(`${page.url()}?served`);
    // The item belongs to this menu, so it can go in only once the store holds that menu.
    await page.waitForFunction("globalThis.stores?.CartStore.orderMenu?.id === 'PICK_UP-274'");
    await page.evaluate("stores.CartStore.addOrderItem({ product: 'PICK_UP-274-1000401' })");
    return page.getByTestId("MENU_VIEW").getByRole("button", { name: /View Order/ });
  },
  price: '//*[@aria-label="Suggestions"]//*[starts-with(text(), "$")]',
  goal: 2,
});

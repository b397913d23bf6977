import { measureOpening } from "./openedSheet";

measureOpening({
  what: "a tile",
  sheet: "@/screens/product/ProductDetailSheet",
  findButton: async (page) => page.getByTestId("menu-list").getByText("Product 0"),
  price: '//*[@data-testid="product-details-price"]',
  // It takes 1.9 to 2.2: the choices under the price are drawn with it, since most phones show them too.
  goal: 2.5,
});

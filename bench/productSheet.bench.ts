import { measureOpening } from "./openedSheet";

measureOpening({
  what: "a tile",
  sheet: "@/screens/product/ProductDetailSheet",
  findButton: async (page) => page.getByTestId("menu-list").getByText("Product 0"),
  price: '//*[@data-testid="product-details-price"]',
});

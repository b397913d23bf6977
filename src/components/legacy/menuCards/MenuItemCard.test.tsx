/*
 * Checks what a card reads in its different states, then the order of events from drawing a
 * category to opening a product. Both tests draw the real components over the stores of a test
 * order.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { analytics } from "@/services/analytics";
import { openTestOrder } from "../../../../testing/openTestOrder";
import { drawWithStores } from "../../../../testing/openTestScreens";
import { MenuItemCard } from "./MenuItemCard";
import { ProductCategory } from "./ProductCategory";

const chips = {
  title: "Chips",
  image: "https://pictures.example/chips.png",
  formattedPrice: "$5.00",
  formattedDietaryPreferencesList: [],
  plu: "7",
  productCategory: { name: "Sides" },
  isEligibleForDeliveryDiscount: true,
  isDiscountApplied: true,
};

afterEach(() => jest.restoreAllMocks());

// The text runs together in drawing order: badge, title, price, tags, quantity. A discount that is
// applied still reads "get free delivery" until the product is in the cart. Without an image there
// is no badge. Three short codes show as two and "+1", but with VGO among them as one and "+2".
test.each([
  { card: {}, text: "get free deliveryChips$5.00", presses: 1 },
  { card: { quantityInCart: 3, hideCartInfo: true }, text: "offer appliedChips3", presses: 1 },
  { card: { isAvailable: false }, text: "Sold OutChips$5.00", presses: 0 },
  {
    card: { image: "", formattedDietaryPreferencesList: ["V", "ND", "NG"] },
    text: "Chips$5.00VND+1",
    presses: 1,
  },
  {
    card: { image: "", formattedDietaryPreferencesList: ["VGO", "ND", "NG"] },
    text: "Chips$5.00VGO+2",
    presses: 1,
  },
])("a card with $card reads $text", async ({ card, text, presses }) => {
  const onPress = jest.fn();
  await drawWithStores(
    (await openTestOrder()).stores,
    <MenuItemCard {...chips} {...card} onPress={onPress} />,
  );
  expect(screen.getByRole("button")).toHaveTextContent(text);
  await fireEvent.press(screen.getByRole("button"));
  expect(onPress).toHaveBeenCalledTimes(presses);
});

// "seen" comes from drawing; the press then runs through MenuItemCardBase, which tracks it, and
// ProductListItem, which logs the click and calls viewProduct.
test("a campaign's category is seen once, and a press is reported before its product opens", async () => {
  const { stores } = await openTestOrder({ flags: { "improved-menu-screen": false } });
  const steps: string[] = [];
  const category = {
    name: "Specials",
    handle: "specials",
    products: stores.MenuStore.menu?.products.filter(({ plu }) => plu === "1000101") ?? [],
    brazeLogImpression: () => steps.push("seen"),
    brazeLogClick: () => steps.push("clicked"),
  };
  await drawWithStores(
    stores,
    <ProductCategory category={category} viewProduct={({ name }) => steps.push(name)} />,
  );
  // Set after drawing, so that steps takes in the events tracked from the press onwards.
  jest.spyOn(analytics, "track").mockImplementation((...[event]) => void steps.push(event));

  await fireEvent.press(screen.getByRole("button"));
  expect(steps).toEqual(["seen", "Product Clicked", "clicked", "Zesta-Zesta Chicken Paella"]);
});

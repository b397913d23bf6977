/*
 * Runs the carousel against the stores of a test app. The first test follows it from nothing,
 * through the loaded menu, to a campaign's card that changes its title and order, and then checks
 * which presses count as clicks on the campaign. The second changes the dietary preferences while
 * the carousel is on the screen.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { brazeStandIn } from "@/platform/braze/standIn";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../../testing/openTestApp";
import { PopularThisWeekCarousel } from "./PopularThisWeekCarousel";

/**
 * Has to be on the test menu but not among its featured products, or the expected order below
 * would hold it twice.
 */
const CHIPS = "1000701";

const getTiles = () => screen.queryAllByTestId(/^popular-food-tile-.*-\d+$/);
/**
 * The tile's testID ends in the product's id, whose part after the last hyphen is compared with
 * the PLUs.
 */
const getShownPlus = () => getTiles().map(({ props }) => props.testID.split("-").at(-1));

test("the carousel fetches the menu's featured products, and a campaign's card puts its own in front", async () => {
  const { stores } = await openTestApp({ flags: { "show-braze-popular-this-week": true } });
  const viewProduct = jest.fn();
  await render(
    <RootStoreProvider value={stores}>
      <PopularThisWeekCarousel viewProduct={viewProduct} />
    </RootStoreProvider>,
  );
  // Nothing is drawn until the menu has come, not even the title.
  expect(screen.toJSON()).toBeNull();
  await screen.findByText("What's hot");
  const [first, second, ...others] = stores.MenuStore.menu!.featuredProducts.map(({ plu }) => plu);
  expect(getShownPlus()).toEqual([first, second, ...others]);

  const extras = { device: "app", type: "popular-this-week", "category-header": "Our picks" };
  // The card names one new product and one that is already featured. The latter must move to the
  // front and not be shown twice: first, second becomes chips, second, first.
  brazeStandIn.deliver([
    { id: "picks", created: 1, extras: { ...extras, "fav-products": `${CHIPS},${second}` } },
  ]);
  await act(() => stores.BrazeStore.loadContentCards());
  expect(screen.getByText("Our picks")).toBeTruthy();
  expect(getShownPlus()).toEqual([CHIPS, second, first, ...others]);

  // The third tile is now `first`, which the card doesn't name, so its press opens the product
  // without a click for the campaign. The second tile is named by it and counts.
  await fireEvent.press(getTiles()[2]!);
  expect(brazeStandIn.clicks).toEqual([]);
  await fireEvent.press(getTiles()[1]!);
  expect(viewProduct.mock.calls.map(([{ plu }]) => plu)).toEqual([first, second]);
  expect(brazeStandIn).toMatchObject({ clicks: ["picks"], impressions: ["picks"] });
});

test("a vegetarian is shown only the featured products that can suit them", async () => {
  const { stores } = await openTestApp();
  await render(
    <RootStoreProvider value={stores}>
      <PopularThisWeekCarousel viewProduct={() => {}} />
    </RootStoreProvider>,
  );
  await screen.findByText("Bacon + Cheese Burger");
  // Saved after the first drawing, so the tile has to go without the carousel being mounted again.
  await act(() => stores.DietaryPreferencesStore.saveDietaryPreferences({ vegetarian: "YES" }));
  expect(screen.queryByText("Bacon + Cheese Burger")).toBeNull();
  expect(screen.getByText("Custard Tart")).toBeTruthy();
});

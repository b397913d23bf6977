import { createNavigationContainerRef, NavigationContainer } from "@react-navigation/native";
import { act, screen, waitFor } from "@testing-library/react-native";
import { runInAction, when } from "mobx";
import { AccessibilityInfo } from "react-native";
import type { RouteParams } from "@/navigation/routes";
import { SheetStack } from "@/navigation/SheetStack";
import { aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestProduct } from "../../../testing/openTestProduct";
import { drawWithStores, reachFold } from "../../../testing/openTestScreens";
import { button, choose, pickOption, press } from "../../../testing/steps";
import { ProductDetailSheet } from "./ProductDetailSheet";

const BURGER = "1000401";
const BURGER_MEAL = "1000451";
const PINEAPPLE_BURGER = "1000403";
const QUARTER_CHICKEN = "1000201";
const HALF_CHICKEN = "1000202";
const WINGS = "1000204";
const ARDELCA = "1001314";
const TEAR_AND_SHARE = "1001584";
const OLDER_FACES = {
  "new-product-detail": false,
  "new-product-size-picker": false,
  "product-size-picker": false,
};

type App = Awaited<ReturnType<typeof openTestProduct>>;

const Nothing = () => null;
const add = () => press(/^Add to order/);
const linesOf = ({ stores }: App) =>
  stores.CartStore.orderItems.map(({ product, options }) => [
    product?.name,
    ...options.map(({ name }) => name),
  ]);

/** Gives what tells whether the sheet is still open. */
async function drawSheet({ stores }: App, params?: RouteParams["ProductDetailSheet"]) {
  await stores.MenuStore.fetchAllergenPDF();
  const navigator = createNavigationContainerRef<RouteParams>();
  await drawWithStores(
    stores,
    <NavigationContainer ref={navigator}>
      <SheetStack.Navigator>
        <SheetStack.Screen component={Nothing} name="App" />
        <SheetStack.Screen name="ProductDetailSheet">
          {({ navigation, route }) => (
            <ProductDetailSheet navigation={navigation} route={{ ...route, params }} />
          )}
        </SheetStack.Screen>
      </SheetStack.Navigator>
    </NavigationContainer>,
  );
  await act(() => navigator.navigate("ProductDetailSheet"));
  await reachFold();
  return () => navigator.getCurrentRoute()?.name === "ProductDetailSheet";
}

/** Of a product, or of an option of the product `within`. */
async function sellOut({ getProduct, server, stores }: App, plu: string, within = plu): Promise<void> {
  server.world.restaurants.find(({ id }) => id === "274")?.soldOut.push(plu);
  await stores.MenuStore.menu?.loadProduct(getProduct(within).id);
}

test("an offer's product has no meal, and is added and applied once however often the button is pressed", async () => {
  const app = await openTestProduct(QUARTER_CHICKEN);
  const onApply = jest.fn();
  const speak = jest.spyOn(AccessibilityInfo, "announceForAccessibility").mockClear();
  const isOpen = await drawSheet(app, { onApply, showMealCta: false });
  expect(screen.queryByText("Make it a meal")).toBeNull();

  await pickOption("Hot");
  await add();
  await add();

  expect(linesOf(app)).toEqual([["1/4 Chicken", "Hot"]]);
  expect(onApply).toHaveBeenCalledTimes(1);
  expect(speak.mock.calls).toEqual([["1/4 Chicken is in your order"]]);
  expect(isOpen()).toBe(false);
  expect(app.details.isResetting).toBe(true);
});

test("an offer is not applied when its product is refused as sold out", async () => {
  const app = await openTestProduct(QUARTER_CHICKEN);
  const onApply = jest.fn();
  await drawSheet(app, { onApply });

  await pickOption("Hot");
  await act(() => sellOut(app, "2000002", QUARTER_CHICKEN));
  await add();

  expect(screen.getByText(/sold out from your selected restaurant/)).toBeOnTheScreen();
  expect(linesOf(app)).toEqual([]);
  expect(onApply).not.toHaveBeenCalled();
});

test("a line of the cart is replaced, and a size that is sold out can't be chosen", async () => {
  const app = await openTestProduct(WINGS);
  await sellOut(app, "1000205");
  app.pick("Basting", "Mild");
  app.details.saveToCart();
  for (const orderItem of app.stores.CartStore.orderItems) await app.details.editOrderItem({ orderItem });
  await drawSheet(app);

  expect(screen.getByRole("radio", { name: /^5 wings \$11\.95/ })).toBeChecked();
  expect(screen.getByRole("radio", { name: /^10 wings \+ \$9\.00/ })).toBeDisabled();
  await pickOption("20 wings");
  await add();

  expect(linesOf(app)).toEqual([["20 Wings", "Mild"]]);
});

test("what keeps the item out of the cart is shown until it is put right", async () => {
  const app = await openTestProduct(TEAR_AND_SHARE);
  const isOpen = await drawSheet(app);
  const marked = () => screen.getAllByText("Required").map(({ props }) => props.className.includes("red"));
  const dips = ["Zesta-Zesta Mayo", "Garlic Dip", "Smoky Capsicum Dip", "Hummus"];
  // The basting is answered, and taken back again.
  for (const option of ["Hot", "Hot", ...dips]) await pickOption(option);
  expect(marked()).toEqual([false, false, false]);

  await add();
  expect(isOpen()).toBe(true);
  expect(marked()).toEqual([true, true, true]);
  expect(screen.getByText("Please choose no more than 3.")).toBeOnTheScreen();

  for (const option of ["Hot", "Hummus", "Coleslaw"]) await pickOption(option);
  expect(marked()).toEqual([false, false, false]);
  await add();
  expect(linesOf(app)).toHaveLength(1);
});

test("details that didn't load are said so, and asked for again", async () => {
  const app = await openTestProduct(WINGS);
  const product = app.getProduct(BURGER);
  runInAction(() => product.update({ id: product.id, longName: product.name, prices: product.prices }));
  app.server.answerNext("getProduct", { errors: [{ message: "Not now" }] });
  await app.view(BURGER);
  await when(() => !app.details.loading);
  await drawSheet(app);

  expect(screen.getByText(/We couldn't load the options/)).toBeOnTheScreen();
  await act(async () => {
    await press("Try again", "link");
    await when(() => !app.details.loading);
  });

  expect(screen.getByRole("radio", { name: "Soft White Bun" })).toBeOnTheScreen();
  expect(screen.queryByText(/We couldn't load the options/)).toBeNull();
});

test("heats are mixed up to the limit, and the plain basting goes with none", async () => {
  const app = await openTestProduct(HALF_CHICKEN);
  await drawSheet(app);
  const heats = () => app.picked()["1/2 Chicken Basting"];

  for (const heat of ["Hot", "BBQ", "Mild"]) await pickOption(heat);
  expect(heats()).toEqual(["Hot", "BBQ"]);
  expect(screen.getByText(/^You selected 2\/2 options\./)).toBeOnTheScreen();
  await pickOption("Plain-Grilled");
  expect(heats()).toEqual(["Plain-Grilled"]);
  await pickOption("Mild");
  expect(heats()).toEqual(["Mild"]);
});

test.each([
  { plu: QUARTER_CHICKEN, line: ["1/4 Chicken", "Mild"] },
  { plu: HALF_CHICKEN, line: ["1/2 Chicken", "Hot", "Mild"] },
])(
  "in the older lists a second heat replaces the first only where one is allowed: $line",
  async ({ plu, line }) => {
    const app = await openTestProduct(plu, { flags: OLDER_FACES });
    await drawSheet(app);

    await pickOption("Hot");
    await pickOption("Mild");
    await add();

    expect(linesOf(app)).toEqual([line]);
  },
);

test("another product of the group is offered for what it costs more, and keeps the heat", async () => {
  const app = await openTestProduct(ARDELCA);
  await drawSheet(app);

  await pickOption("Hot");
  await choose(/^Double Ardelca.*\$4\.00/);
  await add();

  expect(linesOf(app)).toEqual([["Double Ardelca", "Hot"]]);
});

test.each([
  { reason: "is for other restaurants", restaurantIds: ["1"] },
  { reason: "has only one product left", restaurantIds: ["274"], soldOut: "1001316" },
])("a group that $reason is not offered", async ({ restaurantIds, soldOut }) => {
  const options = [ARDELCA, "1001316"].map((plu) => ({ plu, label: plu, isDefault: false }));
  const app = await openTestProduct(ARDELCA, {
    flags: { "menu-item-groups": [{ enabled: true, options, restaurantIds }] },
  });
  if (soldOut) await sellOut(app, soldOut);
  await drawSheet(app);

  expect(screen.getByText("Basting")).toBeOnTheScreen();
  expect(screen.queryByText("Choose your meal")).toBeNull();
});

test("options that a dietary preference blocks come back when the filter is cleared", async () => {
  const app = await openTestProduct(ARDELCA);
  app.stores.DietaryPreferencesStore.saveDietaryPreferences({ vegetarian: "YES" });
  await drawSheet(app);
  const bacon = () => button(/^Bacon/);

  expect(bacon()).toBeDisabled();
  await press("Clear filter", "link");
  expect(bacon()).toBeEnabled();
});

test("a filling that is sold out or doesn't suit can't be picked, and says why", async () => {
  const app = await openTestProduct(BURGER);
  app.stores.DietaryPreferencesStore.saveDietaryPreferences({ noDairy: "YES" });
  app.pick("First, choose your protein", "Chicken Breast");
  await sellOut(app, "2000101", BURGER);
  await sellOut(app, "2000102", BURGER);
  await drawSheet(app);

  expect(screen.getByRole("radio", { name: /^Grilled Halloumi Contains dairy/ })).toBeDisabled();
  expect(screen.getByRole("radio", { name: /^Chicken Thigh .*Sold Out/ })).toBeDisabled();
  expect(screen.getByRole("radio", { name: /^Chicken Breast Sold Out/ })).toBeEnabled();
  expect(screen.getByRole("radio", { name: /^Veggie Patty/ })).toBeEnabled();
  expect(screen.getByRole("button", { name: /^Cheese, .*contains dairy/ })).toBeDisabled();
});

test("a meal that is sold out isn't offered with its burger, but a side is", async () => {
  const app = await openTestProduct(BURGER);
  await sellOut(app, BURGER_MEAL);
  await drawSheet(app);
  expect(screen.getByText("Add a side")).toBeOnTheScreen();
  expect(screen.queryByText("Make it a meal")).toBeNull();
});

test("a meal that sells out while its sheet is open still shows what it asks for", async () => {
  const app = await openTestProduct(BURGER_MEAL);
  await drawSheet(app);
  await act(() => sellOut(app, BURGER_MEAL));
  expect(screen.getByText("Pick a side")).toBeOnTheScreen();
});

test("a burger whose meal sells out between side and drink keeps them, each at its own price", async () => {
  const app = await openTestProduct(BURGER);
  await drawSheet(app);
  for (const option of ["Chicken Breast", "Hot", "Coleslaw"]) await pickOption(option);
  await act(() => sellOut(app, BURGER_MEAL));
  expect(screen.queryByText("Make it a meal")).toBeNull();

  await pickOption("Lemonade 375ml");
  await add();
  expect(linesOf(app)).toEqual([
    ["Classic Burger", "Soft White Bun", "Chicken Breast", "Hot", "Coleslaw", "Lemonade 375ml"],
  ]);
  expect(app.stores.CartStore.subtotalPrices.cents).toBe(12_95 + 4_95 + 4_25);
});

test("whoever edits a burger sees at once what is taken out of it", async () => {
  const app = await openTestProduct(BURGER);
  const removal = { option: `PICK_UP-274-${BURGER}-remove-2000303` };
  const line = app.addLine(BURGER, { choices: { "Remove items": [removal] } });
  await app.details.editOrderItem({ orderItem: line });
  await drawSheet(app);
  expect(screen.getByRole("checkbox", { name: "No Mayonnaise" })).toBeChecked();
});

describe("a meal whose size is changed", () => {
  const DRINK = "Lemonade 375ml";

  async function openDouble(options?: Parameters<typeof openTestProduct>[1]) {
    const app = await openTestProduct(PINEAPPLE_BURGER, options);
    app.pick("Add a side", "Coleslaw");
    const drinks = app.details.product!.correspondingChoice("Drink")!;
    app.details.updateChoiceAndMigrate(drinks.name, drinks.options.find(({ name }) => name === DRINK)!.id);
    expect(app.details.totals?.cents).toBe(21_45);
    app.details.setSize(app.getProduct("1000404").id);
    return app;
  }

  test("is the meal again in the size that has one, also for an offer", async () => {
    const app = await openDouble();
    await drawSheet(app, { showMealCta: false });
    await pickOption("Single");
    expect(app.details.totals?.cents).toBe(21_45);
    // What is paid for can be seen.
    expect(screen.getByText("Pick a side")).toBeOnTheScreen();
  });

  test.each([{ flags: {} }, { flags: OLDER_FACES }])(
    "can do without its side and drink: %j",
    async (options) => {
      const app = await openDouble(options);
      await drawSheet(app);
      await pickOption("Coleslaw");
      await pickOption(DRINK);
      expect(app.details.totals?.cents).toBe(18_95);
    },
  );
});

test.each([{ isDetailed: true }, { isDetailed: false }])(
  "another restaurant's menu brings its price to the open product: %j",
  async ({ isDetailed }) => {
    const app = await openTestProduct(BURGER);
    app.server.world.restaurants.find(({ id }) => id === "112")!.priceLevel = 200;
    if (!isDetailed) {
      const products = [aProductRecord({ id: `PICK_UP-112-${BURGER}`, isDetailedProduct: false })];
      app.stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ id: "PICK_UP-112", products }));
    }
    await drawSheet(app);
    for (const option of ["Chicken Breast", "Hot"]) await pickOption(option);
    await act(() => app.changeSettings({ restaurantId: "112" }));

    await waitFor(() => expect(screen.getByTestId("add-to-order-button")).toHaveTextContent(/\$25\.90/));
    await add();
    expect(linesOf(app)).toEqual([["Classic Burger", "Soft White Bun", "Chicken Breast", "Hot"]]);
    expect(app.stores.CartStore.subtotalPrices.cents).toBe(25_90);
  },
);

test("no pick is dropped unseen when a menu arrives that lacks it", async () => {
  const app = await openTestProduct(BURGER);
  const products = [aProductRecord({ id: `PICK_UP-112-${BURGER}` })];
  app.stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ id: "PICK_UP-112", products }));
  await drawSheet(app);
  for (const option of ["Chicken Breast", "Hot"]) await pickOption(option);
  await act(() => app.changeSettings({ restaurantId: "112" }));
  await add();
  expect(linesOf(app)).toEqual([]);
  expect(screen.getByText("Please choose again")).toBeOnTheScreen();
});

test.each([
  { kilojoules: 0, text: "Add to order$12.90/0kJ" },
  { kilojoules: null, text: "Add to order$12.90" },
])("with an energy of $kilojoules in the menu, the button reads '$text'", async ({ kilojoules, text }) => {
  const app = await openTestProduct(BURGER);
  const products = [aProductRecord({ id: app.getProduct(BURGER).id, isDetailedProduct: false, kilojoules })];
  app.stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ products }));
  await drawSheet(app);

  expect(await screen.findByRole("button", { name: /^Add to order/ })).toHaveTextContent(text);
});

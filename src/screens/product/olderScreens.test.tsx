/*
 * Runs the older customising screens in a real native stack against the stores of a test product.
 * `openBurgerOn` opens the product, draws the navigator and goes to one screen; the tests then
 * press through it and check both the route and what the store has picked.
 */
import { createNavigationContainerRef, NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, screen } from "@testing-library/react-native";
import type { RouteParams } from "@/navigation/routes";
import { openTestProduct } from "../../../testing/openTestProduct";
import { drawWithStores } from "../../../testing/openTestScreens";
import { pickOption, press } from "../../../testing/steps";
import { CustomiseIngredients } from "./CustomiseIngredients";
import { MealOptions } from "./MealOptions";
import { RemoveIngredients } from "./RemoveIngredients";

const Stack = createNativeStackNavigator<RouteParams>();
/**
 * Stands in for the screens that matter here only as routes.
 */
const Nothing = () => null;

/**
 * `hasNewFace` sets the flag by which `ChoicePicker` chooses between the newer pickers and the
 * older list.
 */
async function openBurgerOn(
  name: "MealOptions" | "CustomiseIngredients" | "RemoveIngredients",
  hasNewFace = true,
) {
  const app = await openTestProduct("1000401", { flags: { "new-product-detail": hasNewFace } });
  const navigator = createNavigationContainerRef<RouteParams>();
  await drawWithStores(
    app.stores,
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen component={Nothing} name="Menu" />
        <Stack.Screen component={Nothing} name="ProductDetailSheet" />
        <Stack.Screen component={MealOptions} name="MealOptions" />
        <Stack.Screen component={CustomiseIngredients} name="CustomiseIngredients" />
        <Stack.Screen component={RemoveIngredients} name="RemoveIngredients" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(() => navigator.navigate(name));
  // `isOpen` is a function so that it reads the current route at the time of the check.
  return { ...app, navigator, isOpen: () => navigator.getCurrentRoute()?.name === name };
}

// The newer face asks for the side and then its size in two presses, while the older one has a row
// for each size.
test.each([
  { face: "newer", side: ["Chips", "Large"] },
  { face: "older", side: ["Large Chips"] },
])(
  "with the $face pickers, the item becomes a meal once side and drink are confirmed",
  async ({ face, side }) => {
    const { details, isOpen, picked } = await openBurgerOn("MealOptions", face === "newer");
    for (const step of side) await pickOption(step);
    expect(screen.getByText("+$9.50")).toBeOnTheScreen();
    // No drink is picked yet, so this press must leave the screen open and the product a plain
    // burger.
    await press("Confirm sides");
    expect(isOpen()).toBe(true);
    expect(details.product?.name).toBe("Classic Burger");

    await pickOption("Lemonade 375ml");
    expect(screen.getByRole("radio", { name: /Lemonade/ })).toBeChecked();
    await press("Confirm sides");

    expect(isOpen()).toBe(false);
    expect(details.product?.name).toBe("Classic Burger Meal");
    expect(picked()).toMatchObject({ "Pick a side": ["Large Chips"], "Pick a drink": ["Lemonade 375ml"] });
  },
);

test("extras are toggled and summed up", async () => {
  const { isOpen, picked } = await openBurgerOn("CustomiseIngredients");
  // Avocado is pressed twice and so drops out again: the $4.00 is for Bacon and Cheese alone.
  for (const extra of ["Bacon", "Avocado", "Cheese", "Avocado"]) await pickOption(extra);
  expect(screen.getByText("+$4.00")).toBeOnTheScreen();
  await press("Confirm extras");

  expect(isOpen()).toBe(false);
  expect(picked().Extras).toEqual(["Bacon", "Cheese"]);
});

test("an ingredient is removed at once", async () => {
  const { picked } = await openBurgerOn("RemoveIngredients");
  // No confirm follows, since the press itself has to reach the store.
  await pickOption("No Onion");
  expect(picked()["Remove items"]).toEqual(["No Onion"]);
});

test("back from the meal's options leads to the product, and doesn't leave them under it", async () => {
  const { navigator } = await openBurgerOn("MealOptions");
  await press("Back");
  // The stack began as Menu with MealOptions on top, without the sheet. Back must therefore put
  // the sheet in the place of MealOptions, not above it.
  expect(navigator.getRootState()?.routes.map(({ name }) => name)).toEqual(["Menu", "ProductDetailSheet"]);
});

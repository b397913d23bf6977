/*
 * Runs the restaurant picker in a real stack navigator with small local screens. The form is
 * submitted empty to raise its error, then the picker opens the finder, whose callback arrives
 * through the route params. After the pick, the test checks the route, the field and the submitted
 * value.
 */
import { createNavigationContainerRef, NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Form, useSchemaForm } from "@/components/form";
import { Button } from "@/components/ui";
import type { RouteParams, ScreenProps } from "@/navigation/routes";
import { schemas } from "@/schemas/schemas";
import { aRestaurant } from "../../../testing/builders/restaurants";
import { FormstateRestaurantPicker } from "./FormstateRestaurantPicker";

const Stack = createNativeStackNavigator<RouteParams>();
/**
 * Narrowed to one field, so the form can be submitted without the rest of a receipt.
 */
const schema = schemas.addReceipt.pick(["restaurant"]);
const onSubmit = jest.fn();
const restaurant = aRestaurant({ name: "Carlton" });
const Blank = () => null;

/**
 * Calls the function that came with the navigation, so a press here tests the picker's own
 * callback.
 */
function Finder({ route }: ScreenProps<"RestaurantFinder">) {
  return <Button onPress={() => route.params?.onRestaurantSelect?.(restaurant)}>Pick</Button>;
}

function Receipt() {
  const form = useSchemaForm({ schema, initialValues: { restaurant: undefined }, onSubmit });
  return (
    <Form form={form}>
      <FormstateRestaurantPicker name="restaurant" />
      <Button onPress={form.submit}>Send</Button>
    </Form>
  );
}

test("a pick in the finder fills the field, mends its error and closes only the finder", async () => {
  const navigator = createNavigationContainerRef<RouteParams>();
  // Perks lies under AddReceipt, so going back one step too many would land there and fail the
  // route check.
  await render(
    <NavigationContainer
      initialState={{ routes: [{ name: "Perks" }, { name: "AddReceipt" }] }}
      ref={navigator}
    >
      <Stack.Navigator>
        <Stack.Screen component={Blank} name="Perks" />
        <Stack.Screen component={Receipt} name="AddReceipt" />
        <Stack.Screen component={Finder} name="RestaurantFinder" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // The error must be on screen first, or its absence after the pick would prove nothing.
  await fireEvent.press(screen.getByText("Send"));
  expect(screen.getByText("Please select a restaurant")).toBeTruthy();

  await fireEvent.press(screen.getByText("Find a restaurant"));
  const pick = screen.getByRole("button", { name: "Pick" });
  // Both presses start within one `act`, like a quick double tap. The second must not close
  // AddReceipt along with the finder.
  await act(() => Promise.all([pick.props.onClick(), pick.props.onClick()]));

  expect(navigator.getCurrentRoute()?.name).toBe("AddReceipt");
  expect(screen.getByText("Carlton")).toBeTruthy();
  expect(screen.queryByText("Please select a restaurant")).toBeNull();
  await fireEvent.press(screen.getByText("Send"));
  // `toBe` compares identity, so validation has to hand on the very object that was picked, not a
  // copy.
  expect(onSubmit.mock.calls[0][0].restaurant).toBe(restaurant);
});

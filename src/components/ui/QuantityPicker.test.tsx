/*
 * Presses minus and then plus for each row of a table, and checks which handlers ran. Finding the
 * minus by its name also checks whether it is offered as a bin.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { QuantityPicker } from "./QuantityPicker";

// A disabled button adds no step: at 1 with `min` 1, only "up" is left. The quantity stays the
// same between the two presses.
test.each([
  { props: { quantity: 0 }, minus: "Decrease quantity", steps: ["up"] },
  { props: { quantity: 1 }, minus: "Remove item", steps: ["down", "up"] },
  { props: { quantity: 1, min: 1 }, minus: "Decrease quantity", steps: ["up"] },
  { props: { quantity: 1, alwaysShowMinus: true }, minus: "Decrease quantity", steps: ["down", "up"] },
  { props: { quantity: 15, max: 15 }, minus: "Decrease quantity", steps: ["down"] },
  { props: { quantity: 0, max: 0 }, minus: "Decrease quantity", steps: [] },
])("$props offers $minus and steps $steps", async ({ props, minus, steps }) => {
  const taken: string[] = [];
  await render(
    <QuantityPicker onDecrement={() => taken.push("down")} onIncrement={() => taken.push("up")} {...props} />,
  );
  await fireEvent.press(screen.getByRole("button", { name: minus }));
  await fireEvent.press(screen.getByRole("button", { name: "Increase quantity" }));
  expect(taken).toEqual(steps);
});

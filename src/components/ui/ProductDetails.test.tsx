/*
 * Checks the rounding of the points on the badge and the toggle of the description.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { ProductDetails } from "./ProductDetails";

test("points that add up to a long fraction are told to the cent", async () => {
  // In floating point 1.15 * 3 is 3.4499999999999997, which would come out as 3.44 if it were
  // simply cut off.
  await render(<ProductDetails earnPoints={1.15 * 3} name="Chicken" price="$34.35" />);
  expect(screen.getByText("Earn 3.45 Points")).toBeOnTheScreen();
});

test("the description unfolds from two lines, and folds again", async () => {
  await render(<ProductDetails description="Marinated for a day." name="Chicken" price="$23.90" />);
  // A function, so that the text is looked up again after each press. An undefined limit means
  // that all lines are shown.
  const lines = () => screen.getByText("Marinated for a day.").props.numberOfLines;
  expect(lines()).toBe(2);

  await fireEvent.press(screen.getByRole("button", { name: "Show more" }));
  expect(lines()).toBeUndefined();

  await fireEvent.press(screen.getByRole("button", { name: "Show less" }));
  expect(lines()).toBe(2);
});

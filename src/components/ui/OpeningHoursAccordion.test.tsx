/*
 * Presses the header open and shut, finding it by the state in its label, and checks which rows
 * are on the screen.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { OpeningHoursAccordion } from "./OpeningHoursAccordion";

const items = [{ day: "Monday", hours: "Closed" }];

test("the hours open and close with a press, and stay as the guest left them", async () => {
  await render(<OpeningHoursAccordion initialExpanded={false} items={items} publicHolidayHours="Varies" />);
  expect(screen.queryByText("Monday")).toBeNull();

  await fireEvent.press(screen.getByRole("button", { name: "Opening hours, collapsed" }));
  expect(screen.getByLabelText("Monday: Closed")).toBeTruthy();
  expect(screen.getByLabelText("Public holidays: Varies")).toBeTruthy();

  await fireEvent.press(screen.getByRole("button", { name: "Opening hours, expanded" }));
  // The new starting state is opposite to what the guest chose. It must have no effect, as it
  // counts only at the first render.
  await screen.rerender(<OpeningHoursAccordion initialExpanded items={items} />);
  expect(screen.queryByText("Monday")).toBeNull();
});

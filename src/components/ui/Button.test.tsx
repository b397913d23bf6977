/*
 * Checks what a button shows and whether it takes a press, for each mix of disabled, loading and
 * loading text.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Button } from "./Button";

// A null in `shows` means that the spinner is expected.
test.each([
  { state: {}, shows: "Pay", presses: 1 },
  { state: { disabled: true }, shows: "Pay", presses: 0 },
  { state: { loading: true }, shows: null, presses: 0 },
  { state: { loading: true, loadingText: "Paying..." }, shows: "Paying...", presses: 1 },
  { state: { loading: true, loadingText: "Paying...", disabled: true }, shows: "Paying...", presses: 0 },
])("a button with $state shows $shows and takes $presses press", async ({ state, shows, presses }) => {
  const handlePress = jest.fn();
  await render(
    <Button onPress={handlePress} {...state}>
      Pay
    </Button>,
  );
  // Found as "Pay" in every state, since the accessible name stays that of the children while the
  // loading text shows.
  await fireEvent.press(screen.getByRole("button", { name: "Pay" }));
  expect(handlePress).toHaveBeenCalledTimes(presses);
  if (shows) expect(screen.getByText(shows)).toBeTruthy();
  else expect(screen.getByTestId("button-loader")).toBeTruthy();
});

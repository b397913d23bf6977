/*
 * Presses an alert's dismiss button twice under fake timers, to check when the callback fires and
 * when the alert leaves the tree.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Alert } from "./Alert";

test("a dismissed alert says so at once and only once, and gives up its room after the fade", async () => {
  jest.useFakeTimers();
  const onDismiss = jest.fn();
  await render(<Alert allowDismissal onDismiss={onDismiss} text="Closing soon" />);
  await fireEvent.press(screen.getByLabelText("Dismiss"));
  // The fade has begun and disabled the button, so this press must not reach `onDismiss`.
  await fireEvent.press(screen.getByLabelText("Dismiss"));
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId("alert-warning")).toBeTruthy();

  await act(() => jest.advanceTimersByTime(200));
  expect(screen.queryByTestId("alert-warning")).toBeNull();
});

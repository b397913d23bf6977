/*
 * Renders five buttons in turn, presses each once and counts the calls to one mock. It tells
 * looking disabled, which still takes a press, from being disabled or busy, which doesn't.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { ActionButton, Button, ChoiceSelectButton } from ".";

const onPress = jest.fn();
const props = { title: "Go", onPress };

test.each([
  { state: "only looks disabled", button: <ActionButton {...props} variant="disabled" />, presses: 1 },
  { state: "is disabled", button: <ActionButton {...props} disabled variant="dark" />, presses: 0 },
  { state: "is ready", button: <Button {...props} />, presses: 1 },
  { state: "is busy", button: <Button {...props} loading />, presses: 0 },
  { state: "is a disabled choice", button: <ChoiceSelectButton {...props} disabled selected />, presses: 0 },
])("a button that $state takes $presses of one press", async ({ button, presses }) => {
  // The rows share the mock, so calls left from an earlier row would add to this count.
  onPress.mockClear();
  await render(button);
  await fireEvent.press(screen.getByRole(/button|radio/, { name: "Go" }));
  expect(onPress).toHaveBeenCalledTimes(presses);
});

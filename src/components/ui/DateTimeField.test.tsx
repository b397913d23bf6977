/*
 * Drives the field through Android's picker module, whose `open` and `dismiss` are mocks. A press
 * opens the picker, the test answers through the callbacks handed to `open`, and the field's own
 * callback is then checked.
 */
import { DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { DateTimeField } from "./DateTimeField";

/**
 * Months count from 0, so this is 15 January and the next is 2 February, both in local time.
 */
const EVENING = new Date(2024, 0, 15, 18, 30);
const PICKED = new Date(2024, 1, 2, 18, 30);

const { open, dismiss } = jest.mocked(DateTimePickerAndroid);
/**
 * Reads the options of the latest `open` call, so a press must come first.
 */
const dialog = () => open.mock.lastCall![0];
const confirm = () => dialog().onValueChange?.({ nativeEvent: { timestamp: +PICKED, utcOffset: 0 } }, PICKED);

// Clears the recorded calls, so that the count of two openings below belongs to one test.
beforeEach(() => jest.clearAllMocks());

test.each([
  { mode: "date", shown: "15/01/2024" },
  { mode: "time", shown: "6:30 pm" },
] as const)("a $mode reads $shown, and its picker starts there", async ({ mode, shown }) => {
  await render(<DateTimeField mode={mode} onChange={jest.fn()} value={EVENING} />);
  await fireEvent.press(screen.getByText(shown));
  expect(dialog()).toMatchObject({ mode, value: EVENING });
});

test.each([
  { end: "confirmed", answer: confirm, changes: [[PICKED]] },
  { end: "cancelled", answer: () => dialog().onDismiss?.(), changes: [] },
  { end: "broken", answer: () => dialog().onError?.(new Error("No activity")), changes: [] },
])("a $end picker reports only what was picked, and opens again", async ({ answer, changes }) => {
  const handleChange = jest.fn();
  await render(<DateTimeField onChange={jest.fn()} placeholder="When" />);
  await fireEvent.press(screen.getByText("When"));
  // The handler is swapped while the picker is open: the answer has to reach the new one, not the
  // one present at the press.
  await screen.rerender(<DateTimeField onChange={handleChange} placeholder="When" />);

  await act(answer);
  expect(handleChange.mock.calls).toEqual(changes);

  await fireEvent.press(screen.getByText("When"));
  // A second call shows that the field had marked the picker as closed, whichever way it ended.
  expect(open).toHaveBeenCalledTimes(2);
});

test("the picker goes with its screen", async () => {
  await render(<DateTimeField onChange={jest.fn()} placeholder="When" />);
  await fireEvent.press(screen.getByText("When"));
  await screen.unmount();
  expect(dismiss).toHaveBeenCalledWith("date");
});

/*
 * Presses the selected tab first and the other one second, then compares the full list of calls,
 * so that an extra report from the first press would fail the test.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { OptionTabSelect } from "./OptionTabSelect";

const OPTIONS = [
  { value: "light", label: "Lighter" },
  { value: "full", label: "Fill us up" },
];

test("only a press on another tab is reported", async () => {
  const handleSelect = jest.fn();
  await render(<OptionTabSelect onSelect={handleSelect} options={OPTIONS} selectedValue="light" />);
  await fireEvent.press(screen.getByRole("tab", { selected: true }));
  await fireEvent.press(screen.getByRole("tab", { name: "Fill us up" }));
  expect(handleSelect.mock.calls).toEqual([["full"]]);
});

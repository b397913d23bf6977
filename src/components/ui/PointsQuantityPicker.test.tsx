import { fireEvent, render, screen } from "@testing-library/react-native";
import { PointsQuantityPicker } from "./PointsQuantityPicker";

async function open(amount: number, maxAmount = 24.2) {
  const onChange = jest.fn();
  await render(
    <PointsQuantityPicker amount={amount} maxAmount={maxAmount} onChange={onChange} testID="points" />,
  );
  return () => onChange.mock.calls.flat();
}

const pressPart = (part: string) => fireEvent.press(screen.getByTestId(`points-${part}`));

async function type(text: string) {
  await pressPart("value");
  await fireEvent.changeText(screen.getByTestId("points-input"), text);
}

test.each([
  { amount: 1.23, button: "increment", reports: [1.5] },
  { amount: 1.23, button: "decrement", reports: [1] },
  { amount: 1.5, button: "decrement", reports: [1] },
  { amount: 24, button: "increment", reports: [24.2] },
  { amount: 0, button: "decrement", reports: [] },
  { amount: 3, button: "reset", reports: [24.2] },
])("$button at $amount reports $reports", async ({ amount, button, reports }) => {
  const getReports = await open(amount);
  await pressPart(button);
  expect(getReports()).toEqual(reports);
});

test.each([
  { typed: "7,23", event: "blur", reports: [7.3] },
  { typed: "٧٫٥", event: "blur", reports: [7.5] },
  { typed: "\u200F٧،٥", event: "blur", reports: [7.5] },
  { typed: "1.1 or so", event: "submitEditing", reports: [1.1] },
  { typed: "-5", event: "endEditing", reports: [0] },
  { typed: "100", event: "blur", reports: [24.2] },
  { typed: "all", event: "blur", reports: [] },
])("typing $typed reports $reports on $event, and nothing before", async ({ typed, event, reports }) => {
  const getReports = await open(10);
  await type(typed);
  expect(getReports()).toEqual([]);
  await fireEvent(screen.getByTestId("points-input"), event);
  expect(getReports()).toEqual(reports);
  expect(screen.queryByTestId("points-input")).toBeNull();
});

test("a step during typing goes on from the typed amount", async () => {
  const getReports = await open(24.2);
  await type("5");
  await pressPart("increment");
  expect(getReports()).toEqual([5.5]);
});

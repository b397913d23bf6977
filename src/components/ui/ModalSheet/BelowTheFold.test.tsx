/*
 * Checks when a sheet's lower part gets drawn: after the wait, or at once if its top is visible or
 * it is wanted.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Dimensions, Text } from "react-native";
import { BelowTheFold } from "./BelowTheFold";

/**
 * By default the top lies at 800 in a window 800 high, just out of view, since only a smaller
 * value counts as visible.
 */
async function open({ isWanted = false, top = 800 } = {}) {
  Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } });
  await render(
    <BelowTheFold isWanted={isWanted}>
      <Text>Total</Text>
    </BelowTheFold>,
  );
  // With `isWanted` the placeholder is never mounted, so there is no layout to report.
  const fold = screen.queryByTestId("fold");
  if (fold) await fireEvent(fold, "layout", { nativeEvent: { layout: { y: top } } });
}

beforeEach(() => jest.useFakeTimers());

// 300 ms is too early, and 200 more complete the wait of 500.
test("what lies below the window is drawn once the sheet has slid in", async () => {
  await open();
  await act(() => jest.advanceTimersByTime(300));
  expect(screen.queryByText("Total")).toBeNull();

  await act(() => jest.advanceTimersByTime(200));
  expect(screen.getByText("Total")).toBeOnTheScreen();
});

// The clock isn't moved here, so the timer can't be what draws the content.
test.each([
  { reason: "its top can be seen", options: { top: 799 } },
  { reason: "something in it has to be found", options: { isWanted: true } },
])("it is there at once where $reason", async ({ options }) => {
  await open(options);
  expect(screen.getByText("Total")).toBeOnTheScreen();
});

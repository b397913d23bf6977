import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { AccessibilityInfo, Dimensions, Text } from "react-native";
import { BelowTheFold } from "./BelowTheFold";
import {
  type ModalSheetScroll,
  ModalSheetScrollContext,
  ModalSheetScrollProvider,
} from "./ModalSheetScrollContext";

async function open({ isWanted = false, top = 800 } = {}) {
  Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } });
  let scroll!: ModalSheetScroll;
  await render(
    <ModalSheetScrollProvider>
      <ModalSheetScrollContext.Consumer>
        {(context) => {
          scroll = context!;
          return null;
        }}
      </ModalSheetScrollContext.Consumer>
      <BelowTheFold isWanted={isWanted}>
        <Text>Total</Text>
      </BelowTheFold>
    </ModalSheetScrollProvider>,
  );
  const fold = screen.queryByTestId("fold");
  if (fold) await fireEvent(fold, "layout", { nativeEvent: { layout: { y: top } } });
  return scroll;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

test.each([
  { when: "when the guest begins to scroll", scrollY: 1, ms: 100 },
  { when: "after a while, for the first fling to find", scrollY: 0, ms: 2000 },
])("what lies below the window is drawn $when", async ({ scrollY, ms }) => {
  const scroll = await open();
  await act(() => jest.advanceTimersByTime(100));
  expect(screen.queryByText("Total")).toBeNull();

  scroll.scrollY.set(scrollY);
  await act(() => jest.advanceTimersByTime(ms));
  expect(screen.getByText("Total")).toBeOnTheScreen();
});

test.each([
  { reason: "its top can be seen", options: { top: 799 } },
  { reason: "something in it has to be found", options: { isWanted: true } },
])("it is there at once where $reason", async ({ options }) => {
  await open(options);
  expect(screen.getByText("Total")).toBeOnTheScreen();
});

test("a screen reader finds it without a scroll", async () => {
  jest.spyOn(AccessibilityInfo, "isScreenReaderEnabled").mockResolvedValue(true);
  await open();
  expect(screen.getByText("Total")).toBeOnTheScreen();
});

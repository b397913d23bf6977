/*
 * Tests when the footer appears, without a real scroll view: `open` hands out the shared scroll
 * values, the tests write sizes and offsets into them, and fake time runs the fade before the
 * opacity is read.
 */
import { act, render, screen } from "@testing-library/react-native";
import type { ComponentProps } from "react";
import { Dimensions } from "react-native";
import { getAnimatedStyle } from "react-native-reanimated";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import {
  type ModalSheetScroll,
  ModalSheetScrollContext,
  ModalSheetScrollProvider,
} from "./ModalSheetScrollContext";
import { ModalSheetStickyFooter } from "./ModalSheetStickyFooter";

beforeEach(() => jest.useFakeTimers());

async function open(revealThreshold: ComponentProps<typeof ModalSheetStickyFooter>["revealThreshold"]) {
  // A height of 800 turns the default threshold of 50% into 400.
  Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } });
  let scroll!: ModalSheetScroll;
  await render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <ModalSheetScrollProvider>
        <ModalSheetScrollContext.Consumer>
          {(context) => {
            // The provider keeps one object for its lifetime, so what is caught here stays valid
            // after later renders.
            scroll = context!;
            return null;
          }}
        </ModalSheetScrollContext.Consumer>
        <ModalSheetStickyFooter revealThreshold={revealThreshold} testID="footer">
          {null}
        </ModalSheetStickyFooter>
      </ModalSheetScrollProvider>
    </SafeAreaInsetsContext>,
  );
  return scroll;
}

/**
 * Only full opacity counts, so a footer halfway through its fade is still reported as hidden.
 */
async function isShownAfter(milliseconds: number) {
  await act(() => jest.advanceTimersByTime(milliseconds));
  return getAnimatedStyle(screen.getByTestId("footer")).opacity === 1;
}

// Row one reaches 400 and stays shown back at 0. In row two 5000 is out of reach, but the end
// counts from 2000 - 700 - 10 = 1290. In row three 705 - 700 - 10 is below zero, so there is
// nothing to scroll and it shows at once.
test.each([
  { threshold: undefined, content: 2000, offsets: [399, 400, 0], shown: [false, true, true] },
  { threshold: 5000, content: 2000, offsets: [1289, 1290], shown: [false, true] },
  { threshold: undefined, content: 705, offsets: [0], shown: [true] },
])("with $threshold over content of $content it shows at $offsets: $shown", async (row) => {
  const scroll = await open(row.threshold);
  scroll.layoutHeight.set(700);
  scroll.contentHeight.set(row.content);
  const shown = [];
  for (const offset of row.offsets) {
    scroll.scrollY.set(offset);
    shown.push(await isShownAfter(2000));
  }
  expect(shown).toEqual(row.shown);
});

// No sizes are set, so only the timeout of 1000 ms can reveal it: still hidden at 900, and at 1400
// the fade of 200 ms is over too.
test("it waits for the content to be measured, but not for ever", async () => {
  await open("0%");
  expect(await isShownAfter(900)).toBe(false);
  expect(await isShownAfter(500)).toBe(true);
});

test("the page scrolls under it unseen", async () => {
  await open("always");
  expect(screen.getByTestId("footer")).toHaveStyle({ backgroundColor: "#F7F1EE" });
});

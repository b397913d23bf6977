/*
 * Plays keyboard events by hand into the hook and checks where the content comes to rest. The
 * helper renders the hook inside the real scroll provider, picks up the handlers it gave to the
 * mocked keyboard library, and returns a function that focuses a field and runs the start, the
 * frames and the end. The mocked scrollTo writes its target back into the shared scroll position,
 * so a second focus begins where the first one ended. With a keyboard of 300 the footer's top is
 * at 800 - 300 - 64 = 436.
 */
import { renderHook } from "@testing-library/react-native";
import { Dimensions } from "react-native";
import { ModalSheetScrollProvider, useModalSheetScrollContext } from "./ModalSheetScrollContext";
import { useKeyboardAwareScroll } from "./useKeyboardAwareScroll";

/**
 * Jest lifts the mock factory above the imports and lets it refer to outer variables only if their
 * names begin with "mock".
 */
const mockScrollTo = jest.fn();
jest.mock("react-native-reanimated", () => ({
  ...jest.requireActual("react-native-reanimated"),
  scrollTo: (_view: unknown, _x: number, y: number) => mockScrollTo(y),
}));
const keyboard = jest.requireMock("react-native-keyboard-controller");

/** A window 800 high, in which a field is to stay 24 above a footer of 64. */
async function open({ scrolledTo = 0 } = {}) {
  Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } });
  const { result } = await renderHook(
    () => {
      const scroll = useModalSheetScrollContext()!;
      useKeyboardAwareScroll(scroll);
      return scroll;
    },
    { wrapper: ModalSheetScrollProvider },
  );
  // These are the shared values the hook reads, so setting them after the render is enough.
  const { footerHeight, scrollY } = result.current;
  footerHeight.set(64);
  scrollY.set(scrolledTo);
  mockScrollTo.mockImplementation((y) => scrollY.set(y));
  // The last call holds the handlers of the latest render.
  const { onStart, onMove, onEnd } = keyboard.useKeyboardHandler.mock.lastCall[0];

  /** Returns where the content stands once the keyboard does. */
  return function focus(field: { target: number; bottom: number }, height: number, frames: number[]) {
    // The hook adds position and height together, so any height gives the same bottom edge.
    const layout = { absoluteY: field.bottom - 40, height: 40 };
    keyboard.useReanimatedFocusedInput().input.get.mockReturnValue({ layout });
    onStart({ target: field.target, height });
    for (const frame of frames) onMove({ height: frame });
    onEnd({ height });
    return scrollY.get();
  };
}

// A field ending at 600 needs 600 + 24 - 436 = 188 more, added to the scroll it started from. One
// ending at 400 needs -12, so nothing moves.
test.each([
  { start: {}, bottom: 600, end: 188 },
  { start: { scrolledTo: 500 }, bottom: 600, end: 688 },
  { start: { scrolledTo: 50 }, bottom: 400, end: 50 },
])("from $start, a field that ends at $bottom leaves the content at $end", async ({ start, bottom, end }) => {
  const focus = await open(start);
  expect(focus({ target: 1, bottom }, 300, [100, 200, 300])).toBe(end);
});

// The first focus leaves the scroll at 188. A new field measures from there: 188 + (512 + 24 -
// 416) = 308 under a keyboard of 320, or 188 + 100 = 288 under one of 300. The same field keeps
// its first start of 0, so it ends at 600 + 24 - 416 = 208, not at 188 + 208.
test.each([
  {
    next: "another field, with a higher keyboard",
    field: { target: 2, bottom: 512 },
    frames: [310, 320],
    end: 308,
  },
  { next: "another field, with the same keyboard", field: { target: 2, bottom: 512 }, frames: [], end: 288 },
  {
    next: "a higher keyboard for the same field",
    field: { target: 1, bottom: 600 },
    frames: [310, 320],
    end: 208,
  },
])("the open keyboard doesn't cover $next", async ({ field, frames, end }) => {
  const focus = await open();
  focus({ target: 1, bottom: 600 }, 300, [300]);
  expect(focus(field, frames.at(-1) ?? 300, frames)).toBe(end);
});

test("a field that the error of the one before pushes down is followed", async () => {
  const field = keyboard.useReanimatedFocusedInput();
  // Replaced before the render, because the hook takes update out of this object when it runs.
  field.update = () => {
    field.input.get.mockReturnValue({ layout: { absoluteY: 390, height: 40 } });
    return Promise.resolve();
  };
  const focus = await open({ scrolledTo: 50 });
  expect(focus({ target: 2, bottom: 400 }, 300, [])).toBe(50);

  jest.useFakeTimers();
  const [, announceKeyboard] = keyboard.KeyboardEvents.addListener.mock.lastCall;
  announceKeyboard();
  // The async form also lets promises settle between timers, which the awaited update needs.
  await jest.advanceTimersByTimeAsync(400);
  jest.useRealTimers();
  // The field now ends at 430, which is 430 + 24 - 436 = 18 too low, so 50 becomes 68.
  expect(mockScrollTo).toHaveBeenLastCalledWith(68);
});

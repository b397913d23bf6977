/*
 * Checks at which heights the popup rests, and how it deals with typing, dismissal and the back
 * button. `open` renders it in a window of fixed size, reports a content height and returns both
 * the popup's handle and the library's sheet beneath. The tests then read that sheet's props or
 * call its callbacks by hand, in place of real animations.
 */
import { BottomSheetModal, type BottomSheetModalProps } from "@gorhom/bottom-sheet";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { AccessibilityInfo, BackHandler, Dimensions, Keyboard } from "react-native";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { ModalSheetTextInput } from "./ModalSheet/ModalSheetTextInput";
import type { SheetHandle } from "./ModalSheet/PresentedSheet";
import { PopupSheet } from "./PopupSheet";

// Without this the spy on the prototype would live on, and `contexts[0]` would be the sheet of an
// earlier test.
afterEach(() => jest.restoreAllMocks());

async function open(contentHeight: number) {
  Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } });
  // `render` is called on the sheet, so the spy's first context is the instance itself. Its
  // `props` stay current when it is drawn again.
  const draw = jest.spyOn(BottomSheetModal.prototype, "render");
  const handle = createRef<SheetHandle>();
  await render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <PopupSheet ref={handle} testID="popup">
        <ModalSheetTextInput testID="field" />
      </PopupSheet>
    </SafeAreaInsetsContext>,
  );
  // The second layout, of 0, must not wipe out the height measured first.
  for (const height of [contentHeight, 0]) {
    await fireEvent(screen.getByTestId("popup-content"), "layout", { nativeEvent: { layout: { height } } });
  }
  const sheet: BottomSheetModal & { props: BottomSheetModalProps } = draw.mock.contexts[0];
  return { handle: handle.current!, sheet };
}

// The window is 800 high, so half is 400 and the upper limit 720, and 16 of bottom padding is
// added to the content. 384 makes exactly 400 and needs one stop; 500 makes 516 and gets two; 900
// makes 916, is held at 720 and has to scroll. Unmeasured content has no stops.
test.each([
  { content: 0, snapPoints: undefined, scrolls: false },
  { content: 384, snapPoints: [400], scrolls: false },
  { content: 500, snapPoints: [400, 516], scrolls: false },
  { content: 900, snapPoints: [400, 720], scrolls: true },
])("content of $content rests at $snapPoints", async ({ content, snapPoints, scrolls }) => {
  const { sheet } = await open(content);
  expect(sheet.props.snapPoints).toEqual(snapPoints);
  expect(screen.getByTestId("popup").props.scrollEnabled).toBe(scrolls);
});

test("with a screen reader, which reads on by scrolling, it is all the way up from the start", async () => {
  // Has to be in place before the popup is rendered and asks for it.
  jest.spyOn(AccessibilityInfo, "isScreenReaderEnabled").mockResolvedValue(true);
  const { sheet } = await open(900);
  expect(sheet.props.snapPoints).toEqual([720]);
});

test("it shows all of itself for typing, and takes the focus from the field before it closes", async () => {
  const blur = jest.spyOn(Keyboard, "dismiss");
  const { sheet } = await open(500);
  await fireEvent(screen.getByTestId("field"), "focus");
  expect(sheet.props.snapPoints).toEqual([516]);

  // The arguments are the index and position it comes from and goes to, with -1 for closed. At 516
  // high its top is at 800 - 516 = 284. Opening must leave the keyboard alone, and closing must
  // dismiss it.
  sheet.props.onAnimate?.(-1, 0, 800, 284);
  expect(blur).not.toHaveBeenCalled();
  sheet.props.onAnimate?.(0, -1, 284, 800);
  expect(blur).toHaveBeenCalled();
});

// Of three dismissals, the one before opening and the one after closing must not reach the sheet.
// The popup learns that it has closed from `onDismiss`, so the test calls that itself.
test("only an open popup is dismissed", async () => {
  const { handle, sheet } = await open(300);
  const dismiss = jest.spyOn(sheet, "dismiss");
  handle.dismiss();
  handle.present();
  handle.dismiss();
  await act(() => sheet.props.onDismiss?.());
  handle.dismiss();
  expect(dismiss).toHaveBeenCalledTimes(1);
});

test("the phone's back button closes an open popup, and otherwise goes on to the screen", async () => {
  const listen = jest.spyOn(BackHandler, "addEventListener");
  const { handle, sheet } = await open(300);
  const dismiss = jest.spyOn(sheet, "dismiss");
  // Looks up the latest listener at each press, as opening the popup may register another. A
  // result of true keeps the press from going further.
  const pressBack = () => listen.mock.lastCall![1]({ type: "hardwareBackPress", timeStamp: 0 });
  expect(pressBack()).toBe(false);
  handle.present();
  expect(pressBack()).toBe(true);
  expect(dismiss).toHaveBeenCalledTimes(1);
});

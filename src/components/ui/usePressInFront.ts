import { NavigationContext } from "@react-navigation/native";
import { createContext, useContext } from "react";
import type { GestureResponderEvent } from "react-native";

type Screen = { isFocused(): boolean } | undefined;

/**
 * Whether the screen that a press was on takes it. What has screens of its own inside, or lies over all screens without
 * being one, answers for its presses itself.
 */
export const TakesPressesContext = createContext((screen: Screen) => screen?.isFocused() ?? true);

/**
 * So long after the first, and so near to it, a tap is the second of a double tap. A finger that means the next row goes
 * further: no two rows lie closer than 36 points, not even with the smallest text.
 */
const DOUBLE_TAP_MS = 400;
const DOUBLE_TAP_REACH = 20;

type Tap = Partial<Pick<GestureResponderEvent["nativeEvent"], "pageX" | "pageY" | "timestamp">>;

/** The last press that counted, and the button that it was on. */
let last: { button?: unknown; tap?: Tap } = {};

/**
 * The handler, run only while its screen is in front. One that slides away still takes presses, and so does one over
 * which the next is yet to come: a second tap would add, save or open everything once more.
 */
export function usePressInFront<Press extends [event?: GestureResponderEvent]>(
  onPress: (...press: Press) => void,
): (...press: Press) => void {
  const takesPresses = useContext(TakesPressesContext);
  const screen = useContext(NavigationContext);

  return (...press) => {
    if (!takesPresses(screen)) return;
    const { currentTarget: button, nativeEvent: tap } = press[0] ?? {};
    // What the first tap has closed or removed leaves its place to something else, which nobody meant to press.
    if (button !== last.button && isSecondTap(tap, last.tap)) return;
    last = { button, tap };
    onPress(...press);
  };
}

function isSecondTap(tap: Tap = {}, first: Tap = {}): boolean {
  // Only a browser counts the clicks at one place.
  if (Number(Reflect.get(tap, "detail")) > 1) return true;
  const { pageX, pageY = 0, timestamp = 0 } = tap;
  // A screen reader's press has no place, and is meant for what it reads.
  if (!pageX || !first.pageX) return false;
  const msSince = timestamp - (first.timestamp ?? 0);
  const distance = Math.hypot(pageX - first.pageX, pageY - (first.pageY ?? 0));
  return msSince > 0 && msSince < DOUBLE_TAP_MS && distance < DOUBLE_TAP_REACH;
}

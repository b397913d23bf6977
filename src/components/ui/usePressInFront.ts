import { NavigationContext } from "@react-navigation/native";
import { createContext, useContext, useState } from "react";
import type { GestureResponderEvent } from "react-native";

type Screen = { isFocused(): boolean } | undefined;

/**
 * Whether the screen that a press was on takes it. What has screens of its own inside, or lies over all screens without
 * being one, answers for its presses itself.
 */
export const TakesPressesContext = createContext((screen: Screen) => screen?.isFocused() ?? true);

/** So long after the first, and so near to it, a tap is the second of a double tap. */
const DOUBLE_TAP_MS = 400;
const DOUBLE_TAP_REACH = 40;
/**
 * Where the first has left everything as it was, a finger that goes further means the next row: no two lie closer than 36
 * points, not even with the smallest text.
 */
const SAME_ROW_REACH = 20;

type Press = {
  button?: GestureResponderEvent["currentTarget"];
  tap?: Partial<Pick<GestureResponderEvent["nativeEvent"], "pageX" | "pageY" | "timestamp">>;
  screen?: Screen;
  /** Of the screen, or of a dialog or sheet over it. */
  takesPresses?: (screen: Screen) => boolean;
  /** How many presses had counted when its button was first drawn. */
  pressesBefore?: number;
};

/** The last press that counted. */
let last: Press = {};
let pressCount = 0;

/**
 * The handler, run only while its screen is in front. One that slides away still takes presses, and so does one over
 * which the next is yet to come: a second tap would add, save or open everything once more.
 */
export function usePressInFront<Args extends [event?: GestureResponderEvent]>(
  onPress: (...args: Args) => void,
): (...args: Args) => void {
  const takesPresses = useContext(TakesPressesContext);
  const screen = useContext(NavigationContext);
  const [pressesBefore] = useState(pressCount);

  return (...args) => {
    if (!takesPresses(screen)) return;
    const { currentTarget: button, nativeEvent: tap } = args[0] ?? {};
    const press: Press = { button, tap, screen, takesPresses, pressesBefore };
    // What the first tap has closed or removed leaves its place to something else, which nobody meant to press.
    if (button !== last.button && isSecondTap(press, last)) return;
    last = press;
    pressCount += 1;
    onPress(...args);
  };
}

function isSecondTap(press: Press, before: Press): boolean {
  const { tap = {} } = press;
  const { tap: first = {} } = before;
  // Only a browser counts the clicks at one place.
  if (Number(Reflect.get(tap, "detail")) > 1) return true;
  const { pageX, pageY = 0, timestamp = 0 } = tap;
  // A screen reader's press has no place, and is meant for what it reads.
  if (!pageX || !first.pageX) return false;
  const msSince = timestamp - (first.timestamp ?? 0);
  const distance = Math.hypot(pageX - first.pageX, pageY - (first.pageY ?? 0));
  const reach = hasStayed(before, press) ? SAME_ROW_REACH : DOUBLE_TAP_REACH;
  return msSince > 0 && msSince < DOUBLE_TAP_MS && distance < reach;
}

/** The first press has left its button there, opened or closed nothing over it, and didn't bring the second one's button. */
function hasStayed(first: Press, second: Press): boolean {
  if (typeof first.button === "number" || !first.button?.isConnected) return false;
  if (first.screen !== second.screen || first.takesPresses !== second.takesPresses) return false;
  return second.pressesBefore !== pressCount;
}

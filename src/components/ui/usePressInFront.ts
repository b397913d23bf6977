import { NavigationContext } from "@react-navigation/native";
import { createContext, useContext } from "react";
import type { GestureResponderEvent } from "react-native";

type Screen = { isFocused(): boolean } | undefined;

/**
 * Whether the screen that a press was on takes it. What has screens of its own inside, or lies over all screens without
 * being one, answers for its presses itself.
 */
export const TakesPressesContext = createContext((screen: Screen) => screen?.isFocused() ?? true);

/** Where the last press that counted was. */
let pressedScreen: Screen;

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
    // A browser takes a closed screen away at once, and the second click would press what lay under it.
    if (isSecondClick(...press) && screen !== pressedScreen) return;
    pressedScreen = screen;
    onPress(...press);
  };
}

/** Only a browser counts the clicks at one place. */
function isSecondClick(event?: GestureResponderEvent): boolean {
  return Number(Reflect.get(event?.nativeEvent ?? {}, "detail")) > 1;
}

import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { DeviceEventEmitter } from "react-native";
import { navigationService } from "../src/navigation/navigationService";
import type { RouteName, RouteParams } from "../src/navigation/routes";

type Name = string | RegExp;
type PressedRole = "button" | "checkbox" | "link" | "radio" | "switch" | "tab";

/** As it stands now. `press` waits for one. */
export const button = (name: Name) => screen.getByRole("button", { name });

/** Presses what has this name, as soon as it is there and can be pressed. */
export async function press(name: Name, role: PressedRole = "button"): Promise<void> {
  const enabled = { name, disabled: false };
  let target = screen.queryByRole(role, enabled);
  while (!target) {
    await screen.findByRole(role, enabled);
    // A check of the order may have disabled it again since.
    target = screen.queryByRole(role, enabled);
  }
  await fireEvent.press(target);
}

export const choose = (name: Name) => press(name, "radio");

/** Presses an option of a product, be it a row or a tile. Its name may go on with a price. */
export async function pickOption(name: string): Promise<void> {
  await fireEvent.press(await screen.findByText(name));
}

/** Types into the fields that have these labels. */
export async function fillIn(texts: Record<string, string>): Promise<void> {
  for (const [label, text] of Object.entries(texts)) {
    await fireEvent.changeText(await screen.findByLabelText(label), text);
  }
}

export function goTo<Route extends RouteName>(name: Route, params?: RouteParams[Route]): Promise<void> {
  return act(() => navigationService.navigate(name, params));
}

/** With the phone's back key. */
export function goBack(): Promise<void> {
  return act(() => DeviceEventEmitter.emit("hardwareBackPress"));
}

/** Waits until this screen is in front. */
export function arriveAt(name: string): Promise<void> {
  return waitFor(() => expect(navigationService.getCurrentRoute()).toBe(name));
}

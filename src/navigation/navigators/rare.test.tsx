/*
 * Draws a screen from `rare` before and after its script has come, with a Suspense fallback as the
 * probe: `waits` is called only while React has to wait. The early half must run first, because
 * the loaded script stays in the module from then on.
 */
import { render, screen } from "@testing-library/react-native";
import { createElement, type ElementType, Suspense } from "react";
import { loadRareScreens, rare } from "./rare";

jest.mock("./rareScreens", () => {
  const { Text } = require("react-native");
  return { ErrorScreen: () => <Text>Error</Text> };
});

test("a screen is drawn at once when its script is there, and stays the same one when that comes later", async () => {
  const waits = jest.fn(() => null);
  const open = (Screen: ElementType) =>
    render(<Suspense fallback={createElement(waits)}>{createElement(Screen)}</Suspense>);

  const getEarlyScreen = rare("ErrorScreen");
  const EarlyScreen = getEarlyScreen();
  await open(EarlyScreen);
  expect(waits).toHaveBeenCalled();
  await loadRareScreens();
  expect(getEarlyScreen()).toBe(EarlyScreen);

  // Forgets the calls from the first drawing, which would fail the last check.
  waits.mockClear();
  await open(rare("ErrorScreen")());
  expect(screen.getByText("Error")).toBeOnTheScreen();
  expect(waits).not.toHaveBeenCalled();
});

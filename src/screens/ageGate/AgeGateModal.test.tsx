/*
 * Answers the age gate in the running app, then checks what was kept on the device and in the menu
 * store.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { AGE_VERIFIED } from "@/constants";
import { localStorage } from "@/services/localStorage";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, goTo, press } from "../../../testing/steps";

// From noon on 11 March, one day leads to 12 March and 90 days to 9 June. "No" keeps nothing, even
// with the box ticked.
test.each([
  { answer: "Yes", remembers: false, kept: new Date(2026, 2, 12, 12).toISOString() },
  { answer: "Yes", remembers: true, kept: new Date(2026, 5, 9, 12).toISOString() },
  { answer: "No", remembers: true, kept: null },
])("$answer, remembered: $remembers, keeps $kept", async ({ answer, remembers, kept }) => {
  const { stores } = await openTestScreens({ now: new Date(2026, 2, 11, 12) });
  await goTo("AgeGateModal");
  const remember = await screen.findByRole("checkbox", { name: "Remember me for next time" });
  if (remembers) await fireEvent.press(remember);
  await press(answer);

  await arriveAt("Home");
  expect(await localStorage.getItem(AGE_VERIFIED)).toBe(kept);
  expect(stores.MenuStore.ageVerified).toBe(kept !== null);
});

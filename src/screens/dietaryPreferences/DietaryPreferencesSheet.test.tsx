/*
 * Opens the sheet in the test app as a guest saved as vegan, presses rows and a button, then
 * checks the saved list, the route and the analytics.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import { analytics } from "@/services/analytics";
import { openTestScreens } from "../../../testing/openTestScreens";
import { goTo, press } from "../../../testing/steps";

afterEach(() => jest.restoreAllMocks());

// In the first case "vegetarian" unticks vegan, and the saved order isn't the order of the
// presses. In the last, "Close" drops the tick on "noDairy".
test.each([
  { rows: ["noGluten", "vegetarian"], button: "Apply", saved: ["Vegetarian", "No Gluten"] },
  { rows: ["vegetarian", "vegan"], button: "Apply", saved: ["Vegan"] },
  { rows: ["vegan"], button: "Apply", saved: [] },
  { rows: ["vegan", "noDairy"], button: "Close", saved: ["Vegan"] },
])("a vegan who presses $rows and $button has $saved", async ({ rows, button, saved }) => {
  const { DietaryPreferencesStore } = (await openTestScreens()).stores;
  const track = jest.spyOn(analytics, "track");
  // Saved before the sheet opens, so that its draft starts with vegan ticked.
  await act(() => DietaryPreferencesStore.saveDietaryPreferences({ vegan: "YES" }));
  await goTo("DietaryPreferencesSheet");
  await screen.findByRole("link", { name: "here" });

  for (const row of rows) await fireEvent.press(screen.getByTestId(`dietary-preference-${row}`));
  await press(button);

  expect(DietaryPreferencesStore.dietaryPreferencesList).toEqual(saved);
  expect(navigationService.getCurrentRoute()).toBe("Home");
  // Filtered, because opening the sheet tracks an event too.
  expect(track.mock.calls.filter(([event]) => event === "Dietary Preferences Updated")).toEqual(
    button === "Apply" ? [["Dietary Preferences Updated", { dietaryPreferences: saved.join(", ") }]] : [],
  );
});

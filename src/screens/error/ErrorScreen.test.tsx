/*
 * Checks that the error screen's button ends at Home even if another tab, here "More", was open
 * before.
 */
import { navigationService } from "@/navigation/navigationService";
import { openTestScreens } from "../../../testing/openTestScreens";
import { goTo, press } from "../../../testing/steps";

test("the way out leads to Home, whichever tab was open", async () => {
  await openTestScreens();
  await press("More", "tab");
  await goTo("Error");
  await press("Refresh app");
  expect(navigationService.getCurrentRoute()).toBe("Home");
});

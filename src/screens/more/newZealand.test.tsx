/*
 * Follows a New Zealand member from the More tab to the help page and the profile form.
 */
import { screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import { openTestScreens } from "../../../testing/openTestScreens";
import { fillIn, press } from "../../../testing/steps";

test("in New Zealand help is on the web site, and the profile has no state and its own postcodes", async () => {
  const { server } = await openTestScreens({ market: "nz", member: "mia@example.com" });
  await press("More", "tab");
  await press("Help");
  expect(Linking.openURL).toHaveBeenLastCalledWith(`${server.address}/site/help`);

  await press("Profile");
  // The form has to be drawn first, or the missing "State" would prove nothing.
  await screen.findByText("Birthday");
  expect(screen.queryByText("State")).toBeNull();

  await press("Postcode");
  // Three digits are too few: New Zealand postcodes have four.
  await fillIn({ Postcode: "101" });
  await press("Apply");
  await screen.findByText("Please provide a valid New Zealand postcode");
});

import { fireEvent, screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import { openTestScreens } from "../../../testing/openTestScreens";

const press = async (name: string) => fireEvent.press(await screen.findByRole("button", { name }));

test("in New Zealand help is on the web site, and the profile has no state and its own postcodes", async () => {
  const { server } = await openTestScreens({ market: "nz", member: "mia@example.com" });
  await fireEvent.press(screen.getByRole("tab", { name: "More" }));
  await press("Help");
  expect(Linking.openURL).toHaveBeenLastCalledWith(`${server.address}/site/help`);

  await press("Profile");
  await screen.findByText("Birthday");
  expect(screen.queryByText("State")).toBeNull();

  await press("Postcode");
  await fireEvent.changeText(await screen.findByPlaceholderText("Enter postcode"), "101");
  await press("Apply");
  await screen.findByText("Please provide a valid New Zealand postcode");
});

import { act, fireEvent, screen } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import { openTestScreens } from "../../../testing/openTestScreens";

test("the way out leads to Home, whichever tab was open", async () => {
  await openTestScreens();
  await fireEvent.press(screen.getByRole("tab", { name: "More" }));
  await act(() => navigationService.navigate("Error"));
  await fireEvent.press(await screen.findByRole("button", { name: "Refresh app" }));
  expect(navigationService.getCurrentRoute()).toBe("Home");
});

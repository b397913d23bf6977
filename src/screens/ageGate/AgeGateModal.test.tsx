import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { AGE_VERIFIED } from "@/constants";
import { navigationService } from "@/navigation/navigationService";
import { localStorage } from "@/services/localStorage";
import { openTestScreens } from "../../../testing/openTestScreens";

test.each([
  { answer: "Yes", remembers: false, kept: new Date(2026, 2, 12, 12).toISOString() },
  { answer: "Yes", remembers: true, kept: new Date(2026, 5, 9, 12).toISOString() },
  { answer: "No", remembers: true, kept: null },
])("$answer, remembered: $remembers, keeps $kept", async ({ answer, remembers, kept }) => {
  const { stores } = await openTestScreens({ now: new Date(2026, 2, 11, 12) });
  await act(() => navigationService.navigate("AgeGateModal"));
  const remember = await screen.findByRole("checkbox", { name: "Remember me for next time" });
  if (remembers) await fireEvent.press(remember);
  await fireEvent.press(screen.getByRole("button", { name: answer }));

  await waitFor(() => expect(navigationService.getCurrentRoute()).toBe("Home"));
  expect(await localStorage.getItem(AGE_VERIFIED)).toBe(kept);
  expect(stores.MenuStore.ageVerified).toBe(kept !== null);
});

import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import { openTestScreens } from "../../../testing/openTestScreens";

const openTab = (name: string) => fireEvent.press(screen.getByRole("tab", { name }));

test("no tab takes a member for a guest whose profile is still to come", async () => {
  const { server, stores } = await openTestScreens({ member: "mia@example.com" });
  await waitFor(() => expect(stores.PastOrdersStore.loading).toBe(false));
  await act(() => stores.clearSessionData());
  const profile = server.holdNext("getProfile", { errors: [{ message: "Busy" }] });
  await act(async () => {
    stores.MemberStore.loadProfile();
    await profile.asked;
  });

  expect(screen.getAllByRole("tab")).toHaveLength(5);
  // The orders need no profile.
  await openTab("Orders");
  expect(await screen.findByText("Previous orders")).toBeTruthy();
  expect(screen.queryByText(/You currently have no previous|Sign in/)).toBeNull();
  for (const tab of ["Perks", "More"]) {
    await openTab(tab);
    expect(screen.getByLabelText("Loading your account")).toBeTruthy();
    expect(screen.queryByText(/You currently have no|Create an account|Sign in/)).toBeNull();
  }

  for (const route of ["PaymentMethods", "PointsStatement"] as const) {
    await act(() => navigationService.navigate(route));
    await waitFor(() => expect(navigationService.getCurrentRoute()).toBe(route));
    expect(screen.getByLabelText("Loading your account")).toBeTruthy();
    expect(screen.queryByText(/Sign in/)).toBeNull();
    await act(() => navigationService.goBack());
  }

  profile.release();
  expect(await screen.findByText("We couldn't load your account")).toBeTruthy();
  expect(screen.getByText("Sign Out")).toBeTruthy();
  await fireEvent.press(screen.getByText("Try again"));
  expect(await screen.findByText("Points Activity")).toBeTruthy();
});

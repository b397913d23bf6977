import { act, screen, waitFor } from "@testing-library/react-native";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, goBack, goTo, press } from "../../../testing/steps";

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
  await press("Orders", "tab");
  expect(await screen.findByText("Previous orders")).toBeTruthy();
  expect(screen.queryByText(/You currently have no previous|Sign in/)).toBeNull();
  for (const tab of ["Perks", "More"]) {
    await press(tab, "tab");
    expect(screen.getByLabelText("Loading your account")).toBeTruthy();
    expect(screen.queryByText(/You currently have no|Create an account|Sign in/)).toBeNull();
  }

  for (const route of ["PaymentMethods", "PointsStatement"] as const) {
    await goTo(route);
    await arriveAt(route);
    expect(screen.getByLabelText("Loading your account")).toBeTruthy();
    expect(screen.queryByText(/Sign in/)).toBeNull();
    await goBack();
  }

  profile.release();
  expect(await screen.findByText("We couldn't load your account")).toBeTruthy();
  expect(screen.getByText("Sign Out")).toBeTruthy();
  await press("Try again", "link");
  expect(await screen.findByText("Points Activity")).toBeTruthy();
});

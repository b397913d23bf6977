import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import { openTestScreens } from "../../../testing/openTestScreens";

const { getCurrentRoute } = navigationService;
const card = (name: RegExp) => screen.getByRole("checkbox", { name });
const update = () => fireEvent.press(screen.getByRole("button", { name: "Update Preferences" }));

test("the choices outlast a failed save, and go out with the next", async () => {
  const { server, stores } = await openTestScreens({ member: "mia@example.com" });
  await act(() => navigationService.navigate("CommunicationPreferences"));
  await fireEvent.press(await screen.findByRole("checkbox", { name: /^Email/, checked: true }));
  await fireEvent.press(card(/^SMS/));

  const refusal = server.holdNext("updateProfileMember", { errors: [{ message: "Down" }] });
  await update();
  await refusal.asked;
  expect(screen.getByRole("button", { name: "Updating..." })).toBeDisabled();
  refusal.release();
  await screen.findByText(/^Oops, updating failed/);
  expect(card(/^Email/)).not.toBeChecked();
  expect(card(/^SMS/)).toBeChecked();

  await update();
  await waitFor(() => expect(getCurrentRoute()).toBe("Home"));
  expect(stores.MemberStore.profile).toMatchObject({ emailCommunication: false, smsCommunication: true });
});

test.each([
  { load: "shows", answer: {}, isShown: false },
  { load: "isn't heard of, and still not undone", answer: { errors: [{ message: "Busy" }] }, isShown: true },
])("a refusal on another device $load", async ({ answer, isShown }) => {
  const { server } = await openTestScreens({ member: "mia@example.com" });
  const [mia] = server.world.members;
  mia!.emailCommunication = false;
  server.answerNext("getProfile", answer);
  await act(() => navigationService.navigate("CommunicationPreferences"));
  await screen.findByRole("checkbox", { name: /^Email/, checked: isShown });
  await waitFor(() => expect(screen.getByRole("button", { name: "Update Preferences" })).toBeEnabled());
  await fireEvent.press(card(/^SMS/));
  await update();
  await waitFor(() => expect(getCurrentRoute()).toBe("Home"));
  expect(mia).toMatchObject({ emailCommunication: false, smsCommunication: true });
});

test("a refusal that is still being saved isn't undone by the next visit", async () => {
  const { server } = await openTestScreens({ member: "mia@example.com" });
  await act(() => navigationService.navigate("CommunicationPreferences"));
  await fireEvent.press(await screen.findByRole("checkbox", { name: /^Email/, checked: true }));
  const refusal = server.holdNext("updateProfileMember");
  await update();
  await refusal.asked;
  await act(() => navigationService.goBack());
  await waitFor(() => expect(getCurrentRoute()).toBe("Home"));

  await act(() => navigationService.navigate("CommunicationPreferences"));
  expect(screen.getByRole("button", { name: "Update Preferences" })).toBeDisabled();
  refusal.release();
  await screen.findByRole("checkbox", { name: /^Email/, checked: false });
  await update();
  await waitFor(() => expect(server.received("updateProfileMember")).toHaveLength(2));
  expect(server.received("updateProfileMember")[1]).toMatchObject({ input: { emailCommunication: false } });
});

test("the choices can be changed after eight seconds, although the profile's answer hangs", async () => {
  const { server } = await openTestScreens({ member: "mia@example.com" });
  server.holdNext("getProfile");
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  await act(() => navigationService.navigate("CommunicationPreferences"));
  await act(() => jest.advanceTimersByTimeAsync(7000));
  expect(screen.queryByRole("checkbox", { name: /^SMS/ })).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await fireEvent.press(card(/^SMS/));
  await update();
  await waitFor(() =>
    expect(server.received("updateProfileMember")).toMatchObject([{ input: { smsCommunication: true } }]),
  );
});

import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, button, goBack, goTo, press } from "../../../testing/steps";

const card = (name: RegExp) => screen.getByRole("checkbox", { name });
const update = () => press("Update Preferences");

test("the choices outlast a failed save, and go out with the next", async () => {
  const { server, stores } = await openTestScreens({ member: "mia@example.com" });
  await goTo("CommunicationPreferences");
  await fireEvent.press(await screen.findByRole("checkbox", { name: /^Email/, checked: true }));
  await press(/^SMS/, "checkbox");

  const refusal = server.holdNext("updateProfileMember", { errors: [{ message: "Down" }] });
  await update();
  await refusal.asked;
  expect(button("Updating...")).toBeDisabled();
  refusal.release();
  await screen.findByText(/^Oops, updating failed/);
  expect(card(/^Email/)).not.toBeChecked();
  expect(card(/^SMS/)).toBeChecked();

  await update();
  await arriveAt("Home");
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
  await goTo("CommunicationPreferences");
  await screen.findByRole("checkbox", { name: /^Email/, checked: isShown });
  await waitFor(() => expect(button("Update Preferences")).toBeEnabled());
  await press(/^SMS/, "checkbox");
  await update();
  await arriveAt("Home");
  expect(mia).toMatchObject({ emailCommunication: false, smsCommunication: true });
});

test("a refusal that is still being saved isn't undone by the next visit", async () => {
  const { server } = await openTestScreens({ member: "mia@example.com" });
  await goTo("CommunicationPreferences");
  await fireEvent.press(await screen.findByRole("checkbox", { name: /^Email/, checked: true }));
  const refusal = server.holdNext("updateProfileMember");
  await update();
  await refusal.asked;
  await goBack();
  await arriveAt("Home");

  await goTo("CommunicationPreferences");
  expect(button("Update Preferences")).toBeDisabled();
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
  await goTo("CommunicationPreferences");
  await act(() => jest.advanceTimersByTimeAsync(7000));
  expect(screen.queryByRole("checkbox", { name: /^SMS/ })).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await press(/^SMS/, "checkbox");
  await update();
  await waitFor(() =>
    expect(server.received("updateProfileMember")).toMatchObject([{ input: { smsCommunication: true } }]),
  );
});

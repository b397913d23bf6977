/*
 * Runs the hook against a test server and real stores, with a navigation object that only records.
 * Its addListener never calls back, so each redirect here comes from the hook's start or from a
 * profile that was loaded. openMenuTab returns the mocks together with reloadProfile, which
 * changes the member on the server and loads it again.
 */
import { act, renderHook } from "@testing-library/react-native";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp, type TestAppOptions } from "../../../testing/openTestApp";
import { useUserAttributeCheck } from "./useUserAttributeCheck";

async function openMenuTab(options?: TestAppOptions) {
  const { server, stores } = await openTestApp(options);
  const navigation = { addListener: () => () => {}, navigate: jest.fn(), isFocused: jest.fn(() => true) };
  const hook = await renderHook(() => useUserAttributeCheck({ navigation, landingScreen: "Menu" }), {
    wrapper: ({ children }) => <RootStoreProvider value={stores}>{children}</RootStoreProvider>,
  });
  async function reloadProfile(mobile: string | null) {
    Object.assign(server.world.members[0]!, { mobile });
    await act(() => stores.MemberStore.loadProfile());
  }
  return { ...hook, ...navigation, reloadProfile };
}

test("a guest is not asked for a mobile number", async () => {
  const { navigate } = await openMenuTab();
  expect(navigate).not.toHaveBeenCalled();
});

test("a member is asked each time the profile comes without a number, as long as the screen is there", async () => {
  const { navigate, reloadProfile, rerender, unmount } = await openMenuTab({ member: "mia@example.com" });
  expect(navigate).not.toHaveBeenCalled();

  await reloadProfile("");
  // The navigation object and the landing screen are the same as before, so the effect doesn't
  // start over and adds no second redirect.
  await rerender(undefined);
  expect(navigate.mock.calls).toEqual([["AccountUpdateDetails", { landingScreen: "Menu" }]]);

  // Still no number, so only the profile's new version sets off the check. This makes the second
  // call; the load with a number adds none.
  await reloadProfile("");
  await reloadProfile("+61400000001");
  expect(navigate).toHaveBeenCalledTimes(2);

  await unmount();
  // A null number is lacking just as an empty one is, so the count stays at 2 only because
  // unmounting ended the watch.
  await reloadProfile(null);
  expect(navigate).toHaveBeenCalledTimes(2);
});

test("a screen that is covered leaves the asking to the one in front", async () => {
  const { isFocused, navigate, reloadProfile } = await openMenuTab({ member: "mia@example.com" });
  isFocused.mockReturnValue(false);
  await reloadProfile("");
  expect(navigate).not.toHaveBeenCalled();
});

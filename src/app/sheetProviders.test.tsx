/*
 * Tests the two hosts that draw a modal or a sheet on behalf of any screen below them. A small
 * component inside both providers hands their functions out, so that the tests can call them as a
 * screen would and then press what appears.
 */
import { act, fireEvent, renderHook, screen } from "@testing-library/react-native";
import { useActionSheet } from "@/components/alerts/useActionSheet";
import { type GroupOrderModal, useGroupOrderModal } from "@/screens/groupOrder/useGroupOrderModal";
import { openTestApp } from "../../testing/openTestApp";
import { drawWithStores } from "../../testing/openTestScreens";
import { choose, fillIn, press } from "../../testing/steps";
import { ActionSheetHost } from "./ActionSheetHost";
import { GroupOrderModalProvider } from "./GroupOrderModalProvider";

async function openProviders() {
  const { stores } = await openTestApp();
  stores.OrderingContextStore.updateSettings({
    orderType: "DINE_IN",
    restaurantId: "274",
    tableNumber: "12",
  });
  // Filled in while Screen is drawn, so it may be read only after the drawing has been awaited.
  let served!: GroupOrderModal & { showActionSheet: ReturnType<typeof useActionSheet> };
  function Screen() {
    served = { ...useGroupOrderModal(), showActionSheet: useActionSheet() };
    return null;
  }
  await drawWithStores(
    stores,
    <ActionSheetHost>
      <GroupOrderModalProvider>
        <Screen />
      </GroupOrderModalProvider>
    </ActionSheetHost>,
  );
  return served;
}

afterEach(() => jest.restoreAllMocks());

test("the group order's modal is drawn only once it is shown, and ends with the newest callbacks", async () => {
  const log = jest.spyOn(console, "log").mockImplementation(() => {});
  const { showGroupOrder } = await openProviders();
  expect(screen.queryByText("Table number")).toBeNull();
  const [first, second] = [jest.fn(), jest.fn()];
  // Asked for twice with different callbacks, to see that the second replaces the first instead of
  // joining it.
  await act(() => showGroupOrder({ onComplete: first }));
  await act(() => showGroupOrder({ onComplete: second }));

  await choose(/Everyone chooses/);
  await fillIn({ "Group name": "Lunch" });
  await press("Invite your guests");
  await fireEvent.press(await screen.findByText("Close"));

  // Closing after the invitation calls the second callback once and the first not at all.
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  expect(log).toHaveBeenCalledWith("[GroupOrder] OrderingContext state:", {
    orderType: "DINE_IN",
    restaurantId: "274",
    tableNumber: "12",
  });
});

test("the modal can't be asked for outside its provider", async () => {
  // React prints an error that is thrown while drawing. The test expects it, so the output is kept
  // quiet.
  jest.spyOn(console, "error").mockImplementation(() => {});
  await expect(renderHook(useGroupOrderModal)).rejects.toThrow(
    "must be used within a GroupOrderModalProvider",
  );
});

test("an action sheet takes one answer each time it is shown", async () => {
  const { showActionSheet } = await openProviders();
  const choice = { actions: { Remove: jest.fn() } };
  // The mock is shared by both rounds, so its count adds up: 1, then 2. If the second press of a
  // round counted too, the first round would already give 2.
  for (const times of [1, 2]) {
    await act(() => showActionSheet(choice));
    const remove = await screen.findByRole("button", { name: "Remove" });
    // Both presses go to the same button found earlier, as a quick double tap does, even if the
    // sheet is closing by then.
    await fireEvent.press(remove);
    await fireEvent.press(remove);
    expect(choice.actions.Remove).toHaveBeenCalledTimes(times);
  }
});

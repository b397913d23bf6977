/*
 * Follows a host and their guests through setting up, sharing and leaving a group, on the app's
 * real screens with a test server behind them. `openTestTable` gives each test its stores and
 * server, and the steps act through what the user can see. Outcomes are read from the screen, the
 * stores, the requests received and the analytics events. The spies set before each test are
 * removed after it.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { setStringAsync } from "expo-clipboard";
import { Alert, Share } from "react-native";
import { navigationService } from "@/navigation/navigationService";
import { analytics } from "@/services/analytics";
import { openTestTable } from "../../../testing/openTestTable";
import { arriveAt, button, choose, fillIn, goBack, goTo, press } from "../../../testing/steps";

// Lets a test decide whether copying works, without a device's clipboard.
jest.mock("expo-clipboard", () => ({ setStringAsync: jest.fn() }));

/**
 * Keeps the calls whose event name contains "Group Order" and drops the rest, so an exact
 * comparison isn't upset by other tracking.
 */
const groupEvents = () =>
  jest.mocked(analytics.track).mock.calls.filter(([event]) => /Group Order/.test(event));

/**
 * Leaves the table number alone: the one that `openTestTable` has set is enough to submit.
 */
async function invite(name: string): Promise<void> {
  await choose(/Everyone chooses/);
  await fillIn({ "Group name": name });
  await press("Invite group");
}

beforeEach(() => {
  jest.spyOn(analytics, "track");
  // Calls are recorded here so that tests can read an alert's title, text and buttons from its
  // arguments.
  jest.spyOn(Alert, "alert");
});
afterEach(() => jest.restoreAllMocks());

test("the form wants a table and a name, and opens one group however often it is pressed", async () => {
  const { GroupOrderStore, server } = await openTestTable();
  await goTo("GroupOrderSheet");
  await choose(/Everyone chooses/);
  // Three blanks don't count as a name in the sheet. The older page does take them, as a later
  // test shows.
  await fillIn({ "Group name": "   " });
  expect(button("Invite group")).toBeDisabled();
  // The name is good now, so the button stays disabled because of "07" alone.
  await fillIn({ "Group name": " Lunch ", "Table number": "07" });
  expect(screen.getByText(/enter a valid table number/)).toBeVisible();
  expect(button("Invite group")).toBeDisabled();

  await fillIn({ "Table number": "7 " });
  // The answer is held back so that the second submission falls while the first is still under
  // way. Without it the group might already be open and the repeat would prove nothing.
  const creation = server.holdNext("createGroup");
  await press("Invite group");
  await fireEvent(screen.getByLabelText("Group name"), "submitEditing");
  creation.release();
  await screen.findByRole("image", { name: /QR code/ });

  // An array has to match in length too, so this also proves that a single request went out. The
  // name keeps its blanks, while the table number has lost its own.
  expect(server.received("createGroup")).toMatchObject([{ input: { name: " Lunch ", tableNumber: "7" } }]);
  const answers = { groupOrderType: "everyone-chooses", tableNumber: "7", groupName: " Lunch " };
  expect(groupEvents()).toEqual([
    ["New Group Order Submitted", answers],
    ["Group Order Group Created", { ...answers, id: GroupOrderStore.id }],
  ]);
  // A host has no leave button on the invitation.
  expect(screen.queryByRole("button", { name: "Leave group" })).toBeNull();
});

test("a group that couldn't be opened is tried again with the same answers", async () => {
  const { server } = await openTestTable();
  await goTo("GroupOrderSheet");
  // Applies to the next request only, so the second press below gets the server's usual answer.
  server.answerNext("createGroup", { data: { createGroup: { success: false } } });
  await invite("Lunch");
  await screen.findByText(/A critical error has occurred/);
  // Nothing is filled in again before this press, and the invitation still carries "Lunch": the
  // answers have survived the failure.
  await press("Invite group");
  await screen.findByRole("header", { name: "Lunch" });
});

test("a host who chooses for all gets the quiz at their table, and no group", async () => {
  // An empty list disables "Everyone chooses" and leaves the quiz available.
  const { OrderingContextStore, server } = await openTestTable({
    flags: { "tab-ordering-restaurant-whitelist": { restaurantIds: [] } },
  });
  const onShowRecEngine = jest.fn();
  await goTo("GroupOrderSheet", { onShowRecEngine });
  await choose(/You choose/);
  expect(screen.getByRole("radio", { name: /Everyone chooses/ })).toBeDisabled();
  await fillIn({ "Table number": "42" });
  await press("Continue");

  await arriveAt("Home");
  expect(onShowRecEngine).toHaveBeenCalledTimes(1);
  // The table typed into the form has reached the ordering context, although no group was created.
  expect(OrderingContextStore.fulfilmentOrEmpty.tableNumber).toBe("42");
  // Joins requests and events into one list, so that one comparison shows both to be empty.
  expect([...server.received("createGroup"), ...groupEvents()]).toEqual([]);
});

test("a group can be shared, and left, where table ordering has been turned off since", async () => {
  const { GroupOrderStore, joinClub } = await openTestTable({
    flags: {
      "tab-ordering-restaurant-whitelist": { restaurantIds: [] },
      "recommendations-engine-restaurant-whitelist": { restaurants: [] },
    },
  });
  await goTo("MenuTab");
  // With both lists empty the menu offers no group order. Being in a group is what brings the
  // button back.
  expect(screen.queryByRole("button", { name: /group order$/ })).toBeNull();
  await joinClub();
  await press("View group order");
  await screen.findByRole("button", { name: "Copy link" });
  await press("Leave group");
  // An alert isn't drawn in the test, so its button is pressed by calling its handler. The third
  // argument holds the buttons, and the last of them leaves the group.
  await act(async () => jest.mocked(Alert.alert).mock.lastCall?.[2]?.at(-1)?.onPress?.());
  expect(GroupOrderStore.isInGroup).toBe(false);
});

test.each([
  { works: true, alert: "Link copied", events: [["Group Order Group Shared", { groupName: "Book club" }]] },
  { works: false, alert: "Link not copied", events: [] },
])("where copying and sharing work: $works, the guest reads $alert", async ({ works, alert, events }) => {
  const { joinClub } = await openTestTable();
  await joinClub();
  // The clipboard reports failure by resolving to false, whereas sharing fails by throwing.
  jest.mocked(setStringAsync).mockResolvedValue(works);
  const share = jest.spyOn(Share, "share").mockImplementation(async () => {
    if (!works) throw new Error("No app takes it");
    // The share sheet was opened and dismissed. Together with the copy, one event is expected in
    // total.
    return { action: "dismissedAction" };
  });
  await goTo("GroupOrderSheet");
  await press("Share this order", "link");
  await press("Copy link");

  // The alert follows an asynchronous copy, so it may not be there right after the press.
  await waitFor(() => expect(jest.mocked(Alert.alert).mock.lastCall?.[0]).toBe(alert));
  expect(setStringAsync).toHaveBeenLastCalledWith("https://ardel.test/join?group=club");
  expect(share).toHaveBeenCalledWith({ message: "Join my group order: https://ardel.test/join?group=club" });
  expect(groupEvents()).toEqual(events);
});

test("a host who chooses another order type reads why that can't be, and stays at the table", async () => {
  const { GroupOrderStore, OrderingContextStore } = await openTestTable();
  // Goes straight to the store, since the form isn't what is tested here.
  await act(() => GroupOrderStore.createGroup({ name: "Lunch" }));
  await goTo("OrderSettingsSheet");
  await press("Pick up");
  await press("Save and continue");
  await screen.findByText("Unable to change order details while in a group");
  expect(navigationService.getCurrentRoute()).toBe("OrderSettingsSheet");
  // The refused change must leave the order type and the table as they were.
  expect(OrderingContextStore).toMatchObject({ isDineIn: true, fulfilment: { tableNumber: "12" } });
});

test.each([
  { hasHandedIn: false, text: /your order will not be added/ },
  { hasHandedIn: true, text: /What your host already has from you stays/ },
])("a guest who has handed in an order ($hasHandedIn) and would leave reads: $text", async (given) => {
  const { GroupOrderStore, joinClub } = await openTestTable();
  await joinClub();
  // Marks the guest's order as handed in, without placing one.
  if (given.hasHandedIn) GroupOrderStore.noteHandIn();
  await goTo("GroupOrderSheet");
  await press("Leave group");
  // The second argument is the alert's text. The older leave page has to say the same, which the
  // next steps check.
  expect(jest.mocked(Alert.alert).mock.lastCall?.[1]).toMatch(given.text);
  await goTo("GroupOrderLeaveModal");
  await screen.findByText(given.text);
});

test("a guest leaves only once they have confirmed it, and keeps the table", async () => {
  const { GroupOrderStore, OrderingContextStore, joinClub } = await openTestTable();
  await joinClub();
  await goTo("GroupOrderSheet");
  await press("Leave group");
  // In the order in which the sheet passes them; the match below fails if they are swapped.
  const [stay, leave] = jest.mocked(Alert.alert).mock.lastCall?.[2] ?? [];
  expect([stay, leave]).toMatchObject([
    { text: "Stay", style: "cancel" },
    { text: "Leave group", style: "destructive" },
  ]);

  // "Stay" has no handler, so the optional call does nothing and the guest remains in the group.
  await act(async () => stay?.onPress?.());
  expect(GroupOrderStore.isInGroup).toBe(true);
  await act(async () => leave?.onPress?.());
  await arriveAt("Home");
  // The table is the one the guest had in the group, "3", and not the "12" of a fresh test table.
  expect(OrderingContextStore).toMatchObject({ isGeneral: true, fulfilment: { tableNumber: "3" } });
  expect(groupEvents()).toEqual([["Group Order Group Left", { name: "Book club" }]]);
});

describe("the older pages", () => {
  test("take blanks for a name, and a second set-up leaves the host's group as it is", async () => {
    const { GroupOrderStore, server } = await openTestTable();
    await goTo("GroupOrderTypeModal");
    await choose(/Everyone chooses/);
    // The name is typed and then deleted because an untouched field shows no error.
    await fillIn({ "Group name": "L" });
    await fillIn({ "Group name": "" });
    expect(screen.getByText(/enter a group name/)).toBeVisible();
    // A single blank is enough for a name on this page, and the group is really called " ".
    await invite(" ");
    await arriveAt("GroupOrderShare");
    await press("Close");
    // The invitation came from the set-up, so closing it leads home and not back to the form.
    await arriveAt("Home");

    const { id } = GroupOrderStore;
    await goTo("GroupOrderTypeModal");
    await invite("Another");
    await screen.findByText(/already in a group order/);
    // The second attempt was turned down before it reached the server: the count is still the one
    // from the first group.
    expect(server.received("createGroup")).toHaveLength(1);
    expect(GroupOrderStore).toMatchObject({ id, name: " ", isHost: true });
    // The host's group must go on being polled; a refused set-up may not stop it.
    expect(GroupOrderStore.groupCartsPollingId).not.toBeNull();
  });

  test("make way for the quiz", async () => {
    await openTestTable();
    await goTo("GroupOrderTypeModal");
    await choose(/You choose/);
    await press("Continue");
    await arriveAt("RecommendationEngineSheet");
    // The set-up page made way before the quiz opened, so going back ends at home.
    await goBack();
    await arriveAt("Home");
  });

  test("let a guest leave, and have nothing to show without a group", async () => {
    const { GroupOrderStore, joinClub } = await openTestTable();
    await joinClub();
    await goTo("GroupOrderLeaveModal");
    await press("Leave group");
    await arriveAt("Home");
    expect(GroupOrderStore.isInGroup).toBe(false);

    // The guest has left by now, so both pages find no group and close themselves.
    for (const name of ["GroupOrderLeaveModal", "GroupOrderShare"] as const) {
      await goTo(name);
      await arriveAt("Home");
    }
  });
});

import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { setStringAsync } from "expo-clipboard";
import { Alert, Share } from "react-native";
import { navigationService } from "@/navigation/navigationService";
import type { RouteName } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { openTestTable } from "../../../testing/openTestTable";

jest.mock("expo-clipboard", () => ({ setStringAsync: jest.fn() }));

const button = (name: string) => screen.getByRole("button", { name });
const choose = async (name: RegExp) => fireEvent.press(await screen.findByRole("radio", { name }));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const goTo = (name: RouteName) => act(() => navigationService.navigate(name));
const waitForRoute = (name: string) => waitFor(() => expect(navigationService.getCurrentRoute()).toBe(name));
const groupEvents = () =>
  jest.mocked(analytics.track).mock.calls.filter(([event]) => /Group Order/.test(event));

async function invite(name: string): Promise<void> {
  await choose(/Everyone chooses/);
  await type("Group name", name);
  await fireEvent.press(button("Invite group"));
}

beforeEach(() => {
  jest.spyOn(analytics, "track");
  jest.spyOn(Alert, "alert");
});
afterEach(() => jest.restoreAllMocks());

test("the form wants a table and a name, and opens one group however often it is pressed", async () => {
  const { GroupOrderStore, server } = await openTestTable();
  await goTo("GroupOrderSheet");
  await invite("   ");
  expect(button("Invite group")).toBeDisabled();
  await type("Group name", " Lunch ");
  await type("Table number", "07");
  expect(screen.getByText(/enter a valid table number/)).toBeVisible();
  expect(button("Invite group")).toBeDisabled();

  await type("Table number", "7 ");
  const creation = server.holdNext("createGroup");
  await fireEvent.press(button("Invite group"));
  await fireEvent(screen.getByLabelText("Group name"), "submitEditing");
  creation.release();
  await screen.findByRole("image", { name: /QR code/ });

  expect(server.received("createGroup")).toMatchObject([{ input: { name: " Lunch ", tableNumber: "7" } }]);
  const answers = { groupOrderType: "everyone-chooses", tableNumber: "7", groupName: " Lunch " };
  expect(groupEvents()).toEqual([
    ["New Group Order Submitted", answers],
    ["Group Order Group Created", { ...answers, id: GroupOrderStore.id }],
  ]);
  expect(screen.queryByRole("button", { name: "Leave group" })).toBeNull();
});

test("a group that couldn't be opened is tried again with the same answers", async () => {
  const { server } = await openTestTable();
  await goTo("GroupOrderSheet");
  server.answerNext("createGroup", { data: { createGroup: { success: false } } });
  await invite("Lunch");
  await screen.findByText(/A critical error has occurred/);
  await fireEvent.press(button("Invite group"));
  await screen.findByRole("header", { name: "Lunch" });
});

test("a host who chooses for all gets the quiz at their table, and no group", async () => {
  const { OrderingContextStore, server } = await openTestTable({
    flags: { "tab-ordering-restaurant-whitelist": { restaurantIds: [] } },
  });
  const onShowRecEngine = jest.fn();
  await act(() => navigationService.navigate("GroupOrderSheet", { onShowRecEngine }));
  await choose(/You choose/);
  await choose(/Everyone chooses/);
  await type("Table number", "42");
  await fireEvent.press(button("Continue"));

  await waitForRoute("Home");
  expect(onShowRecEngine).toHaveBeenCalledTimes(1);
  expect(OrderingContextStore.fulfilmentOrEmpty.tableNumber).toBe("42");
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
  expect(screen.queryByRole("button", { name: /group order$/ })).toBeNull();
  await joinClub();
  await fireEvent.press(await screen.findByRole("button", { name: "View group order" }));
  await screen.findByRole("button", { name: "Copy link" });
  await fireEvent.press(button("Leave group"));
  await act(async () => jest.mocked(Alert.alert).mock.lastCall?.[2]?.at(-1)?.onPress?.());
  expect(GroupOrderStore.isInGroup).toBe(false);
});

test.each([
  { works: true, alert: "Link copied", events: [["Group Order Group Shared", { groupName: "Book club" }]] },
  { works: false, alert: "Link not copied", events: [] },
])("where copying and sharing work: $works, the guest reads $alert", async ({ works, alert, events }) => {
  const { joinClub } = await openTestTable();
  await joinClub();
  jest.mocked(setStringAsync).mockResolvedValue(works);
  const share = jest.spyOn(Share, "share").mockImplementation(async () => {
    if (!works) throw new Error("No app takes it");
    return { action: "dismissedAction" };
  });
  await goTo("GroupOrderSheet");
  await fireEvent.press(await screen.findByRole("link", { name: "Share this order" }));
  await fireEvent.press(button("Copy link"));

  await waitFor(() => expect(jest.mocked(Alert.alert).mock.lastCall?.[0]).toBe(alert));
  expect(setStringAsync).toHaveBeenLastCalledWith("https://ardel.test/join?group=club");
  expect(share).toHaveBeenCalledWith({ message: "Join my group order: https://ardel.test/join?group=club" });
  expect(groupEvents()).toEqual(events);
});

test("a host who chooses another order type reads why that can't be, and stays at the table", async () => {
  const { GroupOrderStore, OrderingContextStore } = await openTestTable();
  await act(() => GroupOrderStore.createGroup({ name: "Lunch" }));
  await goTo("OrderSettingsSheet");
  await fireEvent.press(await screen.findByRole("button", { name: "Pick up" }));
  await fireEvent.press(button("Save and continue"));
  await screen.findByText("Unable to change order details while in a group");
  expect(navigationService.getCurrentRoute()).toBe("OrderSettingsSheet");
  expect(OrderingContextStore).toMatchObject({ isDineIn: true, fulfilment: { tableNumber: "12" } });
});

test.each([
  { hasHandedIn: false, text: /your order will not be added/ },
  { hasHandedIn: true, text: /What your host already has from you stays/ },
])("a guest who has handed in an order ($hasHandedIn) and would leave reads: $text", async (given) => {
  const { GroupOrderStore, joinClub } = await openTestTable();
  await joinClub();
  if (given.hasHandedIn) GroupOrderStore.noteHandIn();
  await goTo("GroupOrderSheet");
  await fireEvent.press(await screen.findByRole("button", { name: "Leave group" }));
  expect(jest.mocked(Alert.alert).mock.lastCall?.[1]).toMatch(given.text);
  await goTo("GroupOrderLeaveModal");
  await screen.findByText(given.text);
});

test("a guest leaves only once they have confirmed it, and keeps the table", async () => {
  const { GroupOrderStore, OrderingContextStore, joinClub } = await openTestTable();
  await joinClub();
  await goTo("GroupOrderSheet");
  await fireEvent.press(await screen.findByRole("button", { name: "Leave group" }));
  const [stay, leave] = jest.mocked(Alert.alert).mock.lastCall?.[2] ?? [];
  expect([stay, leave]).toMatchObject([
    { text: "Stay", style: "cancel" },
    { text: "Leave group", style: "destructive" },
  ]);

  await act(async () => stay?.onPress?.());
  expect(GroupOrderStore.isInGroup).toBe(true);
  await act(async () => leave?.onPress?.());
  await waitForRoute("Home");
  expect(OrderingContextStore).toMatchObject({ isGeneral: true, fulfilment: { tableNumber: "3" } });
  expect(groupEvents()).toEqual([["Group Order Group Left", { name: "Book club" }]]);
});

describe("the older pages", () => {
  test("take blanks for a name, and a second set-up leaves the host's group as it is", async () => {
    const { GroupOrderStore, server } = await openTestTable();
    await goTo("GroupOrderTypeModal");
    await choose(/Everyone chooses/);
    await type("Group name", "L");
    await type("Group name", "");
    expect(screen.getByText(/enter a group name/)).toBeVisible();
    await invite(" ");
    await waitForRoute("GroupOrderShare");
    await fireEvent.press(await screen.findByRole("button", { name: "Close" }));
    await waitForRoute("Home");

    const { id } = GroupOrderStore;
    await goTo("GroupOrderTypeModal");
    await invite("Another");
    await screen.findByText(/already in a group order/);
    expect(server.received("createGroup")).toHaveLength(1);
    expect(GroupOrderStore).toMatchObject({ id, name: " ", isHost: true });
    expect(GroupOrderStore.groupCartsPollingId).not.toBeNull();
  });

  test("make way for the quiz", async () => {
    await openTestTable();
    await goTo("GroupOrderTypeModal");
    await choose(/You choose/);
    await fireEvent.press(button("Continue"));
    await waitForRoute("RecommendationEngineSheet");
    await act(() => navigationService.goBack());
    await waitForRoute("Home");
  });

  test("let a guest leave, and have nothing to show without a group", async () => {
    const { GroupOrderStore, joinClub } = await openTestTable();
    await joinClub();
    await goTo("GroupOrderLeaveModal");
    await fireEvent.press(await screen.findByRole("button", { name: "Leave group" }));
    await waitForRoute("Home");
    expect(GroupOrderStore.isInGroup).toBe(false);

    for (const name of ["GroupOrderLeaveModal", "GroupOrderShare"] as const) {
      await goTo(name);
      await waitForRoute("Home");
    }
  });
});

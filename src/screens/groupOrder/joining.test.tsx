/*
 * Follows guests from an invitation's link to the menu, or to the reason why they can't join.
 * Answers from the test server can be held back, which makes the moments between request and
 * answer testable. Several tests begin in a group already, because an invitation must not cost the
 * guest the group they are in.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { applySnapshot } from "mobx-state-tree";
import { navigationService } from "@/navigation/navigationService";
import { analytics } from "@/services/analytics";
import { openTestTable } from "../../../testing/openTestTable";
import { arriveAt, button, goTo, press } from "../../../testing/steps";

/**
 * Waits for the field, as it appears only after the group has been looked up.
 */
const nameField = () => screen.findByLabelText("Your name field");
const followLink = (group: string) => goTo("Join", { group });

afterEach(() => {
  jest.restoreAllMocks();
  // One test below switches to fake timers; left on, they would stall the tests after it.
  jest.useRealTimers();
});

test("a member joins under the name that they type, and gets the menu once it has come", async () => {
  const { GroupOrderStore, server } = await openTestTable();
  const track = jest.spyOn(analytics, "track");
  // Set before the link is opened, so that the lookup already finds the group at this restaurant.
  server.world.groups[0]!.restaurantId = "163";
  await followLink("club");
  // The field comes filled in, and the guest may replace the name.
  expect(await nameField()).toHaveDisplayValue("Mia");
  await fireEvent.changeText(await nameField(), "");
  expect(screen.getByText("Please enter your name to join the group order")).toBeVisible();
  expect(button("Join Group Order")).toBeDisabled();

  await fireEvent.changeText(await nameField(), "Mimi");
  const menu = server.holdNext("getMenu");
  await press("Join Group Order");
  // Waits until the menu has been asked for. Only then does the disabled button show that joining
  // waits for the menu.
  await act(() => menu.asked);
  expect(button("Join Group Order")).toBeDisabled();
  menu.release();
  await arriveAt("Menu");
  expect(GroupOrderStore).toMatchObject({ id: "club", inviteeName: "Mimi" });
  expect(track).toHaveBeenCalledWith("Group Order Group Joined", {
    groupName: "Book club",
    inviteeName: "Mimi",
  });
});

test.each([
  { link: "wrong", isHost: false, text: /Couldn't find your group/ },
  { link: "choir", isHost: false, text: /not accepting orders/ },
  { link: "club", isHost: true, text: /You are a host/ },
])("the link $link reads $text, and leads back", async ({ link, isHost, text }) => {
  const { GroupOrderStore, server } = await openTestTable();
  // Closes the group that the link "choir" leads to; the other two rows don't use it.
  server.world.groups[1]!.status = "order-placed";
  if (isHost) await act(() => GroupOrderStore.createGroup({ name: "Lunch" }));
  await followLink(link);
  await screen.findByText(text);
  await press("Take me back");
  await arriveAt("Home");
  // The host still has their group after the refusal, and the others haven't entered one.
  expect(GroupOrderStore.isInGroup).toBe(isHost);
});

test("after 15 seconds the guest stops waiting, and a late answer changes nothing", async () => {
  const { GroupOrderStore, server } = await openTestTable();
  // The timers left real are those that promises and the held answer may rely on. Faking them too
  // could keep the test from moving on.
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ["nextTick", "setImmediate", "queueMicrotask"] });
  const answer = server.holdNext("group");
  await followLink("club");
  await screen.findByText("Hang tight!");
  // The request has to be on its way before the clock moves, or the late answer would not be late.
  await act(() => answer.asked);
  // As long as the limit in `Join`, so the timer fires and sets the outcome while the answer is
  // still held.
  await act(() => jest.advanceTimersByTime(15_000));
  answer.release();
  // The late answer has been dealt with once loading ends. Checking earlier would miss a change
  // that it might bring.
  await waitFor(() => expect(GroupOrderStore.loading).toBe(false));

  expect(screen.getByText("The request timed out. Please try again.")).toBeVisible();
  expect(navigationService.getCurrentRoute()).toBe("Join");
});

// Two ways out of a second invitation: closing it, or trying to join and being refused.
test.each([{ buttons: ["close"] }, { buttons: ["Join Group Order", "Take me back"] }])(
  "a guest who presses $buttons on a second invitation stays in their group",
  async ({ buttons }) => {
    const { GroupOrderStore, OrderingContextStore, joinClub } = await openTestTable();
    await joinClub();
    await followLink("choir");
    await screen.findByText("Join Choir");
    for (const name of buttons) await press(name);

    await arriveAt("Home");
    // The invitation is gone, while the first group and the guest's name in it are untouched.
    expect(GroupOrderStore).toMatchObject({ id: "club", inviteeName: "Mimi", hasInvite: false });
    expect(OrderingContextStore).toMatchObject({ isGroup: true, fulfilment: { tableNumber: "3" } });
  },
);

test.each(["host", "guest"])("a %s whose group order is done can join the next group", async (role) => {
  const { CartStore, GroupOrderStore, OrderStore, joinClub } = await openTestTable();
  if (role === "host") await act(() => GroupOrderStore.createGroup({ name: "Lunch" }));
  else await joinClub();
  // As when the confirmation opens.
  await act(() => {
    // Puts the cart into its submitted state directly, without going through an order.
    applySnapshot(CartStore, { submitted: true });
    OrderStore.clearPlacedCart();
  });
  await followLink("choir");
  await press("Join Group Order");
  await arriveAt("Menu");

  // As when the cart is opened.
  await act(() => OrderStore.startNextOrder());
  expect(GroupOrderStore).toMatchObject({ id: "choir", isGroupInvitee: true });
});

test("a guest who opens their group's link again goes on in that group, by a new name if they like", async () => {
  const { GroupOrderStore, joinClub } = await openTestTable();
  await joinClub();
  await followLink("club");
  await press("Join Group Order");
  await arriveAt("Menu");
  // The name is the one offered in the form and replaces the one used at the first joining. The
  // group's id stays the same.
  expect(GroupOrderStore).toMatchObject({ id: "club", inviteeName: "Mia", hasInvite: false });
});

test("a second link takes the place of an invitation that is still open", async () => {
  await openTestTable();
  await followLink("club");
  await screen.findByText("Join Book club");
  // Opened while the first invitation is still showing. `Join` is keyed by the group's id, so the
  // second lookup starts with no outcome.
  await followLink("choir");
  await screen.findByText("Join Choir");
  await press("close");
  await arriveAt("Home");
});

test.each(["Join", "GroupOrderJoinModal"] as const)("%s closes without an invitation", async (name) => {
  await openTestTable();
  // No parameters are passed: `Join` finds no group to look up, and the question for the name has
  // no invitation.
  await goTo(name);
  await arriveAt("Home");
});

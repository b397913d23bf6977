import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { when } from "mobx";
import { navigationService } from "@/navigation/navigationService";
import { Auth } from "@/services/auth";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, button, goBack, goTo, press } from "../../../testing/steps";

const { getCurrentRoute } = navigationService;
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

/** The spin's timers wait for `pass`. */
async function openWheel() {
  const flags = { "show-order-settings-on-menu-screen": false };
  const app = await openTestScreens({ member: "mia@example.com", flags });
  const { CompetitionStore, OrderingContextStore } = app.stores;
  await when(() => !CompetitionStore.loading);
  // By its clock the prize ends.
  await act(() => OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" }));
  await goTo("SpinToWin");
  await screen.findByText("Give it a spin!");
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });

  /** From the press until the wheel begins to run out. */
  async function waitForAnswer() {
    const answer = app.server.holdNext("enterCompetition");
    await pass(3700);
    await answer.asked;
    const entries = CompetitionStore.competition?.entries;
    answer.release();
    await act(() => when(() => CompetitionStore.competition?.entries !== entries));
  }

  const endSession = () =>
    act(async () => {
      await Auth.signOut();
      app.stores.clearSessionData();
    });
  return { ...app, endSession, waitForAnswer };
}

test("however often it is pressed, a spin spends one entry, and each 'Spin again' one more", async () => {
  const { server, waitForAnswer } = await openWheel();
  // Both before the screen has drawn again.
  const { onClick } = button("Spin").props;
  await act(async () => [onClick({}), onClick({})]);
  await waitForAnswer();
  await pass(2900);
  await fireEvent.press(button("Spin"));
  expect(getCurrentRoute()).toBe("SpinToWin");
  await pass(100);
  expect(screen.getByTestId("promotion-card")).toHaveTextContent(
    "Free Cola 375mlWon on the wheelExpires March 26",
  );

  await press("Spin again (2)");
  await waitForAnswer();
  await pass(3000);
  expect(screen.getByText("Ahhh so close!")).toBeVisible();

  await press("Spin again (1)");
  await waitForAnswer();
  await pass(3000);
  expect(
    screen.getByText("Your $50 e-gift card will be sent to you via email at mia@example.com"),
  ).toBeVisible();
  expect(screen.queryByText(/Spin again/)).toBeNull();
  await press("Close");
  expect(getCurrentRoute()).toBe("Menu");
  expect(server.received("enterCompetition")).toHaveLength(3);
});

test.each([
  { way: "the cross", leave: () => press("Dismiss") },
  { way: "the system's back", leave: goBack },
])("$way leads to a wheel at rest", async ({ leave }) => {
  const { waitForAnswer } = await openWheel();
  await goTo("SpinToWin", { startSpin: true });
  await waitForAnswer();
  await pass(3000);

  await leave();
  await pass(1000);
  expect(button("Spin")).toBeEnabled();
});

describe("after the last spin", () => {
  async function spendLastSpin() {
    const { server, stores, waitForAnswer } = await openWheel();
    const mia = server.world.members[0]!;
    mia.competitionEntries = 1;
    await press("Spin");
    await waitForAnswer();
    await pass(3000);
    expect(screen.getByText("You’re a winner")).toBeVisible();
    return { mia, stores };
  }

  test("the system's back leads past the wheel", async () => {
    await spendLastSpin();
    await goBack();
    expect(getCurrentRoute()).toBe("Home");
  });

  test("new ones bring the wheel back in the outcome's place", async () => {
    const { mia, stores } = await spendLastSpin();
    mia.competitionEntries = 1;
    await act(() => stores.CompetitionStore.loadCompetition());
    await press("Dismiss");
    expect(getCurrentRoute()).toBe("SpinToWin");

    await goBack();
    expect(getCurrentRoute()).toBe("Home");
  });
});

test("a member who leaves in the middle has the prize, and no screen opens", async () => {
  const { stores, waitForAnswer } = await openWheel();
  await press("Spin");
  await press("Back");
  await waitForAnswer();
  await pass(4000);

  expect(getCurrentRoute()).toBe("Home");
  expect(stores.OfferStore.allOffers.map(({ name }) => name)).toContain("Free Cola 375ml");
});

test.each([
  { answer: { errors: [{ message: "All prizes have been won" }] }, text: "All prizes have been won" },
  {
    answer: { data: { enterCompetition: null } },
    text: "An error occurred when trying to claim your prize. Please try again.",
  },
])("a failed spin says: $text", async ({ answer, text }) => {
  const { server } = await openWheel();
  server.answerNext("enterCompetition", answer);
  await press("Spin");
  await pass(3700);

  await waitFor(() => expect(getCurrentRoute()).toBe("SpinToWinLose"), { timeout: 60_000, interval: 100 });
  expect(screen.getByText("Oops!!")).toBeVisible();
  expect(screen.getByText(text)).toBeVisible();
  expect(button("Spin again (3)")).toBeVisible();
});

test("a session that ends during a spin leads to the sign-in, and from there back to the wheel", async () => {
  const { endSession } = await openWheel();
  await press("Spin");
  await pass(2000);
  await endSession();
  expect(getCurrentRoute()).toBe("Login");
  expect(navigationService.getCurrentParams()).toEqual({ landingScreen: "SpinToWin" });
});

test("a sign-out leaves a prize without its address, and then leads to the sign-in", async () => {
  const { endSession } = await openWheel();
  await press("Spin");
  await pass(2000);
  const prize = { handle: "grandPrize", prizeName: "A feast", prizeType: "grandPrize" };
  await goTo("SpinToWinSuccess", { prize });
  expect(screen.getByText("You’ve won the major prize")).toBeVisible();
  expect(screen.getByText(/via your email at mia@example.com$/)).toBeVisible();

  await endSession();
  expect(screen.getByText(/via your email$/)).toBeVisible();
  await goBack();
  expect(getCurrentRoute()).toBe("Login");
});

test.each(["SpinToWinSuccess", "SpinToWinLose"] as const)("%s without an outcome goes back", async (name) => {
  await openTestScreens();
  await goTo(name);
  await arriveAt("Home");
});

test("a guest is asked to sign in, and gets no wheel to spin", async () => {
  await openTestScreens();
  await goTo("SpinToWin");
  await arriveAt("Login");
  expect(navigationService.getCurrentParams()).toEqual({ landingScreen: "SpinToWin" });
});

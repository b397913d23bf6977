/*
 * Runs the splash against real stores and a mocked update service, moving a fake clock by exact
 * steps. One part checks when the splash fades out, the other when the app restarts into an update
 * and what holds that restart back. Times are counted from the first render.
 */
import { act, render, screen } from "@testing-library/react-native";
import { ORDER_STATUS } from "@/constants";
import { updates } from "@/platform/updates";
import { updatesStandIn } from "@/platform/updates/index.web";
import type { RootStore } from "@/stores/RootStore";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../../testing/openTestApp";
import { AnimatedSplashScreen } from "./AnimatedSplashScreen";

jest.mock("@/platform/bootSplash", () => require("@/platform/bootSplash/index.web"));
jest.mock("@/platform/updates", () => require("@/platform/updates/index.web"));

/**
 * The tests count on the mocked download ending at this moment.
 */
const DOWNLOAD_MS = 3000;
const burger = "1000401";

/**
 * The update is published before the render, so that the splash finds it on its first check. Fake
 * timers start only once the app is open and the menu loaded, which makes the first render time
 * zero. finishStart then draws the same tree again as initialized.
 */
async function openSplash({ hasUpdate = false } = {}) {
  const { stores } = await openTestApp();
  await stores.MenuStore.loadMenu();
  if (hasUpdate) await updatesStandIn.publish();
  jest.useFakeTimers();
  const draw = (isAppInitialized: boolean) => (
    <RootStoreProvider value={stores}>
      <AnimatedSplashScreen isAppInitialized={isAppInitialized} />
    </RootStoreProvider>
  );
  const { rerender } = await render(draw(false));
  return { stores, finishStart: () => rerender(draw(true)) };
}

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const isSplashShown = () => screen.queryByTestId("splash-screen") !== null;

// Withdraws the published update too, or the next test would start with one waiting.
afterEach(async () => {
  jest.restoreAllMocks();
  await updatesStandIn.withdraw();
  jest.useRealTimers();
});

// A start of 1 second still waits for the 3-second minimum; one of 8 seconds is past it and fades
// at once. The fade lasts 400 ms: the splash is still there after 390 and gone 10 later.
test.each([
  { initializedAfter: 1000, fadesAfter: 3000 },
  { initializedAfter: 8000, fadesAfter: 8000 },
])("started after $initializedAfter ms, it fades out after $fadesAfter ms", async (times) => {
  const { finishStart } = await openSplash();
  await pass(times.initializedAfter);
  await finishStart();
  await pass(times.fadesAfter - times.initializedAfter);
  await pass(390);
  expect(isSplashShown()).toBe(true);
  await pass(10);
  expect(isSplashShown()).toBe(false);
});

test("an update holds the splash, and the app restarts into it 2 seconds after the download", async () => {
  const restart = jest.spyOn(updates, "restart");
  const { finishStart } = await openSplash({ hasUpdate: true });
  await finishStart();
  await pass(DOWNLOAD_MS + 1990);
  expect(screen.getByText("Updating...")).toBeTruthy();
  expect(restart).not.toHaveBeenCalled();

  await pass(10);
  expect(restart).toHaveBeenCalledTimes(1);
});

// Each case puts the stores into a state in which a restart would lose something the guest is
// doing.
test.each<{ what: string; begin: (stores: RootStore) => unknown }>([
  {
    what: "an order is being paid",
    begin: ({ OrderStore }) => OrderStore.setStatus(ORDER_STATUS.PAYMENT_CHALLENGED),
  },
  {
    what: "the cart holds a line",
    begin: ({ CartStore }) => CartStore.addOrderItem({ product: `PICK_UP-274-${burger}` }),
  },
  {
    what: "an order is being confirmed",
    begin: ({ OrderConfirmationState }) => OrderConfirmationState.update({ fulfilment: { type: "PICK_UP" } }),
  },
  {
    what: "the member hosts a group",
    begin: async ({ GroupOrderStore, OrderingContextStore }) => {
      OrderingContextStore.updateSettings({ orderType: "DINE_IN", restaurantId: "274", tableNumber: "7" });
      await GroupOrderStore.createGroup({ name: "Family" });
    },
  },
])("the restart waits while $what, and the splash doesn't wait for it", async ({ begin }) => {
  const restart = jest.spyOn(updates, "restart");
  const { finishStart, stores } = await openSplash({ hasUpdate: true });
  await finishStart();
  // One second into the two-second delay, so the restart is already due when the guest gets busy.
  await pass(DOWNLOAD_MS + 1000);
  await act(async () => begin(stores));
  await pass(60_000);
  expect(restart).not.toHaveBeenCalled();
  expect(isSplashShown()).toBe(false);

  // With the session cleared, the splash comes back and the full two seconds are counted again:
  // still shown after one, restarted after two.
  await act(() => stores.OrderStore.clearSessionData());
  await pass(1000);
  expect(screen.getByText("Updating...")).toBeVisible();
  await pass(1000);
  expect(restart).toHaveBeenCalledTimes(1);
});

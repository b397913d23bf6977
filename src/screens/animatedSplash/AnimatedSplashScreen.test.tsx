import { act, render, screen } from "@testing-library/react-native";
import { ORDER_STATUS } from "@/constants";
import { updates } from "@/platform/updates";
import { updatesStandIn } from "@/platform/updates/index.web";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../../testing/openTestApp";
import { AnimatedSplashScreen } from "./AnimatedSplashScreen";

jest.mock("@/platform/bootSplash", () => require("@/platform/bootSplash/index.web"));
jest.mock("@/platform/updates", () => require("@/platform/updates/index.web"));

const DOWNLOAD_MS = 3000;

async function openSplash({ hasUpdate = false } = {}) {
  const { stores } = await openTestApp();
  if (hasUpdate) await updatesStandIn.publish();
  jest.useFakeTimers();
  const draw = (isAppInitialized: boolean) => (
    <RootStoreProvider value={stores}>
      <AnimatedSplashScreen isAppInitialized={isAppInitialized} />
    </RootStoreProvider>
  );
  const { rerender } = await render(draw(false));
  return { OrderStore: stores.OrderStore, finishStart: () => rerender(draw(true)) };
}

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const isSplashShown = () => screen.queryByTestId("splash-screen") !== null;

afterEach(async () => {
  jest.restoreAllMocks();
  await updatesStandIn.withdraw();
  jest.useRealTimers();
});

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

test("the restart waits while an order is being paid", async () => {
  const restart = jest.spyOn(updates, "restart");
  const { OrderStore } = await openSplash({ hasUpdate: true });
  await pass(DOWNLOAD_MS + 1000);
  await act(() => OrderStore.setStatus(ORDER_STATUS.PROCESSING));
  await pass(60_000);
  expect(restart).not.toHaveBeenCalled();

  await act(() => OrderStore.setStatus(ORDER_STATUS.NEW));
  await pass(2000);
  expect(restart).toHaveBeenCalledTimes(1);
});

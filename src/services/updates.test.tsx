import { act, render, screen } from "@testing-library/react-native";
import { observer } from "mobx-react-lite";
import { Text } from "react-native";
import { updates } from "@/platform/updates";
import { updatesStandIn } from "@/platform/updates/index.web";
import { reloadAsync, useAirpatchUpdates } from "./updates";

jest.mock("@/platform/updates", () => require("@/platform/updates/index.web"));

const DOWNLOAD_MS = 3000;

const State = observer(function State({ canRestart }: { canRestart: boolean }) {
  const state = useAirpatchUpdates({ canRestart: () => canRestart });
  const names = Object.entries(state).flatMap(([name, isTrue]) => (isTrue ? [name] : []));
  return <Text>{names.join(", ") || "nothing yet"}</Text>;
});

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  jest.restoreAllMocks();
  await updatesStandIn.withdraw();
  jest.useRealTimers();
});

test("an update is pending only while the app may restart", async () => {
  await updatesStandIn.publish();
  const { rerender } = await render(<State canRestart={false} />);
  await pass(0);
  expect(screen.getByText("isUpdateAvailable, isDownloading")).toBeTruthy();
  await pass(DOWNLOAD_MS);
  expect(screen.getByText("hasCheckedForUpdates, isUpdateAvailable")).toBeTruthy();

  await rerender(<State canRestart />);
  expect(screen.getByText("hasCheckedForUpdates, isUpdateAvailable, isUpdatePending")).toBeTruthy();
});

test.each([
  { trouble: "the check fails", arrange: () => jest.spyOn(updates, "check").mockRejectedValue(new Error()) },
  {
    trouble: "the check never ends",
    arrange: () => jest.spyOn(updates, "check").mockReturnValue(new Promise(() => {})),
  },
  { trouble: "the download fails", arrange: () => updatesStandIn.publish({ failsAt: "download" }) },
  {
    trouble: "the download never ends",
    arrange: async () => {
      await updatesStandIn.publish();
      jest.spyOn(updates, "download").mockReturnValue(new Promise(() => {}));
    },
  },
])("when $trouble, the app goes on as if there were no update", async ({ arrange }) => {
  await arrange();
  await render(<State canRestart />);
  await pass(60_000);
  expect(screen.getByText("hasCheckedForUpdates")).toBeTruthy();
});

test("when the restart fails, the app goes on as if there were no update", async () => {
  await updatesStandIn.publish({ failsAt: "restart" });
  await render(<State canRestart />);
  await pass(DOWNLOAD_MS);
  expect(screen.getByText(/isUpdatePending/)).toBeTruthy();

  await act(reloadAsync);
  expect(screen.getByText("hasCheckedForUpdates")).toBeTruthy();
});

test("a build that can't check signatures downloads nothing", async () => {
  jest.replaceProperty(updates, "isEnabled", false);
  const check = jest.spyOn(updates, "check");
  const download = jest.spyOn(updates, "download");
  await updatesStandIn.publish();

  await render(<State canRestart />);
  await pass(DOWNLOAD_MS);
  expect(screen.getByText("hasCheckedForUpdates")).toBeTruthy();
  expect(check).not.toHaveBeenCalled();
  expect(download).not.toHaveBeenCalled();
});

/*
 * Checks the three ends of a channel switch: a restart into the update, no update, and a failure.
 * `switchToDev01` replaces the platform's update calls with spies, draws the component and presses
 * the row for au-dev01. The service between the component and those calls is the real one, so the
 * order of its steps is tested too.
 */
import { fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { updates } from "@/platform/updates";
import { DevboxChannelSwitcher } from "./DevboxChannelSwitcher";

// This market and environment make au-dev03 the current channel, the one a failed switch has to
// come back to.
process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({ APP_ENVIRONMENT: "dev03", DAVIRE_MARKET: "au" });

const row = (name: string) => screen.getByRole("button", { name });

async function switchToDev01({ isAvailable = true, download = async () => {} }) {
  const setChannel = jest.spyOn(updates, "setChannel").mockResolvedValue();
  const restart = jest.spyOn(updates, "restart").mockResolvedValue();
  jest.spyOn(updates, "check").mockResolvedValue({ isAvailable });
  jest.spyOn(updates, "download").mockImplementation(download);
  await render(<DevboxChannelSwitcher />);
  expect(row("au-dev03 (current)")).toBeDisabled();
  await fireEvent.press(row("au-dev01"));
  return { setChannel, restart };
}

afterEach(() => jest.restoreAllMocks());

test("the app restarts into the channel's update, and no other row takes a press meanwhile", async () => {
  // Stands in until `download` is called; only then does the promise hand over its own `resolve`.
  let finish = () => {};
  const { restart } = await switchToDev01({
    download: () =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  });
  // Waiting for this message first makes sure the download is under way. Calling `finish` any
  // earlier would run the empty function and leave the promise pending.
  await screen.findByText("Downloading update from au-dev01…");
  expect(row("au-dev02")).toBeDisabled();
  expect(restart).not.toHaveBeenCalled();

  finish();
  await waitFor(() => expect(restart).toHaveBeenCalled());
});

test("a channel without an update stays in force", async () => {
  const { setChannel, restart } = await switchToDev01({ isAvailable: false });
  await screen.findByText(/^No new update on au-dev01 — /);
  // A single call means the former channel wasn't set again.
  expect(setChannel.mock.calls).toEqual([["au-dev01"]]);
  expect(restart).not.toHaveBeenCalled();
});

test("after a failure the app is back on its own channel", async () => {
  const { setChannel } = await switchToDev01({ download: () => Promise.reject(new Error("Bad signature")) });
  await screen.findByText("Failed to switch to au-dev01: Bad signature");
  // The second call puts the former channel back after the rejected download.
  expect(setChannel.mock.calls).toEqual([["au-dev01"], ["au-dev03"]]);
  expect(row("au-dev01")).toBeEnabled();
});

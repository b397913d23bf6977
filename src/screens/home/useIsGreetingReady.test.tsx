import { act, render, screen } from "@testing-library/react-native";
import { observer } from "mobx-react-lite";
import { Text } from "react-native";
import { AppReadyProvider } from "@/services/appReady";
import { SplashCoverContext } from "@/services/splashCover";
import { useIsGreetingReady } from "./useIsGreetingReady";

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const isGreeted = () => screen.queryByText("Ola") !== null;

const Greeting = observer(function Greeting({ name }: { name: string | null }) {
  return useIsGreetingReady(name) && <Text>Ola</Text>;
});

const draw = (name: string | null, isUnderSplash: boolean) => (
  <AppReadyProvider isAppInitialized>
    <SplashCoverContext value={isUnderSplash}>
      <Greeting name={name} />
    </SplashCoverContext>
  </AppReadyProvider>
);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  { comes: "under the splash", coveredName: "Mia" },
  { comes: "as it goes", coveredName: null },
])(
  "with a name that comes $comes the greeting stands at once, and with one that changes in sight after a second",
  async ({ coveredName }) => {
    const { rerender } = await render(draw(null, true));
    for (const ms of [1500, 300, 5000]) await pass(ms);
    await rerender(draw(coveredName, true));
    await pass(0);
    expect(isGreeted()).toBe(false);
    await rerender(draw("Mia", false));
    await pass(0);
    expect(isGreeted()).toBe(true);

    for (const name of [null, "Mia"]) {
      await rerender(draw(name, false));
      await pass(999);
      expect(isGreeted()).toBe(false);
      await pass(1);
      expect(isGreeted()).toBe(true);
    }
  },
);

test("when the splash goes early, the greeting waits until the app is ready", async () => {
  await render(draw("Mia", false));
  await pass(1500);
  await pass(299);
  expect(isGreeted()).toBe(false);
  // The second is for the headline's own timer.
  for (const ms of [1, 1]) await pass(ms);
  expect(isGreeted()).toBe(true);
});

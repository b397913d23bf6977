/*
 * Drives the wheel through wind-up, spin, outcome and rest under fake timers, and reads its angle
 * after each frame. A case collects its angles in one list, and the steps between them show
 * whether the speed jumps where the spin hands over to the run-out. The stages must keep this
 * order, since each starts from the angle that the last has left.
 */
import { render, screen } from "@testing-library/react-native";
import { getAnimatedStyle } from "react-native-reanimated";
import type { Market } from "@/constants";
import { MarketProvider } from "@/services/market";
import type { SpinStatus } from "./spinStates";
import { Wheel } from "./Wheel";

const FRAME_MS = 16;

/**
 * `degrees` counts whole turns too: 1120 is three turns and 40° more. The error case names a
 * prize, yet must stop where no prize does.
 */
type Case = { market: Market; outcome: SpinStatus; prize: string | null; spinMs: number; degrees: number };

beforeEach(() => jest.useFakeTimers());

test.each<Case>([
  { market: "au", outcome: "win", prize: "drink", spinMs: 2750, degrees: 1120 },
  { market: "nz", outcome: "win", prize: "chocolateMousse", spinMs: 3000, degrees: 1120 },
  { market: "nz", outcome: "win", prize: "drink", spinMs: 3200, degrees: 1060 },
  { market: "au", outcome: "win", prize: "grandPrize", spinMs: 3400, degrees: 1240 },
  { market: "nz", outcome: "lose", prize: null, spinMs: 9000, degrees: 1140 },
  { market: "au", outcome: "error", prize: "drink", spinMs: 2750, degrees: 1140 },
])(
  "$outcome of $prize in $market runs out to $degrees° without a jerk, and the next begins there",
  async ({ market, ...spin }) => {
    const wheel = (status: SpinStatus) => (
      <MarketProvider currentMarket={market}>
        <Wheel prizeType={spin.prize} status={status} />
      </MarketProvider>
    );
    const angles: number[] = [];
    // Frames are rounded up: 1100 ms take 69 of them, 1104 ms in all, enough for a wind-up of 1000
    // ms.
    async function watch(status: SpinStatus, duration: number) {
      await screen.rerender(wheel(status));
      for (let time = 0; time < duration; time += FRAME_MS) {
        jest.advanceTimersByTime(FRAME_MS);
        const { transform } = getAnimatedStyle(screen.getByTestId("wheel", { includeHiddenElements: true }));
        angles.push(Number(/"([^"]+)deg"/.exec(JSON.stringify(transform))?.[1]));
      }
    }

    await render(wheel("initial"));
    await watch("start", 1100);
    expect(angles.at(-1)).toBeCloseTo(-10);
    const spinBegins = angles.length;
    await watch("spin", spin.spinMs);
    const runOutBegins = angles.length - spinBegins;
    await watch(spin.outcome, 3100);
    expect(angles.at(-1)).toBeCloseTo(spin.degrees);

    // As the eye has it: a whole turn is none, and a step back is nearly one.
    const steps = angles.slice(spinBegins).map((angle, frame) => {
      // The first step is measured from the wind-up's last angle, which lies just before the
      // slice.
      const step = angle - (angles[spinBegins + frame - 1] ?? 0);
      return ((step % 360) + 360) % 360;
    });
    // A turn takes 900 ms, so one frame is 6.4°.
    const fullSpeed = (360 / 900) * FRAME_MS;
    // Full speed is reached and not exceeded, within 0.05°. A step back would show up here as
    // almost 360.
    expect(Math.max(...steps)).toBeCloseTo(fullSpeed, 1);
    expect(steps[runOutBegins + 2]).toBeCloseTo(fullSpeed, 0);

    await watch("initial", 100);
    expect(angles.at(-1)).toBeCloseTo(spin.degrees);
    await watch("start", 1100);
    expect(angles.at(-1)).toBeCloseTo(spin.degrees - 10);
  },
);

import { createAtom } from "mobx";

const MINUTE = 60_000;

let lastTick = 0;
let timer: ReturnType<typeof setTimeout>;

const clock = createAtom("minuteNow", startClock, () => clearTimeout(timer));

/**
 * The time. A derived value or a drawn component that asks is run again at each whole minute, and reads the
 * moment of the last tick; everybody else gets the exact time.
 */
export function minuteNow(): number {
  return clock.reportObserved() ? lastTick : Date.now();
}

export function msUntilNextMinute(): number {
  return MINUTE - (Date.now() % MINUTE);
}

/** Works out each delay afresh, so that the ticks stay on the minute, even after the device slept. */
function startClock() {
  lastTick = Date.now();
  timer = setTimeout(() => {
    startClock();
    clock.reportChanged();
  }, msUntilNextMinute());
}

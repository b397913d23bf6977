import { createAtom } from "mobx";

const MINUTE = 60_000;

let lastTick = 0;
/** Runs while somebody is shown the time. */
let timer: ReturnType<typeof setTimeout> | undefined;

const clock = createAtom("minuteNow", startClock, stopClock);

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

/** For an app that comes back: its timers stood still meanwhile, and all its screens with them. */
export function catchUpWithClock(): void {
  if (timer !== undefined) tick();
}

/** Works out each delay afresh, so that the ticks stay on the minute, even after the device slept. */
function startClock() {
  lastTick = Date.now();
  timer = setTimeout(tick, msUntilNextMinute());
}

function tick() {
  stopClock();
  startClock();
  clock.reportChanged();
}

function stopClock() {
  clearTimeout(timer);
  timer = undefined;
}

import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import { onReactionError } from "mobx";

type Run = () => unknown;
type Measure = (run: Run) => Promise<number>;

const WARM_UP_RUNS = 5;
const RUNS = 20;

// What a bench draws may fail after a change: then it shall not measure the failure.
onReactionError(() => process.exit(1));
setFlagsFromString("--expose-gc");
const collectGarbage: () => void = runInNewContext("gc");

let earlierComparisons = Promise.resolve();
let comparisonsLeft = 0;

/**
 * Measures two ways side by side and prints how much of the reference the first one takes. Machines differ, so only
 * this ratio counts. Where it is above the goal, the bench ends with an error.
 */
export function compare(
  name: string,
  measured: Run,
  reference: Run,
  goal: number,
  measure: Measure = time,
): void {
  comparisonsLeft += 1;
  earlierComparisons = earlierComparisons.then(async () => {
    const ours: number[] = [];
    const theirs: number[] = [];
    for (let run = 0; run < WARM_UP_RUNS + RUNS; run += 1) {
      // Whoever comes second finds a warmer machine, so they take turns.
      if (run % 2) ours.push(await measure(measured));
      theirs.push(await measure(reference));
      if (run % 2 === 0) ours.push(await measure(measured));
    }
    report(name, median(ours.slice(WARM_UP_RUNS)) / median(theirs.slice(WARM_UP_RUNS)), goal);
    comparisonsLeft -= 1;
    // The stores' timers would keep the process running.
    if (comparisonsLeft === 0) process.exit();
  });
}

/** Prints a figure beside its goal. Where it is above that, the bench ends with an error. */
export function report(name: string, figure: number, goal: number): void {
  const isMet = figure <= goal;
  if (!isMet) process.exitCode = 1;
  console.log(`${isMet ? "met   " : "MISSED"} ${figure.toFixed(2)} of ${goal.toFixed(2)}  ${name}`);
}

/** Milliseconds that a run takes. */
export const time: Measure = async (run) => {
  // Otherwise one run would pay for what another left behind.
  collectGarbage();
  const start = performance.now();
  await run();
  return performance.now() - start;
};

/** Bytes that the result of a run keeps. */
export const memory: Measure = async (run) => {
  collectGarbage();
  const before = process.memoryUsage().heapUsed;
  const result = await run();
  collectGarbage();
  const kept = process.memoryUsage().heapUsed - before;
  // Naming the result after the measurement keeps it until then.
  return result === undefined ? 0 : kept;
};

export function median(values: number[]): number {
  return values.toSorted((one, other) => one - other)[Math.floor(values.length / 2)] ?? Number.NaN;
}

import { flow } from "mobx-state-tree";

/**
 * `flow` that goes no further than where it waits once it isn't wanted any more. Not even its `finally` runs then.
 * `begin` is called for each run, and gives what tells whether that run is still wanted.
 */
export function flowWhile<Args extends unknown[], Next>(
  begin: () => () => boolean,
  run: (...args: Args) => Generator<PromiseLike<unknown>, void, Next>,
): (...args: Args) => Promise<void> {
  return flow(function* (...args: Args) {
    const isWanted = begin();
    const steps = run(...args);
    let step = steps.next();
    while (!step.done) {
      let resume: () => typeof step;
      try {
        const answer = yield step.value;
        resume = () => steps.next(answer);
      } catch (error) {
        resume = () => steps.throw(error);
      }
      if (!isWanted()) return;
      step = resume();
    }
  });
}

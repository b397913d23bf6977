import { flow, getRoot, type IAnyStateTreeNode, isAlive } from "mobx-state-tree";
import type { RootStore } from "./RootStore";

/**
 * `flow` for loading what belongs to the member: once they have signed out, or the store was closed, it goes no further
 * than where it waits, so that a late answer can't fill the emptied store. Not even its `finally` runs then.
 */
export function sessionFlow<Args extends unknown[], Next>(
  store: IAnyStateTreeNode,
  load: (...args: Args) => Generator<PromiseLike<unknown>, void, Next>,
): (...args: Args) => Promise<void> {
  return flow(function* (...args: Args) {
    const { MemberStore } = getRoot<RootStore>(store);
    const { endedSessions } = MemberStore;
    const steps = load(...args);
    let step = steps.next();
    while (!step.done) {
      let resume: () => typeof step;
      try {
        const answer = yield step.value;
        resume = () => steps.next(answer);
      } catch (error) {
        resume = () => steps.throw(error);
      }
      if (!isAlive(store) || MemberStore.endedSessions !== endedSessions) return;
      step = resume();
    }
  });
}

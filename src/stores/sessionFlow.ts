import { getRoot, type IAnyStateTreeNode, isAlive } from "mobx-state-tree";
import { flowWhile } from "./flowWhile";
import type { RootStore } from "./RootStore";

/**
 * `flow` for loading what belongs to the member: once they have signed out, or the store was closed, it goes no further
 * than where it waits, so that a late answer can't fill the emptied store. Not even its `finally` runs then.
 */
export function sessionFlow<Args extends unknown[], Next>(
  store: IAnyStateTreeNode,
  load: (...args: Args) => Generator<PromiseLike<unknown>, void, Next>,
): (...args: Args) => Promise<void> {
  return flowWhile(() => {
    const { MemberStore } = getRoot<RootStore>(store);
    const { endedSessions } = MemberStore;
    return () => isAlive(store) && MemberStore.endedSessions === endedSessions;
  }, load);
}

import { type IAnyStateTreeNode, isAlive } from "mobx-state-tree";

/**
 * Waits for a promise on behalf of a store. If the store is closed meanwhile, as at the end of a test, the work
 * that waits never goes on.
 */
export async function whileAlive<Value>(store: IAnyStateTreeNode, promise: Promise<Value>): Promise<Value> {
  await promise.catch(() => {});
  if (!isAlive(store)) await new Promise(() => {});
  return promise;
}

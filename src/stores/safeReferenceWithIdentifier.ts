import { type IAnyStateTreeNode, type IType, types } from "mobx-state-tree";

/**
 * A field that refers to data outside the state tree, such as a menu's product. It is set from an id or from the target
 * itself, and a snapshot holds the id. Reading it gives undefined while `find` has no target, and the target as soon
 * as it has one.
 */
export function safeReferenceWithIdentifier<Target extends { readonly id: string }>(
  find: (id: string, owner: IAnyStateTreeNode) => Target | undefined,
) {
  const reference = types.reference(types.frozen(), {
    get: (id, owner) => find(String(id), owner),
    set: (target) => target.id,
  });
  const acceptsTarget = types.snapshotProcessor(reference, {
    preProcessor: (value: string | { readonly id: string }) => (typeof value === "string" ? value : value.id),
  });
  // The library's types only know references that lead from one node of the tree to another.
  return acceptsTarget as IType<string | Target, string, Target | undefined>;
}

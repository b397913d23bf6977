import { getParent, getRoot, hasParent, type IAnyStateTreeNode, type IType, types } from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import type { Option } from "./Option";
import { Product } from "./Product";

/** A product of any loaded menu. */
export const productReference = safeReferenceWithIdentifier((id, owner): Product | undefined =>
  getMenuStore(owner)?.getLoadedProduct(id),
);

/** An option of any loaded menu. The product of the order line that holds the field is asked first. */
export const optionReference = safeReferenceWithIdentifier(
  (id, owner): Option | undefined =>
    getLineProduct(owner)?.getOptionById(id) ?? getMenuStore(owner)?.getLoadedOption(id),
);

/**
 * A field that refers to what the menus hold. It is set from an id or from the target itself, and a snapshot holds
 * the id. Reading it gives undefined while no menu holds the target, and the target as soon as one does.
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

/** A line that no store holds, such as one being put together, has no menus either. */
function getMenuStore(owner: IAnyStateTreeNode): RootStore["MenuStore"] | undefined {
  return getRoot<Partial<RootStore>>(owner).MenuStore;
}

/** Order line, choices, picks of a choice, pick. */
function getLineProduct(pick: IAnyStateTreeNode): Product | undefined {
  const line = hasParent(pick, 3) ? getParent<{ product?: unknown }>(pick, 3) : undefined;
  return line?.product instanceof Product ? line.product : undefined;
}

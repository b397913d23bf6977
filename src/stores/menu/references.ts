import { getParent, getRoot, hasParent, type IAnyStateTreeNode } from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import { safeReferenceWithIdentifier } from "../safeReferenceWithIdentifier";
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

/** A line that no store holds, such as one being put together, has no menus either. */
function getMenuStore(owner: IAnyStateTreeNode): RootStore["MenuStore"] | undefined {
  return getRoot<Partial<RootStore>>(owner).MenuStore;
}

/** Order line, choices, picks of a choice, pick. */
function getLineProduct(pick: IAnyStateTreeNode): Product | undefined {
  const line = hasParent(pick, 3) ? getParent<{ product?: unknown }>(pick, 3) : undefined;
  return line?.product instanceof Product ? line.product : undefined;
}

import { createContext, useContext } from "react";

export type GroupOrderCallbacks = {
  /** The invitation was closed by its own button. */
  onComplete?: () => void;
  /** The host chooses for all, with the quiz. */
  onShowRecEngine?: () => void;
};

/** What was last asked of the modal sheet: a new record each time. */
export type GroupOrderShowing = { callbacks: GroupOrderCallbacks; isWanted: boolean };

export type GroupOrderModal = { showGroupOrder(callbacks?: GroupOrderCallbacks): void; dismiss(): void };

export const GroupOrderModalContext = createContext<GroupOrderModal | null>(null);

/** Sets up a group order on a sheet that is no route. The menu opens `GroupOrderSheet` instead. */
export function useGroupOrderModal(): GroupOrderModal {
  const modal = useContext(GroupOrderModalContext);
  if (!modal) throw new Error("useGroupOrderModal must be used within a GroupOrderModalProvider");
  return modal;
}

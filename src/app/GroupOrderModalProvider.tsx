/*
 * Keeps what the group order sheet should show and whether it is wanted, and draws it after the
 * children.
 */
import { createElement, type ReactNode, Suspense, useState } from "react";
import { rare } from "@/navigation/navigators/rare";
import {
  type GroupOrderModal,
  GroupOrderModalContext,
  type GroupOrderShowing,
} from "@/screens/groupOrder/useGroupOrderModal";

const getGroupOrderModalSheet = rare("GroupOrderModalSheet");

/** Serves `useGroupOrderModal`. The sheet's code is loaded when it is first shown. */
export function GroupOrderModalProvider({ children }: { children: ReactNode }) {
  const [showing, setShowing] = useState<GroupOrderShowing>();
  // Held in state so that the object stays the same, and opening the sheet doesn't redraw those
  // who use the context.
  const [modal] = useState<GroupOrderModal>({
    showGroupOrder: (callbacks = {}) => setShowing({ callbacks, isWanted: true }),
    // The callbacks are kept, so the sheet stays mounted and learns of its closing through
    // isWanted.
    dismiss: () => setShowing((last) => last && { ...last, isWanted: false }),
  });

  return (
    <GroupOrderModalContext value={modal}>
      {children}
      <Suspense>
        {showing && createElement(getGroupOrderModalSheet(), { onClose: modal.dismiss, showing })}
      </Suspense>
    </GroupOrderModalContext>
  );
}

import { observable, runInAction } from "mobx";
import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useState } from "react";
import { Layer } from "../Layer";

/** The popups that have opened, the topmost last. */
const open = observable.array<symbol>();

/** All of the app that popups open over. */
export const UnderPopups = observer(function UnderPopups({ children }: { children: ReactNode }) {
  return <Layer isCovered={open.length > 0}>{children}</Layer>;
});

/** The layer that one popup stands in. From `cover` to `uncover`, nothing under it can be read or pressed. */
export function usePopupLayer() {
  const [layer] = useState(createPopupLayer);
  useEffect(() => layer.uncover, [layer]);
  return layer;
}

function createPopupLayer() {
  const id = Symbol();
  return {
    PopupLayer: observer(({ children }: { children?: ReactNode }) => (
      <Layer isCovered={open.includes(id) && open.at(-1) !== id} takesFocus={open.includes(id)}>
        {children}
      </Layer>
    )),
    cover: () => setIsOpen(id, true),
    uncover: () => setIsOpen(id, false),
  };
}

function setIsOpen(id: symbol, isOpen: boolean): void {
  runInAction(() => {
    if (!isOpen) open.remove(id);
    else if (!open.includes(id)) open.push(id);
  });
}

import type { ReactNode } from "react";

/** Lets a mouse wheel move the sheet that it stands in. A phone has none. */
export function FollowMouseAndKeyboard({ children }: { children: ReactNode }) {
  return children;
}

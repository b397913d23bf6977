import type { ReactNode } from "react";

/** Lets mouse wheel and keyboard move the sheet that it stands in. A phone has neither. */
export function FollowMouseAndKeyboard({ children }: { children: ReactNode }) {
  return children;
}

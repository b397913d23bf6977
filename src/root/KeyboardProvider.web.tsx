import type { ReactNode } from "react";

/** A browser makes room for the keyboard by itself. */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  return children;
}

import type { ReactNode } from "react";
import { useHasBeenFocused } from "@/components/ui/useHasBeenFocused";
import { useIsStartOver } from "@/services/splashCover";

/** Under the splash, a navigator that nobody has seen yet takes routes, but draws neither screens nor tab bar. */
export function DrawnWhenSeen({ children }: { children: ReactNode }) {
  const isStartOver = useIsStartOver();
  return useHasBeenFocused() || isStartOver ? children : null;
}

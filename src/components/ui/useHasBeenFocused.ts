import { useState } from "react";
import { useIsScreenFocused } from "./useIsScreenFocused";

/** All tabs live from the start: this tells whether anybody has seen the one around the caller yet. */
export function useHasBeenFocused(): boolean {
  const isFocused = useIsScreenFocused();
  const [hasBeenFocused, setHasBeenFocused] = useState(isFocused);
  if (isFocused && !hasBeenFocused) setHasBeenFocused(true);
  return hasBeenFocused;
}

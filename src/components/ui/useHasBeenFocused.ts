import { useState } from "react";
import { useOnlyInFront } from "./useOnlyInFront";

/** All tabs live from the start: this tells whether anybody has seen the one around the caller yet. */
export function useHasBeenFocused(): boolean {
  const [hasBeenFocused, setHasBeenFocused] = useState(false);
  const isFirstFocused = useOnlyInFront(!hasBeenFocused);
  if (isFirstFocused) setHasBeenFocused(true);
  return hasBeenFocused;
}

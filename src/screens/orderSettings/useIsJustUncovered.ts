import { useIsFocused } from "@react-navigation/native";
import { useState } from "react";
import { useTimeout } from "@/hooks/useTimeout";

export const DOUBLE_TAP_MS = 500;

/** True from when another screen covers this one until a double tap that closed the other is over. */
export function useIsJustUncovered(): boolean {
  const isFocused = useIsFocused();
  const [wasCovered, setWasCovered] = useState(false);
  if (!isFocused && !wasCovered) setWasCovered(true);
  useTimeout(() => setWasCovered(false), isFocused && wasCovered ? DOUBLE_TAP_MS : undefined);
  return wasCovered;
}

import { useEffect, useState } from "react";
import { screenReader } from "@/platform/screenReader";

/** Whether a phone's screen reader is on. A browser doesn't tell. */
export function useHasScreenReader(): boolean {
  const [isOn, setIsOn] = useState(false);
  useEffect(() => screenReader.watch(setIsOn), []);
  return isOn;
}

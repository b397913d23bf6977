import { useEffect } from "react";
import { useEffectEvent } from "./useEffectEvent";

/**
 * Calls the newest callback once, `delay` milliseconds after the first render or the last change of `delay` or `key`.
 * Never without a delay.
 */
export function useTimeout(callback: () => void, delay?: number, key?: unknown): void {
  const handleTimeout = useEffectEvent(callback);
  useEffect(() => {
    if (delay === undefined) return;
    const timer = setTimeout(() => handleTimeout(), delay);
    return () => clearTimeout(timer);
  }, [delay, key]);
}

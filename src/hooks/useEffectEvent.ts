import { useCallback, useInsertionEffect, useRef } from "react";

/**
 * One function that always calls the newest callback, for effects, timers and listeners.
 * Remove once React's own does so in a memoised component too, as every observer is: there 19.2 keeps the first.
 */
export function useEffectEvent<Args extends unknown[], Result>(
  callback: (...args: Args) => Result,
): (...args: Args) => Result {
  const newest = useRef(callback);
  useInsertionEffect(() => {
    newest.current = callback;
  });
  return useCallback((...args) => newest.current(...args), []);
}

import { useCallback, useEffect, useRef, useState } from "react";
import { localStorage } from "./localStorage";
import { logger } from "./logger";

type Held<Value> = Value | null | undefined;
type Update<Value> = Value | null | ((current: Held<Value>) => Value | null);

/**
 * A screen's own copy of a value kept on the device: undefined until it has been read. Another screen's write is not
 * seen. What the device fails to read or write is only logged.
 */
export function useLocalStorage<Value>(key: string, defaultValue: Value | null = null) {
  const [value, hold] = useState<Held<Value>>();
  const latest = useRef({ value, writes: 0 });
  // A default that is written in place is a new object at every draw.
  const defaultText = JSON.stringify(defaultValue);

  useEffect(() => {
    const { writes } = latest.current;
    let isWanted = true;
    localStorage.getItem<Value>(key).then(
      (stored) => {
        if (!isWanted || latest.current.writes !== writes) return;
        latest.current.value = stored ?? JSON.parse(defaultText);
        hold(latest.current.value);
      },
      (error) => logger.error(`Error getting stored item ${key}: `, { error }),
    );
    return () => {
      isWanted = false;
    };
  }, [key, defaultText]);

  /** Resolves once the device is done with it. */
  const setValue = useCallback(
    async (update: Update<Value>): Promise<void> => {
      const next = update instanceof Function ? update(latest.current.value) : update;
      latest.current = { value: next, writes: latest.current.writes + 1 };
      hold(next);
      try {
        await localStorage.setItem(key, next);
      } catch (error) {
        logger.error(`Error setting item ${key}: `, { error });
      }
    },
    [key],
  );

  return [value, setValue] as const;
}

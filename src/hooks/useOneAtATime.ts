import { useRef } from "react";

/** The task as a handler that ignores a press while the one before is at work, even before the next drawing. */
export function useOneAtATime(task: () => Promise<void>): () => void {
  const isRunning = useRef(false);

  return () => {
    if (isRunning.current) return;
    isRunning.current = true;
    task().finally(() => {
      isRunning.current = false;
    });
  };
}

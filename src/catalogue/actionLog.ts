import { observable, runInAction } from "mobx";

const MOST_ENTRIES = 100;

export type RecordedAction = { id: number; name: string; args: unknown[] };

/** What the shown story's handlers recorded, newest first. */
export const actionLog = observable.array<RecordedAction>([], { deep: false });

/** A handler that records each call under this name. */
export function action(name: string): (...args: unknown[]) => void {
  return (...args) =>
    runInAction(() => {
      actionLog.unshift({ id: (actionLog[0]?.id ?? 0) + 1, name, args });
      actionLog.splice(MOST_ENTRIES);
    });
}

export function clearActionLog(): void {
  runInAction(() => actionLog.clear());
}

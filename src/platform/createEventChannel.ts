/** Events by name, each with its payload: `EventChannel<{ onPaymentFail: { msg: string } }>`. */
export type EventChannel<Events> = {
  /** Returns what ends the listening. */
  listen<Name extends keyof Events>(event: Name, listener: (payload: Events[Name]) => void): () => void;
};

export function createEventChannel<Events>() {
  const listeners: { [Name in keyof Events]?: Set<(payload: Events[Name]) => void> } = {};

  return {
    listen<Name extends keyof Events>(event: Name, listener: (payload: Events[Name]) => void): () => void {
      const heard = listeners[event] ?? new Set();
      listeners[event] = heard.add(listener);
      return () => heard.delete(listener);
    },
    /** Tells whether anybody listens. */
    emit<Name extends keyof Events>(event: Name, payload: Events[Name]): boolean {
      const heard = listeners[event];
      for (const listener of heard ?? []) listener(payload);
      return !!heard?.size;
    },
  };
}

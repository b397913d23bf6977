export type FieldHandle = {
  /** Scrolls the field into view. */
  reveal: () => void;
  /** Only a field that is typed in has these two. `complete` does to its text what leaving the field does. */
  focus?: () => void;
  complete?: () => void;
};

/** The fields that a form shows at the moment, from its top down. */
export class FieldRegistry {
  private readonly order: string[];
  private readonly handles = new Map<string, FieldHandle>();
  private readonly listeners = new Set<() => void>();

  constructor(order: string[]) {
    this.order = order;
  }

  /** Returns what removes the field again. */
  add(name: string, handle: FieldHandle): () => void {
    this.handles.set(name, handle);
    this.notify();
    return () => {
      this.handles.delete(name);
      this.notify();
    };
  }

  list(): (FieldHandle & { name: string })[] {
    // "group.kids" stands where "group" does.
    const place = (name: string) => this.order.indexOf(name.replace(/\..*/, ""));
    return [...this.handles]
      .map(([name, handle]) => ({ name, ...handle }))
      .sort((a, b) => place(a.name) - place(b.name));
  }

  findNextInput(name: string): FieldHandle | undefined {
    const inputs = this.list().filter((field) => field.focus);
    return inputs[inputs.findIndex((field) => field.name === name) + 1];
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  private notify(): void {
    for (const listener of this.listeners) listener();
  }
}

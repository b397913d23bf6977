/** What services expect of a browser and Node lacks. */
class MemoryStorage implements Storage {
  private readonly entries = new Map<string, string>();
  [name: string]: unknown;
  get length() {
    return this.entries.size;
  }
  clear() {
    this.entries.clear();
  }
  getItem(key: string) {
    return this.entries.get(key) ?? null;
  }
  key(index: number) {
    return [...this.entries.keys()][index] ?? null;
  }
  removeItem(key: string) {
    this.entries.delete(key);
  }
  setItem(key: string, value: string) {
    this.entries.set(key, value);
  }
}

Object.assign(globalThis, {
  window: globalThis,
  // The identity client looks for its framework, and without one sets a timer to look again that nobody can stop.
  expo: {},
  localStorage: new MemoryStorage(),
  sessionStorage: new MemoryStorage(),
  navigator: {},
});

export type ScreenReader = {
  /** Speaks the text once. Without a screen reader nothing happens. */
  announce(text: string): void;
  /** Tells whether one is on, soon and at each change. Returns what ends that. */
  watch(onChange: (isOn: boolean) => void): () => void;
};

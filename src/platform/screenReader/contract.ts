export type ScreenReader = {
  /** Speaks the text once. Without a screen reader nothing happens. */
  announce(text: string): void;
  /** Tells soon if one is on, and each change. Returns what ends that. */
  watch(onChange: (isOn: boolean) => void): () => void;
};

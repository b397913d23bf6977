export type ScreenReader = {
  /** Speaks the text once. Without a screen reader nothing happens. */
  announce(text: string): void;
};

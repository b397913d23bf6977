/** What a dialog asks the user. */
export type Question = {
  title: string;
  text: string;
  /** What each button does, by its label. The main one stands first. */
  buttons: Record<string, () => void>;
  /** The user went away without pressing a button. */
  onLeave: () => void;
};

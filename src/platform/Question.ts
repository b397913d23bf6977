/** What a dialog asks the user. */
export type Question = {
  title: string;
  text: string;
  /** What each button does, by its label. The main one stands first. */
  buttons: Record<string, () => void>;
  /** Of the buttons that aren't plain, by their labels. */
  styles?: Record<string, "cancel" | "destructive" | undefined>;
  /** The user went away without pressing a button. */
  onLeave: () => void;
};

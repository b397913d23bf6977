/** Hands a text to other apps. */
export type Sharing = {
  /** Rejects unless the text is on the clipboard. */
  copy(text: string): Promise<void>;
  /** Resolves when the share sheet has closed, whatever was picked. Rejects when it can't be shown. */
  share(message: string): Promise<void>;
};

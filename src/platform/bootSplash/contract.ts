/** The picture that the phone itself shows until the app has something to show. */
export type BootSplash = {
  /** Does nothing once it is hidden. */
  hide(options: { fadeMs: number }): Promise<void>;
};

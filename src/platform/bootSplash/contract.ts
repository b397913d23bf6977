/** The picture that the phone itself shows until the app has something to show. */
export type BootSplash = {
  /** Otherwise it goes with the app's first frame, which is still empty. */
  keep(): Promise<unknown>;
  /** Does nothing once it is hidden. */
  hide(options: { fadeMs: number }): Promise<void>;
};

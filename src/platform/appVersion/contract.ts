/** Both are dotted numbers, such as "23.0.1". An update over the air changes only the second. */
export type AppVersion = {
  /** Of the installation, as the store shows it. */
  installed: string;
  /** Of the app's own code. */
  code: string;
};

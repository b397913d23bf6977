/** Proves to the ordering API that a person uses the app. */
export type Recaptcha = {
  initialize(siteKey: string): Promise<void>;
  /** A token that is good for one request of this action, such as "sign_in". */
  execute(action: string): Promise<string>;
};

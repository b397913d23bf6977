import type { StoreEnvironment } from "../environment";

/** Whether the device holds a member's session. Their profile may still have to come. */
export function isSomebodySignedIn(Auth: StoreEnvironment["Auth"]): Promise<boolean> {
  return Auth.currentAuthenticatedUser().then(
    () => true,
    () => false,
  );
}

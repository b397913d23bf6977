import { Auth } from "@/services/auth";

/** Whether the device holds a member's session. Their profile may still have to come. */
export function isSomebodySignedIn(): Promise<boolean> {
  return Auth.currentAuthenticatedUser().then(
    () => true,
    () => false,
  );
}

import { Auth } from "../auth";
import { logger } from "../logger";

/** The member's ID token. Undefined for a guest, and null when it can't be had. */
export async function getAuthToken(): Promise<string | null | undefined> {
  try {
    return (await Auth.currentSession()).getIdToken().getJwtToken();
  } catch (error) {
    logger.error("error getting token for websocket", { error });
    return null;
  }
}

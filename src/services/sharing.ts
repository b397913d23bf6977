import { sharing } from "@/platform/sharing";
import { logger } from "./logger";

/** Tells whether the text is on the clipboard now. */
export function copyText(text: string): Promise<boolean> {
  return succeeds(sharing.copy(text), "Text could not be copied");
}

/** Waits until the share sheet has closed, whatever was picked. False when it couldn't be shown. */
export function shareMessage(message: string): Promise<boolean> {
  return succeeds(sharing.share(message), "Share sheet could not be shown");
}

async function succeeds(attempt: Promise<void>, warning: string): Promise<boolean> {
  try {
    await attempt;
    return true;
  } catch (error) {
    logger.warn(warning, { error });
    return false;
  }
}

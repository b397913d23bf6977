import { passKit } from "@/platform/passKit";
import { logger } from "./logger";

/** A device that can't tell counts as one without Apple's wallet. */
export async function canAddApplePasses(): Promise<boolean> {
  try {
    return await passKit.canAddPasses();
  } catch (error) {
    logger.error("Failed to check PassKit.canAddPasses", { error });
    return false;
  }
}

/** Takes the pass file as base64 text. A failure is only logged. */
export async function addApplePassToWallet(encodedPkPass: string): Promise<void> {
  try {
    await passKit.addPass(encodedPkPass);
  } catch (error) {
    logger.error(`Error adding ApplePass: ${error}`);
  }
}

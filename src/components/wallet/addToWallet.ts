import { openUrl } from "@/services/links";
import { logger } from "@/services/logger";
import { addApplePassToWallet } from "@/services/passKit";
import type { DigitalWallet } from "@/stores/member/useDigitalWallet";

/** Hands the member's card to the wallet that it was made for. A failure is only logged. */
export async function addToWallet(pass: DigitalWallet): Promise<void> {
  if ("encodedPkPass" in pass) return addApplePassToWallet(pass.encodedPkPass);
  // Without the error: it quotes the link, and whoever has that has the card.
  await openUrl(pass.redirectUrl).catch(() => logger.warn("The wallet's link could not be opened"));
}

import { openUrl } from "@/services/links";
import { logger } from "@/services/logger";

/** In the browser or the dialler. A failure is only logged. */
export function openOutside(url: string): void {
  openUrl(url).catch((error) => logger.warn("Link of an order could not be opened", { error }));
}

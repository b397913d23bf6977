import { logger } from "@/services/logger";

/** Apple Pay belongs to another platform: no device here offers it. */
export function useApplePay(): () => void {
  return () => logger.error("apple pay not available on platform");
}

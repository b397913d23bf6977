import { braze } from "@/platform/braze";
import type { Braze } from "@/platform/braze/contract";

export type { Braze, ContentCard } from "@/platform/braze/contract";

/** The engagement service's client, which is ready from the start. */
export async function getBraze(): Promise<{ braze: Braze; isInitialised: true }> {
  return { braze, isInitialised: true };
}

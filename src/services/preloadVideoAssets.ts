import homeHero from "@/assets/videos/home-hero.mp4";
import { assets } from "@/platform/assets";
import { logger } from "./logger";

/** Has the home screen's video at hand before it is shown. Never rejects: the player then loads it itself. */
export async function preloadVideoAssets(): Promise<void> {
  try {
    await assets.preload(homeHero);
  } catch (error) {
    logger.warn("Failed to preload video assets", { error });
  }
}

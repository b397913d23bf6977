import { logger } from "../logger";
import type { Destination, Report, Traits } from "./Destination";
import { facebookDestination } from "./facebookDestination";
import { googleAnalyticsDestination } from "./googleAnalyticsDestination";
import { logDestination } from "./logDestination";
import { mParticleDestination } from "./mParticleDestination";

const destinations = [mParticleDestination, googleAnalyticsDestination, facebookDestination, logDestination];

/** Tells every analytics service what the user does. No call fails or waits. */
export const analytics = {
  /** A measured step, by its text in ANALYTICS_EVENTS. */
  track(...report: Report): void {
    for (const destination of destinations) send(destination, () => destination.track(...report));
  },

  /** The route that came on screen. */
  page(properties: { url: string }): void {
    for (const destination of destinations) send(destination, () => destination.page?.(properties));
  },

  /** The signed-in member, by encrypted member id. `plugins: { mparticle: false }` leaves that service out. */
  identify(userId: string, traits: Traits, { plugins = {} }: IdentifyOptions = {}): void {
    for (const destination of destinations) {
      if (plugins[destination.name] !== false)
        send(destination, () => destination.identify?.(userId, traits));
    }
  },

  /** The member signed out. */
  reset(): void {
    for (const destination of destinations) send(destination, () => destination.reset?.());
  },
};

type IdentifyOptions = { plugins?: { [Name in Destination["name"]]?: false } };

async function send(destination: Destination, report: () => void | Promise<void>): Promise<void> {
  if (destination.config?.enabled === false) return;
  try {
    await report();
  } catch (error) {
    logger.warn("Analytics report failed", { destination: destination.name, error });
  }
}

import { getIsDevelopment } from "../config";
import { logger } from "../logger";
import type { Destination } from "./Destination";

/** Shows a developer each report as the app made it, before any service's own translation. */
export const logDestination: Destination = {
  name: "log",
  get config() {
    return { enabled: getIsDevelopment() };
  },
  track: (event, properties = {}) => logger.log(`Analytics: ${event}`, properties),
  page: (properties) => logger.log("Analytics: page", properties),
  identify: (userId, traits) => logger.log("Analytics: identify", { userId, ...traits }),
  reset: () => logger.log("Analytics: reset", {}),
};

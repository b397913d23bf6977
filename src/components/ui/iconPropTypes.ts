import { logger } from "@/services/logger";
import type { IconName } from "./icons";

/** In development, warns of a name that found its icon although it is neither its key nor that key with hyphens. */
export function iconPropTypes(name: string, key: IconName): void {
  if (!__DEV__ || name === key) return;
  const hyphenated = key.replace(/[A-Z]/g, (capital) => `-${capital.toLowerCase()}`);
  if (name !== hyphenated) logger.warn(`icon named ${name} should be written ${key} or ${hyphenated}`);
}

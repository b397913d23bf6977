/*
 * Lists the feature flags of the world, each value as JSON text.
 */
import type { Operations, RequestContext } from "../api";

export const flags = {
  Query: {
    launchDarklyFeatureFlags(_source, _args, { world, address }: RequestContext) {
      // JSON.stringify calls this for nested values too, so an "image" at any depth becomes a full
      // address.
      const withAddress = (key: string, value: unknown) =>
        key === "image" ? `${address}/pictures/${value}.webp` : value;
      return Object.entries(world.flags).map(([name, value]) => ({
        name,
        value: JSON.stringify(value, withAddress),
      }));
    },
  },
} satisfies Operations;

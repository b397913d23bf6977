import type { FeatureFlags } from "@/constants/flags/FlagKey";
import { ApiError } from "@/services/api/ApiError";
import type { ApiClient } from "@/services/api/client";
import { graphql } from "@/services/api/graphql";
import type { StoreEnvironment } from "../environment";

const launchDarklyFeatureFlags = graphql(`
  query launchDarklyFeatureFlags($platform: String!) {
    launchDarklyFeatureFlags(platform: $platform) {
      name
      value
      type
    }
  }
`);

/** The flags that the ordering API serves. One that can't be read discards them all, so that no half set counts. */
export async function getFeatureFlags({
  client,
  logger,
  platform,
}: Pick<StoreEnvironment, "logger" | "platform"> & { client: ApiClient }): Promise<FeatureFlags> {
  try {
    const { data } = await client.query({ query: launchDarklyFeatureFlags, variables: { platform } });
    return Object.fromEntries(
      data.launchDarklyFeatureFlags.map(({ name, value }) => [name, JSON.parse(value)]),
    );
  } catch (error) {
    logger.error("Error initialising server side feature flags", {
      error: error instanceof ApiError ? error.errors : undefined,
    });
    return {};
  }
}

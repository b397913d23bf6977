import type { FeatureFlags } from "@/constants/flags/FlagKey";
import type { ApiClient } from "@/services/api/client";
import { graphql } from "@/services/api/graphql";

const launchDarklyFeatureFlags = graphql(`
  query launchDarklyFeatureFlags($platform: String!) {
    launchDarklyFeatureFlags(platform: $platform) {
      name
      value
      type
    }
  }
`);

type FlagRequest = { client: ApiClient; platform: string };

/**
 * The flags that the ordering API serves, those that can't be read as undefined. Fails where it serves none: nobody turns
 * everything off at once.
 */
export async function getFeatureFlags({ client, platform }: FlagRequest): Promise<FeatureFlags> {
  const { data } = await client.query({ query: launchDarklyFeatureFlags, variables: { platform } });
  const flags = data.launchDarklyFeatureFlags;
  if (flags.length === 0) throw new Error("The answer has no flags");
  return Object.fromEntries(flags.map(({ name, value }) => [name, parse(value)]));
}

function parse(json: string) {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
}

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

/** The flags that the ordering API serves. One that can't be read discards them all, so that no half set counts. */
export async function getFeatureFlags({ client, platform }: FlagRequest): Promise<FeatureFlags> {
  const { data } = await client.query({ query: launchDarklyFeatureFlags, variables: { platform } });
  return Object.fromEntries(
    data.launchDarklyFeatureFlags.map(({ name, value }) => [name, JSON.parse(value)]),
  );
}

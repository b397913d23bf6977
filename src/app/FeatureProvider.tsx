import { reaction } from "mobx";
import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect } from "react";
import { flagLibrary } from "@/platform/flags";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";

/** How long to wait before each new attempt to reach the flag library. */
const RETRY_WAITS = [50, 55, 61];

/** Keeps the feature flags up to date. The app below it never waits for them: until they arrive, those of the last start count. */
export const FeatureProvider = observer(function FeatureProvider({ children }: { children: ReactNode }) {
  const { FeatureFlagStore, MemberStore } = useRootStore();
  const { isSignedIn } = MemberStore;

  useEffect(() => {
    let isOpen = true;
    const fetchFeatureFlags = async () => {
      const featureFlags = await flagLibrary.getFeatureFlags();
      logger.info("LaunchDarkly fetchFeatureFlags called", { featureFlags });
      FeatureFlagStore.set(featureFlags);
    };
    const onFeatureFlagsUpdated = () => {
      fetchFeatureFlags().catch(keepFlags);
      logger.info("LaunchDarkly onFeatureFlagsUpdated called");
    };
    const initialiseFeatureFlags = async () => {
      await fetchFeatureFlags();
      if (isOpen) flagLibrary.registerFeatureFlagsListener(onFeatureFlagsUpdated);
    };

    const reachLibrary = async () => {
      try {
        await retry(initialiseFeatureFlags, RETRY_WAITS);
        FeatureFlagStore.setHasError(false);
      } catch (error) {
        FeatureFlagStore.setHasError(true);
        const message = "Unable to retrieve feature flags from launch darkly using platform defaults.";
        logger.warn(message, { error });
      }
    };

    FeatureFlagStore.loadServerSideFeatureFlags();
    reachLibrary();
    const stopFollowing = reaction(
      () => FeatureFlagStore.lastLoaded,
      () => {
        // There is a connection again.
        if (FeatureFlagStore.hasError) reachLibrary();
      },
    );
    return () => {
      isOpen = false;
      stopFollowing();
      flagLibrary.unregisterFeatureFlagsListener();
    };
  }, [FeatureFlagStore]);

  useEffect(() => {
    const identifyMember = async () => {
      const { profile } = MemberStore;
      await flagLibrary.identify(profile);
      logger.info("LaunchDarkly identify called with profile", { email: profile?.email });
      FeatureFlagStore.set(await flagLibrary.getFeatureFlags());
    };

    if (isSignedIn) {
      identifyMember().catch(keepFlags);
    } else {
      logger.info("Calling identify with no profile - not signed in.");
      flagLibrary.identify().catch(keepFlags);
    }
  }, [isSignedIn, FeatureFlagStore, MemberStore]);

  return children;
});

/** Whatever failed, the flags at hand go on counting. */
function keepFlags() {}

async function retry(attempt: () => Promise<void>, waits: number[]): Promise<void> {
  try {
    await attempt();
  } catch (error) {
    const [wait, ...laterWaits] = waits;
    if (wait === undefined || !isWorthRetrying(error)) throw error;
    await new Promise((resolve) => setTimeout(resolve, wait));
    await retry(attempt, laterWaits);
  }
}

/** A type error is a fault in the code, unless `fetch` threw it because the network failed. */
function isWorthRetrying(error: unknown): boolean {
  if (error instanceof TypeError) return /network|failed to fetch|load failed/i.test(error.message);
  return error instanceof Error;
}

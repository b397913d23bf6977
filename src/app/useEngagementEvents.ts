import { useEffect } from "react";
import { braze } from "@/platform/braze";
import { logger } from "@/services/logger";
import type { RootStore } from "@/stores/RootStore";

/** Lets the engagement service show its messages, and loads the content cards again when it has news. */
export function useEngagementEvents({ BrazeStore }: RootStore): void {
  useEffect(() => braze.onInAppMessage((message) => logger.log("In-app message", message)), []);

  useEffect(() => {
    try {
      return braze.onPushNotification(() => BrazeStore.loadContentCards());
    } catch (error) {
      logger.warn("An error occurred while creating the Braze push notification listener", { error });
    }
  }, [BrazeStore]);
}

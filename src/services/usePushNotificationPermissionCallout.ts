import { useEffect, useState } from "react";
import { AppState } from "react-native";
import { inTime } from "@/time/inTime";
import { localStorage } from "./localStorage";
import { logger } from "./logger";
import {
  checkIfPushNotificationsWereEnabledWhileInactive,
  readPushPermission,
  recheckPushPermission,
  requestPushNotificationPermission,
} from "./pushPermission";

/** A sign-in ends only after this. */
const ANSWER_LIMIT_MS = 3_000;

/** For a screen that promotes push notifications. The device remembers a dismissal under the key, for every member. */
export function usePushNotificationPermissionCallout(dismissedKey: string) {
  const [initializing, setInitializing] = useState(true);
  const [isEnabled, setIsEnabled] = useState(false);
  const [isDismissed, setIsDismissed] = useState(false);
  const [isPromptSpent, setIsPromptSpent] = useState(false);

  useEffect(() => {
    let isWanted = true;
    setInitializing(true);
    const answers = Promise.all([readPushPermission(), localStorage.getItem<boolean>(dismissedKey)]);
    inTime(answers, ANSWER_LIMIT_MS, new Error("The device doesn't answer"))
      .then(([{ isGranted, isDenied }, wasDismissed]) => {
        if (!isWanted) return;
        setIsEnabled(isGranted);
        setIsDismissed(wasDismissed === true);
        setIsPromptSpent(isDenied);
        recheckPushPermission(setIsEnabled);
      })
      .catch((error) => logger.warn("Push permission could not be read", { error }))
      .finally(() => isWanted && setInitializing(false));
    return () => {
      isWanted = false;
    };
  }, [dismissedKey]);

  useEffect(() => {
    const handleChange = checkIfPushNotificationsWereEnabledWhileInactive(setIsEnabled);
    const subscription = AppState.addEventListener("change", handleChange);
    return () => subscription.remove();
  }, []);

  return {
    initializing,
    pushNotificationsEnabled: isEnabled,
    /** True too while `initializing`. */
    shouldPromotePushNotification: !isEnabled && !isDismissed,
    requestPushNotificationPermission: () =>
      requestPushNotificationPermission(isPromptSpent, setIsEnabled, setIsPromptSpent),
    dismissPushNotificationPermissionCallout(): void {
      setIsDismissed(true);
      localStorage
        .setItem(dismissedKey, true)
        .catch((error) => logger.warn("Push dismissal could not be kept", { error }));
    },
  };
}

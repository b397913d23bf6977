import { type AppStateStatus, Platform } from "react-native";
import { braze } from "@/platform/braze";
import { links } from "@/platform/links";
import { pushMessaging } from "@/platform/push";
import type { PushPermission } from "@/platform/push/contract";
import { logger } from "./logger";

type SetFlag = (value: boolean) => void;

/** What the user has allowed so far. It asks nothing. */
export async function readPushPermission(): Promise<{ isGranted: boolean; isDenied: boolean }> {
  const permission = await pushMessaging.getPermission();
  return { isGranted: isGranted(permission), isDenied: permission === "denied" };
}

/**
 * Shows the system's question. Where there is none to show it opens the settings and ends at once: what the user
 * chooses there is learnt when the app returns to the front. A failure is only logged.
 */
export async function requestPushNotificationPermission(
  isPromptSpent: boolean,
  setIsEnabled: SetFlag,
  setIsPromptSpent: SetFlag,
): Promise<void> {
  try {
    if (Platform.OS === "android" || isPromptSpent) return await links.openSettings();
    const permission = await pushMessaging.requestPermission();
    if (isGranted(permission)) setIsEnabled(true);
    setIsPromptSpent(true);
    braze.requestPushPermission();
  } catch (error) {
    logger.warn("Push permission request failed", { error });
  }
}

/** Reads the permission again, and tells the engagement service of one that is granted. A failure is only logged. */
export async function recheckPushPermission(setIsEnabled: SetFlag): Promise<void> {
  try {
    const { isGranted } = await readPushPermission();
    setIsEnabled(isGranted);
    if (isGranted) braze.requestPushPermission();
  } catch (error) {
    logger.warn("Push permission check failed", { error });
  }
}

/** Gives a listener to the app's state. */
export function checkIfPushNotificationsWereEnabledWhileInactive(setIsEnabled: SetFlag) {
  return (state: AppStateStatus): void => {
    if (state === "active") recheckPushPermission(setIsEnabled);
  };
}

function isGranted(permission: PushPermission | null): boolean {
  return permission === "authorized" || permission === "provisional";
}

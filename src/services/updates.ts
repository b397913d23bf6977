import { observable, runInAction } from "mobx";
import { useEffect, useState } from "react";
import { colors } from "@/constants";
import { updates } from "@/platform/updates";
import type { RestartScreen, UpdateState } from "@/platform/updates/contract";
import { inTime } from "@/time/inTime";
import { BOOTSPLASH_LOGO_DATA_URI } from "./bootSplashLogo";
import { getEnvironment, getMarket } from "./config";
import { logger } from "./logger";

// What takes longer is left to the next start, so that nobody waits for it to order.
const CHECK_TIMEOUT_MS = 15_000;
const DOWNLOAD_TIMEOUT_MS = 60_000;

/** Width and height of the boot logo, in points. */
export const LOGO_SIZE = 288;

/** The boot splash shows the mascot in the middle of the screen, at this part of its size. */
export const NATIVE_LOGO_SCALE = 0.5250828729281768;

/** The restart looks like the start of the app. */
export const RELOAD_SCREEN_OPTIONS: RestartScreen = {
  backgroundColor: colors.flameGrillBlack,
  image: { url: BOOTSPLASH_LOGO_DATA_URI, width: LOGO_SIZE, height: LOGO_SIZE, scale: 1 },
  imageResizeMode: "contain",
  fade: true,
  spinner: { enabled: false },
};

export type AirpatchUpdates = UpdateState & {
  /** There is nothing newer, or it is downloaded, or one of the two has failed. */
  hasCheckedForUpdates: boolean;
};

/** Once an update has failed, the app goes on as if there were none. */
const failure = observable({ hasUpdateFailed: false });

let checkUnderWay: Promise<void> | undefined;

/**
 * Looks once for newer code of the app, and downloads it. It is pending from when the app may restart on: `canRestart`
 * is false while an order is under way, and asked only then: it wakes stores that a start can do without. The component
 * that asks is an observer.
 */
export function useAirpatchUpdates({ canRestart }: { canRestart: () => boolean }): AirpatchUpdates {
  const { isDownloading, isUpdateAvailable, isUpdatePending } = updates.useUpdateState();
  const [hasCheckedForUpdates, setHasCheckedForUpdates] = useState(false);
  const isWanted = !failure.hasUpdateFailed;

  useEffect(() => {
    checkForUpdates().then(() => setHasCheckedForUpdates(true));
  }, []);

  return {
    hasCheckedForUpdates,
    isUpdateAvailable: isWanted && isUpdateAvailable,
    isDownloading: isWanted && isDownloading,
    isUpdatePending: isWanted && isUpdatePending && canRestart(),
  };
}

/** Starts the downloaded code. If that fails, the app goes on with the code it runs. */
export async function reloadAsync({ reloadScreenOptions = RELOAD_SCREEN_OPTIONS } = {}): Promise<void> {
  try {
    await updates.restart(reloadScreenOptions);
  } catch (error) {
    setHasUpdateFailed(true);
    logger.error("Error restarting into the update", { error });
  }
}

/** The one that this code was published on: "au-dev02". */
export function getCurrentChannel(): string {
  return `${getMarket()}-${getEnvironment()}`;
}

/**
 * Takes updates from another channel, and restarts into its newest. False when it has none: the app then stays on that
 * channel. After a failure it is back on its own.
 */
export async function switchChannel(channel: string, onDownload: () => void): Promise<boolean> {
  try {
    await updates.setChannel(channel);
    const { isAvailable } = await updates.check();
    if (!isAvailable) return false;
    onDownload();
    await updates.download();
    await updates.restart(RELOAD_SCREEN_OPTIONS);
    return true;
  } catch (error) {
    await updates.setChannel(getCurrentChannel());
    throw error;
  }
}

/** A UUID, or null while the app runs the code that it was installed with. */
export function getRunningUpdateId(): Promise<string | null> {
  return updates.getRunningUpdateId();
}

/** Who asks while a check is under way shares it. Never rejects. */
function checkForUpdates(): Promise<void> {
  checkUnderWay ??= checkAndDownload().finally(() => {
    checkUnderWay = undefined;
  });
  return checkUnderWay;
}

async function checkAndDownload(): Promise<void> {
  if (!updates.isEnabled) {
    logger.info("No updates: this build can't check who signed them");
    return;
  }
  setHasUpdateFailed(false);
  try {
    logger.info("Checking for updates");
    const result = await inTime(updates.check(), CHECK_TIMEOUT_MS, new Error("The check takes too long"));
    logger.info("Update check result", result);
    if (!result.isAvailable) return;
    logger.info("New update available", result);
    logger.info(
      "Fetched update",
      await inTime(updates.download(), DOWNLOAD_TIMEOUT_MS, new Error("The download takes too long")),
    );
  } catch (error) {
    setHasUpdateFailed(true);
    const { code, message } = error as { code?: string; message?: string };
    logger.error("Error checking for updates", { code, message });
    logger.info("Airpatch Logs", await updates.readLogEntries().catch(() => []));
  }
}

function setHasUpdateFailed(hasFailed: boolean): void {
  runInAction(() => {
    failure.hasUpdateFailed = hasFailed;
  });
}

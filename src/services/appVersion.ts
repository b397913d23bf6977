import { useEffect, useState } from "react";
import { appVersion } from "@/platform/appVersion";
import { getEnvironment, getIsProduction } from "./config";
import { logger } from "./logger";
import { getRunningUpdateId } from "./updates";

type VersionLabel = { short: string };

/** The dotted version number that the store shows for this installation. */
export function getInstalledVersion(): string {
  return appVersion.installed;
}

/**
 * Names the build for whoever helps a customer, such as "23.0.1 - 23.0.4 - staging - ef56". The last part, which tells
 * the running update, comes a moment later.
 */
export function useAppVersionLabel(): VersionLabel {
  const [label, setLabel] = useState(getBaseVersionLabel);
  useEffect(() => {
    getAppVersionLabel().then(setLabel);
  }, []);
  return label;
}

export async function getAppVersionLabel(): Promise<VersionLabel> {
  const { short } = getBaseVersionLabel();
  try {
    const updateId = await getRunningUpdateId();
    return { short: updateId ? `${short} - ${shortUUID(updateId)}` : short };
  } catch (error) {
    logger.error("Error reading the id of the running update", { error });
    return { short };
  }
}

function getBaseVersionLabel(): VersionLabel {
  const parts = [appVersion.installed, appVersion.code];
  if (!getIsProduction()) parts.push(getEnvironment());
  return { short: parts.join(" - ") };
}

export function shortUUID(id: string, length = 4): string {
  return id.replaceAll("-", "").slice(-length);
}

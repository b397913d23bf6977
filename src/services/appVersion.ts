import { useEffect, useState } from "react";
import { appVersion } from "@/platform/appVersion";
import { getEnvironment, getIsProduction } from "./config";
import { logger } from "./logger";
import { getRunningUpdateId } from "./updates";

type VersionLabel = { short: string };

/** What was installed, without the update that may run in its place. */
export const baseVersionLabel: VersionLabel = {
  short: joinParts(appVersion.installed, appVersion.code, getIsProduction() ? null : getEnvironment()),
};

/** The dotted version number that the store shows for this installation. */
export function getInstalledVersion(): string {
  return appVersion.installed;
}

/** Names the build for whoever helps a customer, such as "23.0.1 - 23.0.4 - staging - ef56". */
export function useAppVersionLabel(): VersionLabel {
  const [label, setLabel] = useState(baseVersionLabel);
  useEffect(() => {
    getAppVersionLabel().then(setLabel);
  }, []);
  return label;
}

export async function getAppVersionLabel(): Promise<VersionLabel> {
  try {
    const updateId = await getRunningUpdateId();
    return updateId ? { short: joinParts(baseVersionLabel.short, shortUUID(updateId)) } : baseVersionLabel;
  } catch (error) {
    logger.error("Error reading the id of the running update", { error });
    return baseVersionLabel;
  }
}

function shortUUID(id: string): string {
  return id.replaceAll("-", "").slice(-4);
}

function joinParts(...parts: (string | null)[]): string {
  return parts.filter((part) => part !== null).join(" - ");
}

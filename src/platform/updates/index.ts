import * as Updates from "expo-updates";
import type { UpdateService } from "./contract";

export const updates: UpdateService = {
  isEnabled: Updates.isEnabled,
  useUpdateState: Updates.useUpdates,
  // Refused unless the build declares this header: see app.config.ts.
  setChannel: async (channel) => Updates.setUpdateRequestHeadersOverride({ "expo-channel-name": channel }),
  async check() {
    const result = await Updates.checkForUpdateAsync();
    // Going back to the code of the installation is an update like any other.
    return { ...result, isAvailable: result.isAvailable || result.isRollBackToEmbedded };
  },
  async download() {
    const result = await Updates.fetchUpdateAsync();
    // The state would name the update as available for ever.
    if (!result.isNew && !result.isRollBackToEmbedded) throw new Error("The update is gone");
    return result;
  },
  restart: (reloadScreenOptions) => Updates.reloadAsync({ reloadScreenOptions }),
  readLogEntries: () => Updates.readLogEntriesAsync(),
  getRunningUpdateId: async () => (Updates.isEmbeddedLaunch ? null : Updates.updateId),
};

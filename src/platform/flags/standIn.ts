import type { FeatureFlags } from "@/constants/flags/FlagKey";
import { offerStandIn, refuseOutsideDevelopment } from "../standIns";
import { deviceStorage } from "../storage";
import type { FlagLibrary } from "./contract";

const TRIED_FLAGS = "TRIED_FLAGS";

let listener: (() => void) | undefined;

async function readTriedFlags(): Promise<FeatureFlags> {
  return JSON.parse((await deviceStorage.getItem(TRIED_FLAGS)) ?? "{}");
}

/** Tries flags out, from the browser's console (`standIns.flags`). */
export const flagsStandIn = {
  /**
   * `set({ reorder: true })`. The first flag set here hides all of the server's, so begin with a copy of those: the log
   * shows them at "Setting server side feature flags".
   */
  async set(flags: FeatureFlags): Promise<void> {
    refuseOutsideDevelopment("flag library");
    await deviceStorage.setItem(TRIED_FLAGS, JSON.stringify({ ...(await readTriedFlags()), ...flags }));
    listener?.();
  },
  /** After this, load the page again: the app keeps the flags it has. */
  async forget(): Promise<void> {
    await deviceStorage.removeItem(TRIED_FLAGS);
  },
};
offerStandIn("flags", flagsStandIn);

/** Stands in for the flag service's library, which needs an account of its own. With no flags, the server's count. */
export const flagLibrary: FlagLibrary = {
  async getFeatureFlags() {
    refuseOutsideDevelopment("flag library");
    return readTriedFlags();
  },
  registerFeatureFlagsListener(newListener) {
    listener = newListener;
  },
  unregisterFeatureFlagsListener() {
    listener = undefined;
  },
  async identify() {
    refuseOutsideDevelopment("flag library");
  },
};

/*
 * Claiming does nothing here, and a name counts as unclaimed even after claim was called with it.
 */
import type { BrowserTabs } from "./contract";

export const browserTabs: BrowserTabs = {
  claim() {},
  isClaimed: async () => false,
};

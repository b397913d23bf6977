import type { BrowserTabs } from "./contract";

// Only a safe page, by https or of this machine, has locks.
const { locks }: { locks?: LockManager } = navigator;

export const browserTabs: BrowserTabs = {
  claim(name) {
    locks?.request(name, () => new Promise(() => {}));
  },
  async isClaimed(name) {
    const { held } = (await locks?.query()) ?? {};
    return !!held?.some((lock) => lock.name === name);
  },
};

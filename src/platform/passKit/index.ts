import type { PassKit } from "./contract";

/** Android has no such wallet. A build for iOS needs its native module here. */
export const passKit: PassKit = {
  canAddPasses: async () => false,
  async addPass() {
    throw new Error("This build has no Apple Wallet");
  },
};

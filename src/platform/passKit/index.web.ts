import type { PassKit } from "./contract";

/** A browser saves the file, and leaves it to the device what opens it. */
export const passKit: PassKit = {
  canAddPasses: async () => true,
  async addPass(encodedPkPass) {
    const link = document.createElement("a");
    link.href = `data:application/vnd.apple.pkpass;base64,${encodedPkPass}`;
    link.download = "zesta-perks.pkpass";
    link.click();
  },
};

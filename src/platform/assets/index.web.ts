import type { Assets } from "./contract";

export const assets: Assets = {
  async preload(asset) {
    const response = await fetch(String(asset), { priority: "low" });
    // fetch resolves even for a 404, so without this check a missing file would pass as preloaded.
    if (!response.ok) throw new Error(`The server answered ${response.status}`);
    // Reading the body to its end keeps the promise open until the whole file has arrived.
    await response.blob();
  },
};

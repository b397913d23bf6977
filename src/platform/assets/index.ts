/*
 * Resolves a packaged asset and waits for its download, whose failure reaches the caller as a
 * rejection.
 */
import { Asset } from "expo-asset";
import type { Assets } from "./contract";

export const assets: Assets = {
  async preload(asset) {
    await Asset.fromModule(asset).downloadAsync();
  },
};

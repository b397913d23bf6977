// biome-ignore-all lint/style/noRestrictedImports: the environment is described by the types of the services.
import { getEnv, getPath, type IAnyStateTreeNode } from "mobx-state-tree";
import type { WalletField } from "@/constants";
import type { analytics } from "@/services/analytics";
import type { getApiClient, getMemberClient } from "@/services/api/client";
import type { getAppVersionLabel } from "@/services/appVersion";
import type { Auth } from "@/services/auth";
import type { getBraze } from "@/services/braze";
import type { browserTabs } from "@/services/browserTabs";
import type { Config } from "@/services/config";
import type { localStorage } from "@/services/localStorage";
import type { logger } from "@/services/logger";

/** The services that every store takes with `getEnv<StoreEnvironment>(self)`. */
export type StoreEnvironment = {
  Auth: typeof Auth;
  getApiClient: typeof getApiClient;
  getMemberClient: typeof getMemberClient;
  logger: typeof logger;
  localStorage: typeof localStorage;
  analytics: typeof analytics;
  getAppVersionLabel: typeof getAppVersionLabel;
  /** Names the ordering API and its market: what this build is told isn't true of another. */
  build: string;
  /** Sent as the payment channel and as the flag platform. */
  platform: "Android";
  checkPlatformSpecificPaymentMethods(cardTypes: {
    availableCreditCardTypes: string[];
    availableCreditCardTypesForGooglePay: string[];
  }): Promise<Partial<Record<WalletField, boolean>>>;
  getBraze: typeof getBraze;
  browserTabs: typeof browserTabs;
  cmsContext: { siteId: string | undefined };
  defaultMenuRestaurantId: string | undefined;
  /** PLUs of the hidden products that the cart's switches add. */
  hiddenMenu: Config["HIDDEN_MENU"];
  qrFlow?: Config["qrFlow"];
  /** Whose catering menu is shown while no restaurant is chosen. The phone has none. */
  defaultCateringRestaurantId?: string;
};

type ScopedStorage = Pick<StoreEnvironment["localStorage"], "getItem" | "setItem">;

/** The node's environment, with a `localStorage` that keeps its keys apart from those of other stores. */
export function getDependencies(
  node: IAnyStateTreeNode,
): Omit<StoreEnvironment, "localStorage"> & { localStorage: ScopedStorage } {
  const environment = getEnv<StoreEnvironment>(node);
  return { ...environment, localStorage: wrapLocalStorage(node, environment.localStorage) };
}

function wrapLocalStorage(node: IAnyStateTreeNode, storage: ScopedStorage | undefined): ScopedStorage {
  // A key follows its node: the path is read at each call.
  const getKeyForNode = (key: string) => `${getPath(node)}/${key}`;
  return {
    getItem: async (key) => storage?.getItem(getKeyForNode(key)) ?? null,
    setItem: async (key, value) => storage?.setItem(getKeyForNode(key), value),
  };
}

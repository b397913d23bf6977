/*
 * Builds the root store together with the environment through which the stores reach storage,
 * analytics, sign-in and the API. One abort signal runs from the store's disposer into both API
 * clients, so destroying the store ends its requests. An optional promise holds back both the
 * clients and the waking of the stores until requests are allowed.
 */
import { addDisposer } from "mobx-state-tree";
import type { WalletField } from "@/constants";
import { analytics } from "@/services/analytics";
import { getApiClient, getMemberClient } from "@/services/api/client";
import { getAppVersionLabel } from "@/services/appVersion";
import { Auth } from "@/services/auth";
import { getBraze } from "@/services/braze";
import { browserTabs } from "@/services/browserTabs";
import { getAdyenPlatform, getConfig } from "@/services/config";
import { localStorage } from "@/services/localStorage";
import { logger } from "@/services/logger";
import { getIsApplePayAvailableOnDevice, getIsGooglePayAvailableOnDevice } from "@/services/payments";
import type { StoreEnvironment } from "@/stores/environment";
import { initialState, RootStore } from "@/stores/RootStore";

/** Creates the state of the app with its real services. The app does this once; each test has its own. */
export function createRootStore({ requestsAllowed }: { requestsAllowed?: Promise<void> } = {}): RootStore {
  // Made before the store, because the environment needs its signal at creation.
  const closing = new AbortController();
  const stores = RootStore.create(initialState, createStoreEnvironment(closing.signal, requestsAllowed));
  // Runs when the tree is destroyed. Without it, requests of a closed store would go on and answer
  // to a dead tree.
  addDisposer(stores, () => closing.abort());
  // A store is made when somebody first reads it. Their own work, such as loading the menu, begins as soon as it can.
  const wakeStores = () => void Object.values(stores);
  // Waking earlier would start work whose requests could only wait. Without the promise the stores
  // wake before this function returns.
  if (requestsAllowed) requestsAllowed.then(wakeStores);
  else wakeStores();
  return stores;
}

function createStoreEnvironment(closing: AbortSignal, requestsAllowed?: Promise<void>): StoreEnvironment {
  // The configuration is read once here, so a store keeps these values for its whole life.
  const { API_URL, CMS_SITE_ID, DAVIRE_MARKET, DEFAULT_MENU_RESTAURANT_ID, HIDDEN_MENU, qrFlow } =
    getConfig();
  return {
    build: `${DAVIRE_MARKET} ${API_URL}`,
    checkPlatformSpecificPaymentMethods,
    platform: getAdyenPlatform(),
    getBraze,
    browserTabs,
    Auth,
    async getApiClient() {
      // Holds up whoever asks for a client, even a store that was read before the waking. With no
      // promise given, awaiting undefined goes straight on.
      await requestsAllowed;
      return getApiClient(closing);
    },
    async getMemberClient() {
      await requestsAllowed;
      return getMemberClient(closing);
    },
    logger,
    localStorage,
    analytics,
    getAppVersionLabel,
    cmsContext: { siteId: CMS_SITE_ID },
    defaultMenuRestaurantId: DEFAULT_MENU_RESTAURANT_ID,
    hiddenMenu: HIDDEN_MENU,
    qrFlow,
  };
}

const checkPlatformSpecificPaymentMethods: StoreEnvironment["checkPlatformSpecificPaymentMethods"] = async ({
  availableCreditCardTypes,
  availableCreditCardTypesForGooglePay,
}) => {
  try {
    // Both answers are awaited inside the try, so that a rejection lands in the catch below.
    // Google Pay is asked about only after Apple Pay has answered.
    return {
      applePay: await getIsApplePayAvailableOnDevice(availableCreditCardTypes),
      googlePay: await getIsGooglePayAvailableOnDevice(availableCreditCardTypesForGooglePay),
      paypal: true,
    } satisfies Record<WalletField, boolean>;
  } catch (error) {
    logger.error("Error checking platform-specific payment methods", { error });
    // The wallet keys are left out rather than set to false: nothing is known about them, and
    // PayPal doesn't depend on the device.
    return { paypal: true };
  }
};

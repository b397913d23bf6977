import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import { mParticle } from "@/platform/analytics";
import { getConfig, getMarket } from "../config";
import { logger } from "../logger";
import type { Destination } from "./Destination";
import { getCurrentIdentifiedUser, identifyWithRetry, resetCurrentIdentity } from "./mParticleIdentity";
import { toEventName } from "./toEventName";

const SCREEN_EVENTS: Record<string, string | undefined> = {
  [NAVIGATION.HOME]: "home_viewed",
  [NAVIGATION.MENU]: "menu_viewed",
};

export const mParticleDestination: Destination = {
  name: "mparticle",
  get config() {
    return { enabled: getConfig().MPARTICLE_ENABLED === "true" };
  },

  async track(...[event, properties]) {
    const marketplace = getMarket();
    switch (event) {
      case ANALYTICS_EVENTS.PRODUCT_ADDED:
        return mParticle.logEvent(toEventName(event), "Unknown");
      case ANALYTICS_EVENTS.CART_VIEWED:
      case ANALYTICS_EVENTS.CHECKOUT_STARTED:
        return mParticle.logEvent(toEventName(event), "Navigation");
      case ANALYTICS_EVENTS.ORDER_COMPLETED:
        return mParticle.logEvent(toEventName(event), "Transaction");

      case ANALYTICS_EVENTS.USER_SIGNED_IN: {
        const { error } = await mParticle.login(toIdentityRequest(properties));
        if (error) return logger.error("Error logging in user with mParticle", { error });
        return mParticle.logEvent(toEventName(event), "UserPreference", { marketplace });
      }

      case ANALYTICS_EVENTS.USER_SIGNED_UP: {
        const { givenName, familyName, email, mobile, emailCommunication } = properties;
        const other = toMarketIdentity(email);
        await mParticle.login({ email, other });
        return mParticle.logEvent(toEventName(event), "UserContent", {
          givenName,
          familyName,
          email,
          other,
          mobile,
          country: marketplace,
          marketplace,
          email_subscribe: emailCommunication,
          tc_checked: true,
        });
      }
    }
  },

  page({ url }) {
    const name = SCREEN_EVENTS[url];
    if (name) mParticle.logScreenEvent(name);
  },

  async identify(_userId, traits) {
    const currentUserId = await mParticle.getCurrentUserId();
    if (currentUserId && currentUserId === getCurrentIdentifiedUser()) return;
    await identifyWithRetry(toIdentityRequest(traits));
  },

  async reset() {
    if (!(await mParticle.getCurrentUserId())) return;
    mParticle.logEvent(toEventName(ANALYTICS_EVENTS.USER_SIGNED_OUT), "UserPreference", {
      marketplace: getMarket(),
    });
    resetCurrentIdentity();
    await mParticle.logout({});
  },
};

function toIdentityRequest({ memberNumber, email }: { memberNumber: string; email: string }) {
  return { customerId: memberNumber, email, other: toMarketIdentity(email) };
}

/** The markets share one analytics account, where a person may be known in both. */
function toMarketIdentity(email: string): string {
  return `${getMarket()}_${email}`;
}

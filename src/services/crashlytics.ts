import { getRoot, getSnapshot, type IStateTreeNode } from "mobx-state-tree";
import { crashReporter } from "@/platform/crashReports";
import { getCrashlyticsSafeObject } from "./getCrashlyticsSafeObject";
import { logger } from "./logger";

/** The guest's details and payment data, and what tells nothing of a crash. A path takes everything beneath it along. */
const cartExcludeFields = [
  "cart.defaultOrderEstimate",
  "cart.guestCheckoutCustomerDetails",
  "cart.payment.alternativePaymentMethod",
  "cart.payment.creditCard",
  "cart.payment.giftCard",
  "cart.payment.paymentMethod",
  "cart.showCartMap",
];

export type RestaurantStore = {
  getRestaurantById(id: string): { id: string; name: string; formattedAddress: string } | undefined;
};

/** Where the cart's restaurant is chosen. */
type Root = { OrderingContextStore: { restaurantId?: string } };

/** Keeps what a crash report tells of the time before the crash. No operation fails towards its caller. */
export const crashlytics = {
  async setCurrentApiCall(query: string): Promise<void> {
    await attempt("set current api request", async () => {
      const [, name = "unnamed"] = /^\s*(?:query|mutation) (\w+)/.exec(query) ?? [];
      crashReporter.log(`setCurrentApiCall: ${name}`);
      await crashReporter.setAttributes({ "api.query": name });
    });
  },

  /** By encrypted member id; without one nobody is signed in. */
  async setUser(id = ""): Promise<void> {
    await attempt("set current user", () => crashReporter.setUserId(id));
  },

  async setCurrentCart(CartStore: IStateTreeNode, RestaurantStore: RestaurantStore): Promise<void> {
    await attempt("set current cart", async () => {
      const cart = getCrashlyticsSafeObject(
        { cart: getSnapshot(CartStore) },
        { omitFields: cartExcludeFields },
      );
      const { restaurantId } = getRoot<Root>(CartStore).OrderingContextStore;
      const restaurant = restaurantId ? RestaurantStore.getRestaurantById(restaurantId) : undefined;
      await crashReporter.setAttributes({
        ...cart,
        ...(restaurant && {
          "cart.restaurant.id": restaurant.id,
          "cart.restaurant.name": restaurant.name,
          "cart.restaurant.address": restaurant.formattedAddress,
        }),
      });
    });
  },
};

/** Sends what earlier crashes left, unless reports are sent by themselves. Never rejects. */
export async function startCrashReports(): Promise<void> {
  await attempt("start", async () => {
    crashReporter.log("Crashlytics started");
    if (crashReporter.isCollectionEnabled()) return;
    if (await crashReporter.checkForUnsentReports()) crashReporter.sendUnsentReports();
  });
}

async function attempt(task: string, perform: () => Promise<void>): Promise<void> {
  try {
    await perform();
  } catch (error) {
    logger.error(`Crashlytics: unable to ${task}`, { error });
  }
}

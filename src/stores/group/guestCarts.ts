import { getEnv, getRoot, toGenerator } from "mobx-state-tree";
import type { ResultOf } from "@/services/api/graphql";
import type { StoreEnvironment } from "../environment";
import { SubCart } from "../lines/SubCart";
import type { RootStore } from "../RootStore";
import { storeFlow } from "../storeFlow";
import type { GroupOrderFields } from "./GroupOrderFields";
import { GET_GROUP_CARTS } from "./groupQueries";

export const CANNOT_LOAD_GROUP = "Whoops! Something went wrong when loading your group. Please try again.";

/** How the carts that guests hand in come into the host's. */
export const guestCarts = (self: GroupOrderFields) => {
  /** Each cart is taken once: one that the host removed stays away. */
  function addGuestCarts(carts: ResultOf<typeof GET_GROUP_CARTS>["groupCarts"]): void {
    const { CartStore } = getRoot<RootStore>(self);
    const { logger } = getEnv<StoreEnvironment>(self);
    for (const { id, name, cartItems } of carts) {
      if (CartStore.knownSubCartIds.includes(id)) continue;
      const subCart = { id, name, orderItems: cartItems };
      if (SubCart.is(subCart)) CartStore.addSubCart(subCart);
      else logger.error("A guest's cart can't be read", { id });
    }
  }

  return {
    /** Looks whether guests have handed in more carts. */
    loadGroupCarts: storeFlow(self, function* () {
      const { getApiClient, logger } = getEnv<StoreEnvironment>(self);
      const { id } = self;
      if (!id || !self.takesGuestCarts) return {};
      self.loading = true;
      try {
        const client = yield* toGenerator(getApiClient());
        const { data } = yield* toGenerator(client.query({ query: GET_GROUP_CARTS, variables: { id } }));
        // Meanwhile the host may have gone to pay, or the group may have ended.
        if (self.id === id && self.takesGuestCarts) addGuestCarts(data.groupCarts);
        return {};
      } catch (error) {
        logger.error(CANNOT_LOAD_GROUP, { error });
        return { error: CANNOT_LOAD_GROUP };
      } finally {
        self.loading = false;
      }
    }),

    /** For the steps in which the host pays. */
    pauseGuestCarts(): void {
      if (self.isHost) self.areGuestCartsPaused = true;
    },
    /** The host went back without having paid. */
    resumeGuestCarts(): void {
      self.areGuestCartsPaused = false;
    },
  };
};

import { getEnv, getRoot, toGenerator } from "mobx-state-tree";
import type { ResultOf } from "@/services/api/graphql";
import type { StoreEnvironment } from "../environment";
import { SubCart } from "../lines/SubCart";
import type { RootStore } from "../RootStore";
import { storeFlow } from "../storeFlow";
import { withinTimeLimit } from "../withinTimeLimit";
import type { GroupOrderFields } from "./GroupOrderFields";
import { GET_GROUP_CARTS } from "./groupQueries";

export const CANNOT_LOAD_GROUP = "Whoops! Something went wrong when loading your group. Please try again.";

/** Milliseconds that a host who orders waits for the guests' carts. */
export const LOOK_TIMEOUT = 10_000;

type GuestCart = ResultOf<typeof GET_GROUP_CARTS>["groupCarts"][number];

/** How the carts that guests hand in come into the host's. */
export const guestCarts = (self: GroupOrderFields) => {
  /** Each cart is taken once: one that the host removed stays away. */
  function findNewCarts(carts: GuestCart[]): GuestCart[] {
    const { knownSubCartIds } = getRoot<RootStore>(self).CartStore;
    return carts.filter(({ id }) => !knownSubCartIds.includes(id));
  }

  function addGuestCarts(carts: GuestCart[]): void {
    const { AlertsStore, CartStore } = getRoot<RootStore>(self);
    const { logger } = getEnv<StoreEnvironment>(self);
    for (const { id, name, cartItems } of findNewCarts(carts)) {
      const subCart = { id, name, orderItems: cartItems };
      if (SubCart.is(subCart) && hasPossibleQuantities(SubCart.create(subCart))) {
        CartStore.addSubCart(subCart);
        continue;
      }
      logger.error("A guest's cart can't be read", { id });
      CartStore.passOverSubCart(id);
      AlertsStore.add({
        title: "Some dishes are missing",
        body: `We couldn't read what ${name || "a guest"} added, so it isn't part of your order. Please let them know.`,
      });
    }
  }

  /** The host may have loaded the menu long before their guests did. */
  async function loadMenuFor(carts: GuestCart[]): Promise<void> {
    const { CartStore, MenuStore } = getRoot<RootStore>(self);
    const products = findNewCarts(carts).flatMap(({ cartItems }) => cartItems.map(({ product }) => product));
    if (products.every((id) => CartStore.orderMenu?.hasProduct(id))) return;
    await MenuStore.loadMenu(MenuStore.preferences, true, { force: true });
  }

  async function fetchCarts(id: string): Promise<GuestCart[]> {
    const client = await getEnv<StoreEnvironment>(self).getApiClient();
    return (await client.query({ query: GET_GROUP_CARTS, variables: { id } })).data.groupCarts;
  }

  return {
    /** Looks whether guests have handed in more carts. */
    loadGroupCarts: storeFlow(self, function* () {
      const { logger } = getEnv<StoreEnvironment>(self);
      const { id } = self;
      if (!id || !self.takesGuestCarts) return {};
      self.loading = true;
      try {
        const carts = yield* toGenerator(fetchCarts(id));
        yield loadMenuFor(carts);
        // Meanwhile the host may have gone to pay, or the group may have ended.
        if (self.id === id && self.takesGuestCarts) addGuestCarts(carts);
        return {};
      } catch (error) {
        logger.error(CANNOT_LOAD_GROUP, { error });
        return { error: CANNOT_LOAD_GROUP };
      } finally {
        self.loading = false;
      }
    }),

    /**
     * Once the order is placed, what has come since the last look gets no food. The server lets no guest know, so the
     * host is told. They may have signed out by now.
     */
    tellOfLateCarts: storeFlow(self, function* (id: string) {
      const { AlertsStore, CartStore } = getRoot<RootStore>(self);
      try {
        const carts = yield* toGenerator(withinTimeLimit(fetchCarts(id), LOOK_TIMEOUT));
        const late = carts.filter((cart) => !CartStore.knownSubCartIds.includes(cart.id));
        if (late.length === 0) return;
        const names = [...new Set(late.map(({ name }) => name || "a guest"))].join(" and ");
        AlertsStore.add({
          title: "Some dishes came too late",
          body: `What ${names} added while you were paying isn't part of your order. Please let them know.`,
        });
      } catch (error) {
        getEnv<StoreEnvironment>(self).logger.error(CANNOT_LOAD_GROUP, { error });
        AlertsStore.add({
          title: "We couldn't check your group",
          body: "What your guests added while you were paying isn't part of your order. Please ask whether anybody did.",
        });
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

/** Whoever has the group's link can hand in a cart of their own making, and pay less than nothing for it. */
function hasPossibleQuantities({ orderItems }: SubCart): boolean {
  const counted = orderItems.flatMap((orderItem) => [orderItem, ...orderItem.picks]);
  return counted.every(({ quantity }) => Number.isInteger(quantity) && quantity > 0);
}

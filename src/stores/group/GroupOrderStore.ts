import { when } from "mobx";
import { applySnapshot, cast, flow, getEnv, getRoot, toGenerator } from "mobx-state-tree";
import { CONTEXT_TYPES, GROUP_CARTS_POLLING_INTERVAL, GROUP_ORDER_STATUS, ORDER_TYPES } from "@/constants";
import { trimMarks } from "@/formatters";
import { getErrorMessage } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import type { SubCart } from "../lines/SubCart";
import { Result } from "../ordering/Result";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { askFlow, storeFlow } from "../storeFlow";
import { withinTimeLimit } from "../withinTimeLimit";
import { GroupOrder, type GroupOrderRecord } from "./GroupOrder";
import { GroupOrderFields } from "./GroupOrderFields";
import { CREATE_GROUP, GET_GROUP } from "./groupQueries";
import { CANNOT_LOAD_GROUP, guestCarts, LOOK_TIMEOUT } from "./guestCarts";
import { type HostedGroup, keptHandIn, keptHostedGroup } from "./keptGroups";

/** Milliseconds that an invitation waits for the restaurants. */
const RESTAURANTS_TIMEOUT = 10_000;

const CANNOT_CREATE_GROUP = "Error occurred creating group";

/** By a sign-out, a restart or an order that broke down. */
const HOSTED_GROUP_LOST = {
  title: "Your group order has ended",
  body: "The group's order wasn't confirmed. Please let your guests know.",
};
const GUEST_SIGNED_OUT = {
  title: "You've left the group order",
  body: "You were signed out before your order was added. To join again, open the group's link.",
};
const SIGNED_OUT_AFTER_HAND_IN = {
  title: "You've left the group order",
  body: "You were signed out. Please ask your host whether they have your order. To join again, open the group's link.",
};

type LastLook = "complete" | "grown" | "failed";

/** The group order that this device takes part in, as the host's or a guest's. */
export const GroupOrderStore = GroupOrderFields.actions(guestCarts)
  .actions((self) => {
    function stopGroupCartsPolling(): void {
      clearInterval(self.groupCartsPollingId ?? undefined);
      self.groupCartsPollingId = null;
    }
    return {
      /** On the host's device. The first look at the guests' carts comes after a whole interval. */
      startGroupCartsPolling(): void {
        if (!self.isHost) return;
        stopGroupCartsPolling();
        self.groupCartsPollingId = setInterval(self.loadGroupCarts, GROUP_CARTS_POLLING_INTERVAL);
      },
      stopGroupCartsPolling,
      beforeDestroy: stopGroupCartsPolling,
    };
  })
  .actions((self) => ({
    /** Ends the group on this device. The order stays at the table. */
    reset(): void {
      const { CartStore, OrderingContextStore } = getRoot<RootStore>(self);
      if (self.id && self.isHost && !CartStore.submitted) {
        keptHostedGroup.write(self, { id: self.id, isOpen: false });
      }
      self.stopGroupCartsPolling();
      applySnapshot(self, {});
      self.areGuestCartsPaused = false;
      self.invite = undefined;
      OrderingContextStore.resetContext({ only: CONTEXT_TYPES.GROUP });
    },
  }))
  .actions((self) => {
    /** Refused while the guest is in another group. */
    function enter(group: GroupOrderRecord): Result {
      const { orderType, restaurantId, tableNumber } = group;
      const table = { orderType, restaurantId, tableNumber };
      const entry = getRoot<RootStore>(self).OrderingContextStore.switchContext(CONTEXT_TYPES.GROUP, table);
      if (entry.isOk) self.group = cast({ ...group });
      return entry;
    }

    function getTable(): Pick<GroupOrderRecord, "orderType" | "restaurantId" | "tableNumber"> {
      const { fulfilmentOrEmpty, restaurantId = "" } = getRoot<RootStore>(self).OrderingContextStore;
      return {
        orderType: ORDER_TYPES.DINE_IN,
        restaurantId,
        tableNumber: fulfilmentOrEmpty.tableNumber ?? "",
      };
    }

    async function fetchGroup(id: string) {
      const client = await getEnv<StoreEnvironment>(self).getApiClient();
      return (await client.query({ query: GET_GROUP, variables: { id } })).data.group;
    }

    async function findRestaurant(id: string): Promise<Restaurant | undefined> {
      const { RestaurantStore } = getRoot<RootStore>(self);
      await when(() => !RestaurantStore.loading, { timeout: RESTAURANTS_TIMEOUT });
      if (!RestaurantStore.loaded) await RestaurantStore.loadRestaurants();
      return RestaurantStore.getRestaurantById(id);
    }

    let lostGroupNotice: Promise<void> | undefined;

    async function findLostGroup(): Promise<void> {
      const { AlertsStore, OrderStore } = getRoot<RootStore>(self);
      // A host who was at their bank has just read that it may still be placed.
      await OrderStore.awaitLostOrder();
      // Over the next payment, the notice would read as if that had failed.
      await when(() => !OrderStore.needsScreen);
      const hosted = await keptHostedGroup.read(self);
      if (!hosted?.isOpen || hosted.id === self.id || (await isHostedInAnyTab(self, hosted))) return;
      keptHostedGroup.write(self, { ...hosted, isOpen: false });
      // Its order may have been on its way.
      const group = await fetchGroup(hosted.id).catch(() => undefined);
      if (group?.status !== GROUP_ORDER_STATUS.ORDER_PLACED) AlertsStore.add(HOSTED_GROUP_LOST);
    }

    return {
      /** One run of `createGroup`. */
      requestGroup: storeFlow(self, function* (name: string) {
        const { browserTabs, getApiClient, logger } = getEnv<StoreEnvironment>(self);
        const requestTime = new Date();
        self.loading = true;
        try {
          const table = getTable();
          const client = yield* toGenerator(getApiClient());
          const variables = { input: { name, ...table } };
          const { data } = yield* toGenerator(client.mutate({ mutation: CREATE_GROUP, variables }));
          const { success, group: opened } = data.createGroup;
          if (!success || !opened) {
            const reason = success ? "No group returned" : "Mutation failed";
            logger.error("Failed to create group", { name, reason });
            return Result.fail(reason, { title: "Failed to create group" });
          }
          const group = { name, ...table, ...opened };
          if (!GroupOrder.is(group)) throw new Error("The answer holds no group");
          const entry = enter(group);
          if (entry.isOk) {
            self.isHost = true;
            self.requestTime = requestTime;
            keptHostedGroup.write(self, { id: group.id, isOpen: true });
            browserTabs.claim(group.id);
            self.startGroupCartsPolling();
          }
          return entry.whenFail((reason) => Result.fail(reason, { title: CANNOT_CREATE_GROUP }));
        } catch (error) {
          logger.error(CANNOT_CREATE_GROUP, { error });
          return Result.fail(getErrorMessage(error), { title: CANNOT_CREATE_GROUP });
        } finally {
          self.loading = false;
        }
      }),

      /** One run of `loadInvite`. */
      requestInvite: askFlow(self, function* (isNewest, id: string) {
        const { logger } = getEnv<StoreEnvironment>(self);
        const refuse = (error: string) => refuseInvite(self, id, error);
        self.loading = true;
        try {
          const group = yield* toGenerator(fetchGroup(id));
          if (!group?.id) return refuse("Whoops! Couldn't find your group, please check the join link.");
          if (group.status === GROUP_ORDER_STATUS.ORDER_PLACED) {
            return refuse("Sorry! Your group is not accepting orders.");
          }
          if (!GroupOrder.is(group)) throw new Error("The answer holds no group");
          const { restaurantId } = group;
          if (!(yield* toGenerator(findRestaurant(restaurantId)))) {
            const error = "Whoops! We can't find the restaurant this group is a part of.";
            logger.error(error, { restaurantId });
            return { error };
          }
          self.handedInTo ??= yield* toGenerator(keptHandIn.read(self));
          if (isNewest()) self.invite = { group };
          return {};
        } catch (error) {
          logger.error(CANNOT_LOAD_GROUP, { error });
          return { error: CANNOT_LOAD_GROUP };
        } finally {
          if (isNewest()) self.loading = false;
        }
      }),

      /**
       * For the start of the app, which may have been closed while the host's group was open. When Android only draws the
       * app anew, the group goes on.
       */
      tellOfLostGroup(): Promise<void> {
        lostGroupNotice ??= findLostGroup();
        return lostGroupNotice;
      },

      /** Goes to the table of the group that the guest was invited to. Whoever sits there already just stays. */
      joinGroup({ inviteeName }: { inviteeName: string }): Result {
        const refuse = (reason: string, title: string) => {
          getEnv<StoreEnvironment>(self).logger.error(`Error: ${title}`);
          return Result.fail(reason, { title });
        };
        if (!self.invite) return refuse("No group", "Cannot join group when no group is loaded");
        const { group } = self.invite;
        if (group.status === GROUP_ORDER_STATUS.ORDER_PLACED) {
          self.invite = undefined;
          return refuse("Group order placed", "Cannot join group when order has already been submitted");
        }
        if (!inviteeName) {
          return refuse("No invitee name supplied", "Cannot join group when invitee name is empty");
        }
        const entry = group.id === self.id ? Result.ok() : enter(group);
        if (entry.isOk) {
          self.inviteeName = trimMarks(inviteeName);
          self.invite = undefined;
        }
        return entry;
      },
      /** Right before the guest's cart is sent. */
      noteHandIn(): void {
        self.handedInTo = self.id;
        keptHandIn.write(self, self.id ?? null);
      },
      /** The host's order is placed. They may close the app on its confirmation, before the group ends on this device. */
      noteOrder(): void {
        keptHostedGroup.write(self, null);
      },
      /** The guest doesn't want to join. If they are in another group, they stay there. */
      dropInvite(): void {
        self.invite = undefined;
      },

      /** Only guests can leave. A running request is let finish first. */
      leaveGroup: flow(function* () {
        if (!self.canLeaveGroup) return;
        yield when(() => !self.loading);
        self.reset();
      }),
    };
  })
  .actions((self) => ({
    /** Before the host pays. Takes in what guests have just added, and tells the host. */
    lookOnceMore: flow(function* (): Generator<Promise<unknown>, LastLook> {
      const { AlertsStore, CartStore } = getRoot<RootStore>(self);
      const seenIds = [...CartStore.knownSubCartIds];
      self.isLookingOnceMore = true;
      const look = withinTimeLimit(self.loadGroupCarts(), LOOK_TIMEOUT);
      const answer = yield* toGenerator(look.catch((): { error?: string } => ({ error: CANNOT_LOAD_GROUP })));
      self.isLookingOnceMore = false;
      const lateCarts = CartStore.subCartsAsArray.filter(({ id }) => !seenIds.includes(id));
      if (lateCarts.length === 0) return answer?.error ? "failed" : "complete";
      AlertsStore.add({
        title: "Your group order has grown",
        body: `${lateCarts.map(describeCart).join("\n")}\n\nPlease have a look, then check out.`,
      });
      return "grown";
    }),

    /** Opens a group at the table that the order settings name, with this device as its host. */
    async createGroup({ name }: { name: string }): Promise<Result> {
      const { context } = getRoot<RootStore>(self).OrderingContextStore;
      // Refused before the server opens a group that nobody would enter.
      if (self.isInGroup && "eject" in context) {
        return context.eject().whenFail((reason) => Result.fail(reason, { title: CANNOT_CREATE_GROUP }));
      }
      return (
        (await self.requestGroup(trimMarks(name))) ??
        Result.fail("Signed out", { title: CANNOT_CREATE_GROUP })
      );
    },

    /** Looks up the group that the last link leads to. An `error` is for the guest to read. */
    async loadInvite({ id }: { id: string }): Promise<{ error?: string }> {
      const hosted = await keptHostedGroup.read(self);
      if (self.isHost || (hosted?.id === id && (await isHostedInAnyTab(self, hosted)))) {
        return refuseInvite(self, id, "Sorry! You are a host, you are already in a group.");
      }
      if (hosted?.id === id) {
        return refuseInvite(self, id, "Sorry! This group order has ended. Please start a new one.");
      }
      return (await self.requestInvite(id)) ?? { error: CANNOT_LOAD_GROUP };
    },

    /** Whoever is in a group hears of it before the order's settings, and the group with them, are cleared. */
    tellOfEnd(): void {
      const { AlertsStore, CartStore, OrderStore } = getRoot<RootStore>(self);
      if (!self.isInGroup || CartStore.submitted) return;
      if (self.mayHaveHandedIn) AlertsStore.add(SIGNED_OUT_AFTER_HAND_IN);
      else if (!self.isHost) AlertsStore.add(GUEST_SIGNED_OUT);
      else if (!OrderStore.mayBePlaced) AlertsStore.add(HOSTED_GROUP_LOST);
    },
  }))
  .actions((self) => ({
    /**
     * For a group that nobody ordered for in half a day. Its host is left with what a restart leaves: nothing, and a notice.
     * A guest keeps their dishes.
     */
    forgetGroup(): void {
      if (!self.isHost) {
        if (self.isInGroup) self.reset();
        return;
      }
      self.tellOfEnd();
      getRoot<RootStore>(self).OrderStore.clearSessionData();
    },
    /** A sign-out ends the opening of a group, and an invitation. */
    clearSessionData(): void {
      self.dropInvite();
      self.tellOfEnd();
    },
  }));

/** On a small screen it stands out of sight. */
function describeCart({ name, orderItems }: SubCart): string {
  const lines = orderItems.map(({ product, quantity }) => `${quantity} × ${product?.name ?? "item"}`);
  return `${name || "A guest"} just added ${lines.join(", ")}.`;
}

/** Another tab's start is no restart of the host's. */
async function isHostedInAnyTab(store: object, { id, isOpen }: HostedGroup): Promise<boolean> {
  return isOpen && getEnv<StoreEnvironment>(store).browserTabs.isClaimed(id);
}

function refuseInvite(store: object, id: string, error: string): { error: string } {
  getEnv<StoreEnvironment>(store).logger.info(error, { id });
  return { error };
}

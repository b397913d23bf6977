import { getEnv, getRoot, toGenerator, types } from "mobx-state-tree";
import { ORDER_TYPES, ORDER_UPDATE_STATUS } from "@/constants";
import type { ApiClient } from "@/services/api/client";
import type { ResultOf } from "@/services/api/graphql";
import { isRecent } from "@/time/dateTime";
import { dayjs } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { isRunning, keepChange, loadFlow } from "../storeFlow";
import { ActiveOrder, type ActiveOrderRecord } from "./ActiveOrder";
import { loadProductDetails } from "./formatOrderItems";
import {
  GET_ACTIVE_ORDERS,
  GET_CATERING_ORDERS,
  GET_ORDERS,
  LINK_GUEST_CATERING_ORDER_TO_ACCOUNT,
} from "./historyQueries";
import { type NewOrder, newOrders } from "./newOrders";
import { PastOrder } from "./PastOrder";

type LoadOutcome =
  | { data: { activeOrders: readonly ActiveOrder[]; orders: readonly PastOrder[] }; error: null }
  | { data: null; error: string };

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

const REFRESH_PAUSE_MS = 10_000;

const MAX_REORDER_CANDIDATES = 5;

const LOAD_FAILED = "Error fetching past order data";

// The orders load when they are first shown, and show that they are loading from the start.
export const pastOrdersStoreInitial = { loading: true };

/** What the member has ordered, and the deliveries that are on their way. */
export const PastOrdersStore = types
  .model("PastOrdersStore", {
    loading: false,
    /** What the member is told about the last load, if it failed. */
    error: types.maybeNull(types.string),
    /** The lists are those of this member: empty ones mean that there are no orders. */
    loaded: false,
    /** How many orders the last load found under way. */
    activeOrderCount: 0,
    /** When the newest answer was asked for; 0 before the first. */
    lastLoaded: 0,
  })
  .volatile(() => ({
    /** First those in progress that nobody delivers, last the deliveries that arrived a while ago. */
    orders: [] as readonly PastOrder[],
    /** Deliveries on their way, and those that have just arrived. */
    activeOrders: [] as readonly ActiveOrder[],
    cateringOrders: [] as readonly PastOrder[],
    /** Of the last minutes, whether or not they are listed by now. */
    newOrders: [] as readonly NewOrder[],
    /** An order may be missing: one has just been placed, or the last load has failed. */
    isIncomplete: false,
    /** Of the order that the order-status screen follows. */
    currentActiveOrderId: undefined as string | undefined,
    /** The last load asked for a member's orders, who may have no profile yet. */
    isAskedByMember: false,
  }))
  .views((self) => ({
    /** Nothing is known of the member's orders, since the last load failed and none before it succeeded. */
    get hasFailedToLoad(): boolean {
      return !self.loaded && !!self.error;
    },
    /** It ends with the load that no longer lists the order. */
    get currentActiveOrder(): ActiveOrder | undefined {
      return self.activeOrders.find(({ id }) => id === self.currentActiveOrderId);
    },
    /** The kitchen has them, or has them ready. They head the history. */
    get ordersBeingPrepared(): PastOrder[] {
      return self.orders.filter(({ isBeingPrepared }) => isBeingPrepared);
    },
    get recentOrders(): PastOrder[] {
      return self.orders.filter(isOfLastWeek);
    },
    get recentCateringOrders(): PastOrder[] {
      return self.cateringOrders.filter(isOfLastWeek);
    },
    /** An order has a picture that can stand for it, whether or not it can be ordered here. */
    get hasPicturedOrders(): boolean {
      return self.orders.some(hasPicture);
    },
    /** The first few with a picture of which something can be ordered here. */
    get reorderCandidates(): PastOrder[] {
      const candidates: PastOrder[] = [];
      // Each look matches an order against the menu, and a history can be long.
      for (const order of self.orders) {
        if (order.isAvailableAtCurrentRestaurant && hasPicture(order)) candidates.push(order);
        if (candidates.length === MAX_REORDER_CANDIDATES) break;
      }
      return candidates;
    },
    /** Newest first. */
    get sortedCateringOrders(): PastOrder[] {
      return [...self.cateringOrders].sort((one, other) => other.date.getTime() - one.date.getTime());
    },
    /** Catering is ordered days ahead: it counts only while it is still to come today. */
    get deliveryActiveOrders(): ActiveOrder[] {
      return self.activeOrders.filter((order) => !order.isCateringDeliveryOrder || comesLaterToday(order));
    },
    get loadedOrderCount(): number {
      return self.orders.length;
    },
    /** Counts those on their way, too. */
    loadedOrderCountExcluding(orderId?: string | null): number {
      return [...self.activeOrders, ...self.orders].filter(({ id }) => id !== orderId).length;
    },
    getOrderById(orderId: string): PastOrder | undefined {
      return self.orders.find(({ id }) => id === orderId);
    },
    getCateringOrderById(orderId: string): PastOrder | undefined {
      return self.cateringOrders.find(({ id }) => id === orderId);
    },
  }))
  .views((self) => ({
    get deliveryBannerActive(): boolean {
      const { FeatureFlagStore, MemberStore } = getRoot<RootStore>(self);
      const isOffered = FeatureFlagStore.isActive("show-delivery-tracking") && MemberStore.isSignedIn;
      return isOffered && self.deliveryActiveOrders.length > 0;
    },
  }))
  .actions((self) => {
    const getStores = (): RootStore => getRoot<RootStore>(self);
    const getEmail = (): string | undefined => getStores().MemberStore.profile?.email;

    /** An order that the server lists twice is kept once. */
    function takeOrders({ activeOrders, orders }: ResultOf<typeof GET_ORDERS>): void {
      const stores = getStores();
      const deliveries = activeOrders.filter(isDelivery);
      const others = activeOrders.filter((order) => !isDelivery(order));
      const tracked = new Map(deliveries.filter(isTracked).map((order) => [order.id, order]));
      const past = new Map<string, PastOrder>();
      for (const order of [...others, ...orders, ...deliveries]) {
        if (!tracked.has(order.id) && !past.has(order.id)) past.set(order.id, new PastOrder(order, stores));
      }
      self.orders = [...past.values()];
      self.activeOrders = [...tracked.values()].map((order) => new ActiveOrder(order, stores));
      self.activeOrderCount = self.activeOrders.length;
      // A guest's empty answer says nothing about the member who signs in next.
      self.loaded = self.isAskedByMember || past.size + tracked.size > 0;
    }

    function loadOptions(): Promise<void> {
      const orders = [...self.orders, ...self.activeOrders];
      return loadProductDetails(
        orders.flatMap(({ orderItems }) => orderItems),
        getStores().MenuStore,
      );
    }

    function track(news: Partial<Pick<ActiveOrder, "status" | "driverName" | "driverPhone">>): void {
      const { currentActiveOrderId } = self;
      keepChange(self, () => {
        const order = self.activeOrders.find(({ id }) => id === currentActiveOrderId);
        if (order) Object.assign(order, news);
      });
    }

    /** A load that never rejects: see `error`. */
    function createLoad<Args extends unknown[], Next>(
      failure: string,
      load: (client: ApiClient, ...args: Args) => Generator<PromiseLike<unknown>, void, Next>,
    ) {
      return loadFlow(self, function* (...args: Args) {
        const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
        self.error = null;
        self.loading = true;
        try {
          const client = yield* toGenerator(getMemberClient());
          self.isAskedByMember = client.sendsAsMember;
          yield* load(client, ...args);
        } catch (error) {
          self.error = failure;
          self.isIncomplete = true;
          logger.error(failure, { error });
        } finally {
          self.loading = false;
        }
      });
    }

    return {
      /** One run of `loadOrders`. */
      requestOrders: createLoad(LOAD_FAILED, function* (client, email?: string) {
        const askedAt = Date.now();
        const variables = { email: email ?? getEmail() };
        const { data } = yield* toGenerator(client.query({ query: GET_ORDERS, variables }));
        takeOrders(data);
        self.lastLoaded = askedAt;
        self.isIncomplete = false;
        yield* toGenerator(loadOptions());
      }),

      /** Counts pick-ups too. */
      loadActiveOrderCount: createLoad("Error fetching active order data", function* (client) {
        const { data } = yield* toGenerator(client.query({ query: GET_ACTIVE_ORDERS }));
        self.activeOrderCount = data.activeOrders.length;
      }),

      loadCateringOrders: createLoad(LOAD_FAILED, function* (client) {
        const variables = { email: getEmail() };
        const { data } = yield* toGenerator(client.query({ query: GET_CATERING_ORDERS, variables }));
        self.cateringOrders = data.cateringOrders.map((order) => new PastOrder(order, getStores()));
      }),

      /** Makes a catering order the member's own that they placed as a guest. The token proves it. */
      async linkGuestCateringOrderToAccount(input: { orderUuid: string; guestOrderToken: string }) {
        const client = await getEnv<StoreEnvironment>(self).getMemberClient();
        const mutation = LINK_GUEST_CATERING_ORDER_TO_ACCOUNT;
        const { data } = await client.mutate({ mutation, variables: { input } });
        return data.linkGuestCateringOrderToAccount;
      },

      setCurrentActiveOrder(order?: Pick<ActiveOrder, "id"> | string): void {
        self.currentActiveOrderId = typeof order === "string" ? order : order?.id;
      },
      /** Throws on anything but a text: it comes from the tracking messages. */
      setCurrentActiveOrderStatus(status: unknown): void {
        if (!self.currentActiveOrder) return;
        if (typeof status !== "string") throw new TypeError(`${status} is no order status`);
        track({ status });
      },
      setCurrentActiveOrderDriverDetails(driverName?: string | null, driverPhone?: string | null): void {
        track({ driverName: driverName ?? null, driverPhone: driverPhone ?? null });
      },

      clearSessionData(): void {
        self.loaded = false;
        self.error = null;
        self.orders = [];
        self.activeOrders = [];
        self.activeOrderCount = 0;
        self.lastLoaded = 0;
        self.isIncomplete = false;
        self.cateringOrders = [];
        self.currentActiveOrderId = undefined;
      },
    };
  })
  .actions((self) => ({
    /** Loads both lists, without an address for the member's. Never rejects. */
    async loadOrders(email?: string): Promise<LoadOutcome> {
      await self.requestOrders(email);
      const { activeOrders, error, orders } = self;
      return error ? { data: null, error } : { data: { activeOrders, orders }, error: null };
    },
  }))
  .actions((self) => ({
    /** For one that has just been placed, or may have been. */
    loadNewOrder(): void {
      self.isIncomplete = true;
      self.loadOrders();
    },
    /** For a screen that comes into sight. Call it as often as you like. */
    refreshOrders(): void {
      const isKnown = isRunning(self, "requestOrders") || isRecent(self.lastLoaded, REFRESH_PAUSE_MS);
      // What a guest asked for tells a member nothing.
      const isOwn = self.isAskedByMember || !getRoot<RootStore>(self).MemberStore.isSignedIn;
      if (!isKnown || !isOwn) self.loadOrders();
    },
  }))
  .extend(newOrders);

/** At most seven whole days old. */
function isOfLastWeek({ date }: PastOrder): boolean {
  return Date.now() - date.getTime() < 8 * DAY;
}

function hasPicture({ showcaseProduct }: PastOrder): boolean {
  return !!showcaseProduct?.image;
}

function comesLaterToday({ estimatedDeliveryTime, pickupTime }: ActiveOrder): boolean {
  const time = estimatedDeliveryTime ?? pickupTime;
  const now = dayjs(minuteNow());
  return !!time && now.isBefore(time) && now.isSame(time, "day");
}

function isDelivery({ orderType }: ActiveOrderRecord): boolean {
  return orderType === ORDER_TYPES.DELIVERY || orderType === ORDER_TYPES.CATERING_DELIVERY;
}

/** One that has arrived is followed for ten whole minutes more. */
function isTracked({ lastUpdatedTime, status }: ActiveOrderRecord): boolean {
  if (status !== ORDER_UPDATE_STATUS.DROPPED_OFF || !lastUpdatedTime) return true;
  return Date.now() - Date.parse(lastUpdatedTime) < 11 * MINUTE;
}

import {
  applySnapshot,
  cast,
  getEnv,
  getRoot,
  getSnapshot,
  type IAnyStateTreeNode,
  types,
} from "mobx-state-tree";
import { CONTEXT_TYPES, type ContextType, ORDER_TYPES, type OrderType } from "@/constants";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import {
  Fulfilment,
  type FulfilmentField,
  type FulfilmentSettings,
  type FulfilmentSnapshot,
  type FulfilmentType,
} from "./Fulfilment";
import { type ContextSettings, OrderingContext } from "./OrderingContext";
import { Result } from "./Result";
import { type OrderSettings, type SettingErrors, validateSettings } from "./validateSettings";

/** What kind of order is being built, where and for when. It is forgotten when the app ends. */
export const OrderingContextStore = types
  .model("OrderingContextStore", {
    context: types.optional(OrderingContext, { type: CONTEXT_TYPES.GENERAL }),
    fulfilment: types.maybe(Fulfilment),
    /** When the restaurant was last chosen, by the guest or for them. */
    restaurantLastModified: types.maybe(types.Date),
  })
  .views((self) => ({
    /** For reading a setting without asking for the order type first. */
    get fulfilmentOrEmpty(): FulfilmentOrEmpty {
      return self.fulfilment ?? {};
    },
    get orderType(): FulfilmentType | undefined {
      return self.fulfilment?.type;
    },
    get restaurantId(): string | undefined {
      return self.fulfilment?.restaurantId;
    },
    get availableOrderTypes(): readonly FulfilmentType[] {
      return self.context.availableOrderTypes;
    },
  }))
  .views((self) => ({
    get restaurant(): Restaurant | undefined {
      return getRoot<RootStore>(self).RestaurantStore.getRestaurantById(self.restaurantId ?? "");
    },
    get cateringPickupDate(): string | undefined {
      return self.fulfilmentOrEmpty.cateringPickupDate;
    },
    get cateringPickupTime(): string | undefined {
      return self.fulfilmentOrEmpty.cateringPickupTime;
    },
    get cateringHeadcount(): number | undefined {
      return self.fulfilmentOrEmpty.cateringHeadcount;
    },
    get isGeneral(): boolean {
      return self.context.type === CONTEXT_TYPES.GENERAL;
    },
    get isPreset(): boolean {
      return self.context.type === CONTEXT_TYPES.PRESET;
    },
    get isGroup(): boolean {
      return self.context.type === CONTEXT_TYPES.GROUP;
    },
    get isDineIn(): boolean {
      return self.orderType === ORDER_TYPES.DINE_IN;
    },
    get isPickUp(): boolean {
      return self.orderType === ORDER_TYPES.PICK_UP;
    },
    get isDelivery(): boolean {
      return self.orderType === ORDER_TYPES.DELIVERY;
    },
    get isCatering(): boolean {
      return self.orderType === ORDER_TYPES.CATERING;
    },
    get isCateringDelivery(): boolean {
      return self.orderType === ORDER_TYPES.CATERING_DELIVERY;
    },
  }))
  .views((self) => ({
    /** Picked up or delivered. */
    get isCateringOrder(): boolean {
      return self.isCatering || self.isCateringDelivery;
    },
    /** With or without catering. */
    get usesDeliveryFulfilment(): boolean {
      return self.isDelivery || self.isCateringDelivery;
    },
    /** The settings of an order type, and which of them may be changed in this context. */
    fieldsFor(orderType: OrderType | undefined): FulfilmentField[] {
      const snapshot = { type: orderType };
      const fulfilment = Fulfilment.is(snapshot) ? Fulfilment.create(snapshot) : undefined;
      if (orderType && !fulfilment) reportUnknownType(self, "fulfilment", orderType);
      if ("fields" in self.context) return self.context.fields(fulfilment);
      return fulfilment?.fields ?? [];
    },
    /** While the guest is still editing, only what half-filled settings can tell is checked. */
    validateSettings(settings: OrderSettings, complete = false): SettingErrors {
      return validateSettings(settings, complete, getRoot<RootStore>(self));
    },
  }))
  .views((self) => ({
    fieldMapFor(orderType: OrderType | undefined): Partial<Record<string, FulfilmentField>> {
      return Object.fromEntries(self.fieldsFor(orderType).map((field) => [field.name, field]));
    },
    /** What keeps the guest from ordering with the settings as they are. */
    get settingErrors(): SettingErrors | undefined {
      const { orderType, restaurant } = self;
      const { tableNumber } = self.fulfilmentOrEmpty;
      const errors = self.validateSettings({ orderType, restaurant, tableNumber }, true);
      return isEmpty(errors) ? undefined : errors;
    },
  }))
  .views((self) => ({
    get isValid(): boolean {
      return !self.settingErrors;
    },
  }))
  .actions((self) => ({
    /** The context that is left may refuse. */
    switchContext(type: ContextType, settings: ContextSettings = {}): Result {
      if ("eject" in self.context) {
        const ejection = self.context.eject();
        if (!ejection.isOk) return ejection;
      }
      if (!Object.hasOwn(CONTEXT_TYPES, type)) {
        return Result.fail(reportUnknownType(self, "context", type).message, {
          title: "Unable to change order settings",
          detail: "Sorry for the inconvenience",
        });
      }
      self.context = OrderingContext.create({ type });
      try {
        if ("init" in self.context) self.fulfilment = cast(self.context.init(settings));
        if (settings.restaurantId) self.restaurantLastModified = new Date();
      } catch (error) {
        const { logger } = getEnv<StoreEnvironment>(self);
        logger.error(`OrderingContext: Couldn't initialise ${type} context`, { error });
      }
      return Result.ok();
    },

    /**
     * Takes the settings that may be changed and leaves the others. One that is given as undefined is cleared.
     * Throws on a table number that no table can have, and then has changed nothing.
     */
    updateSettings({ orderType, restaurant, ...settings }: OrderSettings): void {
      const type = self.availableOrderTypes.find((available) => available === orderType) ?? self.orderType;
      if (!type) return;
      const fields = self.fieldMapFor(type);
      const given = restaurant ? { ...settings, restaurantId: restaurant.id } : settings;
      const changes = Object.entries(given).filter(([name]) => fields[name]?.writable);
      const kept = self.fulfilment?.type === type ? getSnapshot(self.fulfilment) : {};
      const snapshot: FulfilmentSnapshot = { ...kept, ...Object.fromEntries(changes), type };
      self.fulfilment = cast(snapshot);
      if (changes.some(([name, value]) => name === "restaurantId" && value)) {
        self.restaurantLastModified = new Date();
      }
    },

    /** Back to the free choice, with the settings as they are; with `only`, just from that context. */
    resetContext({ only }: { only?: ContextType } = {}): void {
      if (!only || only === self.context.type) self.context = cast({ type: CONTEXT_TYPES.GENERAL });
    },

    reset(): void {
      if ("reset" in self.context) self.context.reset();
      applySnapshot(self, {});
    },
  }))
  .actions((self) => ({
    /** Another order type starts without settings. One that the context doesn't offer is ignored. */
    setOrderType(orderType: OrderType): void {
      self.updateSettings({ orderType });
    },
    /** Before the guest saves other settings. Refused in a group, where only the host may move, to another table. */
    requestChange({ orderType, restaurant, tableNumber }: OrderSettings): Result {
      const ownTable = self.fulfilmentOrEmpty.tableNumber;
      const staysAtTable = !tableNumber || tableNumber.trim() === ownTable;
      const isAllowed =
        orderType === self.orderType &&
        restaurant?.id === self.restaurantId &&
        (staysAtTable || !!self.fieldMapFor(orderType).tableNumber?.writable);
      return isAllowed || !("eject" in self.context) ? Result.ok() : self.context.eject();
    },
    validateThenUpdateSettings(settings: OrderSettings): { errors: SettingErrors; success: boolean } {
      const errors = self.validateSettings(settings, true);
      const success = isEmpty(errors);
      if (success) self.updateSettings(settings);
      return { errors, success };
    },
  }));

type FulfilmentOrEmpty = FulfilmentSettings & {
  type?: FulfilmentType;
  isAsap?: boolean;
  formattedOrderTime?: string;
  cateringPickupDateTime?: string | null;
};

function reportUnknownType(store: IAnyStateTreeNode, kind: "context" | "fulfilment", type: string): Error {
  const error = new Error(`No value for '${type}'`);
  getEnv<StoreEnvironment>(store).logger.error(`OrderingContext: Couldn't find ${kind} for type`, { error });
  return error;
}

function isEmpty(errors: SettingErrors): boolean {
  return Object.keys(errors).length === 0;
}

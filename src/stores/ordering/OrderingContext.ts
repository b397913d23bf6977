import { getEnv, getRoot, types } from "mobx-state-tree";
import { CONTEXT_TYPES, ORDER_TYPES } from "@/constants";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type {
  Fulfilment,
  FulfilmentField,
  FulfilmentSettings,
  FulfilmentSnapshot,
  FulfilmentType,
} from "./Fulfilment";
import { Result } from "./Result";

/** What a context starts the order with. */
export type ContextSettings = Omit<FulfilmentSettings, "schedule" | "time"> & {
  orderType?: FulfilmentType;
  /** The guest may change the order type, although one is given. */
  showAllOrderTypes?: boolean;
};

const ALL_ORDER_TYPES: readonly FulfilmentType[] = [
  ORDER_TYPES.PICK_UP,
  ORDER_TYPES.DINE_IN,
  ORDER_TYPES.DELIVERY,
  ORDER_TYPES.CATERING,
  ORDER_TYPES.CATERING_DELIVERY,
];

/** The same, with the table first. */
const PRESET_ORDER_TYPES = [...new Set([ORDER_TYPES.DINE_IN, ...ALL_ORDER_TYPES])];

/** The guest picks everything freely. */
const GeneralContext = types
  .model("GeneralContext", { type: types.literal(CONTEXT_TYPES.GENERAL) })
  .views(() => ({
    get availableOrderTypes(): readonly FulfilmentType[] {
      return ALL_ORDER_TYPES;
    },
  }));

/** The guest came from the page of a restaurant. */
const PresetContext = types
  .model("PresetContext", {
    type: types.literal(CONTEXT_TYPES.PRESET),
    availableOrderTypes: types.array(types.enumeration<FulfilmentType>([...ALL_ORDER_TYPES])),
  })
  .actions((self) => ({
    init({ orderType, showAllOrderTypes, ...settings }: ContextSettings): FulfilmentSnapshot {
      const { showAllOrderOptionsForRestaurants = [] } = getEnv<StoreEnvironment>(self).qrFlow ?? {};
      const showsAll =
        showAllOrderTypes || showAllOrderOptionsForRestaurants.includes(settings.restaurantId ?? "");
      const isFixed = orderType && !showsAll;
      self.availableOrderTypes.replace(isFixed ? [orderType] : PRESET_ORDER_TYPES);
      const usualOrderType = showsAll ? ORDER_TYPES.PICK_UP : ORDER_TYPES.DINE_IN;
      // The fulfilment takes only those settings that its type has.
      return { ...settings, type: orderType ?? usualOrderType };
    },
  }));

/** The guest is at a table with others, who all order together. */
const GroupContext = types
  .model("GroupContext", { type: types.literal(CONTEXT_TYPES.GROUP) })
  .views((self) => ({
    get availableOrderTypes(): readonly FulfilmentType[] {
      return [ORDER_TYPES.DINE_IN];
    },
    /** Only the host may move the group, and only to another table. */
    fields(fulfilment: Fulfilment | undefined): FulfilmentField[] {
      if (fulfilment?.type !== ORDER_TYPES.DINE_IN) return [];
      const { isHost } = getRoot<RootStore>(self).GroupOrderStore;
      return fulfilment.fields.map(({ name }) => ({ name, writable: name === "tableNumber" && isHost }));
    },
  }))
  .actions((self) => ({
    init({ restaurantId, tableNumber }: ContextSettings): FulfilmentSnapshot {
      return { type: ORDER_TYPES.DINE_IN, restaurantId, tableNumber };
    },
    reset(): void {
      getRoot<RootStore>(self).GroupOrderStore.reset();
    },
  }))
  .actions((self) => ({
    /** Comes before the guest leaves the context. A failure keeps them in it. */
    eject(): Result {
      const { isInGroup, name } = getRoot<RootStore>(self).GroupOrderStore;
      if (isInGroup) {
        return Result.fail("Cannot eject from group context when still in group", {
          title: "Unable to change order details while in a group",
          detail: `You'll need to leave or finish the group order "${name}" before changing your order details.`,
        });
      }
      self.reset();
      return Result.ok();
    },
  }));

/** Where the order's settings came from, and how far the guest may change them. */
export const OrderingContext = types.union(GeneralContext, PresetContext, GroupContext);

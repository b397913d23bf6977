import { getRoot, type Instance, type SnapshotIn, types } from "mobx-state-tree";
import { DATE_TIME_FORMATS, ORDER_TYPES, SCHEDULE_TYPES, type ScheduleType } from "@/constants";
import { dayjs } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";
import { wallClockAt } from "@/time/timeZones";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { cateringPickupInstant } from "./cateringPickupInstant";

/** What a fulfilment may hold beside its type. */
export type FulfilmentSettings = {
  restaurantId?: string;
  /** "1" to "99". */
  tableNumber?: string;
  schedule?: ScheduleType;
  /** When a scheduled pick-up is due, as ISO 8601 text. */
  time?: string;
  /** "YYYY-MM-DD". */
  cateringPickupDate?: string;
  /** ISO 8601 text of which only the time of day counts. */
  cateringPickupTime?: string;
  /** How many people the order feeds. */
  cateringHeadcount?: number;
};

/** A setting of an order type. One that isn't writable follows from something else. */
export type FulfilmentField = { name: keyof FulfilmentSettings; writable: boolean };

/** Takes a table number with or without blanks around it. */
export function isValidTableNumber(text: string): boolean {
  return /^[1-9][0-9]?$/.test(text.trim());
}

/** Kept without the blanks. */
const TableNumber = types.snapshotProcessor(
  types.maybe(types.refinement(types.string, isValidTableNumber, () => "Value must be an integer string")),
  { preProcessor: (text?: string) => text?.trim() },
);

const cateringSettings = {
  cateringPickupDate: types.maybe(types.string),
  cateringPickupTime: types.maybe(types.string),
  cateringHeadcount: 1,
};

/** At a table. */
const DineInFulfilment = types
  .model("DINE_IN", {
    type: types.literal(ORDER_TYPES.DINE_IN),
    restaurantId: types.maybe(types.string),
    tableNumber: TableNumber,
  })
  .views(() => ({
    get fields(): FulfilmentField[] {
      return writable("restaurantId", "tableNumber");
    },
  }));

/** At the counter. */
const PickUpFulfilment = types
  .model("PICK_UP", {
    type: types.literal(ORDER_TYPES.PICK_UP),
    restaurantId: types.maybe(types.string),
    schedule: types.optional(types.enumeration(Object.values(SCHEDULE_TYPES)), SCHEDULE_TYPES.ASAP),
    time: types.maybe(types.string),
  })
  .views((self) => ({
    get fields(): FulfilmentField[] {
      return writable("restaurantId", "schedule", "time");
    },
    get isAsap(): boolean {
      return self.schedule === SCHEDULE_TYPES.ASAP;
    },
    /** As the clocks at the restaurant show it. */
    get formattedOrderTime(): string {
      if (self.schedule === SCHEDULE_TYPES.ASAP) return "ASAP";
      const clockZone = getRestaurant(self)?.clockZone;
      const time = wallClockAt(self.time ?? minuteNow(), clockZone);
      return time.format(
        time.isSame(wallClockAt(minuteNow(), clockZone), "day") ? "h:mm A" : "MMM D, h:mm A",
      );
    },
  }));

/** By courier, from the restaurant that is the fastest to deliver to the guest's address. */
const DeliveryFulfilment = types
  .model("DELIVERY", { type: types.literal(ORDER_TYPES.DELIVERY) })
  .views(deliveryRestaurant)
  .views(() => ({
    get fields(): FulfilmentField[] {
      return [{ name: "restaurantId", writable: false }];
    },
  }));

const CateringFulfilment = types
  .model("CATERING", {
    type: types.literal(ORDER_TYPES.CATERING),
    restaurantId: types.maybe(types.string),
    ...cateringSettings,
  })
  .views(cateringTimes)
  .views(() => ({
    get fields(): FulfilmentField[] {
      return writable("restaurantId", "cateringPickupDate", "cateringPickupTime", "cateringHeadcount");
    },
  }));

const CateringDeliveryFulfilment = types
  .model("CATERING_DELIVERY", { type: types.literal(ORDER_TYPES.CATERING_DELIVERY), ...cateringSettings })
  .views(deliveryRestaurant)
  .views(cateringTimes)
  .views(() => ({
    get fields(): FulfilmentField[] {
      return [
        { name: "restaurantId", writable: false },
        ...writable("cateringPickupDate", "cateringPickupTime", "cateringHeadcount"),
      ];
    },
  }));

/** How and where the guest gets the order: a record for each order type, with the settings that it needs. */
export const Fulfilment = types.union(
  DineInFulfilment,
  PickUpFulfilment,
  DeliveryFulfilment,
  CateringFulfilment,
  CateringDeliveryFulfilment,
);

export type Fulfilment = Instance<typeof Fulfilment>;
export type FulfilmentSnapshot = SnapshotIn<typeof Fulfilment>;

/** The order types that the app takes orders for. */
export type FulfilmentType = Fulfilment["type"];

function writable(...names: FulfilmentField["name"][]): FulfilmentField[] {
  return names.map((name) => ({ name, writable: true }));
}

function getRestaurant(fulfilment: Pick<FulfilmentSettings, "restaurantId">): Restaurant | undefined {
  return getRoot<Partial<RootStore>>(fulfilment).RestaurantStore?.getRestaurantById(
    fulfilment.restaurantId ?? "",
  );
}

function deliveryRestaurant(self: object) {
  return {
    get restaurantId(): string | undefined {
      // A record that is in no state tree, such as a new one, has no sibling.
      return getRoot<Partial<RootStore>>(self).DeliveryStore?.deliveryRestaurant?.id;
    },
  };
}

function cateringTimes(
  self: Pick<FulfilmentSettings, "restaurantId" | "cateringPickupDate" | "cateringPickupTime">,
) {
  return {
    /** Follows the date in a sentence. */
    get formattedCateringOrderTime(): string {
      const { cateringPickupTime } = self;
      if (!cateringPickupTime) return "";
      return wallClockAt(cateringPickupTime, getRestaurant(self)?.clockZone).format("[, ]h:mm A");
    },
    get formattedCateringOrderDate(): string {
      const { cateringPickupDate } = self;
      return cateringPickupDate ? dayjs(cateringPickupDate).format(DATE_TIME_FORMATS.DATE_STRING_SIMPLE) : "";
    },
    /** ISO 8601 in UTC; null until both the day and the time are chosen. */
    get cateringPickupDateTime(): string | null {
      const { cateringPickupDate, cateringPickupTime } = self;
      if (!cateringPickupDate || !cateringPickupTime) return null;
      const instant = cateringPickupInstant(cateringPickupDate, cateringPickupTime, getRestaurant(self));
      return new Date(instant).toISOString();
    },
  };
}

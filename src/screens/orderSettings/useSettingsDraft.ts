import { useState } from "react";
import { ORDER_TYPES, type OrderType, SCHEDULE_TYPES, type ScheduleType } from "@/constants";
import type { SettingErrors } from "@/stores/ordering/validateSettings";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { dayjs } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";

export type PickupTime = { schedule: ScheduleType; time?: string };

type CheckedFields = { orderType?: OrderType; restaurant?: Restaurant; tableNumber: string };

type Draft = CheckedFields & PickupTime;

/** The settings while the guest edits them. The order knows nothing of them before `save`. For an observer. */
export function useSettingsDraft() {
  const { AlertsStore, MenuStore, OrderingContextStore } = useRootStore();
  const [edited, setDraft] = useState((): Draft => {
    const { orderType, restaurant, fulfilmentOrEmpty } = OrderingContextStore;
    const { schedule = SCHEDULE_TYPES.ASAP, time } = fulfilmentOrEmpty;
    return { orderType, restaurant, schedule, time, tableNumber: "" };
  });
  const draft = dropPassedTime(edited);
  const [found, setFound] = useState<SettingErrors>({});

  // The address is set on other screens, and brings its restaurant, which opens with time: what was wrong goes by itself.
  const errors = { ...found };
  errors.deliveryAddress &&= OrderingContextStore.validateSettings(draft, true).deliveryAddress;
  if (draft.restaurant || draft.orderType === ORDER_TYPES.DELIVERY) {
    errors.restaurant &&= OrderingContextStore.validateSettings(draft).restaurant;
  }

  /** It comes while the guest still looks at time or table. A delivery's restaurant is found by its address. */
  function loadMenuAhead({ orderType, restaurant }: CheckedFields): void {
    if (!restaurant || !orderType || orderType === ORDER_TYPES.DELIVERY) return;
    MenuStore.loadMenu({ restaurantId: restaurant.id, orderType }, true);
  }

  return {
    draft,
    errors,
    canSave: !Object.values(errors).some(Boolean),

    /** Another order type replaces all messages, any other field only its own. */
    change<Field extends keyof CheckedFields>(field: Field, value: CheckedFields[Field]): void {
      const changed = { ...draft, [field]: value };
      const latest = OrderingContextStore.validateSettings(changed);
      setDraft(changed);
      setFound(field === "orderType" ? latest : { ...found, [field]: latest[field] });
      if (field !== "tableNumber") loadMenuAhead(changed);
    },

    changeTime({ schedule, time }: PickupTime): void {
      setDraft({ ...draft, schedule, time });
    },

    /** False when something is wrong: `errors` then tells what, or an alert that the order is a group's. */
    save(): boolean {
      const permission = OrderingContextStore.requestChange(draft);
      if (!permission.isOk) {
        AlertsStore.add(permission.toAlert());
        return false;
      }
      const outcome = OrderingContextStore.validateThenUpdateSettings({ ...draft, time: toSavedTime(draft) });
      // Once they are saved the form slides away as it is.
      if (!outcome.success) setFound(outcome.errors);
      return outcome.success;
    },
  };
}

/** Yesterday's would read like one of today. */
function dropPassedTime(draft: Draft): Draft {
  const hasPassed = !!draft.time && dayjs(draft.time).isBefore(minuteNow());
  return hasPassed ? { ...draft, schedule: SCHEDULE_TYPES.ASAP, time: undefined } : draft;
}

function toSavedTime({ schedule, time }: PickupTime): string | undefined {
  if (schedule === SCHEDULE_TYPES.ASAP) return undefined;
  const instant = dayjs(time);
  return (instant.isValid() ? instant : dayjs()).toISOString();
}

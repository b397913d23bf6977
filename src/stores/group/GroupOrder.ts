/*
 * Describes a group order as a model that refuses a record with an unknown status, another order
 * type than dine-in or an invalid table number.
 */
import { type Instance, type SnapshotIn, types } from "mobx-state-tree";
import { GROUP_ORDER_STATUS, type GroupOrderStatus, ORDER_TYPES } from "@/constants";
import { isValidTableNumber } from "../ordering/Fulfilment";

/** One order for everybody at a table. */
export const GroupOrder = types.model("GroupOrder", {
  id: types.string,
  name: types.string,
  /** Opens the app of whoever is invited. */
  shareLink: types.string,
  status: types.enumeration<GroupOrderStatus>(Object.values(GROUP_ORDER_STATUS)),
  restaurantId: types.string,
  orderType: types.literal(ORDER_TYPES.DINE_IN),
  tableNumber: types.refinement(types.string, isValidTableNumber),
});

/**
 * Shares its name with the model, so one import serves as both value and type.
 */
export interface GroupOrder extends Instance<typeof GroupOrder> {}

export interface GroupOrderRecord extends SnapshotIn<typeof GroupOrder> {}

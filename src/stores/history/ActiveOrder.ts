import { makeObservable, observable } from "mobx";
import type { ResultOf } from "@/services/api/graphql";
import type { RootStore } from "../RootStore";
import type { GET_ORDERS } from "./historyQueries";
import { PastOrder, toDate } from "./PastOrder";

export type ActiveOrderRecord = ResultOf<typeof GET_ORDERS>["activeOrders"][number];

/** A delivery that the member can follow. */
export class ActiveOrder extends PastOrder {
  override status: string;
  driverName: string | null;
  driverPhone: string | null;
  override readonly estimatedDeliveryTime: Date | null;
  readonly restaurantId: string | null;
  /** When the status last changed, as far as the server told with the order. */
  readonly lastUpdatedTime: Date | null;

  constructor(record: ActiveOrderRecord, stores: RootStore) {
    super(record, stores);
    this.status = record.status;
    this.driverName = record.driverName;
    this.driverPhone = record.driverPhone;
    this.estimatedDeliveryTime = toDate(record.estimatedDeliveryTime);
    this.restaurantId = record.restaurantId ?? null;
    this.lastUpdatedTime = toDate(record.lastUpdatedTime);
    makeObservable(this, { status: observable, driverName: observable, driverPhone: observable });
  }
}

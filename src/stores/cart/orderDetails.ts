import { getRoot } from "mobx-state-tree";
import { ORDER_TYPES, type OrderType } from "@/constants";
import type { RootStore } from "../RootStore";
import type { Position } from "../restaurants/distanceBetween";
import type { CartViews } from "./CartViews";

type Extras = Partial<Pick<CartViews, "addCutlery" | "addZestaSauce" | "addTomatoSauce">>;

const TAKEN_AWAY: readonly (OrderType | undefined)[] = [
  ORDER_TYPES.PICK_UP,
  ORDER_TYPES.DELIVERY,
  ORDER_TYPES.CATERING,
];

const USUAL_ESTIMATE_MINUTES = 15;

/** What goes with the order beside its lines. */
export const orderDetails = (self: CartViews) => ({
  updateNotes(notes: string): void {
    self.notes = notes;
  },
  /** Only for orders that are taken away. */
  setAddCutleryAndSauces({
    addCutlery = false,
    addZestaSauce = false,
    addTomatoSauce = false,
  }: Extras): void {
    const isTakenAway = TAKEN_AWAY.includes(getRoot<RootStore>(self).OrderingContextStore.orderType);
    self.addCutlery = isTakenAway && addCutlery;
    self.addZestaSauce = isTakenAway && addZestaSauce;
    self.addTomatoSauce = isTakenAway && addTomatoSauce;
  },
  updateUpsellModalShown(): void {
    self.upsellModalShown = true;
  },
  /** An order that is delivered, or has no type yet, doesn't take the restaurant. */
  syncRestaurantWithLocation(position: Position): void {
    const { OrderingContextStore, RestaurantStore } = getRoot<RootStore>(self);
    const closest = RestaurantStore.closestRestaurant(position);
    if (!closest) return;
    OrderingContextStore.updateSettings({ restaurantId: closest.id });
    self.restaurantLastModified = new Date();
  },
  updateDefaultOrderEstimate(restaurantId: string): void {
    const restaurant = getRoot<RootStore>(self).RestaurantStore.getRestaurantById(restaurantId);
    self.defaultOrderEstimate = restaurant?.averageOrderTime ?? USUAL_ESTIMATE_MINUTES;
  },
});

import { cast, getRoot, type SnapshotIn } from "mobx-state-tree";
import { ORDER_TYPES, type OrderType } from "@/constants";
import type { GuestCheckoutCustomerDetails } from "../payment/Payment";
import type { RootStore } from "../RootStore";
import type { Position } from "../restaurants/distanceBetween";
import type { Restaurant } from "../restaurants/Restaurant";
import type { Extras } from "./CartFields";
import type { CartViews } from "./CartViews";

const TAKEN_AWAY: readonly (OrderType | undefined)[] = [
  ORDER_TYPES.PICK_UP,
  ORDER_TYPES.DELIVERY,
  ORDER_TYPES.CATERING,
];

const USUAL_ESTIMATE_MINUTES = 15;

/** Only such an order can have cutlery and sachets. */
export function isTakenAway(orderType: OrderType | undefined): boolean {
  return TAKEN_AWAY.includes(orderType);
}

/** What goes with the order beside its lines. */
export const orderDetails = (self: CartViews) => ({
  updateNotes(notes: string): void {
    self.notes = notes;
  },
  toggleExtra(extra: keyof Extras): void {
    self.tickedExtras = { ...self.tickedExtras, [extra]: !self.tickedExtras[extra] };
  },
  updateCompany(company: string): void {
    self.company = company;
  },
  /** Only for orders that are taken away. */
  setAddCutleryAndSauces({
    addCutlery = false,
    addZestaSauce = false,
    addTomatoSauce = false,
  }: Extras): void {
    const hasBag = isTakenAway(getRoot<RootStore>(self).OrderingContextStore.orderType);
    self.addCutlery = hasBag && addCutlery;
    self.addZestaSauce = hasBag && addZestaSauce;
    self.addTomatoSauce = hasBag && addTomatoSauce;
  },
  updateUpsellModalShown(): void {
    self.upsellModalShown = true;
  },
  /** An order that is delivered, or has no type yet, doesn't take it. */
  updateRestaurant(restaurantOrId: Restaurant | string): void {
    self.restaurant = restaurantOrId;
  },
  /** Only to one in reach. Another restaurant has other tables. */
  syncRestaurantWithLocation(position: Position): void {
    const { OrderingContextStore, RestaurantStore } = getRoot<RootStore>(self);
    const [closest] = RestaurantStore.closestRestaurants(position, 1);
    if (!closest) return;
    if (closest.restaurant.id !== OrderingContextStore.restaurantId) self.tableNumber = undefined;
    this.updateRestaurant(closest.restaurant);
  },
  updateDefaultOrderEstimate(restaurantId: string): void {
    const restaurant = getRoot<RootStore>(self).RestaurantStore.getRestaurantById(restaurantId);
    self.defaultOrderEstimate = restaurant?.averageOrderTime ?? USUAL_ESTIMATE_MINUTES;
  },

  setOrderUuid(orderUuid: string | undefined): void {
    self.orderUuid = orderUuid;
  },
  setIsGuestCheckoutFlow(isGuestCheckoutFlow: boolean): void {
    self.isGuestCheckoutFlow = isGuestCheckoutFlow;
  },
  setGuestCheckoutCustomerDetails(
    details: SnapshotIn<typeof GuestCheckoutCustomerDetails> | undefined,
  ): void {
    self.guestCheckoutCustomerDetails = cast(details);
  },
  setGroupInviteeSubmissionToken(token: string | undefined): void {
    self.groupInviteeSubmissionToken = token;
  },
});

import { cast, getRoot, type SnapshotIn } from "mobx-state-tree";
import { ORDER_TYPES, type OrderType } from "@/constants";
import type { Menu } from "../menu/Menu";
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

/** What the cart offers for the bag. */
export const BAG_EXTRAS = [
  { extra: "addZestaSauce", label: "Mild Zesta-Zesta Sachets" },
  { extra: "addCutlery", label: "Cutlery" },
  { extra: "addTomatoSauce", label: "Tomato Sauce Sachets" },
] as const;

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
  /** Unticks what the menu doesn't have, and names it. Who eats at a table needs none, and may take the order away yet. */
  dropBagExtrasMissingOn(menu: Menu): string[] {
    const { MenuStore, OrderingContextStore } = getRoot<RootStore>(self);
    if (!isTakenAway(OrderingContextStore.orderType)) return [];
    const missing = BAG_EXTRAS.filter(({ extra }) => !MenuStore.hasBagExtra(extra, menu));
    // The order before may have left it.
    for (const { extra } of missing) self[extra] = false;
    const ticked = missing.filter(({ extra }) => self.tickedExtras[extra]);
    for (const { extra } of ticked) this.toggleExtra(extra);
    return ticked.map(({ label }) => label);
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
  /** Only to one in reach. Another restaurant has other tables, and a group stays at its own. */
  syncRestaurantWithLocation(position: Position): void {
    const { OrderingContextStore, RestaurantStore } = getRoot<RootStore>(self);
    const [closest] = RestaurantStore.closestRestaurants(position, 1);
    if (!closest || OrderingContextStore.isGroup) return;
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

import { getRoot, type Instance, type SnapshotIn, types } from "mobx-state-tree";
import { truncateToTwoDp } from "@/formatters";
import { DeliveryAddress } from "../delivery/DeliveryAddress";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { restaurantReference } from "../restaurants/restaurantReference";
import { uniqueById } from "../unique";

/** The signed-in member. */
export const Profile = types
  .model("Profile", {
    id: types.identifier,
    /** As the server counts; `displayPoints` is what the member can spend. */
    balances: types.model({ credit: types.number, points: types.number }),
    /** On the member's card. */
    barcode: types.string,
    /** "YYYY-MM-DD". */
    dob: types.maybeNull(types.string),
    email: types.string,
    /** By which analytics and crash reports know the member. */
    encryptedMemberId: types.string,
    familyName: types.string,
    /** "male", "female" or "unspecified". */
    gender: types.maybeNull(types.string),
    givenName: types.string,
    memberNumber: types.string,
    memberType: types.string,
    mobile: types.maybeNull(types.string),
    postcode: types.maybeNull(types.string),
    state: types.maybeNull(types.string),
    /** Agrees to marketing by e-mail. */
    emailCommunication: types.maybeNull(types.boolean),
    /** Agrees to marketing by SMS. */
    smsCommunication: types.maybeNull(types.boolean),
    /** Favourites. One reads as undefined until the restaurants are loaded. */
    restaurants: types.array(restaurantReference),
    addresses: types.array(DeliveryAddress),
    /** Promised to catering orders and not yet taken off the balance. */
    pendingPointsUsedInCateringOrders: 0,
    /** Since the member joined. */
    pointsInDollarsSaved: 0,
  })
  .views((self) => ({
    get fullName(): string {
      return `${self.givenName} ${self.familyName}`;
    },
    /** The balance at ten points to the dollar. */
    get pointsInDollars(): string {
      return truncateToTwoDp(self.balances.points / 10).toFixed(2);
    },
    get pointsInDollarsSavedFormatted(): string | null {
      return self.pointsInDollarsSaved > 0 ? self.pointsInDollarsSaved.toFixed(2) : null;
    },
    get latestAddress(): DeliveryAddress | undefined {
      return self.addresses[0];
    },
    /** The favourites that take orders. */
    get availableRestaurants(): Restaurant[] {
      return uniqueById(
        self.restaurants.flatMap((restaurant) => (restaurant?.orderingEnabled ? restaurant : [])),
      );
    },
  }))
  .views((self) => ({
    get displayPoints(): number {
      const { points } = self.balances;
      if (!getRoot<RootStore>(self).FeatureFlagStore.hasWholeDollarPoints) return points;
      return truncateToTwoDp(Math.max(0, points - self.pendingPointsUsedInCateringOrders));
    },
    get hasAvailableRestaurants(): boolean {
      return self.availableRestaurants.length > 0;
    },
  }))
  .views((self) => ({
    get displayPointsInDollars(): string {
      return getRoot<RootStore>(self).FeatureFlagStore.hasWholeDollarPoints
        ? self.displayPoints.toFixed(2)
        : self.pointsInDollars;
    },
  }));

export interface Profile extends Instance<typeof Profile> {}

export interface ProfileRecord extends SnapshotIn<typeof Profile> {}

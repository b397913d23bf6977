import { getRoot } from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import { safeReferenceWithIdentifier } from "../safeReferenceWithIdentifier";
import type { Restaurant } from "./Restaurant";

/** Any restaurant of the market. */
export const restaurantReference = safeReferenceWithIdentifier((id, owner): Restaurant | undefined =>
  getRoot<RootStore>(owner).RestaurantStore.getRestaurantById(id),
);

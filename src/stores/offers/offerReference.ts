import { getRoot } from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import { safeReferenceWithIdentifier } from "../safeReferenceWithIdentifier";
import type { Offer } from "./Offer";

/** An offer that the guest can use now. */
export const offerReference = safeReferenceWithIdentifier((id, owner): Offer | undefined =>
  getRoot<Partial<RootStore>>(owner).OfferStore?.allOffers.find((offer) => offer.id === id),
);

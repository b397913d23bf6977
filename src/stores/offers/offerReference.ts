import { getRoot } from "mobx-state-tree";
import { safeReferenceWithIdentifier } from "../menu/references";
import type { RootStore } from "../RootStore";
import type { Offer } from "./Offer";

/** An offer that the guest can use now. */
export const offerReference = safeReferenceWithIdentifier((id, owner): Offer | undefined =>
  getRoot<Partial<RootStore>>(owner).OfferStore?.allOffers.find((offer) => offer.id === id),
);

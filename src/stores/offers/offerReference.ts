import { getRoot } from "mobx-state-tree";
import type { RootStore } from "../RootStore";
import { safeReferenceWithIdentifier } from "../safeReferenceWithIdentifier";
import type { Offer } from "./Offer";

/** An offer that the guest can use now. In a group that somebody else pays for they can't use any. */
export const offerReference = safeReferenceWithIdentifier((id, owner): Offer | undefined => {
  const { GroupOrderStore, OfferStore } = getRoot<Partial<RootStore>>(owner);
  if (GroupOrderStore?.isGroupInvitee) return undefined;
  return OfferStore?.allOffers.find((offer) => offer.id === id);
});

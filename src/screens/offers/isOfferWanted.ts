import { showSystemAlert } from "@/services/systemAlert";
import type { Offer } from "@/stores/offers/Offer";
import type { RootStore } from "@/stores/RootStore";

type Stores = Pick<RootStore, "AlertsStore" | "CartStore" | "OfferStore">;

/** An order takes one offer, and the one that it has may be the better one: then the guest decides. */
export function isOfferWanted(
  offer: Offer,
  { AlertsStore, CartStore, OfferStore }: Stores,
): boolean | Promise<boolean> {
  if (!isStillOffered()) return false;
  const applied = CartStore.offer;
  if (!applied) return true;
  const [more, less] = [CartStore.getSavingWith(applied), CartStore.getSavingWith(offer)];
  if (less.cents >= more.cents) return true;
  const saving = less.cents > 0 ? `only ${less.formattedPrice}` : "nothing yet";

  /** A refresh may have taken the offer away under the question, or while its dish was put together. */
  function isStillOffered(): boolean {
    if (OfferStore.allOffers.some(({ id }) => id === offer.id)) return true;
    AlertsStore.add({
      title: "This offer is gone",
      body: `“${offer.name}” can't be used for your order any more, so it wasn't applied.`,
    });
    return false;
  }

  return new Promise((resolve) =>
    showSystemAlert(
      "Your order has a better offer",
      `“${applied.name}” takes ${more.formattedPrice} off it, “${offer.name}” ${saving}. An order takes one offer.`,
      [
        { text: "Use the new one", onPress: () => resolve(isStillOffered()) },
        { text: "Keep the better one", style: "cancel", onPress: () => resolve(false) },
      ],
    ),
  );
}

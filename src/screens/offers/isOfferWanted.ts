import { showSystemAlert } from "@/services/systemAlert";
import type { CartStore } from "@/stores/cart/CartStore";
import type { Offer } from "@/stores/offers/Offer";

/** An order takes one offer, and the one that it has may be the better one: then the guest decides. */
export function isOfferWanted(offer: Offer, cart: CartStore): boolean | Promise<boolean> {
  const applied = cart.offer;
  if (!applied) return true;
  const [more, less] = [cart.getSavingWith(applied), cart.getSavingWith(offer)];
  if (less.cents >= more.cents) return true;
  const saving = less.cents > 0 ? `only ${less.formattedPrice}` : "nothing yet";
  return new Promise((resolve) =>
    showSystemAlert(
      "Your order has a better offer",
      `“${applied.name}” takes ${more.formattedPrice} off it, “${offer.name}” ${saving}. An order takes one offer.`,
      [
        { text: "Use the new one", onPress: () => resolve(true) },
        { text: "Keep the better one", style: "cancel", onPress: () => resolve(false) },
      ],
    ),
  );
}

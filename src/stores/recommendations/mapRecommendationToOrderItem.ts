import type { OrderItemSnapshot } from "../lines/OrderItemFields";
import type { RootStore } from "../RootStore";
import type { Recommendation } from "./requestRecommendations";

/**
 * Makes an order line of a recommendation, with options that suit the guest's diet where there are any. Throws when no
 * loaded menu has all of it.
 */
export function mapRecommendationToOrderItem({
  root,
  recommendation,
}: {
  root: Pick<RootStore, "MenuStore">;
  recommendation: Recommendation;
}): OrderItemSnapshot {
  const product = root.MenuStore.getLoadedProduct(recommendation.product);
  if (!product) {
    throw new Error("Unable to find product in Menu Store that matches ID of recommended product", {
      cause: recommendation,
    });
  }
  const picks = recommendation.choices.map(({ id, option: optionId, quantity, type }) => {
    const choice = product.choices.find((candidate) => candidate.id === id);
    const recommended = choice?.optionById(optionId);
    if (!recommended) {
      throw new Error(`The recommended ${product.name} has no such option`, { cause: recommendation });
    }
    const option = choice?.findSuitable(recommended) ?? recommended;
    return { choice, option, quantity, type };
  });
  const hidesBasting =
    product.hidesBastingIfProteinSelected && picks.some(({ option }) => option.hidesBastingIfSelected);
  const choices = picks
    .filter(({ choice }) => !(hidesBasting && choice?.isBasting))
    .map(({ option, quantity, type }) => [type, [{ option: option.id, quantity }]] as const);
  return {
    product: product.id,
    quantity: recommendation.quantity,
    choices: Object.fromEntries(choices),
    isRecommendedItem: true,
  };
}

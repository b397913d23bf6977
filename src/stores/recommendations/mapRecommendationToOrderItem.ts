import type { OrderItemSnapshot } from "../lines/OrderItemFields";
import type { RootStore } from "../RootStore";
import type { Recommendation } from "./requestRecommendations";

/** Makes an order line of a recommendation. Throws when no loaded menu has all of it. */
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
  const choices = recommendation.choices.map(({ id, option: optionId, quantity, type }) => {
    const option = product.choices.find((choice) => choice.id === id)?.optionById(optionId);
    if (!option) {
      throw new Error(`The recommended ${product.name} has no such option`, { cause: recommendation });
    }
    return [type, [{ option: option.id, quantity }]] as const;
  });
  return {
    product: product.id,
    quantity: recommendation.quantity,
    choices: Object.fromEntries(choices),
    isRecommendedItem: true,
  };
}

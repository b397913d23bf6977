import { Text } from "@/components/ui";
import { DELIVERY_DISCOUNT_CATEGORY_DESCRIPTIONS } from "@/constants";

const INVITATION = "Buy any variety of these soft drinks online for a 1 in 4 chance to win a prize.";

/** What the sponsored category says of itself. Inside another text it takes that one's look. */
export function DeliveryDiscountCategoryDescription() {
  return <Text>{[INVITATION, ...Object.values(DELIVERY_DISCOUNT_CATEGORY_DESCRIPTIONS)].join(" ")}</Text>;
}

import { Text } from "@/components/ui";
import { DELIVERY_DISCOUNT_CATEGORY_DESCRIPTIONS } from "@/constants";

const INVITATION = "Purchase any Coke variety online for 1-in-4 chances to win an epic prize!";

/** What the sponsored category says of itself. Inside another text it takes that one's look. */
export function DeliveryDiscountCategoryDescription() {
  return <Text>{[INVITATION, ...Object.values(DELIVERY_DISCOUNT_CATEGORY_DESCRIPTIONS)].join(" ")}</Text>;
}

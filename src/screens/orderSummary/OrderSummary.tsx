import { observer } from "mobx-react-lite";
import type { ScreenProps } from "@/navigation/routes";
import { useFeature } from "@/stores/flags/useFeature";
import { OrderSummaryLegacy } from "./OrderSummaryLegacy";
import { OrderSummaryRedirect } from "./OrderSummaryRedirect";

/** Only a push message opens it. In the newer flow the confirmation has taken its place. */
export const OrderSummary = observer(function OrderSummary({ navigation }: ScreenProps<"OrderSummary">) {
  const Version = useFeature("improved-order-confirmation-flow") ? OrderSummaryRedirect : OrderSummaryLegacy;
  return <Version navigation={navigation} />;
});

/*
 * Shows the alcohol disclaimer, worded for New Zealand when the market is "nz" and in the general
 * form otherwise, and draws nothing while the "purchase-alcohol" feature is off.
 */
import { observer } from "mobx-react-lite";
import { Body } from "@/components/legacy/typography";
import { ALCOHOL_DISCLAIMER, NZ_ALCOHOL_DISCLAIMER } from "@/constants";
import { useMarket } from "@/services/market";
import { useFeature } from "@/stores/flags/useFeature";

export const MenuDisclaimer = observer(function MenuDisclaimer() {
  const market = useMarket();
  if (!useFeature("purchase-alcohol")) return null;
  return (
    <Body color="grey600" mt={2} mx="16px" variant={5}>
      {market === "nz" ? NZ_ALCOHOL_DISCLAIMER : ALCOHOL_DISCLAIMER}
    </Body>
  );
});

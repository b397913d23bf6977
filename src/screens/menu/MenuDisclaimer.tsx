import { observer } from "mobx-react-lite";
import { Body } from "@/components/legacy/typography";
import { ALCOHOL_DISCLAIMER } from "@/constants";
import { useFeature } from "@/stores/flags/useFeature";

export const MenuDisclaimer = observer(function MenuDisclaimer() {
  if (!useFeature("purchase-alcohol")) return null;
  return (
    <Body color="grey600" mt={2} mx="16px" variant={5}>
      {ALCOHOL_DISCLAIMER}
    </Body>
  );
});

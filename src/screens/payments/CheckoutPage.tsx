import type { ReactNode } from "react";
import { View } from "react-native";
import {
  ChevronPattern,
  MODAL_CONTENT_BACKGROUND_COLOR,
  ModalSheetKeyboardSpacer,
  ModalSheetScrollView,
} from "@/components/ui";

/** Room for the footer that floats over the page's end. */
const SPACE_AT_END = 120;

type CheckoutPageProps = {
  /** Of what the footer holds besides its button. */
  footerExtraHeight?: number;
  children: ReactNode;
};

/** What scrolls on each of the sheet's payment screens. */
export function CheckoutPage({ footerExtraHeight = 0, children }: CheckoutPageProps) {
  return (
    <ModalSheetScrollView bottomOverscrollColor={MODAL_CONTENT_BACKGROUND_COLOR} keyboardAware>
      <View>{children}</View>
      <ModalSheetKeyboardSpacer baseMinHeight={SPACE_AT_END + footerExtraHeight} flexGrow offset={0} />
      <ChevronPattern />
    </ModalSheetScrollView>
  );
}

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

/** What scrolls on each of the sheet's payment screens. */
export function CheckoutPage({ children }: { children: ReactNode }) {
  return (
    <ModalSheetScrollView bottomOverscrollColor={MODAL_CONTENT_BACKGROUND_COLOR} keyboardAware>
      <View>{children}</View>
      <ModalSheetKeyboardSpacer baseMinHeight={SPACE_AT_END} flexGrow offset={0} />
      <ChevronPattern />
    </ModalSheetScrollView>
  );
}

/*
 * Shows the set-up form inside a sheet, with room at its end for the footer and the keyboard.
 * `useSetupStep` holds the state that the form and its button share, so both must get the same
 * `setup`.
 */
import { useSafeAreaInsets } from "react-native-safe-area-context";
import hero from "@/assets/images/group-order-hero.webp";
import {
  getFooterSpacerHeight,
  ModalSheetKeyboardSpacer,
  ModalSheetScrollView,
  ModalSheetStickyFooter,
} from "@/components/ui";
import { GroupSetupButton, GroupSetupForm } from "./GroupSetupForm";
import { useSetupStep } from "./useSetupStep";

const ABOVE_KEYBOARD = 88;

export function GroupOrderSetupContent() {
  const setup = useSetupStep();
  // The spacer takes this as its least height, so that the end of the form can be scrolled clear
  // of the sticky footer, which lies over the content.
  const footerHeight = getFooterSpacerHeight(useSafeAreaInsets().bottom);
  return (
    <>
      <ModalSheetScrollView keyboardAware>
        <GroupSetupForm
          indentsName
          picture={hero}
          setup={setup}
          showsMarker
          tableFieldClassName="w-[132px]"
        />
        <ModalSheetKeyboardSpacer baseMinHeight={footerHeight} bottomOffset={ABOVE_KEYBOARD} />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always">
        <GroupSetupButton setup={setup} />
      </ModalSheetStickyFooter>
    </>
  );
}

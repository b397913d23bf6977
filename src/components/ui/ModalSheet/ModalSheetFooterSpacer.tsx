import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { getFooterSpacerHeight } from "../footerSpacing";

const BUTTON_HEIGHT = 56;

/** Ends a sheet's content, so that a sticky footer with one row of buttons covers none of it. */
export function ModalSheetFooterSpacer() {
  const { bottom } = useSafeAreaInsets();
  return <View style={{ height: getFooterSpacerHeight(bottom, { buttonHeight: BUTTON_HEIGHT }) }} />;
}

import BottomSheet, { type BottomSheetProps } from "@gorhom/bottom-sheet";
import type { Ref } from "react";
import { CONTENT_BACKGROUND_STYLE, MODAL_STYLE } from "./ModalSheet/constants";

type SheetProps = BottomSheetProps & { snapPoints: (number | string)[]; ref?: Ref<BottomSheet> };

/** The sheet that is always there, and carries a tab's content over its backdrop. */
export function Sheet({ handleComponent = null, ...props }: SheetProps) {
  return (
    <BottomSheet
      // Otherwise a screen reader takes all that is in it for one element.
      accessible={false}
      backgroundStyle={CONTENT_BACKGROUND_STYLE}
      handleComponent={handleComponent}
      style={MODAL_STYLE}
      {...props}
    />
  );
}

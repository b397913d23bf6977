import { BottomSheetBackdrop, type BottomSheetBackdropProps } from "@gorhom/bottom-sheet";
import { BACKDROP_OPACITY } from "./constants";
import { quietBackdrop } from "./quietSheet";

/** Dims what lies behind a sheet, and closes the sheet when pressed. */
export function ModalSheetBackdrop(props: BottomSheetBackdropProps) {
  return (
    <BottomSheetBackdrop
      {...props}
      {...quietBackdrop}
      appearsOnIndex={0}
      disappearsOnIndex={-1}
      opacity={BACKDROP_OPACITY}
    />
  );
}

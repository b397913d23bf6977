import { BottomSheetBackdrop } from "@gorhom/bottom-sheet";
import type { ComponentProps } from "react";
import { BACKDROP_OPACITY } from "./constants";
import { quietBackdrop } from "./quietSheet";

/** Dims what lies behind a sheet, and closes the sheet when pressed. */
export function ModalSheetBackdrop(props: ComponentProps<typeof BottomSheetBackdrop>) {
  return (
    <BottomSheetBackdrop
      opacity={BACKDROP_OPACITY}
      {...props}
      {...quietBackdrop}
      appearsOnIndex={0}
      disappearsOnIndex={-1}
    />
  );
}

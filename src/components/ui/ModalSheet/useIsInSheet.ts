import { useBottomSheetInternal } from "@gorhom/bottom-sheet";

/** A stack may show the content of a sheet as a plain screen. The library's scroll view and field throw there. */
export function useIsInSheet(): boolean {
  return useBottomSheetInternal(true) !== null;
}

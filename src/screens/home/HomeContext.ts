import type BottomSheet from "@gorhom/bottom-sheet";
import { createContext, type RefObject } from "react";

type HomeSheetHandle = Pick<BottomSheet, "expand" | "snapToIndex">;

/** Lets the backdrop move the sheet that draws it. */
export const HomeContext = createContext<{ bottomSheetRef: RefObject<HomeSheetHandle | null> } | undefined>(
  undefined,
);

import { type BottomSheetBackdropProps, BottomSheetScrollView } from "@gorhom/bottom-sheet";
import type { FunctionComponent, ReactNode } from "react";
import { Screen } from "@/components/legacy/Screen";
import { CartActionButton, CartActionButtonSpacer } from "@/components/ui/CartActionButton";
import { Sheet } from "@/components/ui/Sheet";
import { useHasBeenFocused } from "@/components/ui/useHasBeenFocused";
import { useSheetSnapPoints } from "@/components/ui/useSheetSnapPoints";

type TabSheetScreenProps = {
  /** What stays in sight of the backdrop while the sheet rests, and when it is raised. */
  headerHeight: number;
  compactHeaderHeight: number;
  /** The same component at every drawing, or the backdrop starts anew. */
  backdropComponent: FunctionComponent<BottomSheetBackdropProps>;
  children: ReactNode;
  testID?: string;
};

/** A tab whose content scrolls on a sheet over its header. Nothing of it is drawn until the tab is first opened. */
export function TabSheetScreen({
  headerHeight,
  compactHeaderHeight,
  backdropComponent,
  children,
  testID,
}: TabSheetScreenProps) {
  const snapPoints = useSheetSnapPoints(headerHeight, compactHeaderHeight);
  if (!useHasBeenFocused()) return null;

  return (
    <Screen edges={["top"]} statusBarBackgroundColour="transparent">
      <Sheet
        animateOnMount={false}
        backdropComponent={backdropComponent}
        enableDynamicSizing={false}
        index={0}
        snapPoints={snapPoints}
        topInset={compactHeaderHeight}
      >
        <BottomSheetScrollView showsVerticalScrollIndicator={false} testID={testID}>
          {children}
          <CartActionButtonSpacer />
        </BottomSheetScrollView>
      </Sheet>
      <CartActionButton />
    </Screen>
  );
}

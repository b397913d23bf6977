import { BottomSheetScrollView } from "@gorhom/bottom-sheet";
import { type ReactNode, type Ref, useMemo, useState } from "react";
import { useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";
import { useHasScreenReader } from "@/services/useHasScreenReader";
import { getFooterBottomPadding } from "./footerSpacing";
import { Highlighter } from "./Highlighter";
import { CONTENT_BACKGROUND_STYLE } from "./ModalSheet/constants";
import { PresentedSheet, type SheetHandle } from "./ModalSheet/PresentedSheet";
import { SheetTypingContext } from "./ModalSheet/SheetTypingContext";

/** Shares of the window's height: up to where a popup opens, and up to where it can be pulled. */
const HALF = 0.5;
const TALL = 0.9;

type PopupSheetProps = {
  children: ReactNode;
  title?: string;
  /** It has closed, whatever closed it. */
  onDismiss?: () => void;
  testID?: string;
  ref?: Ref<SheetHandle>;
};

/** A small sheet of its content's height, above whatever is open. */
export function PopupSheet({ children, title, onDismiss, testID, ref }: PopupSheetProps) {
  const windowHeight = useWindowDimensions().height;
  const paddingBottom = getFooterBottomPadding(useSafeAreaInsets().bottom);
  const [contentHeight, measureContent] = useMeasuredHeight();
  // Once a field has had the focus it shows all it can: a browser's keyboard leaves only half the window.
  const [hasTyped, setHasTyped] = useState(false);
  // That reads on by scrolling, which the library undoes in a sheet that isn't all the way up.
  const hasScreenReader = useHasScreenReader();
  const total = contentHeight + paddingBottom;

  const snapPoints = useMemo(() => {
    if (contentHeight === 0) return undefined;
    if (hasTyped) return [Math.min(total, windowHeight)];
    const heights = getRestingHeights(total, windowHeight);
    return hasScreenReader ? heights.slice(-1) : heights;
  }, [contentHeight, total, windowHeight, hasTyped, hasScreenReader]);

  function handleDismiss(): void {
    setHasTyped(false);
    onDismiss?.();
  }

  return (
    <PresentedSheet
      backgroundStyle={CONTENT_BACKGROUND_STYLE}
      enableDynamicSizing={!snapPoints}
      enableOverDrag={false}
      handleComponent={null}
      maxDynamicContentSize={windowHeight * HALF}
      onDismiss={handleDismiss}
      ref={ref}
      snapPoints={snapPoints}
      stackBehavior="push"
    >
      <BottomSheetScrollView
        contentContainerStyle={{ paddingBottom }}
        keyboardShouldPersistTaps="handled"
        scrollEnabled={total > windowHeight * TALL}
        testID={testID}
      >
        <View className="pt-6" onLayout={measureContent} testID={testID && `${testID}-content`}>
          {!!title && (
            <View className="container mb-6">
              <Highlighter size="section-label" text={title} />
            </View>
          )}
          <SheetTypingContext value={() => setHasTyped(true)}>{children}</SheetTypingContext>
        </View>
      </BottomSheetScrollView>
    </PresentedSheet>
  );
}

function getRestingHeights(total: number, windowHeight: number): number[] {
  const half = windowHeight * HALF;
  return total <= half ? [total] : [half, Math.min(total, windowHeight * TALL)];
}

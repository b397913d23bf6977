import { createContext, type RefObject, useMemo, useRef } from "react";
import type { ScrollView, ScrollViewProps } from "react-native";
import Animated from "react-native-reanimated";
import { ROOM_ABOVE_FOOTER } from "@/components/ui/ModalSheet/constants";
import { KeyboardScrollView } from "./KeyboardScrollView";

/** The scroll view that a field stands in. */
export const FormScrollContext = createContext<{
  scrollViewRef: RefObject<ScrollView | null>;
  headerHeight: number;
} | null>(null);

export type FormScrollViewProps = Omit<ScrollViewProps, "scrollViewRef"> & {
  /** Keeps the focused field above the keyboard. */
  isKeyboardAware?: boolean;
  /** The room between that field and the keyboard, at least. */
  bottomOffset?: number;
  /** Of a footer that rides on the keyboard, as it is measured. */
  footerHeight?: number;
  /** How much of the top a floating header covers. */
  headerHeight?: number;
  scrollViewRef?: RefObject<ScrollView | null>;
};

/** A scroll view in which a form can bring its first error into view, and a button takes the first tap while the keyboard is up. */
export function FormScrollView({
  isKeyboardAware = true,
  bottomOffset = 75,
  footerHeight = 0,
  headerHeight = 0,
  scrollViewRef: givenRef,
  ...props
}: FormScrollViewProps) {
  const ownRef = useRef<ScrollView>(null);
  const scrollViewRef = givenRef ?? ownRef;
  const scroller = useMemo(() => ({ scrollViewRef, headerHeight }), [scrollViewRef, headerHeight]);
  const scrollViewProps = {
    keyboardShouldPersistTaps: "handled" as const,
    ...props,
    ref: (scrollView: ScrollView | null) => {
      scrollViewRef.current = scrollView;
    },
  };
  return (
    <FormScrollContext value={scroller}>
      {isKeyboardAware ? (
        <KeyboardScrollView
          bottomOffset={Math.max(bottomOffset, footerHeight + ROOM_ABOVE_FOOTER)}
          {...scrollViewProps}
        />
      ) : (
        <Animated.ScrollView {...scrollViewProps} />
      )}
    </FormScrollContext>
  );
}

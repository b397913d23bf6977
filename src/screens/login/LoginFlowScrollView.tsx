/*
 * Wraps the fields of an account screen in a form scroll view whose content fills at least the
 * visible height, so a short form still covers the panel.
 */
import type { ReactNode, RefObject } from "react";
import { type ScrollView, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { FormScrollView } from "@/components/form";

const END_SPACE = 40;

type LoginFlowScrollViewProps = {
  children: ReactNode;
  footerHeight?: number;
  ref?: RefObject<ScrollView | null>;
};

export function LoginFlowScrollView({ children, footerHeight, ref }: LoginFlowScrollViewProps) {
  // Added to the fixed space at the end: an inset of 34 gives 74 below the last field.
  const { bottom } = useSafeAreaInsets();
  return (
    <FormScrollView
      contentContainerStyle={{ flexGrow: 1 }}
      footerHeight={footerHeight}
      scrollViewRef={ref}
      showsVerticalScrollIndicator={false}
    >
      <View
        className="container grow gap-4 bg-warm-white-1 pt-10"
        style={{ paddingBottom: END_SPACE + bottom }}
      >
        {children}
      </View>
    </FormScrollView>
  );
}

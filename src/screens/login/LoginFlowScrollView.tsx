import type { ReactNode, RefObject } from "react";
import { type ScrollView, View } from "react-native";
import { FormScrollView } from "@/components/form";

type LoginFlowScrollViewProps = {
  children: ReactNode;
  footerHeight?: number;
  ref?: RefObject<ScrollView | null>;
};

export function LoginFlowScrollView({ children, footerHeight, ref }: LoginFlowScrollViewProps) {
  return (
    <FormScrollView
      contentContainerStyle={{ flexGrow: 1 }}
      footerHeight={footerHeight}
      scrollViewRef={ref}
      showsVerticalScrollIndicator={false}
    >
      <View className="container grow gap-4 bg-warm-white-1 py-10">{children}</View>
    </FormScrollView>
  );
}

import type { ReactNode } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import {
  getFooterSpacerHeight,
  ModalSheetKeyboardSpacer,
  ModalSheetScrollView,
  ModalSheetStickyFooter,
} from "@/components/ui";

type FormPageProps = {
  /** Without one, room is left for the sheet's title bar. */
  heading?: ReactNode;
  children: ReactNode;
  button: ReactNode;
  footerTestID: string;
};

/** A screen of the sheet: sections that scroll, and a button that stays in sight. */
export function FormPage({ heading, children, button, footerTestID }: FormPageProps) {
  const footerHeight = getFooterSpacerHeight(useSafeAreaInsets().bottom, { extraGap: 16 });
  return (
    <View className="flex-1">
      <ModalSheetScrollView keyboardAware>
        {heading ?? <View className="h-[100px]" />}
        <View className="container gap-6">{children}</View>
        <ModalSheetKeyboardSpacer baseMinHeight={footerHeight} bottomOffset={footerHeight} />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always" testID={footerTestID}>
        {button}
      </ModalSheetStickyFooter>
    </View>
  );
}

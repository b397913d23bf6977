/*
 * Wraps a form's title and content in the legacy screen with a collapsing header. It takes the
 * navigation from the context, so the screens that use it needn't pass any.
 */
import { useNavigation } from "@react-navigation/native";
import type { ReactNode } from "react";
import { Box, CollapsableHeaderView, CollapsedNavHeader, Screen } from "@/components/legacy";

/** The frame of the payment forms that stand outside the cart sheet. */
export function LegacyFormScreen({ title, children }: { title: string; children: ReactNode }) {
  const navigation = useNavigation();
  return (
    <Screen showPatternBackground>
      <CollapsableHeaderView
        collapsedHeader={<CollapsedNavHeader showDivider={false} title={title} />}
        escapeTopSafeArea
        isForm
        onBackPress={navigation.goBack}
      >
        <Box bg="white" className="gap-4" p="16px">
          {children}
        </Box>
      </CollapsableHeaderView>
    </Screen>
  );
}

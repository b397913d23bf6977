import type { ReactNode } from "react";
import { CollapsableHeaderView, CollapsedNavHeader, Screen } from "@/components/legacy";

type CustomisationScreenProps = {
  title: string;
  onBackPress: () => void;
  footer: ReactNode;
  children: ReactNode;
};

/** The frame of the older screens, which customise an item one screen at a time. */
export function CustomisationScreen({ title, onBackPress, footer, children }: CustomisationScreenProps) {
  return (
    <Screen footer={footer}>
      <CollapsableHeaderView
        collapsedHeader={<CollapsedNavHeader title={title} />}
        hasActionButtonTray
        onBackPress={onBackPress}
      >
        {children}
      </CollapsableHeaderView>
    </Screen>
  );
}

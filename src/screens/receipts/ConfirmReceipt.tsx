import { useState } from "react";
import { View } from "react-native";
import { Body, CollapsableHeaderView, CollapsedNavHeader, Screen, Subheading } from "@/components/legacy";
import { NAVIGATION } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";

export function ConfirmReceipt({ navigation }: ScreenProps<"ConfirmReceipt">) {
  // Opened by a push message, it would confirm what nobody has submitted.
  const [isAboveForm] = useState(() =>
    navigation.getState().routes.some(({ name }) => name === NAVIGATION.ADD_RECEIPT),
  );

  function returnToTabs(): void {
    if (navigation.isFocused()) navigation.popToTop();
  }

  if (!isAboveForm) return <GoBack />;
  return (
    <Screen>
      <CollapsableHeaderView
        collapsedHeader={<CollapsedNavHeader title="Add Receipt" />}
        onBackPress={returnToTabs}
      >
        <View className="container gap-3 pt-16">
          <Subheading accessibilityRole="header" textAlign="center" variant={2}>
            Your receipt has been submitted.
          </Subheading>
          <Body textAlign="center" variant={3}>
            Please allow for 24 hours for the points to be allocated into your account.
          </Body>
        </View>
      </CollapsableHeaderView>
    </Screen>
  );
}

/*
 * Lists the kinds of problem and starts the flow with the one pressed. Coming into focus clears
 * the shared OrderHelpStore; a press then writes the issue there, and useOrderHelpFlow moves the
 * store and the stack of screens on together.
 */
import { useFocusEffect } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useCallback } from "react";
import { View } from "react-native";
import { MenuListItem } from "@/components/ui";
import { ORDER_ISSUE_TYPES, type OrderIssueType } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { Intro } from "./Intro";
import { OrderHelpPage } from "./OrderHelpPage";
import { useOrderHelpFlow } from "./useOrderHelpFlow";

/** The first step of a request for help: the kind of problem decides which steps follow. */
export const OrderHelp = observer(function OrderHelp({ navigation }: ScreenProps<"OrderHelp">) {
  const { OrderHelpStore } = useRootStore();
  const flow = useOrderHelpFlow();

  // Runs at each focus, also on the return from a later step, so old choices don't carry over into
  // a new request. Without useCallback the effect would be new at every render and would reset the
  // store again while the screen is in focus.
  useFocusEffect(useCallback(() => OrderHelpStore.reset(), [OrderHelpStore]));

  function handleIssuePress(issue: OrderIssueType): void {
    OrderHelpStore.setOrderIssue(issue);
    flow.goForward();
  }

  return (
    <OrderHelpPage
      contentContainerStyle={{ paddingHorizontal: 0, paddingTop: 8 }}
      onBack={navigation.goBack}
      testID="order-help-screen"
      title="Order Help"
    >
      <View className="border-b border-black/10 px-5 pt-4">
        <Intro>
          Get help with past orders. You can request a refund or leave us a comment. We'll get back to you as
          fast as we can.
        </Intro>
      </View>
      {Object.entries(ORDER_ISSUE_TYPES).map(([key, issue]) => (
        <MenuListItem key={key} label={issue} onPress={() => handleIssuePress(issue)} testID={key} />
      ))}
    </OrderHelpPage>
  );
});

/*
 * Asks for one answer about what was wrong, from a list that depends on the order issue. The
 * choice stays in local state until Next, which writes it to OrderHelpStore and then moves the
 * flow on. The answers come from ORDER_ITEM_ISSUES, and getItemIssueLabel turns them into the
 * words on the rows.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { View } from "react-native";
import { ListSelect } from "@/components/ui";
import { ORDER_ISSUE_TYPES, ORDER_ITEM_ISSUES, type OrderItemIssue } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import { useRootStore } from "@/stores/RootStoreContext";
import { Intro } from "./Intro";
import { OrderHelpPage } from "./OrderHelpPage";
import { useOrderHelpFlow } from "./useOrderHelpFlow";

export const OrderHelpSelectOrderItemIssue = observer(function OrderHelpSelectOrderItemIssue() {
  const { OrderHelpStore } = useRootStore();
  const flow = useOrderHelpFlow();
  // Undefined until a row is pressed, which keeps Next disabled. Pressing other rows just replaces
  // the value here and doesn't touch the store.
  const [chosenIssue, setChosenIssue] = useState<OrderItemIssue>();
  const isWrongOrMissing = OrderHelpStore.orderIssue === ORDER_ISSUE_TYPES.WRONG_OR_MISSING_ITEM;
  // Any issue but WRONG_OR_MISSING_ITEM gets the quality list, and so does a store with no issue
  // set.
  const issues = isWrongOrMissing ? ORDER_ITEM_ISSUES.DELIVERY : ORDER_ITEM_ISSUES.QUALITY;

  function handleNext(): void {
    // Narrows the type for the store's setter; the tray already blocks a press without a choice.
    if (!chosenIssue) return;
    OrderHelpStore.setOrderItemIssue(chosenIssue);
    flow.goForward();
  }

  if (!flow.isReached) return <GoBack />;
  return (
    <OrderHelpPage
      onBack={flow.goBack}
      testID="order-help-select-order-item-issue-screen"
      title="What was wrong?"
      tray={{
        primaryLabel: "Next",
        primaryOnPress: handleNext,
        primaryDisabled: !chosenIssue,
        testID: "order-help-item-issue-tray",
      }}
    >
      <Intro>
        {isWrongOrMissing ? "Oh no! We’re so sorry about that. What was wrong?" : "What was wrong?"}
      </Intro>
      <View accessibilityLabel="What was wrong?" accessibilityRole="radiogroup">
        {Object.entries(issues).map(([key, issue], index) => (
          <ListSelect
            isFirst={index === 0}
            isSelected={issue === chosenIssue}
            key={key}
            label={getItemIssueLabel(issue)}
            onPress={() => setChosenIssue(issue)}
            showDivider
            testID={`item-issue-${key}`}
          />
        ))}
      </View>
    </OrderHelpPage>
  );
});

function getItemIssueLabel(issue: OrderItemIssue): string {
  switch (issue) {
    case ORDER_ITEM_ISSUES.QUALITY.TEMPERATURE:
      return "Temperature - too cold or hot?";
    case ORDER_ITEM_ISSUES.QUALITY.PRESENTATION:
      return "Presentation - did it not look right?";
    case ORDER_ITEM_ISSUES.QUALITY.PORTION_SIZE:
      return "Portion Size - not the right proportions?";
    // A value without a case above is shown as it stands. Its constant is then both what the store
    // receives and what the member reads, so rewording it changes both.
    default:
      return issue;
  }
}

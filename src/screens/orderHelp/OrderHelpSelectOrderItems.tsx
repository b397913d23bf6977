/*
 * Lets the member tick the units of the order that had a problem. Each gets a listId made of its
 * position and uuid, tickedIds holds the ticked ones, and OrderItemSelector draws both and reports
 * presses back. Next turns the ids into units again for OrderHelpStore before the flow moves on.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { ORDER_ISSUE_TYPES, type OrderIssueType } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import { useRootStore } from "@/stores/RootStoreContext";
import { Intro } from "./Intro";
import { OrderHelpPage } from "./OrderHelpPage";
import { OrderItemSelector } from "./OrderItemSelector";
import { useOrderHelpFlow } from "./useOrderHelpFlow";

const INTROS: Partial<Record<OrderIssueType, string>> = {
  [ORDER_ISSUE_TYPES.QUALITY]: "Oh no! We're sorry to hear that. Which item(s) had an issue?",
  [ORDER_ISSUE_TYPES.DIETARY_REQUIREMENTS_NOT_MET]:
    "We're so sorry to hear that. Dietary needs are no joke and we want everyone to feel safe ordering their Ardel's fix. Can you tell us which item(s) had an issue?",
};

export const OrderHelpSelectOrderItems = observer(function OrderHelpSelectOrderItems() {
  const { OrderHelpStore } = useRootStore();
  const flow = useOrderHelpFlow();
  const [tickedIds, setTickedIds] = useState<readonly string[]>([]);
  const { orderIssue, orderWithRefundableChoice: order } = OrderHelpStore;
  if (!flow.isReached || !order) return <GoBack />;

  // Units of the same item share their uuid.
  const lines = order.orderItems.map((unit, index) => ({ ...unit, listId: `${index}#${unit.uuid}` }));
  // Empty for an issue without a text above, and the page then leaves the intro out.
  const intro = orderIssue && INTROS[orderIssue];

  function handleToggle(listId: string): void {
    // Builds a new array, so that React sees a change. The updater form starts from the latest
    // list even if two presses come before a render.
    setTickedIds((ids) => (ids.includes(listId) ? ids.filter((id) => id !== listId) : [...ids, listId]));
  }

  function handleNext(): void {
    // Units go to the store in the order of ticking: 2#b ticked before 0#a puts the third unit
    // first. An id without a line gives an empty array, which flatMap drops.
    OrderHelpStore.setOrderItems(tickedIds.flatMap((id) => lines.find(({ listId }) => listId === id) ?? []));
    flow.goForward();
  }

  return (
    <OrderHelpPage
      onBack={flow.goBack}
      testID="order-help-select-order-items-screen"
      title="Which item(s) had an issue?"
      tray={{
        primaryLabel: "Next",
        primaryOnPress: handleNext,
        primaryDisabled: tickedIds.length === 0,
        testID: "order-help-select-items-tray",
      }}
    >
      {intro && <Intro>{intro}</Intro>}
      <OrderItemSelector lines={lines} onToggle={handleToggle} tickedIds={tickedIds} />
    </OrderHelpPage>
  );
});

/*
 * Hosts the two steps of a group order in a navigation sheet and supplies what they call back. The
 * store decides which step comes first, and the route's parameters bring the callbacks of whoever
 * opened the sheet. Leaving a group is confirmed in a system alert before anything changes.
 */
import { useState } from "react";
import { ModalSheetFloatingHeader, ModalSheetNavigator } from "@/components/ui";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import type { SheetProps } from "@/navigation/SheetStack";
import { showSystemAlert } from "@/services/systemAlert";
import { useRootStore } from "@/stores/RootStoreContext";
import { GroupOrderSetupContent } from "./GroupOrderSetupContent";
import { GroupOrderShareContent } from "./GroupOrderShareContent";
import { leaveGroup, ORDER_STAYS } from "./leaveGroup";

const STEPS = {
  GroupOrderSetup: { component: GroupOrderSetupContent },
  GroupOrderShare: { component: GroupOrderShareContent },
};

/** Opens a group order at a table, and invites the others. Whoever is in a group gets the invitation at once. */
export function GroupOrderSheet({ navigation, route }: SheetProps<"GroupOrderSheet">) {
  const stores = useRootStore();
  // Kept in state so that it is settled at the first render. Creating a group in the set-up makes
  // `isInGroup` true, and without the state the navigator's initial route would change while it is
  // in use.
  const [firstStep] = useState(stores.GroupOrderStore.isInGroup ? "GroupOrderShare" : "GroupOrderSetup");
  const { onComplete, onShowRecEngine } = route.params ?? {};
  const onClose = () => navigation.goBack();

  function onLeaveGroup(): void {
    // Read at the press and not at render, so the alert speaks of the order as it stands at that
    // moment.
    const { mayHaveHandedIn } = stores.GroupOrderStore;
    const outcome = mayHaveHandedIn ? ORDER_STAYS : "If so, your order will not be added to the group’s.";
    // "Stay" has no handler and changes nothing. The sheet closes after `leaveGroup` has resolved,
    // so it stays in view while the guest is being taken out of the group.
    showSystemAlert("Leaving?", outcome, [
      { text: "Stay", style: "cancel" },
      { text: "Leave group", style: "destructive", onPress: () => leaveGroup(stores).then(onClose) },
    ]);
  }

  return (
    <SheetSurface>
      <ModalSheetNavigator
        callbacks={{ onClose, onComplete, onShowRecEngine, onLeaveGroup }}
        initialRouteName={firstStep}
        screens={STEPS}
      >
        <ModalSheetFloatingHeader onClose={onClose} />
      </ModalSheetNavigator>
    </SheetSurface>
  );
}

/*
 * Runs the set-up of a group order and its invitation as two steps of one sheet navigator. The
 * set-up step gives `useSetupStep` its own way of creating a group, which calls the store and
 * writes what happens to the console. The callbacks travel through the navigator, from which the
 * invitation step reads them.
 */
import { View } from "react-native";
import {
  ModalSheetFloatingHeader,
  ModalSheetNavigator,
  ModalSheetScrollView,
  ModalSheetStickyFooter,
} from "@/components/ui";
import type { Result } from "@/stores/ordering/Result";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { GroupOrderShareContent } from "./GroupOrderShareContent";
import { GroupSetupButton, GroupSetupForm } from "./GroupSetupForm";
import type { GroupOrderCallbacks } from "./useGroupOrderModal";
import type { GroupAnswers } from "./useGroupSetup";
import { useSetupStep } from "./useSetupStep";

/**
 * The keys are route names: `initialRouteName` below has to be one of them.
 */
const STEPS = {
  GroupOrderSetup: { component: SetupStep },
  GroupOrderShare: { component: GroupOrderShareContent },
};

/** The twin of `GroupOrderSheet`: it always begins with the set-up, and nobody leaves a group here. */
export function GroupOrderModalContent(callbacks: GroupOrderCallbacks & { onClose: () => void }) {
  return (
    <ModalSheetNavigator callbacks={callbacks} initialRouteName="GroupOrderSetup" screens={STEPS}>
      <ModalSheetFloatingHeader onClose={callbacks.onClose} />
    </ModalSheetNavigator>
  );
}

function SetupStep() {
  const stores = useRootStore();
  const setup = useSetupStep({ createGroup: (answers) => createGroupAloud(stores, answers) });
  return (
    <>
      <ModalSheetScrollView>
        <GroupSetupForm setup={setup} />
        <View className="h-28" />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always">
        <GroupSetupButton inviteText="Invite your guests" setup={setup} />
      </ModalSheetStickyFooter>
    </>
  );
}

/** Tells the developer's console of each step. */
async function createGroupAloud(stores: RootStore, answers: GroupAnswers): Promise<Result> {
  const { orderType, restaurantId, fulfilmentOrEmpty } = stores.OrderingContextStore;
  trace("Creating group order", answers);
  trace("OrderingContext state:", { orderType, restaurantId, tableNumber: fulfilmentOrEmpty.tableNumber });
  try {
    // Just the name goes to the store from here. The order type, restaurant and table in the trace
    // above come from the ordering context, so a mismatch between form and context shows up before
    // the call.
    const result = await stores.GroupOrderStore.createGroup({ name: answers.groupName });
    trace("Create group result:", JSON.stringify(result, null, 2));
    // A refusal arrives as an ordinary result and is returned like a success, so the caller has to
    // look at `isOk`.
    if (!result.isOk) trace("Create group failed:", { reason: result.reason, title: result.title });
    return result;
  } catch (error) {
    trace("Create group threw exception:", error);
    // Thrown again after the trace: without this the promise would resolve to undefined, where the
    // caller expects a `Result`.
    throw error;
  }
}

function trace(text: string, detail: unknown): void {
  // biome-ignore lint/suspicious/noConsole: these lines are for a debugger, and not to be kept in the app's log.
  console.log(`[GroupOrder] ${text}`, detail);
}

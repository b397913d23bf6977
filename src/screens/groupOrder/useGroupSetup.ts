import { useState } from "react";
import { Keyboard } from "react-native";
import { ANALYTICS_EVENTS, GROUP_ORDER_TYPES } from "@/constants";
import type { ValueOf } from "@/constants/ValueOf";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { analytics } from "@/services/analytics";
import { isValidTableNumber } from "@/stores/ordering/Fulfilment";
import type { Result } from "@/stores/ordering/Result";
import { useRootStore } from "@/stores/RootStoreContext";

const { EVERYONE_CHOOSES, NONE, YOU_CHOOSE } = GROUP_ORDER_TYPES;

/** The host's answers, as they typed them. */
export type GroupAnswers = {
  groupOrderType: ValueOf<typeof GROUP_ORDER_TYPES>;
  tableNumber: string;
  groupName: string;
};

type GroupSetupOptions = {
  onGroupCreated: () => void;
  onYouChoose: () => void;
  /** Blanks alone count as a name. */
  takesBlankName?: boolean;
  /** In place of the plain call of the store. */
  createGroup?: (answers: GroupAnswers) => Promise<Result>;
};

export type GroupSetup = ReturnType<typeof useGroupSetup>;

/** The form that opens a group order, wherever it is drawn. */
export function useGroupSetup({
  onGroupCreated,
  onYouChoose,
  takesBlankName,
  createGroup,
}: GroupSetupOptions) {
  const { GroupOrderStore, OrderingContextStore } = useRootStore();
  const [edits, setEdits] = useState<Partial<GroupAnswers>>({});
  const [firstTableNumber] = useState(OrderingContextStore.fulfilmentOrEmpty.tableNumber ?? "");
  const [status, setStatus] = useState<"open" | "creating" | "failed">("open");

  const answers: GroupAnswers = {
    groupOrderType: NONE,
    tableNumber: firstTableNumber,
    groupName: "",
    ...edits,
  };
  const { groupOrderType, tableNumber, groupName } = answers;
  const isInviting = groupOrderType === EVERYONE_CHOOSES;
  const hasName = (takesBlankName ? groupName : groupName.trim()) !== "";
  const canSubmit = isValidTableNumber(tableNumber) && (isInviting ? hasName : groupOrderType === YOU_CHOOSE);

  const submit = useOneAtATime(async () => {
    if (!canSubmit) return;
    Keyboard.dismiss();
    OrderingContextStore.updateSettings({ tableNumber });
    if (!isInviting) return onYouChoose();

    analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_TYPE_SUBMITTED, answers);
    setStatus("creating");
    const creation = createGroup?.(answers) ?? GroupOrderStore.createGroup({ name: groupName });
    const result = await creation.catch(() => undefined);
    if (!result?.isOk) return setStatus("failed");
    setStatus("open");
    analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_GROUP_CREATED, { ...answers, id: GroupOrderStore.id });
    onGroupCreated();
  });

  return {
    answers,
    /** Those answers that the host has touched. */
    edits,
    edit: (change: Partial<GroupAnswers>) => setEdits((before) => ({ ...before, ...change })),
    isInviting,
    canSubmit,
    status,
    submit,
  };
}

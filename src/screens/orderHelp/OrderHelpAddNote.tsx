/*
 * Collects a required note and sends it down one of two paths. For a support ticket, sendNote
 * hands over to the flow's submit; otherwise it has the store check the refund and then reads
 * isEscalated and isAccepted to pick the next screen. The texts depend on the issue and on whether
 * the order is already refunded, while loading and failures come from OrderHelpStore and redraw
 * the screen through observer.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { object } from "yup";
import { Form, useSchemaForm, useTextField } from "@/components/form";
import { InPageMessage, TextArea } from "@/components/ui";
import { NAVIGATION, ORDER_ISSUE_TYPES, type OrderIssueType, REFUND_REFUSAL_REASONS } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { text } from "@/schemas/rules";
import { useRootStore } from "@/stores/RootStoreContext";
import { Intro } from "./Intro";
import { OrderHelpPage } from "./OrderHelpPage";
import { useOrderHelpFlow } from "./useOrderHelpFlow";

const MAX_NOTE_LENGTH = 1000;

const ON_THE_CASE = "We’re on the case. Please share some details so we know how to help.";
const REFUNDED_INTRO =
  "Got your refund but still need some help? Share the details here and we’ll take care of it.";
/**
 * The Record type makes the compiler ask for a text for each issue, so a new issue type can't
 * leave the intro empty.
 */
const INTROS: Record<OrderIssueType, string> = {
  [ORDER_ISSUE_TYPES.NEVER_ARRIVED]:
    "Oh no! We’re so sorry about that. Please share some details so we can chase up your missing order.",
  [ORDER_ISSUE_TYPES.WRONG_OR_MISSING_ITEM]: ON_THE_CASE,
  [ORDER_ISSUE_TYPES.QUALITY]: ON_THE_CASE,
  [ORDER_ISSUE_TYPES.DIETARY_REQUIREMENTS_NOT_MET]: "Please share some more details so we know how to help.",
  [ORDER_ISSUE_TYPES.OTHER]:
    "Sorry we didn’t meet your expectations this time. We’d like to make it up to you. Please share some details so we know how to help.",
};

/** The note goes to the support desk, or with the question whether the order may be refunded. */
export const OrderHelpAddNote = observer(function OrderHelpAddNote({
  navigation,
}: ScreenProps<"OrderHelpAddNote">) {
  const { OrderHelpStore } = useRootStore();
  const { error, isSupportTicketFlow, loading, order, orderIssue, refusalReasonCode } = OrderHelpStore;
  const flow = useOrderHelpFlow();
  const form = useSchemaForm({
    schema: object({ notes: text.required("Required") }),
    initialValues: { notes: "" },
    onSubmit: sendNote,
  });
  // A missing order counts as not refunded, and the texts then follow the issue alone.
  const isRefunded = order?.isRefunded ?? false;

  async function sendNote({ notes }: { notes: string }): Promise<void> {
    // Stops before anything is written when this screen is no longer the store's step.
    if (!flow.isCurrent()) return;
    // Has to come first: neither of the calls below is given the note.
    OrderHelpStore.setNotes(notes);
    if (isSupportTicketFlow) return flow.submit();
    // The outcome is read from the store after the await, because values taken out at render time
    // would still be the old ones. If the check neither escalates nor accepts, the member stays
    // here and sees the message for the store's error or refusal.
    await OrderHelpStore.validateOrderRefund();
    // This branch skips flow.goForward and doesn't move the store's step itself. The confirmation
    // draws its text only if the store counts that step as reached.
    if (OrderHelpStore.isEscalated) navigation.navigate(NAVIGATION.ORDER_HELP_CONFIRMATION);
    else if (OrderHelpStore.isAccepted) flow.goForward();
  }

  // Stands below the hooks, as React needs the same hooks in the same order at every render.
  if (!flow.isReached || !orderIssue) return <GoBack />;
  return (
    <OrderHelpPage
      onBack={flow.goBack}
      testID="order-help-add-note-screen"
      title="Provide some more details"
      tray={{
        primaryLabel: isSupportTicketFlow ? "Submit" : "Next",
        primaryOnPress: form.submit,
        primaryDisabled: loading,
        primaryLoading: loading,
        testID: "order-help-add-note-tray",
      }}
    >
      <Intro>{isRefunded ? REFUNDED_INTRO : INTROS[orderIssue]}</Intro>
      <View className="gap-4">
        <Form form={form}>
          <NotesField placeholder={getPlaceholderText(orderIssue, isRefunded)} />
        </Form>
        {!!error && (
          <InPageMessage
            body="An error occurred submitting your request."
            heading="Something went wrong"
            variant="error"
          />
        )}
        {refusalReasonCode === REFUND_REFUSAL_REASONS.INVALID && (
          <InPageMessage
            body="This order is not available for refund."
            heading="Order not eligible"
            variant="error"
          />
        )}
      </View>
    </OrderHelpPage>
  );
});

function NotesField({ placeholder }: { placeholder: string }) {
  // The name "notes" ties the field to the key in the schema and in initialValues, so all three
  // have to change together.
  const { error, inputProps } = useTextField("notes", { multiline: true });
  return (
    <TextArea
      {...inputProps}
      error={error}
      label="Notes"
      maxLength={MAX_NOTE_LENGTH}
      placeholder={placeholder}
      testID="NOTE_TEXT_AREA"
    />
  );
}

function getPlaceholderText(issue: OrderIssueType, isRefunded: boolean): string {
  // Being refunded wins over the issue: a refunded order that never arrived gets "What do you
  // need?", not the question about date and restaurant.
  if (isRefunded) return "What do you need?";
  if (issue === ORDER_ISSUE_TYPES.WRONG_OR_MISSING_ITEM) return "What did we miss?";
  if (issue === ORDER_ISSUE_TYPES.NEVER_ARRIVED) {
    return "Add info on what you ordered, the date/time and the restaurant location.";
  }
  // Quality, dietary and other issues end here.
  return "What did we get wrong?";
}

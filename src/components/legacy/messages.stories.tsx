/*
 * Shows how the kit tells a guest something: alerts, a dialog, failures and signs of loading. Each
 * story has its own `render`, as it sets several components side by side or, for the dialog, needs
 * state.
 */
import { type ComponentProps, useState } from "react";
import { Rect } from "react-native-svg";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Alert, AlertBody, AlertLink } from "./Alert";
import { AlertModal } from "./AlertModal";
import { Button } from "./Button";
import { ErrorBar } from "./ErrorBar";
import { ErrorView } from "./ErrorView";
import { LoadingSpinner } from "./LoadingSpinner";
import { PlaceholderLoadingView } from "./PlaceholderLoadingView";
import { Spinner } from "./Spinner";

export default {
  title: "Components/Messages",
  component: Alert,
  decorators: [frame("flex-1 gap-4 bg-white p-4")],
} satisfies Meta<ComponentProps<typeof Alert>>;

export const Alerts: Story = {
  // The last alert passes elements as its `text`, so that a link can follow the sentence. The
  // first leaves out `type` and so shows how an alert looks without one.
  render: () => (
    <>
      <Alert text="The kitchen closes in 20 minutes." />
      <Alert heading="Good to know" text="Points arrive once the order is served." type="info" />
      <Alert allowDismissal text="Your details are saved." type="success" />
      <Alert
        text={
          <>
            <AlertBody text="We couldn't verify the card." />
            <AlertLink linkTitle="Use another card" onLinkPress={action("onLinkPress")} />
          </>
        }
        type="error"
      />
    </>
  ),
};
/**
 * The dialog sits in a component of its own because its open state is a hook.
 */
export const Dialog: Story = { render: () => <ClosableDialog /> };
export const Failures: Story = {
  render: () => (
    <>
      <ErrorBar>We are having trouble connecting...</ErrorBar>
      <ErrorView message="There was an error fetching the offer" />
    </>
  ),
};
export const Loading: Story = {
  // The two bars share one drawing: the first ends at 60, the second starts at 76 and ends at 88,
  // well within the height of 200.
  render: () => (
    <>
      <Spinner />
      <LoadingSpinner what="your offers" />
      <PlaceholderLoadingView height={200}>
        <Rect height={60} rx={8} width={200} />
        <Rect height={12} rx={4} width={140} y={76} />
      </PlaceholderLoadingView>
    </>
  ),
};

function ClosableDialog() {
  // Starts open, so the dialog shows at once. This state alone drives `show`: the dialog's button
  // sets it to false, and "Open" sets it back.
  const [isOpen, setIsOpen] = useState(true);
  return (
    <>
      <Button onPress={() => setIsOpen(true)} title="Open" />
      <AlertModal
        buttonText="Got it"
        message="Your new email counts from your next sign-in on."
        onButtonPress={() => setIsOpen(false)}
        show={isOpen}
        title="Email changed"
      />
    </>
  );
}

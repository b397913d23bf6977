/*
 * Catalogue entries for `AlertDialog`, from a plain alert to loading states and cards without a
 * button or pattern. Most pass their words through `title` and `message`; two use `render`
 * instead, to put their own content inside the card. The dialog keeps no open state of its own, so
 * each story sets `visible`, and pressing a button logs an action but leaves the card on screen.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { AlertDialog } from "./AlertDialog";
import { Text } from "./Text";

type Props = ComponentProps<typeof AlertDialog>;

/**
 * The least height gives the frame room for the dialog, which centres its card in the space it
 * gets.
 */
export default {
  title: "UI/AlertDialog",
  component: AlertDialog,
  decorators: [frame("min-h-[600px] flex-1")],
  parameters: {
    notes:
      "For alerts, confirmations and error messages. A card on #F7F1EE with 24 px corners, a red (#E81313) pill button, Barlow throughout, and a band of chevrons at its foot that can be left out. Design file: https://design.ardels.example/kit/alert-dialog",
  },
} satisfies Meta<Props>;

/**
 * Shared by the stories that close with "Got it". It holds `visible` too, so a story that spreads
 * it needs only its words.
 */
const gotIt = { visible: true, buttonText: "Got it", onButtonPress: action("button-pressed") };
/**
 * The same for errors that end the order and send the customer back to the menu.
 */
const returnToMenu = {
  visible: true,
  buttonText: "Return to Menu",
  onButtonPress: action("return-to-menu-pressed"),
};

export const Basic: Story<Props> = {
  args: {
    ...gotIt,
    title: "Alert Title",
    message: "This is an alert message that provides information to the user.",
  },
};
/**
 * A message of two sentences, long enough to show how the text wraps in the narrow card.
 */
export const InsufficientPoints: Story<Props> = {
  args: {
    ...gotIt,
    title: "Insufficient points",
    message:
      "Unfortunately, you don't have enough points to cover this transaction. Please choose another payment method.",
  },
};
export const PaymentError: Story<Props> = {
  args: {
    visible: true,
    title: "Error with payment.",
    message: "Your card was declined. Please try a different payment method.",
    buttonText: "Try again",
    onButtonPress: action("try-again-pressed"),
  },
};
export const FatalError: Story<Props> = {
  args: {
    ...returnToMenu,
    title: "Unable to process order",
    message: "Unfortunately we couldn't complete your order today. Please contact us for help.",
  },
};
/**
 * Without `buttonText` there is no button, so the card shows just the spinner and the title.
 */
export const Loading: Story<Props> = { args: { visible: true, loading: true, title: "Processing" } };
/**
 * Has no `title`, so the dialog's window is named "Notice". `loading` doesn't block the button:
 * "Cancel Payment" can still be pressed under the spinner.
 */
export const LoadingWithContent: Story<Props> = {
  render: () => (
    <AlertDialog buttonText="Cancel Payment" loading onButtonPress={action("cancel-payment-pressed")} visible>
      <Text className="mt-3 text-center text-base">Your order is being processed</Text>
    </AlertDialog>
  ),
};
/**
 * Uses children because `message` is a single text, and this notice needs two paragraphs with
 * their own spacing.
 */
export const NetworkError: Story<Props> = {
  render: () => (
    <AlertDialog {...returnToMenu} title="Sorry we're still processing your order">
      <Text className="mt-2 text-center text-base">
        We don't want to keep you waiting so we'll send an email confirmation as soon as your order is ready.
      </Text>
      <Text className="mt-3 text-center text-base">
        Please check your email in a few minutes for confirmation of your order.
      </Text>
    </AlertDialog>
  ),
};
/**
 * `buttonText` comes after the spread, so "OK" wins over "Got it"; in the other order it would be
 * lost.
 */
export const WithoutPattern: Story<Props> = {
  args: {
    ...gotIt,
    title: "Simple Alert",
    message: "This alert does not show the chevron pattern at the bottom.",
    buttonText: "OK",
    showChevronPattern: false,
  },
};
export const NoButton: Story<Props> = {
  args: {
    visible: true,
    title: "Information",
    message: "This is an informational message. Tap outside to dismiss.",
  },
};

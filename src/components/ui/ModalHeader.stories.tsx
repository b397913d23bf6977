/*
 * Shows the modal header in the catalogue with a short title, a long one, and no way to close it.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ModalHeader } from "./ModalHeader";

type Props = ComponentProps<typeof ModalHeader>;

const onClose = action("onClose");

export default {
  title: "UI/ModalHeader",
  component: ModalHeader,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { title: "Order details", onClose } };
export const LongTitle: Story<Props> = { args: { title: "Select your preferences", onClose } };
/**
 * Leaving out `onClose` removes the button and also the side padding that makes room for it.
 */
export const WithoutCloseButton: Story<Props> = { args: { title: "Order details" } };

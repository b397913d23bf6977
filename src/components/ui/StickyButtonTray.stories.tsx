/*
 * Shows the button tray with one button, with two, in its light variant and while loading. The
 * args are put together from `checkout` and `browse`, one object for each button.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { StickyButtonTray } from "./StickyButtonTray";

type Props = ComponentProps<typeof StickyButtonTray>;

export default {
  title: "UI/StickyButtonTray",
  component: StickyButtonTray,
  decorators: [frame("flex-1 justify-end bg-warm-white-2")],
} satisfies Meta<Props>;

const checkout = { primaryLabel: "Checkout", primaryOnPress: action("primaryOnPress") };
/**
 * Label and handler stay in one object because the tray leaves the second button out when either
 * is missing.
 */
const browse = { secondaryLabel: "Keep browsing", secondaryOnPress: action("secondaryOnPress") };

export const Default: Story<Props> = { args: checkout };
export const TwoButtons: Story<Props> = { args: { ...checkout, ...browse } };
export const Light: Story<Props> = { args: { ...checkout, ...browse, variant: "light" } };
export const Loading: Story<Props> = {
  args: { ...checkout, primaryLoading: true, primaryLoadingText: "Placing your order" },
};

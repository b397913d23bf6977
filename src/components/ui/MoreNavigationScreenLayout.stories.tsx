/*
 * Shows the page frame with a short notice as its content, once at rest and once loading. Both
 * stories share one set of props, so they differ only in the flag.
 */
import type { ComponentProps } from "react";
import { action, type Meta, type Story } from "@/catalogue/story";
import { MoreNavigationScreenLayout } from "./MoreNavigationScreenLayout";
import { PageNotice } from "./PageNotice";

type Props = ComponentProps<typeof MoreNavigationScreenLayout>;

export default {
  title: "UI/MoreNavigationScreenLayout",
  component: MoreNavigationScreenLayout,
  parameters: { noSafeArea: true },
} satisfies Meta<Props>;

const receipts = {
  title: "Receipts",
  onBack: action("onBack"),
  children: <PageNotice body="Claim the points of a receipt within 7 days." heading="No receipts yet" />,
};

export const Default: Story<Props> = { args: receipts };
/**
 * The notice is still passed, but the spinner is drawn instead of it.
 */
export const Loading: Story<Props> = { args: { ...receipts, loading: true } };

/*
 * Catalogue entries for `AccountHeader`: with a greeting above the title, without one, and with
 * other words in both places. The `flex-1` frame lets the header lie at the top of a full-height
 * area.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { AccountHeader } from "./AccountHeader";

type Props = ComponentProps<typeof AccountHeader>;

export default {
  title: "UI/AccountHeader",
  component: AccountHeader,
  decorators: [frame("flex-1")],
} satisfies Meta<Props>;

export const SignedIn: Story<Props> = { args: { greeting: "Ola, Sam!", title: "Your Account" } };
export const SignedOut: Story<Props> = { args: { title: "Your Account" } };
export const CustomGreeting: Story<Props> = { args: { greeting: "Welcome back!", title: "Settings" } };

/*
 * Shows the load failure message in the catalogue, with "your orders" as the thing that didn't
 * load and a retry that only reports the press.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { LoadFailure } from "./LoadFailure";

type Props = ComponentProps<typeof LoadFailure>;

export default {
  title: "UI/LoadFailure",
  component: LoadFailure,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { what: "your orders", onRetry: action("onRetry") } };

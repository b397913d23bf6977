/*
 * Shows the points bar in its two variants and gives the catalogue controls for the points and the
 * line beneath them. The balance stories share one set of props.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { DuredOrivuStatus } from "./DuredOrivuStatus";

type Props = ComponentProps<typeof DuredOrivuStatus>;

const balance = { points: 142, redemptionValue: "Redeemable for $12.40" };

export default {
  title: "UI/DuredOrivuStatus",
  component: DuredOrivuStatus,
  argTypes: {
    points: { control: "number", description: "Number of loyalty points" },
    redemptionValue: { control: "text", description: "Text showing what points can be redeemed for" },
  },
  decorators: [frame("bg-warm-white-2 py-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: balance };

export const WithoutPromoCode: Story<Props> = { args: balance };

/**
 * This variant reads `dollarValue` and ignores `redemptionValue`; the component adds the dollar
 * sign.
 */
export const Redemption: Story<Props> = {
  args: { variant: "redemption", points: 245, dollarValue: "24.50" },
};

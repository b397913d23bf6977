import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { withStores } from "@/catalogue/withStores";
import { PointsRedemptionToggleRow } from "./PointsRedemptionToggleRow";

type Props = ComponentProps<typeof PointsRedemptionToggleRow>;

const off = { availablePointsDollars: "24.50", enabled: false, onToggle: action("toggled") };
const on = { ...off, pointsAmountDollars: 12.5, enabled: true };
const card = { variant: "card", showChevron: true } as const;

export default {
  title: "UI/PointsRedemptionToggleRow",
  component: PointsRedemptionToggleRow,
  decorators: [frame("bg-warm-white-2 p-4"), withStores({ MemberStore: { isSignedIn: true } })],
} satisfies Meta<Props>;

export const ChipIn: Story<Props> = { args: off };
export const Applied: Story<Props> = { args: { ...on, onMessagePress: action("message-pressed") } };
export const CheckoutCard: Story<Props> = { args: { ...off, ...card } };
export const CheckoutCardExpanded: Story<Props> = {
  args: { ...on, ...card, isExpanded: true, onChevronPress: action("chevron-pressed") },
};

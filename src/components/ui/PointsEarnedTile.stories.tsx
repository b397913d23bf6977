import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { icons } from "./icons";
import { PointsEarnedTile } from "./PointsEarnedTile";

type Props = ComponentProps<typeof PointsEarnedTile>;

export default {
  title: "UI/PointsEarnedTile",
  component: PointsEarnedTile,
  argTypes: {
    earnedDollars: { control: "text" },
    balanceDollars: { control: "text" },
    balancePoints: { control: "number" },
  },
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: {
    earnedDollars: "4.90",
    balancePoints: 245,
    balanceDollars: "24.50",
    logoSource: icons.duredorivuLogoMini,
  },
  decorators: [frame("bg-warm-white-1 p-5")],
};

export const BalanceUnknown: Story<Props> = {
  ...Default,
  args: { ...Default.args, balanceDollars: undefined },
};

import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ScreenHeader } from "./ScreenHeader";

type Props = ComponentProps<typeof ScreenHeader>;

export default {
  title: "UI/ScreenHeader",
  component: ScreenHeader,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { title: "Orders", onBack: action("Back pressed") } };
export const WithoutBackButton: Story<Props> = { args: { title: "Home" } };
export const LongTitle: Story<Props> = { args: { ...Default.args, title: "My Order History" } };

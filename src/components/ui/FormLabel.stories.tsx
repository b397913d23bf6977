import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { FormLabel } from "./FormLabel";

type Props = ComponentProps<typeof FormLabel>;

export default {
  title: "UI/FormLabel",
  component: FormLabel,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { children: "Order type" } };
export const Restaurant: Story<Props> = { args: { children: "Restaurant" } };
export const When: Story<Props> = { args: { children: "When" } };
export const GuestCount: Story<Props> = { args: { children: "How many guests? (Optional)" } };

const DateLabel: Story<Props> = { args: { children: "Date" } };

export { DateLabel as Date };

import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { RestaurantSelectionCard } from "./RestaurantSelectionCard";

type Props = ComponentProps<typeof RestaurantSelectionCard>;

export default {
  title: "UI/RestaurantSelectionCard",
  component: RestaurantSelectionCard,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const onChangePress = action("onChangePress");

export const Default: Story<Props> = {
  args: { name: "Richmond", statusMessage: "Open until 10:00pm", isOpen: true, onChangePress },
};
export const Closed: Story<Props> = {
  args: { ...Default.args, statusMessage: "Closed - Opens at 11:00am", isOpen: false },
};
export const WithoutStatus: Story<Props> = { args: { name: "Carlton", onChangePress } };
export const WithoutChangeButton: Story<Props> = { args: { ...Default.args, onChangePress: undefined } };
export const LongName: Story<Props> = {
  args: {
    ...Default.args,
    name: "Harbourside Shopping Centre Lower Level",
    statusMessage: "Open until 9:00pm",
  },
};

import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { TextFieldWithAction } from "./TextFieldWithAction";

type Props = ComponentProps<typeof TextFieldWithAction>;

export default {
  title: "UI/TextFieldWithAction",
  component: TextFieldWithAction,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: {
    label: "Share this link",
    value: "https://order.example.com/group/7c1f09d4-book-club",
    actionText: "Copy",
    onActionPress: action("onActionPress"),
  },
};
export const ValueOnly: Story<Props> = { args: { label: "Member number", value: "1000001" } };

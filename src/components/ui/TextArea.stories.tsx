import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { TextArea } from "./TextArea";

type Props = ComponentProps<typeof TextArea>;

export default {
  title: "UI/TextArea",
  component: TextArea,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const notes = {
  label: "Notes",
  placeholder: "Anything that the kitchen should know?",
  onChangeText: action("onChangeText"),
};

export const Default: Story<Props> = { args: notes };
export const WithError: Story<Props> = {
  args: { ...notes, value: "Surprise me", error: "Please say what you would like" },
};

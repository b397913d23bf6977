import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { TextField } from "./TextField";

type Props = ComponentProps<typeof TextField>;

export default {
  title: "UI/TextField",
  component: TextField,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const onChangeText = action("onChangeText");
const receipt = { label: "Receipt number", placeholder: "As shown on receipt", required: true, onChangeText };

export const Default: Story<Props> = {
  args: { ...receipt, onFocus: () => action("onFocus")(), onBlur: () => action("onBlur")() },
};
export const WithValue: Story<Props> = { args: { ...receipt, value: "1234567" } };
export const WithError: Story<Props> = {
  args: { ...receipt, value: "abc", error: "Please enter a valid receipt number" },
};
export const Optional: Story<Props> = {
  args: { label: "Notes", placeholder: "Add any additional notes", required: false, onChangeText },
};
export const NoLabel: Story<Props> = { args: { placeholder: "Enter text here", onChangeText } };
export const NumericKeyboard: Story<Props> = {
  args: { ...receipt, label: "Receipt total", keyboardType: "numeric" },
};

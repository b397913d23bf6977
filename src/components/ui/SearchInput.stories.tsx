import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { SearchInput } from "./SearchInput";

type Props = ComponentProps<typeof SearchInput>;

export default {
  title: "UI/SearchInput",
  component: SearchInput,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const onChangeText = action("onChangeText");

export const Default: Story<Props> = { args: { onChangeText } };
export const WithText: Story<Props> = { args: { value: "Southbank", onChangeText } };

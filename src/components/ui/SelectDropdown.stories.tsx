import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { icons } from "./icons";
import { SelectDropdown } from "./SelectDropdown";

type Props = ComponentProps<typeof SelectDropdown>;

export default {
  title: "UI/SelectDropdown",
  component: SelectDropdown,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const onPress = action("onPress");
const date = { placeholder: "Select pickup date", icon: icons.schedule, onPress };
const time = { value: "As soon as possible", placeholder: "Select pickup time", icon: icons.clock, onPress };

export const WithPlaceholder: Story<Props> = { args: date };
export const DateSelect: Story<Props> = { args: date };
export const WithValue: Story<Props> = { args: time };
export const Disabled: Story<Props> = { args: { ...time, disabled: true } };
export const TimeSelect: Story<Props> = { args: { ...time, value: "Today at 6:30pm" } };
export const WithoutIcon: Story<Props> = { args: { placeholder: "Select an option", onPress } };

/*
 * Shows the text link with an icon, in its destructive variant, and without an icon.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { IconTextLink } from "./IconTextLink";
import { icons } from "./icons";

type Props = ComponentProps<typeof IconTextLink>;

export default {
  title: "UI/IconTextLink",
  component: IconTextLink,
  decorators: [frame("p-4")],
} satisfies Meta<Props>;

/**
 * One action for all three stories, so the log doesn't tell which of them was pressed.
 */
const onPress = action("onPress");

export const Default: Story<Props> = { args: { children: "Add a note", icon: icons.add, onPress } };
export const Destructive: Story<Props> = {
  args: { children: "Delete account", icon: icons.trash, variant: "destructive", onPress },
};
export const WithoutIcon: Story<Props> = { args: { children: "Help me choose", onPress } };

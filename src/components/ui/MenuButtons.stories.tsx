/*
 * Shows the menu's two buttons in the catalogue with their default settings, so both are visible.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { MenuButtons } from "./MenuButtons";

type Props = ComponentProps<typeof MenuButtons>;

export default {
  title: "UI/MenuButtons",
  component: MenuButtons,
  argTypes: { onHelpPress: { action: "help pressed" }, onGroupOrderPress: { action: "group order pressed" } },
} satisfies Meta<Props>;

/**
 * Neither `isInGroup` nor a show flag is set, so the second button reads "Start group order".
 */
export const Default: Story<Props> = {
  args: {
    onHelpPress: action("Help me choose pressed"),
    onGroupOrderPress: action("Start group order pressed"),
  },
  decorators: [frame("bg-warm-white-1 py-4")],
};

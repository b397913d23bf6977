/*
 * Shows the button with an icon and text as it is by default, in the primary variant, at full
 * width and disabled.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { IconTextButton } from "./IconTextButton";
import { icons } from "./icons";

type Props = ComponentProps<typeof IconTextButton>;

export default {
  title: "UI/IconTextButton",
  component: IconTextButton,
  decorators: [frame("p-4")],
} satisfies Meta<Props>;

/**
 * Sets no variant, so stories that don't name one show the component's own default, "tertiary".
 */
const directions = { children: "Get directions", icon: icons.location, onPress: action("onPress") };

export const Default: Story<Props> = { args: directions };
export const Primary: Story<Props> = { args: { ...directions, variant: "primary" } };
export const FullWidth: Story<Props> = { args: { ...directions, fullWidth: true } };
export const Disabled: Story<Props> = { args: { ...directions, disabled: true } };

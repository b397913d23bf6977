import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { TextLink } from "./TextLink";

type Props = ComponentProps<typeof TextLink>;

export default {
  title: "UI/TextLink",
  component: TextLink,
  decorators: [frame("p-4")],
} satisfies Meta<Props>;

const terms = { children: "Terms and conditions", onPress: action("onPress") };

export const Default: Story<Props> = { args: terms };
export const Disabled: Story<Props> = { args: { ...terms, disabled: true } };

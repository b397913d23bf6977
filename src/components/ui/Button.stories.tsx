import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { Button } from "./Button";

type Props = ComponentProps<typeof Button>;

export default {
  title: "UI/Button",
  component: Button,
  argTypes: {
    children: { control: "text" },
    variant: { control: "select", options: ["primary", "secondary", "tertiary"] },
    size: { control: "select", options: ["default", "compact"] },
    fullWidth: { control: "boolean" },
    disabled: { control: "boolean" },
    loading: { control: "boolean" },
    onPress: { action: "pressed" },
  },
  decorators: [frame("bg-warm-white-1 p-5")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { children: "Button" } };

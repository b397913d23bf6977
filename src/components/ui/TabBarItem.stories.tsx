import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { TabBarItem } from "./TabBarItem";

type Props = ComponentProps<typeof TabBarItem>;

export default {
  title: "UI/TabBarItem",
  component: TabBarItem,
  argTypes: {
    icon: {
      control: "select",
      options: ["tabHome", "tabMenu", "tabOrders", "tabPerks", "tabMore"],
      description: "Icon name from icon library",
    },
    label: { control: "text", description: "Label text displayed below icon" },
    active: { control: "boolean", description: "Whether this tab is currently active" },
    badge: { control: "number", description: "Optional badge count (shows 99+ for values over 99)" },
    onPress: { action: "tab-item-pressed", description: "Callback when tab item is pressed" },
  },
  decorators: [frame("items-center bg-warm-white-4 p-5")],
} satisfies Meta<Props>;

export const Inactive: Story<Props> = { args: { icon: "tabHome", label: "Home", active: false } };
export const Active: Story<Props> = { args: { icon: "tabMenu", label: "Menu", active: true } };
export const WithBadge: Story<Props> = { args: { icon: "tabOrders", label: "Orders", badge: 3 } };
export const ActiveWithBadge: Story<Props> = { args: { ...WithBadge.args, active: true, badge: 5 } };
export const WithLargeBadge: Story<Props> = { args: { icon: "tabPerks", label: "Perks", badge: 150 } };

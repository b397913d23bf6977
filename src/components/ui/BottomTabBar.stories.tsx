/*
 * Shows the tab bar in the catalogue with each tab active in turn, with badges, and as one that
 * answers to presses. All stories share one list of tabs built from the route names. In most of
 * them the active tab is fixed by the args, so a press does not move it.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { BottomTabBar } from "./BottomTabBar";

type Props = ComponentProps<typeof BottomTabBar>;

export default {
  title: "UI/BottomTabBar",
  component: BottomTabBar,
  argTypes: {
    activeRoute: {
      control: "select",
      options: ["Home", "Menu", "Orders", "Perks", "More"],
      description: "Currently active tab route",
    },
    onTabPress: { action: "tab-pressed", description: "Callback when a tab is pressed" },
    tabs: { control: "object", description: "Array of tab configuration objects" },
  },
  decorators: [frame("flex-1 justify-end bg-warm-white-1")],
} satisfies Meta<Props>;

/**
 * The route gives the other fields: "Menu" has the icon "tabMenu" and the test id "tab-menu".
 */
const tabs = ["Home", "Menu", "Orders", "Perks", "More"].map((route) => ({
  route,
  icon: `tab${route}`,
  label: route,
  testID: `tab-${route.toLowerCase()}`,
}));
/**
 * By route. A tab without an entry gets an undefined badge.
 */
const badges: Record<string, number> = { Orders: 3, Perks: 1 };

export const Default: Story<Props> = { args: { tabs, activeRoute: "Home" } };
export const MenuActive: Story<Props> = { args: { tabs, activeRoute: "Menu" } };
export const OrdersActive: Story<Props> = { args: { tabs, activeRoute: "Orders" } };
export const PerksActive: Story<Props> = { args: { tabs, activeRoute: "Perks" } };
export const MoreActive: Story<Props> = { args: { tabs, activeRoute: "More" } };
export const WithBadges: Story<Props> = {
  args: { tabs: tabs.map((tab) => ({ ...tab, badge: badges[tab.route] })), activeRoute: "Menu" },
};
export const Interactive: Story<Props> = {
  args: Default.args,
  render: function Render(args) {
    // The arg sets the first tab only; a later change of it does not move the active one.
    const [activeRoute, setActiveRoute] = useState(args.activeRoute);
    const handleTabPress = (route: string) => {
      setActiveRoute(route);
      args.onTabPress?.(route);
    };
    // The two props come after the spread, or the args would override the local state.
    return <BottomTabBar {...args} activeRoute={activeRoute} onTabPress={handleTabPress} />;
  },
};

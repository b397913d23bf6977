/*
 * Shows the tab bar with two tabs that can be switched. The bar has no state of its own, so a
 * small wrapper holds the selected value.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { TabBar } from "./TabBar";

export default {
  title: "UI/TabBar",
  component: TabBar,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<ComponentProps<typeof TabBar>>;

export const Default: Story = { render: () => <OrderTabs /> };

/**
 * A component and not a plain render function, so that the hook has a place to live.
 */
function OrderTabs() {
  const [activeTab, setActiveTab] = useState("orders");
  const tabs = [
    { value: "orders", label: "Orders" },
    { value: "catering", label: "Catering" },
  ];
  return <TabBar activeTab={activeTab} onTabChange={setActiveTab} tabs={tabs} />;
}

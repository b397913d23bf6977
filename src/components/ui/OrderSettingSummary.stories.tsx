/*
 * Shows the summary for each way to order, and once with a message inside it.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { InPageMessage } from "./InPageMessage";
import { OrderSettingSummary } from "./OrderSettingSummary";

type Props = ComponentProps<typeof OrderSettingSummary>;

export default {
  title: "UI/OrderSettingSummary",
  component: OrderSettingSummary,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const southbank = { restaurantName: "Southbank", restaurantAddress: "3 Southgate Ave, Southbank VIC" };

/**
 * Gives neither type nor time, so the rows read `Pick up` and `ASAP`.
 */
export const PickUp: Story<Props> = { args: southbank };
export const Scheduled: Story<Props> = { args: { ...southbank, scheduleTime: "Today at 6:30pm" } };
/**
 * The table's row takes the place of the time's.
 */
export const DineIn: Story<Props> = { args: { ...southbank, orderType: "dine-in", tableNumber: "7" } };
/**
 * Leaves out `southbank`, since a delivery takes its place from the address and does not show the
 * restaurant.
 */
export const Delivery: Story<Props> = {
  args: {
    orderType: "delivery",
    deliveryAddress: { street: "12 River Street", suburb: "Richmond VIC 3121" },
  },
};
export const WithAlert: Story<Props> = {
  args: { ...southbank, alertSlot: <InPageMessage body="This restaurant closes in 20 minutes." /> },
};

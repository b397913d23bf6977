import type { ComponentProps } from "react";
import { View } from "react-native";
import { action, type Meta, type Story } from "@/catalogue/story";
import { mockFlagStore, withStores } from "@/catalogue/withStores";
import { ActiveOrderBanner } from "./ActiveOrderBanner";
import { Icon } from "./Icon";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type Props = ComponentProps<typeof ActiveOrderBannerPresentation>;

/**
 * Without an `id`, an order's row takes its index as key.
 */
type Order = { id?: string; deliveryTrackingUrl: string };
type PresentationProps = { orders?: Order[]; onTrackOrder: (order: Order) => void };

/** Stands in for `ActiveOrderBanner`, which needs stores and a navigator. */
function ActiveOrderBannerPresentation({ orders = [], onTrackOrder }: PresentationProps) {
  // An empty or missing list draws nothing at all, not even the padded wrapper.
  if (orders.length === 0) return null;
  return (
    <View className="w-full px-4">
      {orders.map((order, index) => (
        <Pressable
          accessibilityLabel="Track your order in progress"
          accessibilityRole="button"
          className="mb-2 flex-row items-center justify-between rounded-lg bg-primary-red px-2 py-2"
          key={order.id ?? index}
          onPress={() => onTrackOrder(order)}
        >
          <PulsingDot />
          <Text className="flex-1 text-sm font-semibold uppercase tracking-wide text-fresh-white">
            Order in progress
          </Text>
          <Text className="mr-1 text-sm text-fresh-white">Track order</Text>
        </Pressable>
      ))}
    </View>
  );
}

function PulsingDot() {
  return (
    <View className="mr-2">
      <Icon height={12} name="trackingDot" width={12} />
    </View>
  );
}

/**
 * The ids differ because they serve as row keys when both orders are shown together.
 */
const first = { id: "1", deliveryTrackingUrl: "https://example.com/track/1" };
const second = { id: "2", deliveryTrackingUrl: "https://example.com/track/2" };
const onTrackOrder = action("onTrackOrder");

export default {
  title: "UI/ActiveOrderBanner",
  component: ActiveOrderBannerPresentation,
  parameters: { layout: "padded" },
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { orders: [first], onTrackOrder } };

export const MultipleOrders: Story<Props> = { args: { orders: [first, second], onTrackOrder } };

/** The banner itself, as Home draws it. */
export const OnHome: Story = {
  decorators: [
    withStores({
      FeatureFlagStore: mockFlagStore({ "show-delivery-tracking": true }),
      PastOrdersStore: { activeOrders: [first] },
    }),
  ],
  // The real banner draws only with the flag on and at least one order that has a tracking URL, so
  // the mocked stores supply both. `navigate` is an action, so a press stays on this page.
  render: () => <ActiveOrderBanner navigation={{ navigate: action("navigate") }} />,
};

export const NoOrders: Story<Props> = { args: { orders: [], onTrackOrder } };

import type { ComponentProps } from "react";
import { View } from "react-native";
import { type SharedValue, useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import burger from "@/catalogue/assets/burger.webp";
import feast from "@/catalogue/assets/feast.webp";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { withAnimatedIndex } from "@/catalogue/withAnimatedIndex";
import { withNavigation } from "@/catalogue/withNavigation";
import { mockFlagStore, mockStores } from "@/catalogue/withStores";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { HeroBackdrop } from "./HeroBackdrop";

type Props = ComponentProps<typeof HeroBackdropWrapper>;

const pastOrders = [
  {
    id: "1",
    showcaseProduct: { name: "Family Pack", image: feast },
    itemCount: 3,
    formattedDate: "12 days ago",
  },
  {
    id: "2",
    showcaseProduct: { name: "Burger Combo", image: burger },
    itemCount: 2,
    formattedDate: "13 days ago",
  },
].map((order) => ({
  ...order,
  isAvailableAtCurrentRestaurant: true,
  addOrderItemsToCart: action("addOrderItemsToCart"),
}));

type WrapperProps = {
  animatedIndex: SharedValue<number>;
  userName?: string;
  orderType?: "DELIVERY" | "PICKUP" | "DINE_IN";
  orderTime?: string;
  location?: string;
  withReorderCarousel?: boolean;
};

/** Turns the controls into the stores that the backdrop reads. */
function HeroBackdropWrapper({
  animatedIndex,
  userName = "Mia",
  orderType = "PICKUP",
  orderTime = "12:00 PM",
  location = "Select a restaurant",
  withReorderCarousel = true,
}: WrapperProps) {
  const { top } = useSafeAreaInsets();
  const animatedPosition = useSharedValue(0);
  const stores = mockStores({
    FeatureFlagStore: mockFlagStore({ "show-delivery-tracking": false }),
    MemberStore: { shopperDetails: { firstName: userName } },
    OrderingContextStore: {
      orderType,
      restaurant: { formattedName: location },
      fulfilmentOrEmpty: { formattedOrderTime: orderTime },
    },
    PastOrdersStore: {
      activeOrders: [],
      hasPicturedOrders: withReorderCarousel,
      reorderCandidates: withReorderCarousel ? pastOrders : [],
    },
  });

  return (
    <RootStoreProvider value={stores}>
      <View className="flex-1" style={{ marginTop: top }}>
        <HeroBackdrop animatedIndex={animatedIndex} animatedPosition={animatedPosition} />
      </View>
    </RootStoreProvider>
  );
}

const args = {
  userName: "Mia",
  orderType: "PICKUP",
  orderTime: "12:00 PM",
  location: "Select a restaurant",
  withReorderCarousel: true,
} as const;

export default {
  title: "Screens/Home/HeroBackdrop",
  component: HeroBackdropWrapper,
  argTypes: {
    userName: { control: "text", description: "User name to display in welcome message" },
    orderType: {
      control: "select",
      options: ["DELIVERY", "PICKUP", "DINE_IN"],
      description: "Order type for the picker",
    },
    orderTime: { control: "text", description: "Time to display in order picker" },
    location: { control: "text", description: "Restaurant location to display" },
    withReorderCarousel: { control: "boolean", description: "Show/hide reorder carousel" },
  },
  decorators: [withAnimatedIndex, frame("flex-1 bg-warm-white-2"), withNavigation],
  parameters: { noSafeArea: true },
} satisfies Meta<Props>;

export const Default: Story<Props> = { args };
export const WithoutOrders: Story<Props> = {
  args: { ...args, orderTime: "ASAP", location: "Southbank", withReorderCarousel: false },
};
export const DeliveryMode: Story<Props> = {
  args: { ...args, orderType: "DELIVERY", orderTime: "1:30 PM", location: "Harbour Street" },
};
export const DineInMode: Story<Props> = {
  args: { ...args, userName: "Noah", orderType: "DINE_IN", orderTime: "7:00 PM", location: "Richmond" },
};
export const WithoutUserName: Story<Props> = { args: { ...args, userName: undefined } };

import { BottomSheetScrollView } from "@gorhom/bottom-sheet";
import { useNavigation } from "@react-navigation/native";
import type { ComponentProps } from "react";
import { addressOf } from "@/catalogue/addressOf";
import burger from "@/catalogue/assets/burger.webp";
import chips from "@/catalogue/assets/chips.webp";
import feast from "@/catalogue/assets/feast.webp";
import halfChicken from "@/catalogue/assets/halfChicken.webp";
import wings from "@/catalogue/assets/wings.webp";
import { action, type Meta, type Story } from "@/catalogue/story";
import { withNavigation } from "@/catalogue/withNavigation";
import { mockFlagStore, mockStores } from "@/catalogue/withStores";
import { Sheet } from "@/components/ui/Sheet";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { HomeSheetContent } from "./HomeSheetContent";

type Props = Omit<ComponentProps<typeof HomeSheetContent>, "navigation"> & { whatsHotProducts: object[] };

const flags = mockFlagStore({ "nutritional-data": true, "partial-point-redemption-enabled": true });

/** The content stands in a sheet, and finds the popular products on the menu. */
function InSheet({ whatsHotProducts, ...content }: Props) {
  const stores = mockStores({
    BrazeStore: {},
    CartStore: { isEmpty: true, offerId: null },
    FeatureFlagStore: flags,
    MenuStore: {
      menu: { featuredProducts: whatsHotProducts },
      canSuggest: () => true,
      loadMenu() {},
      setScrollCategory: action("setScrollCategory"),
    },
  });
  return (
    <RootStoreProvider value={stores}>
      <Sheet animateOnMount={false} enableDynamicSizing={false} snapPoints={["100%"]}>
        <BottomSheetScrollView>
          <HomeSheetContent {...content} navigation={useNavigation()} />
        </BottomSheetScrollView>
      </Sheet>
    </RootStoreProvider>
  );
}

const anOffer = { description: "", formattedExpiryDate: "" };

const args = {
  isSignedIn: true,
  memberProfile: {
    balances: { points: 20511 },
    pointsInDollars: "2051.10",
    displayPoints: 20511,
    displayPointsInDollars: "2051.10",
  },
  hasActivePromotions: true,
  offers: [
    { ...anOffer, id: "1", name: "Special offer", image: addressOf(chips) ?? "" },
    { ...anOffer, id: "2", name: "Limited time deal", image: addressOf(wings) ?? "" },
  ],
  menuCategories: [
    { handle: "chicken", name: "Ardel's Specialities", image: burger },
    { handle: "burgers", name: "Chicken for one", image: halfChicken },
    { handle: "wraps", name: "Chicken to share", image: feast },
  ],
  latestLimitedPromotions: [
    { id: "promo1", header: "Win a Trip", buttonLink: "Promotions", image: feast },
    { id: "promo2", header: "New Menu Items", buttonLink: "Menu", image: burger },
  ],
  whatsHotProducts: [
    { name: "Classic Burger", image: burger, price: "$12.50", formattedKilojoules: "2100kJ" },
    { name: "Chips", image: chips, price: "$5.00", formattedKilojoules: "1500kJ" },
  ].map(({ price, ...product }) => ({
    ...product,
    id: product.name,
    isAnySizeAvailable: true,
    prices: { formattedPrice: price },
  })),
  trackPromotionAnalytics: action("trackPromotionAnalytics"),
  viewProduct: action("viewProduct"),
  OfferStore: { view: action("OfferStore.view") },
};
const signedOut = { isSignedIn: false, memberProfile: null };
const noOffers = { hasActivePromotions: false, offers: [] };

export default {
  title: "Screens/Home/HomeSheetContent",
  component: InSheet,
  decorators: [withNavigation],
} satisfies Meta<Props>;

export const SignedInWithAllContent: Story<Props> = { args };
export const SignedOutWithPromotions: Story<Props> = { args: { ...args, ...signedOut } };
export const NoPromotions: Story<Props> = { args: { ...args, ...noOffers } };
export const MinimalContent: Story<Props> = {
  args: { ...args, ...signedOut, ...noOffers, latestLimitedPromotions: [], whatsHotProducts: [] },
};

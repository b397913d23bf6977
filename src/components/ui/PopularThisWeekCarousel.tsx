/*
 * Shows a row of product tiles that merges a campaign's favourites with the menu's featured
 * products. Mounting it asks for the menu, and as an observer it draws again when the stores
 * change. A press opens the product through the caller and is also logged for the campaign if its
 * card names that product.
 */
import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { useBrazeImpression } from "@/stores/content/useBrazeImpression";
import { useSafeReferenceItemsWithFeatureFlag } from "@/stores/flags/useSafeReferenceItemsWithFeatureFlag";
import type { Product } from "@/stores/menu/Product";
import { useRootStore } from "@/stores/RootStoreContext";
import { firstOfEachKey } from "@/stores/unique";
import { Carousel } from "./Carousel";
import { FoodTile } from "./FoodTile";
import { MenuCategory } from "./MenuCategory";

type PopularThisWeekCarouselProps = { viewProduct: (product: Product) => void };

/** The menu's featured products. A campaign's card can give them another title and put its own in front. */
export const PopularThisWeekCarousel = observer(function PopularThisWeekCarousel({
  viewProduct,
}: PopularThisWeekCarouselProps) {
  const { BrazeStore, MenuStore } = useRootStore();
  const card = BrazeStore.featuredProductsCard;
  const featured = useSafeReferenceItemsWithFeatureFlag({
    items: MenuStore.menu?.featuredProducts,
    featureFlag: "nutritional-data",
  });

  // The carousel starts the load itself, so it has to be mounted even while it draws nothing.
  useEffect(() => {
    MenuStore.loadMenu();
  }, [MenuStore]);
  // Stays above the early return, since hooks must run in the same order on every render.
  useBrazeImpression({ brazeLogImpression: card?.brazeLogImpression });

  // Compared by PLU, so a product that is both featured and named by the card counts as a click on
  // the campaign.
  function handlePress(product: Product) {
    viewProduct(product);
    if (card?.plus.some((plu) => plu === product.plu)) card.brazeLogClick();
  }

  // The first product with an id keeps its place, so favourites go before featured: chips, B and
  // A, B, C give chips, B, A, C. Only the featured ones pass through `canSuggest`.
  const products = firstOfEachKey(
    [...(card?.favourites ?? []), ...featured.filter(MenuStore.canSuggest)].map((product) => [
      product.id,
      product,
    ]),
  );
  // A failed menu hides the favourites too.
  if (MenuStore.showMenuLoading || MenuStore.hasFailedToLoad || products.size === 0) return null;

  return (
    <MenuCategory title={card?.title || "What's hot"}>
      <Carousel variant="compact">
        {Array.from(products.values(), (product) => (
          <FoodTile
            calories={product.formattedKilojoules}
            imageSource={product.image ?? ""}
            isAvailable={product.isAnySizeAvailable}
            key={product.id}
            name={product.groupName || product.name}
            onPress={() => handlePress(product)}
            price={product.prices.formattedPrice}
            size="carousel"
            testID={`popular-food-tile-${product.id}`}
          />
        ))}
      </Carousel>
    </MenuCategory>
  );
});

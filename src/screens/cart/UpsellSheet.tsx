import { useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { View } from "react-native";
import {
  Button,
  ChevronPattern,
  FoodTile,
  Grid,
  HandwritingHeader,
  ModalSheetFloatingHeader,
  ModalSheetFooterSpacer,
  ModalSheetScrollView,
  ModalSheetStickyFooter,
  Text,
} from "@/components/ui";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { ANALYTICS_EVENTS, UPSELL_ITEM_MAX_QUANTITY } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { GoBack } from "@/navigation/GoBack";
import { analytics } from "@/services/analytics";
import { useBrazeImpression } from "@/stores/content/useBrazeImpression";
import type { Product } from "@/stores/menu/Product";
import { useRootStore } from "@/stores/RootStoreContext";
import { isExtra, UPSELL_DISCLAIMER, useBrazeUpsellContent } from "./useBrazeUpsellContent";

const LOCATION = "Upsell Modal";

/** Offers a few extras, which go into the cart when the guest continues. The root stack shows it as "UpsellModal". */
export const UpsellSheet = observer(function UpsellSheet() {
  const navigation = useNavigation();
  const stores = useRootStore();
  const { CartStore, MenuStore } = stores;
  const { brazeLogClick, brazeLogImpression, content, recommendedProducts } = useBrazeUpsellContent();
  /** By PLU. */
  const [quantities, setQuantities] = useState<Readonly<Record<string, number>>>({});
  const quantityOf = ({ plu = "" }: Product) => quantities[plu] ?? 0;
  const [offered] = useState(recommendedProducts);
  // Another restaurant may take the order over meanwhile. It sells the same extras as products of its own.
  const findOnMenu = ({ plu = "" }: Product) => MenuStore.menu?.getProductByPlu(plu);
  const isOnMenu = (product: Product) => findOnMenu(product) === product;
  // What was picked and can't be had any more keeps its place: the cart refuses it on "Continue", and says so.
  const products = offered
    .map((product) => findOnMenu(product) ?? product)
    .filter((product) => (isOnMenu(product) && isExtra(product, stores)) || quantityOf(product) > 0);
  useBrazeImpression({ brazeLogImpression });
  useViewedReport(products);

  function step(product: Product, by: 1 | -1): void {
    const quantity = Math.min(quantityOf(product) + by, UPSELL_ITEM_MAX_QUANTITY);
    setQuantities({ ...quantities, [product.plu ?? ""]: quantity });
  }

  function handleAdd(product: Product): void {
    step(product, 1);
    if (quantityOf(product) > 0) return;
    const { name, plu = "", productCategory } = product;
    analytics.track(
      ANALYTICS_EVENTS[CartStore.hasReordered ? "UPSELL_ITEM_ADDED_AFTER_REORDER" : "UPSELL_ITEM_ADDED"],
      { product_id: plu, name, category: productCategory?.name },
    );
    analytics.track(ANALYTICS_EVENTS.PROMOTION_CLICKED, { location: LOCATION });
    brazeLogClick?.(plu);
  }

  function handleContinue(): void {
    const picked = products.filter((product) => quantityOf(product) > 0).sort(byPlu);
    analytics.track(ANALYTICS_EVENTS[picked.length > 0 ? "PROMOTION_APPLIED" : "UPSELL_MODAL_CLOSED"], {
      location: LOCATION,
    });
    CartStore.addOrderItems(
      picked.map((product) => ({ product, quantity: quantityOf(product), isUpsellItem: true })),
    );
    navigation.goBack();
  }

  function handleClose(): void {
    analytics.track(
      ANALYTICS_EVENTS[CartStore.hasReordered ? "UPSELL_MODAL_CLOSED_AFTER_REORDER" : "UPSELL_MODAL_CLOSED"],
    );
    navigation.goBack();
  }

  if (products.length === 0) return <GoBack />;
  return (
    <SheetSurface>
      <ModalSheetFloatingHeader onClose={handleClose} />
      <ModalSheetScrollView>
        <HandwritingHeader>Something extra?</HandwritingHeader>
        <Grid>
          {products.map((product) => (
            <FoodTile
              calories={product.formattedKilojoules}
              imageSource={product.image ?? ""}
              isAvailable={product.isAvailable && isOnMenu(product)}
              key={product.plu}
              name={product.name}
              onAdd={() => handleAdd(product)}
              onRemove={() => step(product, -1)}
              price={product.prices.formattedPrice}
              quantity={quantityOf(product)}
              size="square"
            />
          ))}
        </Grid>
        <Text className="container pt-8 text-center text-sm text-grey-70">
          {content?.disclaimer || UPSELL_DISCLAIMER}
        </Text>
        <View className="min-h-8 grow" />
        <ChevronPattern />
        <ModalSheetFooterSpacer />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always">
        <Button fullWidth onPress={handleContinue}>
          {content?.cta || "Continue to checkout"}
        </Button>
      </ModalSheetStickyFooter>
    </SheetSurface>
  );
});

function byPlu(one: Product, other: Product): number {
  return Number(one.plu) - Number(other.plu);
}

/** Once for the same products, though a newer menu brings them as new objects. */
function useViewedReport(products: readonly Product[]): void {
  const plus = products.map(({ plu }) => plu).join();
  const report = useEffectEvent(() => {
    analytics.track(ANALYTICS_EVENTS.PROMOTION_VIEWED, { location: LOCATION });
    analytics.track(ANALYTICS_EVENTS.PRODUCT_LIST_VIEWED, {
      category: LOCATION,
      products: products.map(({ name, plu = "" }, position) => ({ product_id: plu, name, position })),
    });
  });
  useEffect(() => {
    if (plus) report();
  }, [plus]);
}

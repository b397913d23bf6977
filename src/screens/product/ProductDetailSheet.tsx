import { StackActions } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useDeferredValue, useEffect, useState } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import {
  getFooterSpacerHeight,
  MODAL_BACKGROUND_COLOR,
  MODAL_CONTENT_BACKGROUND_COLOR,
  ModalSheetFloatingHeader,
  ModalSheetScrollProvider,
  ModalSheetScrollView,
  ProductDetails,
} from "@/components/ui";
import type { SheetProps } from "@/navigation/SheetStack";
import type { Product } from "@/stores/menu/Product";
import { useRootStore } from "@/stores/RootStoreContext";
import { AddToOrderFooter } from "./AddToOrderFooter";
import { Customisation } from "./Customisation";
import { useChoiceAnchors } from "./useChoiceAnchors";
import { useShowPerksSash } from "./useShowPerksSash";

type ProductDetailSheetProps = SheetProps<"ProductDetailSheet">;

/** Customises the item that `ProductDetailsState` holds. Whoever opens the sheet has put it there. */
export function ProductDetailSheet(props: ProductDetailSheetProps) {
  return (
    <ModalSheetScrollProvider>
      <SheetContent {...props} />
    </ModalSheetScrollProvider>
  );
}

const SheetContent = observer(function SheetContent({ navigation, route }: ProductDetailSheetProps) {
  const { showMealCta = true, onApply } = route.params ?? {};
  const { MenuStore, ProductDetailsState } = useRootStore();
  const { displayProduct } = ProductDetailsState;
  const [hasTriedToAdd, setHasTriedToAdd] = useState(false);
  const anchors = useChoiceAnchors();
  const paddingBottom = getFooterSpacerHeight(useSafeAreaInsets().bottom, { buttonHeight: 56, extraGap: 32 });
  // The top of the sheet is drawn first: it needn't wait for dozens of options that lie below it.
  const isTopDrawn = useDeferredValue(true, false);

  useEffect(() => {
    MenuStore.fetchAllergenPDF();
  }, [MenuStore]);

  useEffect(
    () => navigation.addListener("beforeRemove", () => ProductDetailsState.setIsResetting(true)),
    [navigation, ProductDetailsState],
  );

  /** Closes this sheet and nothing else, also after a second tap or an `onApply` that went elsewhere. */
  function close(): void {
    navigation.dispatch({ ...StackActions.pop(), target: navigation.getState().key });
  }

  function handleAdd(): void {
    // The button still takes taps while the sheet slides away.
    if (!navigation.isFocused()) return;
    if (ProductDetailsState.isValid) {
      if (ProductDetailsState.saveToCart()) onApply?.();
      close();
    } else if (ProductDetailsState.hasFailedToLoad) {
      ProductDetailsState.loadDetailedProduct();
    } else {
      setHasTriedToAdd(true);
      anchors.scrollToFirstOf(ProductDetailsState.choicesToCorrect);
    }
  }

  return (
    <View className="flex-1 overflow-hidden rounded-t-3xl bg-warm-white-2">
      <ModalSheetFloatingHeader onClose={close} />
      {displayProduct && (
        <>
          <ModalSheetScrollView
            bottomOverscrollColor={MODAL_CONTENT_BACKGROUND_COLOR}
            paddingBottom={paddingBottom}
          >
            <Header product={displayProduct} />
            {isTopDrawn && (
              <Customisation anchors={anchors} showMealCta={showMealCta} showsMistakes={hasTriedToAdd} />
            )}
          </ModalSheetScrollView>
          <AddToOrderFooter onPress={handleAdd} />
        </>
      )}
    </View>
  );
});

const Header = observer(function Header({ product }: { product: Product }) {
  const { OrderingContextStore, ProductDetailsState } = useRootStore();
  const showsPoints = useShowPerksSash();
  return (
    <View style={{ backgroundColor: MODAL_BACKGROUND_COLOR }}>
      <ProductDetails
        calories={product.kilojoules ? `${product.kilojoules}kJ` : null}
        daypart={product.productCategory?.daypart}
        description={product.description}
        disclaimer={ProductDetailsState.disclaimer}
        earnPoints={showsPoints ? ProductDetailsState.points : null}
        imageSource={product.image}
        name={product.name}
        price={ProductDetailsState.totals?.formattedPrice ?? ""}
        testID="product-details"
        timezone={OrderingContextStore.restaurant?.timezone}
      />
    </View>
  );
});

/*
 * Draws the sheet on which a product is customised, with its state held in the shared
 * `ProductDetailsState` and not in the components. The choices write to that store, and a press on
 * the footer goes to `handleAdd`, which saves to the cart, asks for the details again or marks
 * what is still to be corrected. A failed try is counted here, and the count makes the choices
 * show their mistakes and the sheet scroll to the first one.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import {
  getFooterSpacerHeight,
  MODAL_BACKGROUND_COLOR,
  MODAL_CONTENT_BACKGROUND_COLOR,
  ModalSheetFloatingHeader,
  ModalSheetScrollView,
  ProductDetails,
} from "@/components/ui";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { closeOwnRoute } from "@/navigation/closeOwnRoute";
import { GoBack } from "@/navigation/GoBack";
import type { SheetProps } from "@/navigation/SheetStack";
import { announce } from "@/services/announce";
import type { Product } from "@/stores/menu/Product";
import { useRootStore } from "@/stores/RootStoreContext";
import { AddToOrderFooter } from "./AddToOrderFooter";
import { Customisation } from "./Customisation";
import { useChoiceAnchors } from "./useChoiceAnchors";
import { useShowPerksSash } from "./useShowPerksSash";

const END_GAP = 32;
/** About what the footer grows by when it says that details didn't load. */
const FAILURE_MESSAGE_HEIGHT = 110;

type ProductDetailSheetProps = SheetProps<"ProductDetailSheet">;

/** Customises the item that `ProductDetailsState` holds. Whoever opens the sheet has put it there. */
export function ProductDetailSheet(props: ProductDetailSheetProps) {
  return (
    <SheetSurface>
      <SheetContent {...props} />
    </SheetSurface>
  );
}

const SheetContent = observer(function SheetContent({ navigation, route }: ProductDetailSheetProps) {
  // The route may be opened without params: the meal prompt is then shown, and nothing is called
  // after adding.
  const { showMealCta = true, onApply } = route.params ?? {};
  const { MenuStore, ProductDetailsState } = useRootStore();
  const { counterpartId, displayProduct, hasFailedToLoad } = ProductDetailsState;
  // A count and not a flag, so that a second failed press also changes the value and scrolls
  // again.
  const [failedTries, setFailedTries] = useState(0);
  const anchors = useChoiceAnchors();
  // With a failure the gap is 32 + 110 = 142, otherwise 32, so the end of the content can still be
  // scrolled clear of the taller footer.
  const extraGap = hasFailedToLoad ? END_GAP + FAILURE_MESSAGE_HEIGHT : END_GAP;
  const paddingBottom = getFooterSpacerHeight(useSafeAreaInsets().bottom, { buttonHeight: 56, extraGap });

  useEffect(() => {
    MenuStore.fetchAllergenPDF();
  }, [MenuStore]);

  // Another restaurant's menu has arrived under the sheet, with the prices that the cart will ask.
  useEffect(() => {
    if (counterpartId) ProductDetailsState.loadDetailedProduct();
  }, [ProductDetailsState, counterpartId]);

  // `addListener` returns its own unsubscribe function, which the effect hands back as its
  // cleanup.
  useEffect(
    () => navigation.addListener("beforeRemove", () => ProductDetailsState.setIsResetting(true)),
    [navigation, ProductDetailsState],
  );

  const scrollToMistake = useEffectEvent(() => anchors.scrollToFirstOf(ProductDetailsState.choicesToCorrect));
  // Only a try draws all choices.
  useEffect(() => {
    // The count is 0 when the sheet opens, so nothing scrolls before the first failed try.
    if (failedTries > 0) scrollToMistake();
  }, [failedTries, scrollToMistake]);

  // Also after an `onApply` that went elsewhere.
  const close = () => closeOwnRoute(navigation);

  function handleAdd(): void {
    if (ProductDetailsState.isValid) {
      // Read before saving, so that the announcement doesn't depend on what the store holds
      // afterwards.
      const name = ProductDetailsState.displayProduct?.name;
      if (ProductDetailsState.saveToCart()) {
        announce(`${name} is in your order`);
        onApply?.();
      }
      // The sheet closes even when `saveToCart` returns false, but then without an announcement or
      // `onApply`.
      close();
    } else if (hasFailedToLoad) {
      // Reached only while the product isn't valid: the same button then serves as the retry.
      ProductDetailsState.loadDetailedProduct();
    } else {
      setFailedTries(failedTries + 1);
      announce(`Not added yet. ${ProductDetailsState.choicesToCorrect.join(". ")}`);
    }
  }

  // Has to stay below the hooks, which must run in the same order on every render.
  if (!ProductDetailsState.product) return <GoBack />;
  return (
    <>
      <ModalSheetFloatingHeader onClose={close} />
      {displayProduct && (
        <>
          <ModalSheetScrollView
            bottomOverscrollColor={MODAL_CONTENT_BACKGROUND_COLOR}
            paddingBottom={paddingBottom}
          >
            <Header product={displayProduct} />
            <Customisation anchors={anchors} showMealCta={showMealCta} showsMistakes={failedTries > 0} />
          </ModalSheetScrollView>
          <AddToOrderFooter onPress={handleAdd} />
        </>
      )}
    </>
  );
});

/**
 * Observes the stores itself, so a new price or points total can redraw it without the whole
 * sheet. Zero or missing kilojoules leave the energy out.
 */
const Header = observer(function Header({ product }: { product: Product }) {
  const { OrderingContextStore, ProductDetailsState } = useRootStore();
  const showsPoints = useShowPerksSash();
  return (
    <View style={{ backgroundColor: MODAL_BACKGROUND_COLOR }}>
      <ProductDetails
        calories={product.kilojoules ? `${product.kilojoules}kJ` : null}
        daypart={product.daypart}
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

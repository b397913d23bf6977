/*
 * Shows the meal that the store recommends: a tile for each item, a notice of what was left out as
 * unsuitable, the subtotal and the allergen link. The screen only reads the store. Its footer
 * hands over to the callbacks that RecommendationEngineSheet gave the navigator, and those add the
 * meal and leave.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import {
  Button,
  ButtonGroup,
  InPageMessage,
  ModalSheetStickyFooter,
  MultiUnitFoodTile,
  Text,
  useModalSheetNavigator,
} from "@/components/ui";
import { DEFAULT_PRODUCT_DISCLAIMER } from "@/constants";
import type { OrderItem } from "@/stores/lines/OrderItem";
import { useRootStore } from "@/stores/RootStoreContext";
import { GeneralAllergenPDFLink } from "./GeneralAllergenPDFLink";
import { HeroPage } from "./HeroPage";
import { ResultsHeroSection } from "./heroSections";

export const ResultsScreen = observer(function ResultsScreen() {
  // These are read inside the observer so that the screen redraws when they change. The unsuitable
  // entries end up in one sentence, so two of them, "A" and "B", read "A, B"; with none, the
  // notice is left out.
  const { orderItems, subtotalPrice, unsuitable } = useRootStore().RecommendationEngineStore;
  return (
    <>
      <HeroPage hero={<ResultsHeroSection />}>
        <View className="container py-2">
          {orderItems.map((orderItem, index) => (
            <View className={`py-4 ${index > 0 ? "border-t border-warm-white-4" : ""}`} key={orderItem.id}>
              <RecommendedItem orderItem={orderItem} />
            </View>
          ))}
          <View className="gap-4 pt-4">
            {unsuitable.length > 0 && (
              <InPageMessage
                variant="info"
                body={`This doesn’t suit your dietary preferences, so please add something else from the menu instead: ${unsuitable.join(", ")}`}
              />
            )}
            <View accessible className="flex-row justify-between">
              <Text className="text-xl font-bold">Sub total</Text>
              <Text className="text-xl font-bold">{subtotalPrice.formattedPrice}</Text>
            </View>
            <Text className="text-center text-sm leading-relaxed-1.5">
              You can change your items, specify dietary requirements and add extras later from your basket.
            </Text>
            <GeneralAllergenPDFLink centeredText />
            <Text className="text-center text-sm text-grey-70">{DEFAULT_PRODUCT_DISCLAIMER}</Text>
          </View>
        </View>
      </HeroPage>
      <ResultsFooter />
    </>
  );
});

/**
 * As an observer of its own, a tile can redraw for a change in its product or quantity without the
 * whole list being drawn again.
 */
const RecommendedItem = observer(function RecommendedItem({ orderItem }: { orderItem: OrderItem }) {
  const { product, quantity } = orderItem;
  // The fields below need a product, so an item without one gets no tile. hasOptions follows the
  // suitability tags: a single tag is enough to turn it on.
  if (!product) return null;
  return (
    <MultiUnitFoodTile
      calories={product.formattedKilojoules}
      description={product.description}
      dietaryTags={product.formattedSuitability}
      hasOptions={product.formattedSuitability.length > 0}
      imageSource={product.resolvedImage}
      name={product.name}
      quantity={quantity}
    />
  );
});

function ResultsFooter() {
  // The footer knows neither the cart nor the route the sheet was opened from. The names used here
  // must match the keys in RecommendationEngineSheet: the calls are optional, so a missing
  // callback makes a press do nothing instead of throwing.
  const { callbacks } = useModalSheetNavigator();
  return (
    <ModalSheetStickyFooter revealThreshold="always" testID="results-footer">
      <ButtonGroup direction="horizontal" equalWidth spacing="small">
        <Button
          fullWidth
          onPress={() => callbacks.addAndBrowse?.()}
          testID="add-and-browse-button"
          variant="secondary"
        >
          Add & Keep Browsing
        </Button>
        <Button fullWidth onPress={() => callbacks.addAndViewCart?.()} testID="add-and-view-cart-button">
          Add & View Cart
        </Button>
      </ButtonGroup>
    </ModalSheetStickyFooter>
  );
}

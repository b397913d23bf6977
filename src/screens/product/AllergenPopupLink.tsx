import { observer } from "mobx-react-lite";
import { useRef } from "react";
import { View } from "react-native";
import { AllergenInformationSheet, PopupSheet, type SheetHandle, TextLink } from "@/components/ui";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import type { OrderItem } from "@/stores/lines/OrderItem";
import { useRootStore } from "@/stores/RootStoreContext";

/** Opens what is known about the allergens and nutrition of the item being customised. */
export function AllergenPopupLink() {
  const popup = useRef<SheetHandle>(null);
  return (
    <View className="container items-start pt-9">
      <TextLink onPress={() => popup.current?.present()} testID="allergen-info-link">
        Allergen and nutritional information
      </TextLink>
      <PopupSheet ref={popup} testID="allergen-popup-sheet">
        <Information />
      </PopupSheet>
    </View>
  );
}

const Information = observer(function Information() {
  const { MenuStore, ProductDetailsState } = useRootStore();
  const { orderItem } = ProductDetailsState;
  return (
    <AllergenInformationSheet
      allergenData={orderItem && allergensOf(orderItem)}
      nutritionData={orderItem && nutritionOf(orderItem)}
      onPdfPress={() => analytics.track(ANALYTICS_EVENTS.ALLERGEN_PDF_VIEWED)}
      pdfUrl={MenuStore.allergenPDF?.url}
      testID="allergen-info-popup"
    />
  );
});

function allergensOf(orderItem: OrderItem) {
  return {
    contains: orderItem.formattedContainsString,
    mayContain: orderItem.formattedTracesString,
    suitableFor: orderItem.formattedSuitableFor,
    notSuitableFor: orderItem.formattedNotSuitableFor,
    doesNotContain: orderItem.formattedDoesNotContainString,
    disclaimer: [orderItem.allergenGap, orderItem.dietaryDisclaimer].filter(Boolean).join(" "),
  };
}

function nutritionOf({ formattedNutrition, formattedNutritionWeight: weight }: OrderItem) {
  return {
    servingSize: weight && `${weight.value}${weight.unit}`,
    rows: formattedNutrition.map(({ serving, per100g }) => ({
      label: serving.label,
      perServe: `${serving.value} ${serving.unit}`,
      per100g: `${per100g.value} ${per100g.unit}`,
      isIndented: serving.indentValue,
    })),
  };
}

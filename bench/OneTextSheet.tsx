import { Text, View } from "react-native";

/** Where the product sheet has its price, so that both sheets have as far to slide. */
const PRICE_TOP = 445;

/** Stands in for the product sheet, with one text in it. */
export function ProductDetailSheet() {
  return (
    <View style={{ flex: 1, backgroundColor: "white", paddingTop: PRICE_TOP }}>
      <Text testID="product-details-price">$12.90</Text>
    </View>
  );
}

import { Text, View } from "react-native";

/** Where the sheets that it is compared with have their first price, so that both have as far to slide. */
const PRICE_TOP = 445;

/** Stands in for a sheet, with one text in it. */
function OneTextSheet() {
  return (
    <View style={{ flex: 1, backgroundColor: "white", paddingTop: PRICE_TOP }}>
      <Text testID="one-text">$12.90</Text>
    </View>
  );
}

export { OneTextSheet as CartSheet, OneTextSheet as ProductDetailSheet };

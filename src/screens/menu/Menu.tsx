import { observer } from "mobx-react-lite";
import { Image, SectionList, View } from "react-native";
import { Text } from "@/components/ui/Text";
import type { Product } from "@/stores/menu/Product";
import { useRootStore } from "@/stores/RootStoreContext";
import { PlaceholderScreen } from "../PlaceholderScreen";

export const Menu = observer(function Menu() {
  const { MenuStore } = useRootStore();
  const categories = MenuStore.filteredMenu?.categories ?? [];

  return (
    <PlaceholderScreen
      leadsTo={["ProductDetailSheet", "DietaryPreferencesSheet", "OrderSettingsSheet", "CartSheet"]}
    >
      <SectionList
        sections={categories.map(({ name, products }) => ({ name, data: products }))}
        keyExtractor={(product) => product.id}
        renderSectionHeader={({ section }) => (
          <Text accessibilityRole="header" className="container bg-warm-white-2 py-3 text-lg font-bold">
            {section.name}
          </Text>
        )}
        renderItem={({ item }) => <ProductRow product={item} />}
      />
    </PlaceholderScreen>
  );
});

const ProductRow = observer(function ProductRow({ product }: { product: Product }) {
  return (
    <View className="container flex-row items-center gap-3 py-2">
      <Image className="size-14 rounded-lg bg-warm-white-3" source={{ uri: product.resolvedImage }} />
      <Text className="flex-1">{product.name}</Text>
      <Text>{product.prices.formattedPrice}</Text>
    </View>
  );
});

import { useState } from "react";
import { Image, ScrollView, Text, TouchableOpacity, View } from "react-native";
import { FoodTile } from "@/components/ui/FoodTile";

const SAMPLE = {
  name: "Dish",
  price: "$12.95",
  calories: "2,700kJ",
  dietaryTags: ["VGO", "ND", "NG", "Halal"],
  imageSource: "/boot-logo.png",
  onPress: () => {},
};

const PRODUCTS = Array.from({ length: 200 }, (_, index) => ({
  ...SAMPLE,
  name: `Dish ${index + 1}`,
  // From none to more than a tile shows.
  dietaryTags: SAMPLE.dietaryTags.slice(0, index % 5),
}));

const KINDS = { product: FoodTile, bare: BareTile };

/** Starts with one tile of each kind, so that all code is loaded. A press on it draws two hundred of that kind. */
export function Root() {
  const [Kind, setKind] = useState<(typeof KINDS)[keyof typeof KINDS]>();
  return (
    <ScrollView>
      <View style={{ flexDirection: "row", flexWrap: "wrap", gap: 16, padding: 16 }}>
        {Kind
          ? PRODUCTS.map((product) => <Kind {...product} key={product.name} />)
          : Object.entries(KINDS).map(([name, Tile]) => (
              <Tile {...SAMPLE} key={name} name={name} onPress={() => setKind(() => Tile)} />
            ))}
      </View>
    </ScrollView>
  );
}

function BareTile({ name, price, imageSource, onPress }: typeof SAMPLE) {
  return (
    <TouchableOpacity onPress={onPress}>
      <Image source={{ uri: imageSource }} style={{ width: 181, height: 226 }} />
      <Text>{name}</Text>
      <Text>{price}</Text>
    </TouchableOpacity>
  );
}

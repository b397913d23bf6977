import type { ComponentProps } from "react";
import { View } from "react-native";
import halfChicken from "@/catalogue/assets/halfChicken.webp";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Carousel } from "./Carousel";
import { FoodTile } from "./FoodTile";

type Props = ComponentProps<typeof FoodTile>;

export default {
  title: "UI/FoodTile",
  component: FoodTile,
  argTypes: {
    name: { control: "text" },
    price: { control: "text" },
    calories: { control: "text" },
    size: { control: "select", options: ["default", "square", "carousel"] },
    isAvailable: { control: "boolean" },
  },
} satisfies Meta<Props>;

const pita: Props = {
  name: "Mini Chicken Pita",
  price: "$5.95",
  calories: "2,700kJ",
  imageSource: halfChicken,
  isAvailable: true,
  onPress: action("tile-pressed"),
};
const upsell: Partial<Props> = {
  size: "square",
  onPress: undefined,
  onAdd: action("add-pressed"),
  onRemove: action("remove-pressed"),
};
const products = [
  pita,
  { ...pita, name: "Chicken Wrap", price: "$7.95" },
  { ...pita, name: "Chicken Burger", price: "$8.95" },
  { ...pita, name: "Full Chicken", price: "$19.95" },
];

function tile(args: Partial<Props>, box = "w-[173px]"): Story<Props> {
  return { args: { ...pita, ...args }, decorators: [frame(box), frame("bg-warm-white-1 p-5")] };
}

export const TwoColumn = tile({ size: "default" });
export const TwoColumnSquare = tile({ size: "square" });
export const CarouselTile = tile({ size: "carousel" }, "w-[124px]");
export const Unavailable = tile({ isAvailable: false });
export const WithoutCalories = tile({ calories: null });
export const LongProductName = tile({
  name: "The Whole Chicken Marinated for 24 Hours",
  price: "$19.95",
  calories: "5,200kJ",
});
export const WithAddButton = tile({ ...upsell, quantity: 0 });
export const WithQuantity = tile({ ...upsell, quantity: 1 });
export const WithHighQuantity = tile({ ...upsell, quantity: 5 });
export const WithDietaryTags = tile({ dietaryTags: ["VGO", "ND", "NG"] });
export const WithDietaryTagsOverflow = tile({ dietaryTags: ["VGO", "ND", "NG", "Halal"] });

export const TwoColumnGrid: Story<Props> = {
  render: () => (
    <View className="container flex-row flex-wrap gap-4 bg-warm-white-1 py-5">
      {products.map((product) => (
        <FoodTile {...product} isAvailable={product !== products.at(-1)} key={product.name} />
      ))}
    </View>
  ),
};

export const CarouselLayout: Story<Props> = {
  render: () => (
    <View className="bg-warm-white-1 py-5">
      <Carousel variant="compact">
        {[...products, { ...pita, name: "Quarter Chicken", price: "$9.95" }].map((product) => (
          <FoodTile
            {...product}
            key={product.name}
            onPress={action(`${product.name} pressed`)}
            size="carousel"
          />
        ))}
      </Carousel>
    </View>
  ),
};

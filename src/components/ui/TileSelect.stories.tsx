import type { ComponentProps } from "react";
import { View } from "react-native";
import halfChicken from "@/catalogue/assets/halfChicken.webp";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { TileSelect } from "./TileSelect";

type Props = ComponentProps<typeof TileSelect>;

export default {
  title: "UI/TileSelect",
  component: TileSelect,
  argTypes: {
    name: { control: "text" },
    price: { control: "text" },
    calories: { control: "text" },
    isAvailable: { control: "boolean" },
    isSelected: { control: "boolean" },
    onPress: { action: "tile-pressed" },
    tags: { control: "object" },
  },
} satisfies Meta<Props>;

const pita: Props = {
  name: "Mini Chicken Pita",
  price: "$5.95",
  calories: "2,700kJ",
  imageSource: halfChicken,
  isAvailable: true,
  isSelected: false,
  onPress: () => {},
};

function tile(args: Partial<Props>): Story<Props> {
  return { args: { ...pita, ...args }, decorators: [frame("bg-warm-white-1 p-5")] };
}

function tagged(...labels: string[]) {
  return { tags: labels.map((label) => ({ label })) };
}

export const Default = tile({});
export const Selected = tile({ isSelected: true });
export const Unavailable = tile({ isAvailable: false });
export const WithoutCalories = tile({ calories: null });
export const WithOurChoiceTag = tile(tagged("Our Choice"));
export const WithNewTag = tile(tagged("new"));
export const WithGenericTag = tile(tagged("Popular"));
export const WithMultipleTags = tile(tagged("Our Choice", "new"));

export const AllStates: Story<Props> = {
  render: () => (
    <View className="flex-row flex-wrap gap-5 bg-warm-white-1 p-5">
      <TileSelect {...pita} />
      <TileSelect {...pita} isSelected />
      <TileSelect {...pita} isAvailable={false} />
    </View>
  ),
};

export const AllTagVariants: Story<Props> = {
  render: () => (
    <View className="flex-row flex-wrap gap-5 bg-warm-white-1 p-5">
      <TileSelect {...pita} {...tagged("Our Choice")} name="Our Choice Item" />
      <TileSelect {...pita} {...tagged("new")} name="New Item" />
      <TileSelect {...pita} {...tagged("Popular")} name="Popular Item" />
      <TileSelect {...pita} {...tagged("Our Choice", "new")} name="Multi-Tagged" />
    </View>
  ),
};

export const GridLayout: Story<Props> = {
  render: () => (
    <View className="flex-row flex-wrap gap-3 bg-warm-white-1 p-4">
      <TileSelect {...pita} isSelected />
      <TileSelect {...pita} name="Zesta-Zesta Chips" />
      <TileSelect {...pita} name="Coleslaw" />
      <TileSelect {...pita} isAvailable={false} name="Spicy Rice" />
    </View>
  ),
};

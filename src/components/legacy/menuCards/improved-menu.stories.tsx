/*
 * Shows ImprovedMenuItemCard in the component catalogue, in the states a product can take on the
 * menu. One table of examples feeds both the single stories, which pick an entry by its position,
 * and the page that draws the whole table. Cell gives each card a column to stand in, as the menu
 * would.
 */
import { View } from "react-native";
import { addressOf } from "@/catalogue/addressOf";
import burger from "@/catalogue/assets/burger.webp";
import { Example, Showcase } from "@/catalogue/Showcase";
import { action, type Meta, type Story } from "@/catalogue/story";
import { BodyExtraSmall } from "@/components/legacy";
import { ImprovedMenuItemCard } from "./ImprovedMenuItemCard";
import type { MenuItemCardProps as Props } from "./MenuItemCardBase";

/**
 * The examples are numbered from here by position: the first gets "12345" and the thirteenth
 * "12357", so no two cards share a plu.
 */
const FIRST_PLU = 12345;

export default { title: "Components/MenuItemCard", component: ImprovedMenuItemCard } satisfies Meta<Props>;

/**
 * Fills in the props that the examples share. The others are spread last and win even when
 * undefined, which is how the example without a picture removes the default image. The plu is
 * still missing here and is added when the table is mapped.
 */
const card = (
  title: string,
  formattedPrice: string,
  formattedKilojoules: string,
  others?: Partial<Props>,
) => ({
  title,
  formattedPrice,
  formattedKilojoules,
  formattedDietaryPreferencesList: ["Halal"],
  image: addressOf(burger),
  productCategory: { name: "Burgers & Wraps" },
  onPress: action("Product clicked"),
  ...others,
});

/**
 * The order matters: the first three entries are picked by index below, so a new example belongs
 * after them. Headings also serve as React keys and must differ. The card with two in the cart
 * shows a green border and a bubble with 2; the salad's five tags show as two and "+3"; the tall
 * card is 429 high, the others 280.
 */
const EXAMPLES = [
  {
    heading: "Default State",
    description: "As a product usually stands on the menu",
    card: card("Zesta-Zesta Chicken Burger", "$12.90", "2850kJ"),
  },
  {
    heading: "With Cart Quantity",
    description: "Two are in the cart",
    card: card("Flame-Grilled Chicken Wrap", "$13.50", "3100kJ", {
      formattedDietaryPreferencesList: ["Halal", "No Egg"],
      quantityInCart: 2,
    }),
  },
  {
    heading: "Unavailable State",
    description: "Sold out, and takes no press",
    card: card("Spicy Mixed Olives", "$5.90", "480kJ", {
      formattedDietaryPreferencesList: ["Vegetarian", "Vegan", "Halal"],
      isAvailable: false,
    }),
  },
  {
    heading: "With Delivery Discount Badge",
    description: "It would make the delivery free",
    card: card("Zesta-Zesta Chips", "$6.90", "1850kJ", {
      formattedDietaryPreferencesList: ["Vegetarian", "Vegan"],
      isEligibleForDeliveryDiscount: true,
    }),
  },
  {
    heading: "With Discount Applied",
    description: "It has made the delivery free",
    card: card("Full Chicken Platter", "$32.90", "8500kJ", {
      isEligibleForDeliveryDiscount: true,
      isDiscountApplied: true,
      quantityInCart: 1,
    }),
  },
  {
    heading: "Variable Pricing",
    description: "The price depends on what is chosen",
    card: card("Build Your Own Burger", "$14.90", "2500kJ", {
      formattedDietaryPreferencesList: [],
      hasVariablePrice: true,
    }),
  },
  {
    heading: "Long Product Name",
    description: "The name ends after two lines",
    card: card(
      "Extra Hot Zesta-Zesta Flame-Grilled Double Chicken Breast Burger with Cheese and Bacon",
      "$16.90",
      "4200kJ",
    ),
  },
  {
    heading: "Many Dietary Tags",
    description: "Two tags show, the rest are counted",
    card: card("Garden Salad", "$8.90", "680kJ", {
      formattedDietaryPreferencesList: ["Vegetarian", "Vegan", "Halal", "Gluten Friendly", "No Egg"],
    }),
  },
  {
    heading: "Missing Image",
    description: "A flame stands in for the picture",
    card: card("Mystery Dish", "$9.90", "1500kJ", { image: undefined }),
  },
  {
    heading: "Tall Variant",
    description: "An upright picture",
    card: card("Full Chicken", "$24.90", "6800kJ", { tall: true }),
  },
  {
    heading: "Short Variant (Default)",
    description: "A square picture",
    card: card("Quarter Chicken", "$11.90", "3200kJ", { tall: false }),
  },
  {
    heading: "Hidden Cart Info",
    description: "No price, energy or tags",
    card: card("Sunset Burger", "$14.90", "3400kJ", { hideCartInfo: true }),
  },
  {
    heading: "Full Width",
    description: "As wide as the page",
    card: card("Family Feast Platter", "$54.90", "12500kJ", { isFullWidth: true }),
  },
].map((example, index) => ({ ...example, card: { ...example.card, plu: String(FIRST_PLU + index) } }));

/**
 * The card's props travel as args, so the story can be drawn with changed values. An index beyond
 * the table would give no args instead of throwing.
 */
const alone = (index: number): Story<Props> => ({
  args: EXAMPLES[index]?.card,
  render: (args) => (
    <View className="flex-1 bg-warm-white-1 p-12">
      <Cell {...args} />
    </View>
  ),
});

/**
 * These positions must match the table: 0 is the plain card, 1 the one with two in the cart, 2 the
 * one sold out.
 */
export const Default = alone(0);
export const InCart = alone(1);
export const Unavailable = alone(2);

/**
 * Draws each entry straight from the table, without args, so an added example appears here by
 * itself.
 */
export const AllStates: Story<Props> = {
  render: () => (
    <View className="flex-1 bg-warm-white-1">
      <Showcase
        description="Product card component with new Visual Identity styling"
        title="MenuItemCard - New VI"
      >
        {EXAMPLES.map(({ heading, description, card }) => (
          <Example key={heading} title={heading}>
            <BodyExtraSmall color="grey70">{description}</BodyExtraSmall>
            <Cell {...card} />
          </Example>
        ))}
      </Showcase>
    </View>
  ),
};

/**
 * At 48% two cells fit side by side with a little room between them. A full-width card needs the
 * wider cell too, since its own 100% is measured against the cell and not the page.
 */
function Cell(props: Props) {
  return (
    <View className={`mb-12 ${props.isFullWidth ? "w-full" : "w-[48%]"}`}>
      <ImprovedMenuItemCard {...props} />
    </View>
  );
}

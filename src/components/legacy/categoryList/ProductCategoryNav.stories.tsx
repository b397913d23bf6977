/*
 * Shows the category bar in its states. The bar takes its visible category from outside, so
 * InteractiveNav wraps it with state and hands each press back to it. The bars object holds one
 * ready element per case, used both by the single stories and by AllStates, which puts them on one
 * page.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import { Example, Showcase } from "@/catalogue/Showcase";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Body, Box } from "@/components/legacy";
import { ProductCategoryNav } from "./ProductCategoryNav";

type Props = ComponentProps<typeof ProductCategoryNav>;
type InteractiveNavProps = { categories: string[]; initialCategory?: string };

export default {
  title: "Components/ProductCategoryNav",
  component: ProductCategoryNav,
  decorators: [frame("flex-1 bg-warm-white-1")],
} satisfies Meta<Props>;

const usual = [
  "Chicken",
  "Burgers & Wraps",
  "Sharing Platters",
  "Sides",
  "Salads",
  "Desserts",
  "Drinks",
  "Kids",
];
const many = [
  "Flame-Grilled Chicken",
  "Burgers & Wraps",
  "Sharing Platters",
  "Sides & Extras",
  "Fresh Salads",
  "Desserts",
  "Drinks & Beverages",
  "Kids Meals",
  "Sauces",
  "Extras",
];

/**
 * Serves as the args of the Loading story and is spread into the bar in AllStates, so it holds a
 * complete set of props.
 */
const loading: Props = {
  isLoading: true,
  categories: [],
  visibleCategory: null,
  onCategoryNavPress: action("pressed"),
};

/**
 * InteractiveNav can be used above its definition because function declarations are hoisted; usual
 * and many are constants and have to come first. Each place that renders one of these elements
 * gets its own state.
 */
const bars = {
  second: <InteractiveNav categories={usual} initialCategory="Burgers & Wraps" />,
  first: <InteractiveNav categories={usual} />,
  last: <InteractiveNav categories={usual} initialCategory="Kids" />,
  few: <InteractiveNav categories={["Chicken", "Burgers", "Sides"]} initialCategory="Burgers" />,
  many: <InteractiveNav categories={many} initialCategory="Sides & Extras" />,
};

/**
 * Plain text for the page, not read from the bar's styles, so a change there doesn't show up here.
 * Each line is also its React key and has to be unique.
 */
const STYLES = [
  "Active pill: BodySmallSemi in freshWhite on flameGrillBlack",
  "Other pills: BodySmallSemi in newTextSecondary on newBackgroundSecondary",
  "Bar: newBackgroundPrimary",
  "Between pills: 18px",
  "Corner radius: 80px",
];

/**
 * Starts on the second category, so there is an inactive pill on both sides of the active one.
 */
export const Default: Story<Props> = { render: () => bars.second };
export const FewCategories: Story<Props> = { render: () => bars.few };
export const ManyCategories: Story<Props> = { render: () => bars.many };
export const FirstActive: Story<Props> = { render: () => bars.first };
export const LastActive: Story<Props> = { render: () => bars.last };
export const Loading: Story<Props> = { args: loading };

export const AllStates: Story<Props> = {
  render: () => (
    <Showcase
      description="Horizontal navigation for product categories with new Visual Identity styling"
      title="ProductCategoryNav - New VI"
    >
      <Example title="Default State">{bars.second}</Example>
      <Example title="Loading State">
        <ProductCategoryNav {...loading} />
      </Example>
      <Example title="First Category Active">{bars.first}</Example>
      <Example title="Last Category Active">{bars.last}</Example>
      <Example title="Few Categories">{bars.few}</Example>
      <Example title="Many Categories">{bars.many}</Example>
      <Example title="Middle Category Active">
        <InteractiveNav categories={usual} initialCategory="Sharing Platters" />
      </Example>
      <Example title="Typography & Colors">
        {STYLES.map((line) => (
          <Body color="grey70" key={line} variant={4}>
            • {line}
          </Body>
        ))}
      </Example>
    </Showcase>
  ),
};

/**
 * Without an initialCategory the first one is active: bars.first starts on Chicken. The default
 * reads categories, so that has to be destructured before it.
 */
function InteractiveNav({ categories, initialCategory = categories[0] }: InteractiveNavProps) {
  // The initial value counts on the first render; after that, presses decide. Pressing Sides marks
  // it in the bar and names it in the line below.
  const [visibleCategory, setVisibleCategory] = useState(initialCategory);
  return (
    <>
      <ProductCategoryNav
        categories={categories}
        isLoading={false}
        onCategoryNavPress={setVisibleCategory}
        visibleCategory={visibleCategory}
      />
      <Box p={4}>
        <Body color="grey70" variant={4}>
          Active category:{" "}
          <Body color="black" fontWeight="bold" variant={2}>
            {visibleCategory}
          </Body>
        </Body>
      </Box>
    </>
  );
}

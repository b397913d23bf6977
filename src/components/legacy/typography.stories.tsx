/*
 * Shows the text components with sample copy, as one long showcase and as single stories.
 * `TypographyShowcase` arranges its samples with `Section` and `Samples`, and `describe` writes
 * most labels from `newVITypography`, so a changed size shows up there without an edit here.
 * `OlderTexts` covers the texts from `typography` and the small token styles that the showcase
 * leaves out.
 */
import type { ReactNode } from "react";
import { ScrollView } from "react-native";
import { frame, scrollingFrame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { Box } from "./Box";
import { newVITypography } from "./theme";
import {
  BodyExtraSmall,
  BodyExtraSmallSemi,
  BodyMedium,
  BodySmallSemi,
  BodyStandard,
  BodyStandardSemi,
  BodyXxSmall,
  BodyXxSmallSemi,
  ButtonSmall,
  LinkMedium,
  LinkStandard,
  ProductTile,
  TitleH6,
} from "./tokenTexts";
import { A, Body, H1, H2, H3, H4, H5, H6, Heading, Label, Subheading } from "./typography";

const FOX = "The quick brown fox jumps over the lazy dog.";
const LINK_BLUE = "#0066cc";
/**
 * The tokens hold weights as texts such as "400", which match these keys because object keys are
 * texts too. A weight new to the tokens needs a name here before `describe` can look it up.
 */
const WEIGHT_NAMES = { 400: "Regular", 600: "Semibold", 700: "Bold" };

export default { title: "Components/Typography", component: TypographyShowcase } satisfies Meta;

/**
 * For the stories of a single text; the showcase brings its own scroll view and padding.
 */
const decorators = [frame("p-12")];

/**
 * Has no `render`, so it shows the component named in the default export.
 */
export const AllComponents: Story = {};
export const BodyText: Story = {
  decorators,
  render: () => <BodyStandard>{FOX} This is the standard body text.</BodyStandard>,
};
export const ProductName: Story = {
  decorators,
  render: () => <ProductTile>Zesta-Zesta Chicken Burger</ProductTile>,
};
export const Title: Story = { decorators, render: () => <TitleH6>Flame-Grilled Favourites</TitleH6> };

/** Older texts, by size. */
export const OlderTexts: Story = {
  decorators: [scrollingFrame("flex-1 bg-white", "gap-2 p-4")],
  // The shorthand record yields each component along with its name. `flatMap` turns four
  // components with five variants each into one flat list of 20, so a key needs both the name and
  // the variant.
  render: () => (
    <>
      {Object.entries({ Body, Subheading, Heading, Label }).flatMap(([name, Text]) =>
        [1, 2, 3, 4, 5].map((variant) => (
          <Text key={`${name} ${variant}`} variant={variant}>
            {`${name} ${variant}`}
          </Text>
        )),
      )}
      <H1>H1</H1>
      <H2>H2</H2>
      <H3>H3</H3>
      <H4>H4</H4>
      <H5>H5</H5>
      <H6>H6</H6>
      <A>A link</A>
      <BodyExtraSmallSemi>Extra small, semibold</BodyExtraSmallSemi>
      <BodyXxSmallSemi>Smallest, semibold</BodyXxSmallSemi>
      <BodyXxSmall>Smallest</BodyXxSmall>
    </>
  ),
};

function TypographyShowcase() {
  // Whole numbers up to 10 are spacing steps of 12 pixels, so `p={1}` around a button text is 12
  // pixels, while `mb={32}` lies past the steps and means 32 pixels. In the spacing samples
  // `mt={2}` gives 24 and `mb={3}` gives 36.
  return (
    <ScrollView className="flex-1 bg-white" contentContainerClassName="p-4">
      <TitleH6 mb="8px">Typography Components</TitleH6>
      <BodyExtraSmall color="grey70" mb={32}>
        Styled components implementing the typography system
      </BodyExtraSmall>
      <Section title="Body Copy - Regular">
        <Samples label={describe("bodyStandard")}>
          <BodyStandard>{FOX} This is the standard body text.</BodyStandard>
        </Samples>
        <Samples label={describe("bodyMedium")}>
          <BodyMedium>{FOX} This is for introductions.</BodyMedium>
        </Samples>
        <Samples label={describe("bodyExtraSmall")}>
          <BodyExtraSmall>{FOX} This is for captions and small print.</BodyExtraSmall>
        </Samples>
      </Section>
      <Section title="Body Copy - Semibold">
        <Samples label={describe("bodyStandardSemi")}>
          <BodyStandardSemi>{FOX} This is for emphasis.</BodyStandardSemi>
        </Samples>
        <Samples label={describe("bodySmallSemi")}>
          <BodySmallSemi>{FOX} This is for labels.</BodySmallSemi>
        </Samples>
      </Section>
      <Section title="Product UI">
        <Samples label={describe("productTile")}>
          <ProductTile>Zesta-Zesta Chicken Burger</ProductTile>
          <ProductTile>Flame-Grilled Chicken Wrap</ProductTile>
          <ProductTile>Spicy Mixed Olives</ProductTile>
        </Samples>
      </Section>
      <Section title="Links">
        <Samples label={describe("linkStandard")}>
          <LinkStandard color={LINK_BLUE}>View menu details</LinkStandard>
          <LinkStandard color={LINK_BLUE}>Learn more about dietary preferences</LinkStandard>
        </Samples>
        <Samples label={describe("linkMedium")}>
          <LinkMedium color={LINK_BLUE}>Browse full menu</LinkMedium>
          <LinkMedium color={LINK_BLUE}>Find a restaurant near you</LinkMedium>
        </Samples>
      </Section>
      <Section title="Buttons">
        <Samples label={describe("buttonSmall")}>
          {["ADD TO CART", "VIEW DETAILS"].map((title) => (
            <Box alignSelf="flex-start" bg="black" borderRadius={4} key={title} p={1}>
              <ButtonSmall color="white">{title}</ButtonSmall>
            </Box>
          ))}
        </Samples>
      </Section>
      <Section title="Titles">
        <Samples label={describe("titleH6", "Vivave Dazo")}>
          <TitleH6>Flame-Grilled Favourites</TitleH6>
          <TitleH6>Sharing Platters</TitleH6>
          <TitleH6>Sides & Extras</TitleH6>
        </Samples>
      </Section>
      <Section title="Color Support">
        <Samples label="Every style takes a colour">
          <BodyStandard color="black">Black text (#000000)</BodyStandard>
          <BodyStandard color="newTextSecondary">Secondary text (#63666F)</BodyStandard>
          <BodyStandard color="redPrimary">Error text (#CE0924)</BodyStandard>
        </Samples>
      </Section>
      <Section title="Spacing Support">
        <Samples label="Every style takes the spacing properties">
          <BodyStandard mb={3} mt={2}>
            Text with margin top (2) and bottom (3)
          </BodyStandard>
          <BodyStandard bg="grey100" p={3}>
            Text with padding (3)
          </BodyStandard>
        </Samples>
      </Section>
    </ScrollView>
  );
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  // Mixes both readings of a number: `pb={2}` is two steps, 24 pixels, but 32 and 16 are plain
  // pixels.
  return (
    <Box borderBottomColor="grey100" borderBottomWidth={1} mb={32} pb={2}>
      <BodyStandardSemi ml={16}>{title}</BodyStandardSemi>
      {children}
    </Box>
  );
}

function Samples({ label, children }: { label: string; children: ReactNode }) {
  // The label's left margin and the box's padding are both 16, like the margin of the section
  // title, so the three texts start on one line. "8px" is a text because a bare 8 would be 96
  // pixels.
  return (
    <>
      <BodyExtraSmall color="grey70" ml={16} my="8px">
        {label}
      </BodyExtraSmall>
      <Box bg="backgroundLight" borderRadius={8} className="gap-2" p={16}>
        {children}
      </Box>
    </>
  );
}

/**
 * For `bodyStandard` this gives "BodyStandard (18px, Regular, LH: 27px)". A `face` takes the place
 * of the weight's name.
 */
function describe(token: keyof typeof newVITypography, face?: string): string {
  const { fontSize, fontWeight, lineHeight } = newVITypography[token];
  // Raising the first letter turns a token's name into that of its component.
  const name = token.charAt(0).toUpperCase() + token.slice(1);
  return `${name} (${fontSize}px, ${face ?? WEIGHT_NAMES[fontWeight]}, LH: ${lineHeight}px)`;
}

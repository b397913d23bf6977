/*
 * Catalogue stories for OptionCard, built as variations of one cheese option on a grey row. The
 * card helper makes the stories with a single card, while the comparison renders four cards side
 * by side itself.
 */
import { addressOf } from "@/catalogue/addressOf";
import cheddar from "@/catalogue/assets/cheddar-option.webp";
import type { Meta, Story } from "@/catalogue/story";
import { Box } from "@/components/legacy";
import { OptionCard } from "./OptionCard";
import type { OptionProps as Props, ShownOption } from "./shownOption";

const ROW = { bg: "grey50", flexDirection: "row", p: 2 } as const;

export default {
  title: "Components/OptionCard",
  component: OptionCard,
  decorators: [
    (Story) => (
      <Box {...ROW}>
        <Story />
      </Box>
    ),
  ],
} satisfies Meta<Props>;

/**
 * The label also decides the colour of the badge, so its spelling and capitals matter.
 */
const ourChoice = { label: "Our Choice" };
const isNew = { label: "new" };
const cheese: ShownOption = {
  value: "option-1",
  label: "Extra Cheese",
  text: "+ $1.95",
  image: addressOf(cheddar),
};

/**
 * The changes are laid over the cheese, so a story names only what differs: card({ disabled: true
 * }) keeps the label, price and picture. Being checked is no part of the option, hence the second
 * argument.
 */
const card = (changes?: Partial<ShownOption>, checked = false): Story<Props> => ({
  args: { option: { ...cheese, ...changes }, checked },
});

export const Default = card();
export const Disabled = card({ disabled: true, tags: [ourChoice] });
export const Selected = card({ tags: [ourChoice] }, true);
export const WithDeliveryDiscount = card({ isEligibleForDeliveryDiscount: true, tags: [ourChoice] });
export const WithMultipleTags = card({ tags: [isNew, ourChoice] });
export const WithNewTag = card({ tags: [isNew] });
export const WithOurChoiceTag = card({ tags: [ourChoice] });

export const MultipleOptionsComparison: Story<Props> = {
  // This render takes no args, so the cards get their options directly. They stand in a row of
  // their own, inside the one that the decorator adds.
  render: () => (
    <Box {...ROW}>
      <OptionCard option={cheese} />
      <OptionCard option={{ ...cheese, value: "option-2", label: "Extra Bacon", tags: [ourChoice] }} />
      <OptionCard option={{ ...cheese, value: "option-3", label: "Extra Avocado", tags: [isNew] }} />
      <OptionCard option={{ ...cheese, value: "option-4", label: "Spicy Mayo", tags: [ourChoice, isNew] }} />
    </Box>
  ),
};

import { observer } from "mobx-react-lite";
import { Fragment, type ReactNode, useDeferredValue, useState } from "react";
import { View } from "react-native";
import { BASTING, CHECKBOX } from "@/components/legacy/inputList";
import { BelowTheFold, Button, InPageMessage, QuantityPicker } from "@/components/ui";
import type { Choice } from "@/stores/menu/Choice";
import { useRootStore } from "@/stores/RootStoreContext";
import { AllergenPopupLink } from "./AllergenPopupLink";
import { MealChoices } from "./MealChoices";
import { MenuItemGroupSection } from "./MenuItemGroupSection";
import { ChoiceList } from "./pickers/ChoiceList";
import { ChoicePicker } from "./pickers/ChoicePicker";
import { Section } from "./Section";
import { SizeSection } from "./SizeSection";
import type { ChoiceAnchors } from "./useChoiceAnchors";

type CustomisationProps = {
  showMealCta: boolean;
  /** Marks the choices that keep the item from being added. */
  showsMistakes: boolean;
  anchors: ChoiceAnchors;
};

/** With the picture above them, they fill most phones. */
const CHOICES_ABOVE_THE_FOLD = 2;

/** All that the product sheet asks, top to bottom. */
export const Customisation = observer(function Customisation({
  showMealCta,
  showsMistakes,
  anchors,
}: CustomisationProps) {
  const { ProductDetailsState } = useRootStore();
  const { product, displayProduct } = ProductDetailsState;
  // The top of the sheet is drawn first: it needn't wait for the options that lie below it.
  const isTopDrawn = useDeferredValue(true, false);
  if (!product || !isTopDrawn) return null;
  const { initialChoices, extraChoice, removeChoice } = product;
  const mistakes = showsMistakes ? ProductDetailsState.choicesToCorrect : [];

  const endsBastings = (index: number) =>
    initialChoices[index]?.type === BASTING && initialChoices[index + 1]?.type !== BASTING;

  // Once picked, in another size perhaps, side and drink are paid for and have to be seen.
  const showsMeal = showMealCta || ProductDetailsState.chosenMealChoiceOptions.length > 0;

  /** A size without a meal asks for side and drink here: as in the meal's section, a second press takes one back. */
  function getToggle(choice: Choice) {
    if (!product?.mealChoices.includes(choice) || choice.required || choice.type === CHECKBOX)
      return undefined;
    return (pressed: string | string[]) => {
      if (typeof pressed === "string") ProductDetailsState.updateChoiceAndMigrate(choice.name, pressed);
    };
  }

  function renderChoice(choice: Choice, picker?: ReactNode) {
    const isInvalid = mistakes.includes(choice.name);
    const pickCount = isInvalid ? ProductDetailsState.optionIdsForChoiceName(choice.name).length : 0;
    return (
      <View collapsable={false} ref={anchors.refOf(choice.name)}>
        {picker ?? <ChoicePicker choice={choice} isChoiceInvalid={isInvalid} onPress={getToggle(choice)} />}
        {pickCount > 0 && <LimitMessage choice={choice} pickCount={pickCount} />}
      </View>
    );
  }

  const choices = initialChoices.map((choice, index) => (
    // By name: another size or the meal has its own ids for the same choices.
    <Fragment key={choice.name}>
      {renderChoice(choice)}
      {endsBastings(index) && <MenuItemGroupSection />}
    </Fragment>
  ));

  return (
    <>
      <SizeSection />
      {choices.slice(0, CHOICES_ABOVE_THE_FOLD)}
      <BelowTheFold isWanted={showsMistakes}>
        {choices.slice(CHOICES_ABOVE_THE_FOLD)}
        {extraChoice && renderChoice(extraChoice)}
        {removeChoice &&
          renderChoice(
            removeChoice,
            <RemoveSection
              choice={removeChoice}
              hasPicks={ProductDetailsState.optionIdsForChoiceName(removeChoice.name).length > 0}
              isInvalid={mistakes.includes(removeChoice.name)}
            />,
          )}
        {showsMeal && displayProduct?.hasMealUpgrade && (
          <>
            {/* Without the meal, a side or a drink can still be had apart. */}
            {displayProduct.mealProduct?.isAvailable && (
              <Section
                heading="Make it a meal"
                subtitle={`Add a regular side and a drink from ${product.mealUpgradePrices()?.formattedPrice}`}
              />
            )}
            <MealChoices anchors={anchors} mistakes={mistakes} />
          </>
        )}
        <QuantitySection />
        <AllergenPopupLink />
      </BelowTheFold>
    </>
  );
});

/** "Required" says nothing to a guest who has picked something, but too much or too little. */
function LimitMessage({ choice, pickCount }: { choice: Choice; pickCount: number }) {
  const { maximumOptionLimit: most, minimumOptionLimit: fewest } = choice;
  const body = pickCount > most ? `Please choose no more than ${most}.` : `Please choose at least ${fewest}.`;
  return (
    <View className="container pt-4">
      <InPageMessage body={body} variant="error" />
    </View>
  );
}

type RemoveSectionProps = { choice: Choice; hasPicks: boolean; isInvalid: boolean };

function RemoveSection({ choice, hasPicks, isInvalid }: RemoveSectionProps) {
  const [isRevealed, setIsRevealed] = useState(false);
  if ((hasPicks || isInvalid) && !isRevealed) setIsRevealed(true);

  return isRevealed ? (
    <Section heading="Remove Items">
      <ChoiceList choice={choice} hasError={isInvalid} pb={0} pt={0} px={16} />
    </Section>
  ) : (
    <View className="container pt-9">
      <Button fullWidth onPress={() => setIsRevealed(true)} variant="tertiary">
        Remove ingredients
      </Button>
    </View>
  );
}

const QuantitySection = observer(function QuantitySection() {
  const { ProductDetailsState } = useRootStore();
  const { quantity = 1 } = ProductDetailsState;
  return (
    <Section heading="Quantity">
      <View className="container">
        <QuantityPicker
          alwaysShowMinus
          min={1}
          onDecrement={() => ProductDetailsState.updateQuantity(quantity - 1)}
          onIncrement={() => ProductDetailsState.updateQuantity(quantity + 1)}
          quantity={quantity}
        />
      </View>
    </Section>
  );
});

import { observer } from "mobx-react-lite";
import { BASTING, CHECKBOX } from "@/components/legacy/inputList";
import { Text } from "@/components/ui";
import { useFeature } from "@/stores/flags/useFeature";
import type { Choice } from "@/stores/menu/Choice";
import { useRootStore } from "@/stores/RootStoreContext";
import { Section } from "../Section";
import { BastingChoiceType } from "./BastingChoiceType";
import { CheckboxChoiceType } from "./CheckboxChoiceType";
import { ChoiceList } from "./ChoiceList";
import type { ChoiceViewProps } from "./ChoiceViewProps";
import { FilterControl } from "./FilterControl";
import { RadioChoiceType } from "./RadioChoiceType";

type ChoicePickerProps = {
  choice: Choice;
  /** It is required, and the guest tried to go on without it. */
  isChoiceInvalid?: boolean;
  /** Receives the new selection in place of the store. */
  onPress?: ChoiceViewProps["onChange"];
  /** All sizes of a side or drink are one entry, whose value is their group name. */
  isMealPicker?: boolean;
  /** The ids of the picked options, where the store doesn't hold them. */
  selectedOptions?: readonly string[];
};

/** One choice of the product that is being customised, in the form that its type asks for. */
export const ChoicePicker = observer(function ChoicePicker({
  choice,
  isChoiceInvalid = false,
  onPress,
  isMealPicker = false,
  selectedOptions,
}: ChoicePickerProps) {
  const { ProductDetailsState } = useRootStore();
  const hasNewFace = useFeature("new-product-detail");
  const optionIds = selectedOptions ?? ProductDetailsState.optionIdsForChoiceName(choice.name);

  if (!hasNewFace) {
    return (
      <ChoiceList
        choice={choice}
        hasError={isChoiceInvalid}
        onChange={onPress && (([first]) => first && onPress(first))}
        title={choice.name}
        values={optionIds}
      />
    );
  }

  const view: ChoiceViewProps = {
    choice,
    selectedOptions: isMealPicker ? choice.getOptionIdsToGroupNames(optionIds) : optionIds,
    onChange: onPress ?? ((selection) => ProductDetailsState.updateChoice(choice.name, selection)),
  };

  function renderView() {
    if (choice.type === BASTING) return <BastingChoiceType {...view} />;
    // A meal has one side and one drink, whatever type the menu gives them.
    if (choice.type === CHECKBOX && !isMealPicker) return <CheckboxChoiceType {...view} />;
    if (!isMealPicker) return <RadioChoiceType {...view} />;
    return (
      <RadioChoiceType
        {...view}
        getItemLabel={({ groupName, label }) => groupName || label}
        getItemValue={({ groupName, value }) => groupName || value}
        options={choice.optionsForMealPicker}
      />
    );
  }

  return (
    <Section heading={choice.name} note={choice.required && <Required isMissing={isChoiceInvalid} />}>
      <FilterControl hasDisabledOptions={choice.hasDisabledOptions} />
      {renderView()}
    </Section>
  );
});

function Required({ isMissing }: { isMissing: boolean }) {
  return (
    <Text className={`text-sm ${isMissing ? "font-semibold text-primary-red" : "text-grey-70"}`}>
      Required
    </Text>
  );
}

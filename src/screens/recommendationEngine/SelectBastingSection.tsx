/*
 * Asks for the heat, offering the bastings of the current market, and keeps the choice in the form
 * as "basting".
 */
import { BastingPicker, FormSection, SectionHeader } from "@/components/ui";
import { getBastingsForMarket } from "@/constants";
import { useMarket } from "@/services/market";
import { AnswerError } from "./AnswerError";
import { useAnswer } from "./useAnswer";

export function SelectBastingSection() {
  const { value, error, choose } = useAnswer<string>("basting");
  const { BASTING_TYPES_BY_NAME } = getBastingsForMarket(useMarket());
  // The record's keys are the names to show and its values are what the form stores. An empty
  // answer reaches the picker as null.
  const options = Object.entries(BASTING_TYPES_BY_NAME).map(([label, type]) => ({ label, value: type }));
  return (
    <FormSection showBorder={false}>
      <SectionHeader
        required
        subtitle="This will apply to all items. But don't worry, you can change it later."
        title="Pick your heat"
      />
      <BastingPicker
        onSelect={choose}
        options={options}
        selectedValue={value || null}
        showPlainSeparator={false}
      />
      <AnswerError message={error} />
    </FormSection>
  );
}

/*
 * Asks for the meal type and, once one is chosen, shows its description and banner under the tabs.
 * The options join the shared meal types with this screen's pictures, and the answer lives in the
 * form as "mealType".
 */
import { View } from "react-native";
import balanced from "@/assets/images/recommendation-engine/diet_select_banner_balanced.webp";
import healthy from "@/assets/images/recommendation-engine/diet_select_banner_healthy.webp";
import indulgent from "@/assets/images/recommendation-engine/diet_select_banner_indulgent.webp";
import { FormSection, OptionTabSelect, SectionHeader, Text } from "@/components/ui";
import { Picture } from "@/components/ui/Picture";
import { RECOMMENDATION_ENGINE } from "@/constants";
import { AnswerError } from "./AnswerError";
import { useAnswer } from "./useAnswer";

const { mealTypes } = RECOMMENDATION_ENGINE;

/**
 * The label has to follow the spread, or one from the constants would win over it. The other two
 * options take theirs from the constants.
 */
const OPTIONS = [
  { ...mealTypes.healthy, label: "Let's go lighter", banner: healthy },
  { ...mealTypes.balanced, banner: balanced },
  { ...mealTypes.indulgent, banner: indulgent },
];

export function SelectMealTypeSection() {
  const { value = "", error, choose } = useAnswer<string>("mealType");
  // Before the first choice nothing matches, and the description and banner are left out.
  const chosen = OPTIONS.find((option) => option.value === value);
  return (
    <FormSection>
      <SectionHeader
        required
        subtitle="Are you keen to indulge or prefer to keep it balanced?"
        title="How are y'all feeling?"
      />
      <OptionTabSelect onSelect={choose} options={OPTIONS} selectedValue={value} />
      {chosen && (
        <View className="mt-4 gap-4">
          <Text className="text-base leading-relaxed-1.5">{chosen.description}</Text>
          <Picture className="h-[147px] w-full rounded-2xl" source={chosen.banner} />
        </View>
      )}
      <AnswerError message={error} />
    </FormSection>
  );
}

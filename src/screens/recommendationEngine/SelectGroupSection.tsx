/*
 * Asks how many adults and children will eat. Both counts live in the form under "group", and each
 * picker's upper limit depends on the other's count, so the two together can't be raised past
 * maxGuests.
 */
import { View } from "react-native";
import { FormSection, LabeledQuantityPicker, SectionHeader, Text } from "@/components/ui";
import { RECOMMENDATION_ENGINE } from "@/constants";
import { AnswerError } from "./AnswerError";
import { useAnswer } from "./useAnswer";

export function SelectGroupSection() {
  const { value: adults = 0, choose: setAdults, error } = useAnswer<number>("group.adults");
  const { value: kids = 0, choose: setKids } = useAnswer<number>("group.kids");
  // With a limit of 15, 10 adults leave room for 5 children, and 5 children cap the adults at 10.
  const { maxGuests } = RECOMMENDATION_ENGINE;
  return (
    <FormSection>
      <SectionHeader
        subtitle="This'll give us an idea of how much food to give you. Obviously."
        title="How many guests?"
      />
      <View className="gap-4 pt-1">
        <GuestCount count={adults} label="Adults" max={maxGuests - kids} min={1} onChange={setAdults} />
        <GuestCount count={kids} label="Children" max={maxGuests - adults} min={0} onChange={setKids} />
        <Text className="text-sm leading-relaxed-1.5 text-grey-70">
          Number of children will inform how many kids meals we recommend.
        </Text>
      </View>
      <AnswerError message={error} />
    </FormSection>
  );
}

type GuestCountProps = {
  label: string;
  count: number;
  min: number;
  max: number;
  onChange: (count: number) => void;
};

/**
 * Steps by one from the count it was given and checks no limit itself: min and max pass through to
 * the picker.
 */
function GuestCount({ count, onChange, ...picker }: GuestCountProps) {
  return (
    <LabeledQuantityPicker
      {...picker}
      alwaysShowMinus
      onDecrement={() => onChange(count - 1)}
      onIncrement={() => onChange(count + 1)}
      quantity={count}
    />
  );
}

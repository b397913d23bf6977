/*
 * Lists the bastings as selectable rows beside a picture of a chilli, with the flames laid over
 * the whole. The caller owns the selection: a press only reports a value, and the new selection
 * comes back as a prop. From it the rows take their marks and the flames take their labels.
 */
import { View } from "react-native";
import { BASTINGS } from "@/constants";
import { BastingFireAnimation } from "./BastingFireAnimation";
import { BastingIllustration } from "./BastingIllustration";
import { ListSelect, type ListSelectProps } from "./ListSelect";
import { Text } from "./Text";

/**
 * Keys are in lower case, as the lookup trims and lowers the label first. A label that is not here
 * is drawn in brown.
 */
const HEAT_COLORS = new Map([
  ["extra hot", "text-heat-extra-hot"],
  ["hot", "text-heat-hot"],
  ["mild", "text-heat-mild"],
  ["lemon & herb", "text-heat-lemon-herb"],
  ["bbq", "text-heat-bbq"],
]);

type BastingOption<Value> = { label: string; value: Value; disabled?: boolean; subtitle?: string | null };

type BastingPickerProps<Value extends string> = {
  options: readonly BastingOption<Value>[];
  /** A list for mixed basting, in the order in which the heats were chosen. */
  selectedValue?: Value | readonly Value[] | null;
  /**
   * Gets the pressed value alone. For mixed basting, the caller adds it to the list or takes it
   * out.
   */
  onSelect: (value: Value) => void;
  /** Sets the plain basting apart, under a note. */
  showPlainSeparator?: boolean;
  testID?: string;
};

/** The heats of the chicken. Flames burst over them whenever the caller changes the selection. */
export function BastingPicker<Value extends string>({
  options,
  selectedValue,
  onSelect,
  showPlainSeparator = true,
  testID,
}: BastingPickerProps<Value>) {
  // One value becomes a list of one, and null or undefined an empty list, so the code below
  // handles lists alone.
  const selection = typeof selectedValue === "string" ? [selectedValue] : (selectedValue ?? []);
  // Keeps the order of choice, since the last label picks the flames. A selected value without an
  // option is dropped.
  const selectedLabels = selection.flatMap(
    (value) => options.find((option) => option.value === value)?.label ?? [],
  );
  // Takes the first match alone; a second plain option would stay among the heats.
  const plain = showPlainSeparator ? options.find(isPlain) : undefined;
  const heats = options.filter((option) => option !== plain);

  const rowOf = ({ label, value, disabled, subtitle }: BastingOption<Value>): ListSelectProps => ({
    variant: "colored",
    label,
    subtitle,
    disabled,
    textColor: HEAT_COLORS.get(label.trim().toLowerCase()) ?? "text-zesta-brown",
    isSelected: selection.includes(value),
    onPress: () => onSelect(value),
  });

  return (
    <View className="flex-row" testID={testID}>
      <View className="flex-1">
        {heats.map((option, index) => (
          <ListSelect
            {...rowOf(option)}
            isFirst={index === 0}
            isLast={!plain && index === heats.length - 1}
            key={option.value}
          />
        ))}
        {plain && (
          <>
            <Text className="mt-6 text-sm">Or are you traditional? select:</Text>
            <ListSelect {...rowOf(plain)} isLast />
          </>
        )}
      </View>
      <BastingIllustration />
      <BastingFireAnimation bottomExtend={32} selectedOptions={selectedLabels} testID={testID} />
    </View>
  );
}

/**
 * Compares the exact text, with neither trimming nor lowering, unlike the colour lookup.
 */
function isPlain({ label }: { label: string }): boolean {
  return label === BASTINGS.plain.name.au || label === BASTINGS.plain.name.nz;
}

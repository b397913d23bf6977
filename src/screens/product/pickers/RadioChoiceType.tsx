/*
 * Renders a choice that has a single answer, in one of three layouts. The rows are first turned
 * into entries that carry their final value, label, disabled state and press handler, so the
 * layouts only draw them and needn't know the choice. The selection stays with the caller; the one
 * state held here is whether the drinks are expanded.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { View } from "react-native";
import { Carousel, ListSelect, ListSelectWithImage, ShowMore, TileSelect } from "@/components/ui";
import { CANONICAL_CHOICE_NAMES } from "@/constants";
import type { MealPickerRow, PickerRow } from "@/stores/menu/Choice";
import type { ChoiceViewProps } from "./ChoiceViewProps";

const DRINKS_AT_FIRST = 5;

/**
 * Takes both kinds of row: what only a meal row has is optional here.
 */
type Row = PickerRow & Partial<MealPickerRow>;

type RadioChoiceTypeProps = ChoiceViewProps & {
  /**
   * Rows to show in place of the choice's own.
   */
  options?: readonly Row[];
  /**
   * The result is compared with selectedOptions, passed to onChange and used as the React key, so
   * it has to differ from row to row.
   */
  getItemValue?: (row: Row) => string;
  getItemLabel?: (row: Row) => string;
};

type FormProps = { entries: (Row & { isSelected: boolean; onPress: () => void })[] };

/** One of several: drinks and proteins as rows, what else has pictures as tiles. */
export const RadioChoiceType = observer(function RadioChoiceType({
  choice,
  selectedOptions,
  onChange,
  options = choice.optionsForPicker,
  getItemValue = ({ value }) => value,
  getItemLabel = ({ label }) => label,
}: RadioChoiceTypeProps) {
  const entries = options.map((row) => {
    const value = getItemValue(row);
    const isSelected = selectedOptions.includes(value);
    // A selected row doesn't look blocked, even when its option has become so.
    const disabled = row.disabled && !isSelected;
    // The row is spread first, so that the value, label and disabled state worked out here win
    // over its own.
    return { ...row, value, label: getItemLabel(row), disabled, isSelected, onPress: () => onChange(value) };
  });

  // The name is tested before the pictures, so drinks get their list whether or not they have any.
  if (choice.canonicalName === CANONICAL_CHOICE_NAMES.DRINK) return <Drinks entries={entries} />;
  // One picture is enough to turn the whole list into tiles. A choice with "protein" in its id
  // keeps rows even if its options have pictures.
  const hasTiles = !choice.id.includes("protein") && entries.some(({ image }) => image);
  return hasTiles ? <Tiles entries={entries} /> : <Rows entries={entries} />;
});

function Drinks({ entries }: FormProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  // A selected drink stays in sight when the list is collapsed: with the eighth selected, the
  // first five and the eighth are shown. The index here is the place among all entries, whereas
  // the one used for isFirst below is the place among those shown.
  const shown = entries.filter(
    ({ isSelected }, index) => isExpanded || isSelected || index < DRINKS_AT_FIRST,
  );
  return (
    <View className="container">
      {shown.map(({ value, label, text, image, disabled, obstacle, isSelected, onPress }, index) => (
        <ListSelectWithImage
          disabled={disabled}
          image={image}
          isFirst={index === 0}
          isSelected={isSelected}
          key={value}
          label={label}
          onPress={onPress}
          price={text}
          showDivider
          subtitle={obstacle}
        />
      ))}
      {entries.length > DRINKS_AT_FIRST && (
        <ShowMore
          isExpanded={isExpanded}
          label={isExpanded ? "View less" : "View all drinks"}
          onPress={() => setIsExpanded(!isExpanded)}
        />
      )}
    </View>
  );
}

function Rows({ entries }: FormProps) {
  return (
    <View className="container">
      {entries.map(({ value, label, text, tags, disabled, obstacle, isSelected, onPress }, index) => (
        <ListSelect
          disabled={disabled}
          isFirst={index === 0}
          isLast={index === entries.length - 1}
          isSelected={isSelected}
          key={value}
          label={label}
          onPress={onPress}
          price={text}
          subtitle={obstacle}
          tags={tags}
        />
      ))}
    </View>
  );
}

function Tiles({ entries }: FormProps) {
  return (
    <Carousel variant="compact">
      {entries.map(
        ({ value, label, text, kilojoules, image, tags, disabled, obstacle, isSelected, onPress }) => (
          <TileSelect
            calories={kilojoules}
            imageSource={image}
            isAvailable={!disabled}
            isSelected={isSelected}
            key={value}
            name={label}
            obstacle={obstacle}
            onPress={onPress}
            price={text}
            tags={tags}
          />
        ),
      )}
    </Carousel>
  );
}

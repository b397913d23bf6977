/*
 * Shows a choice with several possible answers as a carousel of tiles. Each press reports the
 * whole new selection through `onChange`, and the tiles keep no state of their own.
 */
import { observer } from "mobx-react-lite";
import { Carousel, TileSelect } from "@/components/ui";
import type { ChoiceViewProps } from "./ChoiceViewProps";

export const CheckboxChoiceType = observer(function CheckboxChoiceType({
  choice,
  selectedOptions,
  onChange,
}: ChoiceViewProps) {
  // Builds a new array and leaves the read-only selection alone: with a and b picked, pressing a
  // gives [b], and pressing c gives [a, b, c].
  const toggle = (value: string) =>
    selectedOptions.includes(value)
      ? selectedOptions.filter((other) => other !== value)
      : [...selectedOptions, value];

  return (
    <Carousel variant="compact">
      {choice.optionsForPicker.map(({ value, label, text, image, tags, disabled, obstacle }) => (
        <TileSelect
          imageSource={image}
          // One that was picked before it was blocked can still be taken back.
          isAvailable={!disabled || selectedOptions.includes(value)}
          isSelected={selectedOptions.includes(value)}
          key={value}
          name={label}
          obstacle={obstacle}
          onPress={() => onChange(toggle(value))}
          price={text}
          tags={tags}
        />
      ))}
    </Carousel>
  );
});

/*
 * Draws an option as a row: a picture if wanted, the name with its tags, a line of notes, and a
 * tick or an empty ring in the top right corner. Unlike the card, it gathers price, sold-out state
 * and free delivery into one list, in that order.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Body, Box, Label } from "@/components/legacy";
import { OptionImage } from "./OptionImage";
import { OptionIndicator } from "./OptionIndicator";
import { getTextColor, isHighlighted, type OptionProps } from "./shownOption";
import { TextPill } from "./TextPill";

/**
 * Pictures are shown unless this is false, and then the text loses its left margin too.
 */
type OptionLabelProps = OptionProps & { showOptionImage?: boolean };

/** An option as a row in the older look. */
export const OptionLabel = observer(function OptionLabel({
  option,
  label,
  checked = false,
  showOptionImage = true,
}: OptionLabelProps) {
  const color = getTextColor(option);
  // Falsy entries drop out, so a null text leaves no gap. A disabled option with the discount and
  // no price gives "Sold Out" and "Get Free Delivery". The note doubles as its React key, so no
  // two may read the same.
  const notes = [
    option.text,
    option.disabled && "Sold Out",
    option.isEligibleForDeliveryDiscount && "Get Free Delivery",
  ].filter((note) => !!note);

  return (
    <Box alignItems="center" flexDirection="row" mt={1}>
      {showOptionImage && <OptionImage height={80} option={option} width={80} />}
      <Box flex={1} ml={showOptionImage ? 1 : 0} pr={2}>
        <View className="flex-row flex-wrap items-center gap-x-2.5 gap-y-0.5">
          <Body color={color} fontWeight="bold" variant={3}>
            {label || option.label}
          </Body>
          {option.tags?.map((tag) => (
            <TextPill
              backgroundColor={isHighlighted(tag) ? "badgeYellow" : "neonTeal400"}
              borderRadius={5}
              color="black"
              key={tag.label}
              text={<Label>{tag.label}</Label>}
            />
          ))}
        </View>
        <View className="flex-row flex-wrap gap-x-1.5">
          {notes.map((note) => (
            <Body color={color} key={String(note)} mt="6px" variant={4}>
              {note}
            </Body>
          ))}
        </View>
        <View className="absolute top-0 right-0">
          <OptionIndicator checked={checked} displayUnchecked />
        </View>
      </Box>
    </Box>
  );
});

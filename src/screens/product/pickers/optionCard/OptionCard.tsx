/*
 * Draws an option as a narrow card: a picture with badges and a tick laid over it, then the name
 * and the price. It handles no presses, and the caller says whether it is checked. Text colour and
 * tag emphasis come from helpers shared with OptionLabel, so the two looks can't disagree on them.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Badge, Body, Box, Label } from "@/components/legacy";
import { OptionImage } from "./OptionImage";
import { OptionIndicator } from "./OptionIndicator";
import { getTextColor, isHighlighted, type OptionProps } from "./shownOption";

/**
 * The width of the card and both sides of its picture.
 */
const SIZE = 112;

/** An option as a picture card in the older look, for the catalogue. */
export const OptionCard = observer(function OptionCard({ option, label, checked = false }: OptionProps) {
  const color = getTextColor(option);
  // Sold out wins over free delivery: a disabled option with the discount shows only the first of
  // these badges, though its tags stay. An empty or null text leaves out the price line.
  return (
    <Box borderRadius={2} mr={1} overflow="hidden" width={SIZE}>
      <View>
        <OptionImage height={SIZE} option={option} showHighlight={checked} width={SIZE} />
        <View className="absolute bottom-1.5 left-1.5 items-start gap-0.5">
          {option.disabled && <Badge type="secondary">Sold Out</Badge>}
          {!option.disabled && option.isEligibleForDeliveryDiscount && (
            <Badge size="small" type="red">
              get free delivery
            </Badge>
          )}
          {option.tags?.map((tag) => (
            <Badge key={tag.label} size="small" type={isHighlighted(tag) ? "highlighted" : "teal"}>
              <Label>{tag.label}</Label>
            </Badge>
          ))}
        </View>
        <View className="absolute top-1.5 right-1.5">
          <OptionIndicator checked={checked} />
        </View>
      </View>
      <Box pt={1} px="6px">
        <Body color={color} fontWeight="bold" variant={4}>
          {label || option.label}
        </Body>
        {!!option.text && (
          <Body color={color} mt="6px" variant={5}>
            {option.text}
          </Body>
        )}
      </Box>
    </Box>
  );
});

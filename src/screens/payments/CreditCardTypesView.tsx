/*
 * Shows a mark for each accepted brand and fades those that the typed number rules out. The parent
 * passes both facts in, and each mark animates its own opacity.
 */
import { View } from "react-native";
import Animated, { useAnimatedStyle, withTiming } from "react-native-reanimated";
import { Icon } from "@/components/ui/Icon";

const FADE_MS = 200;
const FADED_OPACITY = 0.3;

/**
 * Each `type` is compared with the accepted brands and is also the icon's name. The order here is
 * the order on screen.
 */
const BRAND_MARKS = [
  { type: "visa", width: 34, height: 11 },
  { type: "mc", width: 40, height: 22 },
  { type: "amex", width: 32, height: 32 },
];

type CreditCardTypesViewProps = { availableCreditCardTypes?: readonly string[]; detectedCardType?: string };

/** The brands that the restaurant takes. Once a number tells its brand, the others fade. */
export function CreditCardTypesView({
  availableCreditCardTypes = [],
  detectedCardType,
}: CreditCardTypesViewProps) {
  // Filtering the marks keeps their order: ["amex", "visa"] still shows visa first. With "mc"
  // detected the other two fade; with nothing detected none does.
  return (
    <View className="h-10 flex-row items-center justify-end gap-2">
      {BRAND_MARKS.filter(({ type }) => availableCreditCardTypes.includes(type)).map((mark) => (
        <CardBrandIcon
          {...mark}
          faded={!!detectedCardType && detectedCardType !== mark.type}
          key={mark.type}
        />
      ))}
    </View>
  );
}

type CardBrandIconProps = { type: string; width: number; height: number; faded: boolean };

function CardBrandIcon({ type, faded, ...size }: CardBrandIconProps) {
  // A change of `faded` animates from the current opacity to the new one, and does not jump.
  const fade = useAnimatedStyle(() => ({
    opacity: withTiming(faded ? FADED_OPACITY : 1, { duration: FADE_MS }),
  }));
  return (
    <Animated.View style={fade}>
      <Icon name={type} {...size} />
    </Animated.View>
  );
}

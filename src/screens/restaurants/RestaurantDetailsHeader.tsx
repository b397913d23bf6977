/*
 * Draws the back button and the restaurant's name as tilted, highlighted lines, with the chain
 * name taken off the front.
 */
import { View } from "react-native";
import { splitTextIntoLines } from "@/components/legacy/splitTextIntoLines";
import { Highlighter } from "@/components/ui";
import { RoundHeaderButton } from "@/components/ui/ModalSheet/RoundHeaderButton";

/**
 * Anchored to the start and including the space, so the same words further on in a name are kept.
 */
const CHAIN_NAME = /^Ardel's /;
const LONGEST_LINE = 15;

type RestaurantDetailsHeaderProps = { name: string | null; onBack: () => void };

export function RestaurantDetailsHeader({ name, onBack }: RestaurantDetailsHeaderProps) {
  // A `null` name becomes `undefined`, and then no lines are drawn.
  const ownName = name?.replace(CHAIN_NAME, "");
  // The lines form one accessible header labelled with the unsplit name, so a screen reader gets
  // it whole and not in pieces.
  return (
    <View className="gap-4 pt-4">
      <View className="self-start">
        <RoundHeaderButton kind="back" onPress={onBack} testID="restaurant-details-back" />
      </View>
      <View accessibilityLabel={ownName} accessibilityRole="header" accessible className="items-center">
        {splitTextIntoLines(ownName, LONGEST_LINE)?.map((line) => (
          <View className="-mt-1.5 max-w-full -rotate-3" key={line}>
            <Highlighter size="h3" text={`${line} `} />
          </View>
        ))}
      </View>
    </View>
  );
}

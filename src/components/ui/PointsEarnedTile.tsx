import { View } from "react-native";
import { addThousandsSeparators, formatPointsDisplay } from "@/formatters";
import { type LogoSource, LoyaltyTileLogo } from "./LoyaltyTileLogo";
import { Text } from "./Text";

type PointsEarnedTileProps = {
  /** With two decimals and without "$", as is `balanceDollars`. */
  earnedDollars: string;
  /** What is no number counts as 0. */
  balancePoints: number | string;
  /** Missing until the new balance is known. */
  balanceDollars?: string;
  logoSource?: LogoSource | null;
  testID?: string;
};

/** What an order has just added to the member's balance, and where that stands now. */
export function PointsEarnedTile({
  earnedDollars,
  balancePoints,
  balanceDollars,
  logoSource,
  testID,
}: PointsEarnedTileProps) {
  const points = formatPointsDisplay(Number(balancePoints) || 0);
  // About as long as the other, so that the tile keeps its height.
  const balance = balanceDollars
    ? `You now have $${addThousandsSeparators(balanceDollars)} off your next order — that's ${points} points.`
    : "We'll show your new balance here as soon as we have it.";
  return (
    <View className="flex-row items-center gap-4 rounded-2xl bg-warm-white-3 p-4" testID={testID}>
      <LoyaltyTileLogo source={logoSource} />
      <View className="flex-1 gap-1">
        <Text className="text-lg font-semibold leading-normal-1.3">
          {`Nice! You've added $${addThousandsSeparators(earnedDollars)} to your balance.`}
        </Text>
        <Text className="text-sm leading-normal-1.3">{balance}</Text>
      </View>
    </View>
  );
}

/*
 * Builds a dark tile with a logo, a text block and a patterned strip. The tile turns the points
 * into a number, then hands the props to `Balance` or `Savings`, which write the text. With
 * `onPress` the finished tile is wrapped in a Pressable; without it, it is returned bare.
 */
import { View } from "react-native";
import { addThousandsSeparators } from "@/formatters";
import { icons } from "./icons";
import { type LogoSource, LoyaltyTileLogo } from "./LoyaltyTileLogo";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type DuredOrivuTileProps = {
  /** What is no number counts as 0. */
  points: number | string;
  variant?: "balance" | "savings";
  /** For "balance": what the points are redeemable for. */
  redemptionValue?: string | null;
  /** For "savings", as is `savedSinceJoining`: with two decimals, without "$". */
  dollarValue?: string | null;
  savedSinceJoining?: string | null;
  onPointActivityPress?: () => void;
  logoSource?: LogoSource | null;
  /** With it, the whole tile takes presses. */
  onPress?: () => void;
  testID?: string;
};

/** A member's balance on a dark tile. */
export function DuredOrivuTile({ variant = "balance", logoSource, onPress, ...props }: DuredOrivuTileProps) {
  // Read from `props` rather than taken out of it, so that `Savings` still receives it for its
  // link.
  const { testID } = props;
  // "245" becomes 245, while "abc" gives NaN and so 0. `points` must come after the spread, or the
  // raw value would win.
  const figures = { ...props, points: Number(props.points) || 0 };
  const tile = (
    <View className="overflow-hidden rounded-2xl bg-[#3d1517]" testID={testID}>
      <View className="flex-row items-center gap-4 p-4">
        <LoyaltyTileLogo source={logoSource} />
        <View className="flex-1 gap-1">
          {variant === "savings" ? <Savings {...figures} /> : <Balance {...figures} />}
        </View>
      </View>
      <View className="aspect-[361/43] w-full opacity-90">
        <icons.redPatternFull height="100%" width="100%" />
      </View>
    </View>
  );
  if (!onPress) return tile;
  // The wrapper has a test ID of its own: "tile" gives "tile-pressable" outside and "tile" inside.
  return (
    <Pressable onPress={onPress} testID={testID && `${testID}-pressable`}>
      {tile}
    </Pressable>
  );
}

function Balance({ points, redemptionValue }: DuredOrivuTileProps) {
  return (
    <>
      <Text className="text-xl font-bold leading-normal-1.3 text-fresh-white">
        {addThousandsSeparators(points)} points
      </Text>
      {!!redemptionValue && (
        <Text className="text-sm leading-normal-1.3 text-fresh-white">Redeemable for {redemptionValue}</Text>
      )}
    </>
  );
}

function Savings({
  points,
  dollarValue,
  savedSinceJoining,
  onPointActivityPress,
  testID,
}: DuredOrivuTileProps) {
  const dollars = `$${addThousandsSeparators(dollarValue ?? "0.00")}`;
  // The strict comparison relies on the conversion in the tile: the string "1" would read "1
  // points". Zero takes the plural.
  const inPoints = `${addThousandsSeparators(points)} ${points === 1 ? "point" : "points"}`;
  // The link is a Text within a Text, so it wraps with the sentence. Without a saved amount, the
  // line begins at "See".
  return (
    <>
      <Text className="text-lg font-semibold leading-normal-1.3 text-fresh-white">
        You now have {dollars} to spend on your next order — that’s {inPoints}.
      </Text>
      <Text className="text-sm leading-normal-1.3 text-fresh-white">
        {savedSinceJoining
          ? `You’ve saved $${addThousandsSeparators(savedSinceJoining)} with points since joining. See `
          : "See "}
        <Text
          accessibilityRole="link"
          className="underline"
          onPress={() => onPointActivityPress?.()}
          suppressHighlighting
          testID={testID && `${testID}-point-activity`}
        >
          point activity
        </Text>
      </Text>
    </>
  );
}

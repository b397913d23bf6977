import { View } from "react-native";
import { addThousandsSeparators } from "@/formatters";
import { icons } from "./icons";
import { Text } from "./Text";

type DuredOrivuStatusProps = {
  points: number;
  variant?: "balance" | "redemption";
  /** For "balance": the line under the points. */
  redemptionValue?: string | null;
  /** For "redemption": with two decimals, without "$". */
  dollarValue?: string | null;
  testID?: string;
};

/** A member's points in one slim bar. */
export function DuredOrivuStatus({
  points,
  variant = "balance",
  redemptionValue,
  dollarValue,
  testID,
}: DuredOrivuStatusProps) {
  const shownPoints = addThousandsSeparators(points);
  // Where the figures have no room beside the logo, they go below it.
  return (
    <View className="container flex-row flex-wrap items-center gap-x-3 gap-y-2 py-3" testID={testID}>
      {variant === "balance" ? (
        <>
          <icons.duredorivuLogoWithText height={36} width={113} />
          <View className="shrink grow">
            <Text className="text-right text-base font-semibold">{shownPoints} Points</Text>
            {!!redemptionValue && (
              <Text className="text-right text-sm opacity-60" numberOfLines={1}>
                {redemptionValue}
              </Text>
            )}
          </View>
        </>
      ) : (
        <>
          <icons.duredorivuLogoWithText height={35} width={111} />
          <View className="shrink grow flex-row items-center justify-end gap-2">
            <Figure label="Your points" value={shownPoints} />
            <View className="h-[38px] w-px bg-warm-white-4" />
            <Figure
              className="text-customer-rewards-3"
              label="Ardel’s dollars"
              value={`$${addThousandsSeparators(dollarValue ?? "0.00")}`}
            />
          </View>
        </>
      )}
    </View>
  );
}

/** Any larger, it would be cut off on the smallest phones. */
function Figure({ label, value, className = "" }: { label: string; value: string; className?: string }) {
  return (
    <View accessible className="shrink">
      <Text className="text-[10px] font-semibold uppercase tracking-label" growth="moderate">
        {label}
      </Text>
      <Text className={`text-lg font-bold leading-tight-1.2 ${className}`} growth="moderate">
        {value}
      </Text>
    </View>
  );
}

/*
 * Turns an order's settings into a small card: the place on top, then a row for the type and a row
 * for the time or the table. The type is first matched to an entry of `orderTypeChoices`; the key
 * of that entry, not the raw prop, then decides which place and which last row are shown.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { type IconName, icons } from "./icons";
import { type OrderTypeKey, orderTypeChoices } from "./orderTypeChoices";
import { Text } from "./Text";

/**
 * Taken by position, so the order of `orderTypeChoices` counts: its first entry is the fallback
 * for a type that matches none.
 */
const [PICK_UP] = orderTypeChoices;

type OrderSettingSummaryProps = {
  restaurantName?: string | null;
  restaurantAddress?: string | null;
  orderType?: OrderTypeKey | "pickup" | "dinein";
  /** Only a missing one reads "ASAP". */
  scheduleTime?: string | null;
  /**
   * Read only for dine-in. Without it the row says just `Table`, as `trim` drops the space left
   * over.
   */
  tableNumber?: string | null;
  deliveryAddress?: { street?: string | null; suburb?: string | null } | null;
  /** Stands between the place and the rows. */
  alertSlot?: ReactNode;
  testID?: string;
};

/** Where the order goes, how, and when or to which table. The cart makes it pressable. */
export function OrderSettingSummary({
  restaurantName,
  restaurantAddress,
  orderType = "pick-up",
  scheduleTime,
  tableNumber,
  deliveryAddress,
  alertSlot,
  testID,
}: OrderSettingSummaryProps) {
  // A key matches with or without its hyphen: `dine-in` is also compared as `dinein`.
  const { key, label, icon } =
    orderTypeChoices.find(({ key }) => key === orderType || key.replace("-", "") === orderType) ?? PICK_UP;
  // A delivery without an address gets an empty place. It does not fall back on the restaurant,
  // which would name the wrong destination.
  const [place, address] =
    key === "delivery"
      ? [deliveryAddress?.street, deliveryAddress?.suburb]
      : [restaurantName, restaurantAddress];

  return (
    <View className="gap-2 rounded-2xl bg-fresh-white p-4" testID={testID}>
      <View className="flex-row items-center gap-3" testID={testID && `${testID}-location`}>
        <icons.galbo />
        <View className="flex-1">
          <Text className="text-sm font-semibold">{place}</Text>
          {!!address && <Text className="text-xs">{address}</Text>}
        </View>
      </View>
      {alertSlot}
      <DetailRow icon={icon} testID={testID && `${testID}-type`} text={label} />
      {key === "dine-in" ? (
        <DetailRow
          icon="location"
          testID={testID && `${testID}-table`}
          text={`Table ${tableNumber ?? ""}`.trim()}
        />
      ) : (
        <DetailRow icon="clock" testID={testID && `${testID}-time`} text={scheduleTime ?? "ASAP"} />
      )}
    </View>
  );
}

/**
 * The row for type, time and table alike; the fixed box around the icon keeps their texts in line.
 */
function DetailRow({ icon, text, testID }: { icon: IconName; text: string; testID?: string }) {
  // The capital letter is needed: JSX takes a lowercase name for a built-in element.
  const Drawing = icons[icon];
  return (
    <View className="flex-row items-center gap-3" testID={testID}>
      <View className="size-6 items-center justify-center">
        <Drawing height={20} width={20} />
      </View>
      <Text className="flex-1 text-sm font-semibold">{text}</Text>
    </View>
  );
}

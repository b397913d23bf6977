/*
 * Draws a restaurant as a row that can be pressed: a marker, then the name with its distance, the
 * address, the status and the order types. Optional parts without content are not drawn. The
 * caller passes finished texts; one flag picks the marker and the text colours together.
 */
import { memo } from "react";
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

/**
 * One flag colours all three texts, so a closed restaurant's name, address and status turn the
 * same grey.
 */
const texts = tv({
  slots: {
    name: "text-base font-semibold leading-normal-1.4",
    address: "text-xs leading-normal-1.4",
    status: "text-xs font-semibold leading-normal-1.4",
  },
  variants: {
    isOpen: {
      true: { name: "text-flame-grill-black", address: "text-grey-70", status: "text-success-green" },
      false: { name: "text-grey-50", address: "text-grey-50", status: "text-grey-50" },
    },
  },
});

type OrderTypeTagProps = { label: string; available: boolean };

type RestaurantListItemCardProps = {
  name: string;
  address: string;
  /**
   * Shown as it comes, unit included: "1.2 km".
   */
  distance?: string;
  statusMessage?: string;
  /**
   * Affects the look only: a closed restaurant can still be pressed.
   */
  isOpen?: boolean;
  /**
   * Labels serve as React keys, so they must differ within a row. `memo` compares by reference, so
   * a new array on every render makes the row render again.
   */
  orderTypes?: readonly OrderTypeTagProps[];
  /**
   * Keep the same function between renders too, or `memo` saves nothing.
   */
  onPress: () => void;
  testID?: string;
};

/** One row of the restaurant finder. */
export const RestaurantListItemCard = memo(function RestaurantListItemCard({
  name,
  address,
  distance = "",
  statusMessage = "",
  isOpen = true,
  orderTypes = [],
  onPress,
  testID,
}: RestaurantListItemCardProps) {
  const Marker = isOpen ? icons.galbo : icons.galboGrey;
  // `look.name` takes `flex-1` below, so that the name fills the line and the distance sits at its
  // end.
  const look = texts({ isOpen });
  return (
    <Pressable
      accessibilityLabel={[name, address, distance, statusMessage].join(", ")}
      accessibilityRole="button"
      className="mx-4 flex-row items-start gap-3 border-b border-warm-white-3 py-4"
      onPress={onPress}
      testID={testID}
    >
      <Marker />
      <View className="flex-1 gap-1">
        <View className="flex-row items-center gap-3">
          <Text className={look.name({ className: "flex-1" })} numberOfLines={1}>
            {name}
          </Text>
          {!!distance && <Text className="text-xs text-grey-70">{distance}</Text>}
        </View>
        {!!address && (
          <Text className={look.address()} numberOfLines={2}>
            {address}
          </Text>
        )}
        {!!statusMessage && <Text className={look.status()}>{statusMessage}</Text>}
        {orderTypes.length > 0 && (
          <View className="mt-1 flex-row flex-wrap gap-[7px]">
            {orderTypes.map((orderType) => (
              <OrderTypeTag key={orderType.label} {...orderType} />
            ))}
          </View>
        )}
      </View>
    </Pressable>
  );
});

/**
 * The mark differs in shape as well as colour, so availability does not hang on telling green from
 * red.
 */
function OrderTypeTag({ label, available }: OrderTypeTagProps) {
  const Mark = available ? icons.tick : icons.cross;
  return (
    <View className="flex-row items-center gap-1 rounded bg-warm-white-3 px-2 py-1">
      <Text className="text-xs font-semibold">{label}</Text>
      <Mark fill={available ? colors.goGreen : colors.primaryRed} height={16} width={16} />
    </View>
  );
}

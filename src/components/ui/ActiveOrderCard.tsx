import { View } from "react-native";
import { Button } from "./Button";
import { type IconName, icons } from "./icons";
import { OrderCard, type OrderCardLine } from "./OrderCard";
import { Text } from "./Text";

type ActiveOrderCardProps = {
  title: string;
  price: string;
  date: string;
  icon?: IconName;
  /** Lines that tell when and where the guest gets it. */
  details?: readonly string[];
  items?: readonly OrderCardLine[];
  /** With it, the card has a "Track" button. */
  onTrack?: () => void;
  testID?: string;
};

/** An order that is on its way. */
export function ActiveOrderCard({
  title,
  price,
  date,
  icon = "deliveryScooter",
  details = [],
  items = [],
  onTrack,
  testID,
}: ActiveOrderCardProps) {
  const Mark = icons[icon];
  return (
    <OrderCard
      items={items}
      renderHeader={(detailsLink) => (
        <>
          <View className="size-[47px] items-center justify-center">
            <Mark height={40} width={40} />
          </View>
          {/* Where the title has no room beside the button, the button goes below. */}
          <View className="flex-1 flex-row flex-wrap items-start gap-2">
            <View className="shrink grow items-start gap-1">
              <Text className="max-w-full text-sm font-semibold" numberOfLines={1}>
                {title}
              </Text>
              <Text className="text-sm">
                {price}
                <Text className="text-grey-70">{price && date ? ` / ${date}` : date}</Text>
              </Text>
              {details.map((detail) => (
                <Text className="text-sm" key={detail}>
                  {detail}
                </Text>
              ))}
              {items.length > 0 && detailsLink}
            </View>
            {onTrack && (
              <Button onPress={onTrack} size="compact" testID={testID && `${testID}-track`}>
                Track
              </Button>
            )}
          </View>
        </>
      )}
      testID={testID}
    />
  );
}

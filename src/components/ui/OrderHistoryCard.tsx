/*
 * Draws a past order on top of `OrderCard`, which holds the open or closed state and decides when
 * the lines, and what stands under them, are seen. `OrderHistoryCard` builds the header around the
 * link that `OrderCard` hands back, and gives the totals and the delivery row as children. Sums
 * arrive as ready text and go to `Totals` through the rest props; nothing is added up here.
 */
import { View } from "react-native";
import { addThousandsSeparators } from "@/formatters";
import { Button } from "./Button";
import { icons } from "./icons";
import { OrderCard, type OrderCardExpansion, type OrderCardLine } from "./OrderCard";
import { ProductThumbnail } from "./ProductThumbnail";
import { Text } from "./Text";
import { TextLink } from "./TextLink";

type TotalsProps = {
  /** Before points. */
  subtotal?: string | null;
  /**
   * Seen only in the row of `zestaPoints`, and not when it is 0. 1050 reads `1,050pts`.
   */
  pointsSpent?: number | null;
  /** What the spent points were worth: "$5.00". */
  zestaPoints?: string | null;
  /**
   * Drawn as given: it is not worked out from the subtotal and the points.
   */
  total?: string | null;
  /**
   * The stem of the ids inside: `card` gives `card-totals` and `card-subtotal`. Without it, the
   * parts get no id either.
   */
  testID?: string;
};

type OrderHistoryCardProps = TotalsProps &
  OrderCardExpansion & {
    /**
     * When it is missing or empty, a blank tile stands in the picture's place.
     */
    imageUri?: string | null;
    /** The products' names in one text. */
    itemsPreview: string;
    /**
     * Ready text, shown as given.
     */
    date: string;
    /**
     * Left out, it counts as empty. The card then unfolds to nothing, not even the totals, because
     * `OrderCard` draws its children only when there is at least one line.
     */
    items?: readonly OrderCardLine[];
    /** Given for an order that the delivery partner brought. */
    deliveryInfo?: { trackingUrl?: string | null } | null;
    /** With it, the card has a "Reorder" button. */
    onReorder?: () => void;
    /** The button shows that it is at work. */
    isReordering?: boolean;
    /**
     * Adds the link to the delivery row, so it has no effect without `deliveryInfo`. The card does
     * not read `trackingUrl` itself; opening it is left to the caller.
     */
    onViewDeliveryDetails?: () => void;
    /** Without sign or unit. */
    pointsEarned?: string | null;
  };

/** A past order. */
export function OrderHistoryCard({
  imageUri,
  itemsPreview,
  date,
  items = [],
  deliveryInfo,
  onReorder,
  isReordering,
  onViewDeliveryDetails,
  pointsEarned,
  startsExpanded,
  onExpandedChange,
  testID,
  ...totals
}: OrderHistoryCardProps) {
  // After the destructuring, `totals` holds just the four fields for the sums. A new prop has to
  // be taken out by name as well, or it ends up in `Totals`. `testID` is named because both
  // `OrderCard` and `Totals` need it. `startsExpanded` becomes the first value of a state in
  // `OrderCard`, so changing it later does not open or close the card.
  return (
    <OrderCard
      items={items}
      onExpandedChange={onExpandedChange}
      renderHeader={(detailsLink) => (
        <>
          {imageUri ? (
            <ProductThumbnail
              className="rounded-lg bg-warm-white-3"
              image={imageUri}
              size={80}
              testIDs={{ image: testID && `${testID}-image` }}
            />
          ) : (
            <View className="size-20 rounded-lg bg-warm-white-3" />
          )}
          <View className="flex-1 gap-1">
            <Text className="text-sm font-semibold" numberOfLines={2}>
              {itemsPreview}
            </Text>
            <Text className="text-sm text-grey-50">{date}</Text>
            {!!pointsEarned && (
              <View className="flex-row items-center gap-1.5" testID={testID && `${testID}-points-earned`}>
                <icons.duredorivuLogoMini height={18} width={24} />
                <Text className="shrink text-sm font-bold text-customer-rewards-3">+{pointsEarned} pts</Text>
              </View>
            )}
            <View className="mt-1 flex-row flex-wrap items-center justify-between gap-2">
              {detailsLink}
              {onReorder && (
                <Button
                  loading={isReordering}
                  onPress={onReorder}
                  size="compact"
                  testID={testID && `${testID}-reorder`}
                  variant="secondary"
                >
                  Reorder
                </Button>
              )}
            </View>
          </View>
        </>
      )}
      startsExpanded={startsExpanded}
      testID={testID}
    >
      <Totals {...totals} testID={testID} />
      {deliveryInfo && (
        <View className="flex-row flex-wrap items-center justify-center gap-2 border-t border-warm-white-3 py-4">
          <icons.deliveryScooter height={24} width={24} />
          <Text className="text-sm font-semibold">Delivery by UBER</Text>
          {onViewDeliveryDetails && (
            <TextLink onPress={onViewDeliveryDetails} testID={testID && `${testID}-delivery-link`}>
              Delivery details
            </TextLink>
          )}
        </View>
      )}
    </OrderCard>
  );
}

/**
 * Draws a row for each sum that is given. The `!!` matters: a bare empty string or 0 would
 * otherwise be left as a child of a `View`, and React Native allows text only inside a `Text`. The
 * minus sign is added here, so `zestaPoints` comes without one.
 */
function Totals({ subtotal, pointsSpent, zestaPoints, total, testID }: TotalsProps) {
  // `pointsSpent` is not asked for, since it has no row of its own. Returning null keeps an empty
  // block, with its rule and padding, off the card.
  if (!subtotal && !zestaPoints && !total) return null;
  return (
    <View className="gap-2 border-t border-warm-white-3 py-4" testID={testID && `${testID}-totals`}>
      {!!subtotal && (
        <View className="flex-row gap-3" testID={testID && `${testID}-subtotal`}>
          <Text className="flex-1 text-sm">Subtotal</Text>
          <Text className="text-sm">{subtotal}</Text>
        </View>
      )}
      {!!zestaPoints && (
        <View className="flex-row gap-3" testID={testID && `${testID}-zesta-points`}>
          <View className="flex-1 flex-row flex-wrap gap-x-2">
            <Text className="shrink text-sm font-semibold">Zesta-Perks Points</Text>
            {!!pointsSpent && (
              <Text className="text-sm text-grey-70">{addThousandsSeparators(pointsSpent)}pts</Text>
            )}
          </View>
          <Text className="text-sm text-customer-rewards-3">-{zestaPoints}</Text>
        </View>
      )}
      {!!total && (
        <View className="flex-row gap-3" testID={testID && `${testID}-total`}>
          <Text className="flex-1 text-lg font-bold">Total</Text>
          <Text className="text-lg font-bold">{total}</Text>
        </View>
      )}
    </View>
  );
}

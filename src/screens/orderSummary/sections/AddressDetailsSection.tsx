/*
 * Shows the restaurant and, for a delivery, the destination and its notes. Both addresses go
 * through formatAddress, which skips absent parts, so a partly filled one still reads well. The
 * tracking link depends on its URL alone, not on the order type; a press is recorded first and
 * then handed to openOutside.
 */
import { Body, Box, LinkButton } from "@/components/legacy";
import { Icon } from "@/components/ui/Icon";
import type { IconName } from "@/components/ui/icons";
import { ANALYTICS_EVENTS, ORDER_TYPES, type OrderType } from "@/constants";
import { analytics } from "@/services/analytics";
import { openOutside } from "@/services/links";
import { Section, SectionHeading } from "./Section";

/**
 * Null, missing and empty parts are treated alike: formatAddress filters them all out.
 */
type Address = Partial<Record<"address1" | "suburb" | "state" | "postcode", string | null>>;

type AddressDetailsSectionProps = {
  restaurant: { name: string; address?: Address | null } | null | undefined;
  deliveryAddress?: Address | null;
  deliveryNotes?: string | null;
  deliveryTrackingUrl?: string | null;
  orderType: OrderType | null;
};

/** Where the order comes from and where it goes. What isn't known has no row. */
export function AddressDetailsSection({
  restaurant,
  deliveryAddress,
  deliveryNotes,
  deliveryTrackingUrl,
  orderType,
}: AddressDetailsSectionProps) {
  // A null order type counts as no delivery: the title reads "Pickup From", and the destination
  // and notes stay hidden even if they are passed.
  const isDelivery = orderType === ORDER_TYPES.DELIVERY;
  const destination = formatAddress(deliveryAddress, "postcode");

  // Takes the URL as an argument because the check in the markup has narrowed it to a string,
  // while the prop itself may be null.
  function handleTrack(url: string): void {
    analytics.track(ANALYTICS_EVENTS.ORDER_DELIVERY_TRACKING_OPENED);
    openOutside(url);
  }

  return (
    <Section>
      <SectionHeading title={isDelivery ? "Delivery Details" : "Pickup From"}>
        {!!deliveryTrackingUrl && (
          <LinkButton onPress={() => handleTrack(deliveryTrackingUrl)} title="Track order" />
        )}
      </SectionHeading>
      {restaurant && (
        <DetailItem
          icon="galbo"
          numberOfLines={1}
          subtext={formatAddress(restaurant.address, "state")}
          text={restaurant.name}
        />
      )}
      {isDelivery && !!destination && <DetailItem icon="location" numberOfLines={1} text={destination} />}
      {isDelivery && !!deliveryNotes && <DetailItem icon="orders" text={deliveryNotes} />}
    </Section>
  );
}

/**
 * numberOfLines limits the main text only. The notes come without it and wrap in full; a subtext
 * is held to one line.
 */
type DetailItemProps = { icon: IconName; text: string; subtext?: string; numberOfLines?: number };

function DetailItem({ icon, text, subtext, numberOfLines }: DetailItemProps) {
  return (
    <Box alignItems="center" flexDirection="row" mt={1}>
      <Box aria-hidden mr={1}>
        <Icon name={icon} />
      </Box>
      <Box flex={1}>
        <Body numberOfLines={numberOfLines} variant={3}>
          {text}
        </Body>
        {!!subtext && (
          <Body color="grey600" numberOfLines={1} variant={4}>
            {subtext}
          </Body>
        )}
      </Box>
    </Box>
  );
}

/** "1 Main St, Carlton VIC", or with the postcode at the end. */
function formatAddress(address: Address | null | undefined, ending: "state" | "postcode"): string {
  // The place is joined first, so that a missing part leaves no stray space or comma: suburb
  // "Carlton" and state "VIC" without address1 give "Carlton VIC", and address1 alone gives just
  // "1 Main St". With no parts the result is empty, which the rows above take as nothing to show.
  const place = [address?.suburb, address?.[ending]].filter(Boolean).join(" ");
  return [address?.address1, place].filter(Boolean).join(", ");
}

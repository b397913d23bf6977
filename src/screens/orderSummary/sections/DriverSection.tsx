/*
 * Shows who brings the order, what they are doing and a button to ring them. The state picks the
 * line from DRIVER_LINES; the name and the button don't depend on it. MapSection stands apart and
 * takes no data.
 */
import { Body, Box, LinkButton } from "@/components/legacy";
import { Icon } from "@/components/ui/Icon";
import { DELIVERY_ORDER_STATES } from "@/constants";
import { openOutside } from "@/services/links";
import type { UiState } from "../orderProgress";
import { Section } from "./Section";

/**
 * Partial, as the states before the pick-up and after the delivery have no line: the lookup gives
 * undefined and no text is drawn.
 */
const DRIVER_LINES: Partial<Record<UiState, string>> = {
  [DELIVERY_ORDER_STATES.PICKING_UP_ORDER]: "Picking up from Ardel’s",
  [DELIVERY_ORDER_STATES.DELIVERING_ORDER]: "On their way to meet you",
  [DELIVERY_ORDER_STATES.ORDER_ALMOST_DELIVERED]: "Has arrived at your address",
};

type DriverSectionProps = { driverName: string | null; driverPhone: string | null; uiState: UiState };

/**
 * An empty name also becomes "Delivery Driver", which ?? would not do. Without a phone number
 * there is no call button. The name may shrink, so that a long one wraps instead of pushing the
 * button out of the row.
 */
export function DriverSection({ driverName, driverPhone, uiState }: DriverSectionProps) {
  const line = DRIVER_LINES[uiState];
  return (
    <Section alignItems="center" flexDirection="row">
      <Box
        alignItems="center"
        aria-hidden
        bg="black"
        borderColor="neonTeal400"
        borderRadius={24}
        borderWidth={2}
        height={48}
        justifyContent="center"
        width={48}
      >
        <Icon fill="white" height={32} name="avatar" width={32} />
      </Box>
      <Box flex={1} ml={1}>
        <Box flexDirection="row" justifyContent="space-between">
          <Body fontWeight="600" mr={1} style={{ flexShrink: 1 }} variant={3}>
            {driverName || "Delivery Driver"}
          </Body>
          {!!driverPhone && (
            <LinkButton onPress={() => openOutside(`tel:${driverPhone}`)} title="Call driver" />
          )}
        </Box>
        {!!line && (
          <Body color="grey600" variant={4}>
            {line}
          </Body>
        )}
      </Box>
    </Section>
  );
}

/** Only a gap: the courier's own page shows where the driver is. */
export function MapSection() {
  return <Box mt={1} />;
}

/*
 * Heads the screen of a delivery with its arrival, a progress bar and a line of text. uiState
 * drives them all: it is the index of the current bar as well as the key of STATE_LINES, so the
 * numbers in DELIVERY_ORDER_STATES have to follow the order of the steps.
 */
import { Body } from "@/components/legacy";
import { DELIVERY_ORDER_STATES } from "@/constants";
import { userPreferenceTime } from "@/time/dateTime";
import type { UiState } from "../orderProgress";
import { ProgressBar } from "./ProgressBar";
import { Figure, Section } from "./Section";

/**
 * A state without an entry would not compile. The almost delivered one is empty because the figure
 * above then reads "Arrived!".
 */
const STATE_LINES: Record<UiState, string> = {
  [DELIVERY_ORDER_STATES.UNKNOWN]: "Order state unknown",
  [DELIVERY_ORDER_STATES.AWAITING_ORDER_STATE]: "Creating your order …",
  [DELIVERY_ORDER_STATES.PREPARING_ORDER]: "Preparing your order …",
  [DELIVERY_ORDER_STATES.PICKING_UP_ORDER]: "Your order is being picked up",
  [DELIVERY_ORDER_STATES.DELIVERING_ORDER]: "Your order is on its way!",
  [DELIVERY_ORDER_STATES.ORDER_ALMOST_DELIVERED]: "",
  [DELIVERY_ORDER_STATES.ORDER_DELIVERED]: "Your order has been delivered!",
};

/** An empty line keeps its height, so that the page under it stays where it is. */
export const STATE_LINE_HEIGHT = 22;

type DeliveryHeaderSectionProps = {
  estimatedDeliveryTime: Date | null;
  uiState: UiState;
  uses24HourClock?: boolean;
};

export function DeliveryHeaderSection({
  estimatedDeliveryTime,
  uiState,
  uses24HourClock = false,
}: DeliveryHeaderSectionProps) {
  const time = estimatedDeliveryTime && userPreferenceTime(estimatedDeliveryTime, uses24HourClock);
  // "Arrived!" shows even if there was no estimate; in the other states a null time leaves the
  // figure out.
  const arrival = uiState === DELIVERY_ORDER_STATES.ORDER_ALMOST_DELIVERED ? "Arrived!" : time;
  // With five bars, a state of 5 or more fills them all, and a negative one fills none.
  return (
    <Section aria-live="polite" mt={0}>
      {!!arrival && <Figure label="Estimated Arrival" value={arrival} />}
      <ProgressBar currentBar={uiState} totalBars={5} />
      <Body lineHeight={STATE_LINE_HEIGHT} style={{ minHeight: STATE_LINE_HEIGHT }} variant={3}>
        {STATE_LINES[uiState]}
      </Body>
    </Section>
  );
}

/*
 * Heads the screen of an order that isn't delivered: a title over confetti, then a figure and
 * perhaps a notice. describeOrder picks the label, value and notice, trying dine-in first, then a
 * pick-up as soon as possible, then the status and time. The component keeps just one thing
 * itself, the last known pick-up type.
 */
import { useState } from "react";
import { Alert, Box, H3 } from "@/components/legacy";
import { Confetti } from "@/components/orders/Confetti";
import {
  ALERT_TYPES,
  type AlertType,
  ESTIMATED_DELIVERY_TIME,
  ORDER_TYPES,
  ORDER_UPDATE_STATUS,
  type OrderType,
  SCHEDULE_TYPES,
} from "@/constants";
import { userPreferenceTime } from "@/time/dateTime";
import { Figure, Section } from "./Section";

/**
 * Shared by the box and the confetti: the confetti is placed absolutely and gives the box no
 * height of its own.
 */
const PICTURE_HEIGHT = 220;

type Notice = { type: AlertType; text: string };

const AT_THE_TABLE: Notice = {
  type: ALERT_TYPES.INFO,
  text: "We will bring your Ardel’s to your table as soon as it's ready to enjoy",
};
const SOON: Notice = { type: ALERT_TYPES.INFO, text: ESTIMATED_DELIVERY_TIME.PICK_UP };
const READY: Notice = { type: ALERT_TYPES.SUCCESS, text: "Your order is ready for pickup" };

type NonDeliveryHeaderSectionProps = {
  pickupTime?: Date | null;
  orderPickupType?: string | null;
  status: string;
  orderType: OrderType;
  table?: string | null;
  uses24HourClock?: boolean;
};

export function NonDeliveryHeaderSection({ orderPickupType, ...order }: NonDeliveryHeaderSectionProps) {
  // The pick-up type goes with the confirmation, which is cleared while this is shown.
  const [lastPickupType, setLastPickupType] = useState(orderPickupType);
  // Setting state while rendering makes React render again at once, before the children are drawn.
  // The comparison keeps this from looping, and the first check keeps the old type when the prop
  // turns null or undefined.
  if (orderPickupType && orderPickupType !== lastPickupType) setLastPickupType(orderPickupType);
  const { label, value, notice } = describeOrder(order, lastPickupType === SCHEDULE_TYPES.ASAP);

  return (
    <>
      <Box alignItems="center" justifyContent="center" minHeight={PICTURE_HEIGHT}>
        <Box position="absolute" width="80%">
          <Confetti height={PICTURE_HEIGHT} />
        </Box>
        <H3 textAlign="center">{`${order.orderType === ORDER_TYPES.PICK_UP ? "Pickup" : "Dine-in"} order\nconfirmed`}</H3>
      </Box>
      <Section mt={0}>
        <Figure label={label} value={value} />
        {notice && <Alert mt={1} {...notice} />}
      </Section>
    </>
  );
}

function describeOrder(
  { orderType, pickupTime, status, table, uses24HourClock = false }: NonDeliveryHeaderSectionProps,
  isAsap: boolean,
): { label: string; value: string; notice?: Notice } {
  // Status and time play no part for dine-in. Without a table the value is empty, and Figure draws
  // the label alone.
  if (orderType === ORDER_TYPES.DINE_IN) {
    return { label: "Ordered for", value: table ? `Table ${table}` : "", notice: AT_THE_TABLE };
  }
  const isPickUp = orderType === ORDER_TYPES.PICK_UP;
  // Has to come before the status is read: an ASAP pick-up keeps this notice even when the kitchen
  // has served it.
  if (isPickUp && isAsap) return { label: "Order for", value: "Pick up", notice: SOON };

  const notice = status === ORDER_UPDATE_STATUS.SERVED_BY_KITCHEN ? READY : undefined;
  // The notice doesn't depend on the time: a served pick-up without one still gets READY, under
  // "Order status".
  if (!isPickUp || !pickupTime) return { label: "Order status", value: "", notice };
  return { label: "Estimated delivery time", value: userPreferenceTime(pickupTime, uses24HourClock), notice };
}

/*
 * Shows the ordered items under a heading with a button for the details. The flag goes to
 * OrderItemList as showChoices, so hiding takes away the chosen options alone: names, quantities
 * and prices stay.
 */
import { useState } from "react";
import { Body, LinkButton } from "@/components/legacy";
import { OrderItemList, type orderItemPropTypes } from "./OrderItemList";
import { Section, SectionHeading } from "./Section";

type OrderSummarySectionProps = { orderItems: readonly orderItemPropTypes[]; orderId?: string };

export function OrderSummarySection({ orderItems, orderId }: OrderSummarySectionProps) {
  // Kept here only, so a section that is mounted anew starts with the details shown.
  const [showsDetails, setShowsDetails] = useState(true);
  return (
    <Section>
      <SectionHeading title="Order Summary">
        <LinkButton
          onPress={() => setShowsDetails(!showsDetails)}
          title={`${showsDetails ? "Hide" : "View"} details`}
        />
      </SectionHeading>
      {!!orderId && (
        <Body color="grey600" testID="order-reference" variant={5}>
          #{orderId}
        </Body>
      )}
      <OrderItemList orderItems={orderItems} showChoices={showsDetails} />
    </Section>
  );
}

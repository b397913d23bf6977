/*
 * Checks the summary's whole text for the order types, in both spellings.
 */
import { render, screen } from "@testing-library/react-native";
import { OrderSettingSummary } from "./OrderSettingSummary";

// The texts are joined without spaces. An empty time adds nothing, where a missing one adds
// `ASAP`.
test.each([
  { props: {}, reads: "Southbank1 River RdPick upASAP" },
  { props: { orderType: "pickup", scheduleTime: "" }, reads: "Southbank1 River RdPick up" },
  { props: { orderType: "dine-in", tableNumber: "12" }, reads: "Southbank1 River RdDine inTable 12" },
  { props: { orderType: "dinein", scheduleTime: "6 pm" }, reads: "Southbank1 River RdDine inTable" },
  {
    props: { orderType: "delivery", deliveryAddress: { street: "5 Hill St", suburb: "Kew" } },
    reads: "5 Hill StKewDeliveryASAP",
  },
  { props: { orderType: "delivery", scheduleTime: "6 pm" }, reads: "Delivery6 pm" },
] as const)("$props reads '$reads'", async ({ props, reads }) => {
  // The restaurant is passed in all cases, so the delivery ones also prove that it is left out.
  await render(
    <OrderSettingSummary
      restaurantAddress="1 River Rd"
      restaurantName="Southbank"
      testID="card"
      {...props}
    />,
  );
  expect(screen.getByTestId("card")).toHaveTextContent(reads);
});

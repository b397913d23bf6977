import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { paymentStandIn } from "@/platform/payments/standIn";
import { analytics } from "@/services/analytics";
import type { Answer } from "../../../backend/steering";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestPayments } from "../../../testing/openTestPayments";
import { drawWithStores } from "../../../testing/openTestScreens";
import { arriveAt, choose, goBack, goTo, press } from "../../../testing/steps";

afterEach(() => jest.restoreAllMocks());

test("it shows the order with its gift, reports it, and only then empties the cart", async () => {
  const track = jest.spyOn(analytics, "track");
  const { addLine, stores } = await openTestPayments();
  await act(() => void addLine("1000701", { quantity: 3 }));
  await waitFor(() => expect(stores.CartStore.surpriseAndDelightIsEligible).toBe(true));
  await act(() => stores.CartStore.setSelectedGiftPlu("1000709"));
  await choose(/Ending 1111/);
  await press("Confirm");

  await screen.findByText("8 Items");
  await goBack();
  expect(stores.CartStore.isEmpty).toBe(true);
  expect(screen.getByTestId("order-details-card")).toHaveTextContent(/#274-1000.*Southbank.*Pick upASAP/);
  expect(screen.getByTestId("order-item-0")).toHaveTextContent(/Large Chips\$29\.80/);
  expect(screen.getByTestId("order-item-2")).toHaveTextContent(/Corn CobFREE.*Free gift/);
  expect(screen.getByText("Nice! You've added $4.47 to your balance.")).toBeOnTheScreen();
  expect(track.mock.calls.filter(([event]) => event === "Order Completed")).toMatchObject([
    ["Order Completed", { total: 44.65, time_to_purchase_seconds: 0 }],
  ]);
});

test("its prices and its points go by what was charged, though the prices rose while the bank was asking", async () => {
  const { server, stores } = await openTestPayments();
  await choose(/Ending 3336/);
  await press("Confirm");
  await screen.findByRole("button", { name: "Cancel Payment" });
  const placed = server.holdNext("CreateOrder");
  await act(() => paymentStandIn.press("Approve"));
  await placed.asked;
  server.world.restaurants[0]!.priceLevel = 120;
  await act(() => stores.MenuStore.refreshMenu());
  await waitFor(() => expect(stores.CartStore.totalPrices.cents).toBeGreaterThan(29_80));
  placed.release();

  expect(await screen.findByTestId("order-totals-section")).toHaveTextContent(
    /Subtotal\$29\.80.*Total\$29\.80/,
  );
  expect(screen.getByTestId("order-item-0")).toHaveTextContent(/Large Chips\$29\.80/);
  expect(screen.getByText("Nice! You've added $2.98 to your balance.")).toBeOnTheScreen();
});

test("it names the discount and the holiday's surcharge that lie between its lines and its total", async () => {
  const { stores } = await openTestPayments({ restaurantId: "145" });
  await act(async () => {
    await stores.OfferStore.loadOffers();
    stores.CartStore.updateOffer(stores.OfferStore.getOfferByHash("welcome")!);
  });
  await choose(/Ending 1111/);
  await press("Confirm");
  expect(await screen.findByTestId("order-totals-section")).toHaveTextContent(
    /^Subtotal\$29\.80Discount-\$5\.00Public holiday surcharge\$3\.72Total\$28\.52/,
  );
});

test("no balance from before the order passes for the new one", async () => {
  const { server } = await openTestPayments();
  await choose(/Ending 1111/);
  const profile = server.holdNext("getProfile");
  await press("Confirm");
  const tile = await screen.findByTestId("points-earned-banner");
  expect(tile).toHaveTextContent(/added \$2\.98 to your balance\.We'll show your new balance/);
  profile.release();
  await waitFor(() => expect(tile).toHaveTextContent(/You now have \$45\.48 off your next order/));
});

test.each<{ answer: Answer }>([
  { answer: {} },
  {
    answer: {
      data: { createOrder: { success: true, orderTotalSplitArray: [{ paymentType: "CREDIT_CARD" }] } },
    },
  },
])(
  "an order for later is confirmed with time and total, also where the answer lacks both: $answer",
  async (order) => {
    const { changeSettings, server } = await openTestPayments();
    server.answerNext("CreateOrder", order.answer);
    await act(() => changeSettings({ schedule: "SCHEDULED", time: "2026-03-05T13:30:00+11:00" }));
    await choose(/Ending 1111/);
    await press("Confirm");
    expect(await screen.findByTestId("order-details-card-time")).toHaveTextContent("1:30 pm");
    expect(screen.getByTestId("order-totals-section")).toHaveTextContent(/Total\$29\.80/);
  },
);

test("nothing is earned where points paid everything, though the balance fell while the answer was on its way", async () => {
  const { server, stores } = await openTestPayments();
  await fireEvent.press(screen.getByRole("switch"));
  const placed = server.holdNext("CreateOrder");
  await press("Confirm");
  await act(() => placed.asked);
  await act(() => stores.MemberStore.loadProfile());
  expect(stores.CartStore.pointsShareCents).toBe(29_80);
  placed.release();

  expect(await screen.findByTestId("order-totals-section")).toHaveTextContent(/-\$29\.80Total\$0\.00/);
  expect(screen.queryByTestId("points-earned-banner")).toBeNull();
});

test.each([{ before: "nothing" }, { before: "an order" }])(
  "opened by a push message after $before was placed, it goes back and leaves the cart alone",
  async ({ before }) => {
    const { addLine, CartStore, OrderStore, stores, submit } = await openTestCheckout();
    if (before === "an order") {
      await submit();
      OrderStore.finishOrder();
      OrderStore.closeConfirmation();
      CartStore.clear();
      addLine("1000702");
    }
    await drawWithStores(stores);
    await goTo("OrderConfirmation");
    await arriveAt("Home");
    expect(CartStore.itemCount).toBe(1);
  },
);

test("a session that ends while it is open doesn't take the order from it", async () => {
  const { stores } = await openTestPayments();
  await choose(/Ending 1111/);
  await press("Confirm");
  const details = await screen.findByTestId("order-details-card");
  await act(() => stores.loseSession());
  expect(details).toHaveTextContent(/#274-1000.*Southbank.*Pick upASAP/);

  await screen.unmount();
  expect(stores.OrderConfirmationState.isHeld).toBe(false);
});

test("outside the cart's sheet too, it shows an order that was placed after the session had ended", async () => {
  const { server, stores } = await openTestCheckout();
  await drawWithStores(stores);
  await goTo("Payments");
  await choose(/Ending 1111/);
  const placed = server.holdNext("CreateOrder");
  await press("Confirm");
  await act(() => placed.asked);
  await act(() => stores.loseSession());
  placed.release();

  expect(await screen.findByTestId("order-items-section")).toBeOnTheScreen();
  await goBack();
  expect(stores.OrderStore.needsScreen).toBe(false);
  expect(stores.OrderConfirmationState.isHeld).toBe(false);
});

test("a delivery is paid with its fee, and can be tracked from here", async () => {
  const { mia, stores } = await openTestPayments();
  await act(async () => {
    stores.OrderingContextStore.updateSettings({ orderType: "DELIVERY" });
    await stores.DeliveryStore.setDeliveryAddress(mia.addresses[0]!);
  });
  await waitFor(() => expect(screen.getByTestId("checkout-delivery")).toHaveTextContent(/^Delivery\$\d/));
  await choose(/Ending 1111/);
  await screen.findByRole("button", { name: "Confirm", disabled: false });
  const total = stores.CartStore.totalPrices.formattedPrice;
  expect(screen.getByTestId("checkout-total")).toHaveTextContent(`Total${total}`);
  await press("Confirm");

  await screen.findByRole("button", { name: "Track your order" });
  expect(screen.getByTestId("order-details-card-time")).toHaveTextContent(/^12:\d\d pm$/);
  expect(screen.getByTestId("order-totals-section")).toHaveTextContent(
    /^Subtotal\$32\.80Delivery\$4\.95Total\$37\.75/,
  );
  expect(`$${mia.orders[0]?.orderTotal?.toFixed(2)}`).toBe(total);
});

test("it lists what was ordered, though a sign-out emptied the cart while the order was on its way", async () => {
  const { server, stores } = await openTestPayments();
  await choose(/Ending 1111/);
  const placed = server.holdNext("CreateOrder");
  await press("Confirm");
  await act(() => placed.asked);
  await act(() => stores.clearSessionData());
  placed.release();

  expect(await screen.findByTestId("order-items-section")).toHaveTextContent(/^4 Items.*Large Chips/);
  expect(screen.getByTestId("order-totals-section")).toHaveTextContent(/^Subtotal\$29\.80Total\$29\.80/);
});

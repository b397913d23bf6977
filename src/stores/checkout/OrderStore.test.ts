import { when } from "mobx";
import {
  aCheckout,
  addressInCarlton,
  aGiftCard,
  aSurcharge,
  type CheckoutParts,
} from "../../../testing/builders/checkout";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestOrder } from "../../../testing/openTestOrder";
import type { OrderStage, OrderStatus } from "../../constants";

const BURGER = "1000401";

const freeDeliveryGift = { selectedGiftPlu: "__FREE_DELIVERY__", surpriseAndDelightIsEligible: true };

test.each<{ order: CheckoutParts; delivery: string | null; payable: number }>([
  { order: {}, delivery: null, payable: 1290 },
  { order: { cart: { surcharges: [aSurcharge(194)] }, offer: {} }, delivery: null, payable: 984 },
  { order: { fulfilment: { type: "DELIVERY" } }, delivery: "TBC", payable: 1290 },
  { order: { fulfilment: { type: "DELIVERY" }, deliveryFee: 499 }, delivery: "$4.99", payable: 1789 },
  {
    order: { cart: freeDeliveryGift, fulfilment: { type: "DELIVERY" }, deliveryFee: 499 },
    delivery: "$0.00",
    payable: 1290,
  },
  {
    order: {
      cart: { ...freeDeliveryGift, surpriseAndDelightIsEligible: false },
      fulfilment: { type: "DELIVERY" },
      deliveryFee: 499,
    },
    delivery: "$4.99",
    payable: 1789,
  },
  {
    order: { cart: freeDeliveryGift, fulfilment: { type: "CATERING_DELIVERY" }, deliveryFee: 499 },
    delivery: "$4.99",
    payable: 1789,
  },
])("$order is delivered for $delivery and costs $payable cents", ({ order, delivery, payable }) => {
  const { OrderStore } = aCheckout(order);
  expect(OrderStore.formattedDeliveryCost).toBe(delivery);
  expect(OrderStore.payableTotal.cents).toBe(payable);
});

describe("what keeps the guest from checking out", () => {
  const errors = [
    { id: "1", template: "Sold out", path: "/orderItems" },
    { id: "2", template: "Sold out", path: "/orderItems" },
    { id: "3", template: "Sold out", path: "/offers" },
  ];

  test("is told once, about the lines and about the whole order", () => {
    const { OrderStore } = aCheckout({ cart: { errors } });
    expect(OrderStore.allErrors).toEqual([
      { id: "1", message: "Sold out", type: "item" },
      { id: "3", message: "Sold out", type: "standard" },
    ]);
  });

  test.each<{ order: CheckoutParts; id: string }>([
    { order: { fulfilment: { type: "PICK_UP", restaurantId: undefined } }, id: "no-restaurant" },
    { order: { restaurant: { orderingEnabled: false } }, id: "restaurant-status" },
    { order: { fulfilment: { type: "DELIVERY" } }, id: "no-delivery-address" },
  ])("is first that the order leads nowhere: $id", ({ order, id }) => {
    const { OrderStore } = aCheckout({ cart: { errors }, ...order });
    expect(OrderStore.allErrors).toEqual([expect.objectContaining({ id })]);
  });
});

test("a wallet pays what the gift card leaves", () => {
  const { OrderStore } = aCheckout({
    cart: { payment: { giftCard: aGiftCard(10) }, paymentTypes: ["GOOGLE_PAY", "GIFT_CARD"] },
    deliveryFee: 499,
    fulfilment: { type: "DELIVERY" },
    offer: { discountAmount: 1 },
    orderItems: [{ quantity: 2 }],
  });
  expect(OrderStore.orderSummaryForGooglePay).toEqual({ price: "19.79" });
  expect(OrderStore.orderSummaryForApplePay).toEqual([
    { name: "2 x Zesta Burger", price: 25.8 },
    { name: "Delivery Fee", price: 4.99 },
    { name: "Offers", price: -1 },
    { name: "Ardel's", price: 19.79 },
  ]);
});

test("a refused payment says why until the guest has seen it", () => {
  const { CartStore, OrderStore } = aCheckout();
  OrderStore.handlePaymentError({ message: "Card declined" });
  expect(OrderStore.status).toBe("PAYMENT_ERROR");
  expect(CartStore.payment.errorMessage).toBe("Card declined");

  OrderStore.dismissPaymentError();
  expect(OrderStore.status).toBe("NEW");
  expect(CartStore.payment.errorMessage).toBeUndefined();
});

test.each<{ status: OrderStage; cancelled: OrderStatus; failed: OrderStatus }>([
  { status: "PAYMENT_CHALLENGED", cancelled: "NEW", failed: "PAYMENT_ERROR" },
  { status: "PAYMENT_ACTION_REQUIRED", cancelled: "NEW", failed: "PAYMENT_ERROR" },
  { status: "PAYMENT_ANSWERED", cancelled: "PAYMENT_CHALLENGED", failed: "PAYMENT_CHALLENGED" },
  { status: "PROCESSING", cancelled: "PROCESSING", failed: "PROCESSING" },
  { status: "SUBMITTED", cancelled: "SUBMITTED", failed: "SUBMITTED" },
])("a payment step that ends badly during $status", ({ status, cancelled, failed }) => {
  const { OrderStore } = aCheckout();
  OrderStore.setStatus(status);
  OrderStore.handlePaymentChallengeCancellation();
  expect(OrderStore.status).toBe(cancelled);
  OrderStore.setStatus(status);
  OrderStore.handlePaymentChallengeError();
  expect(OrderStore.status).toBe(failed);
});

describe("after a confirmed order", () => {
  async function openAfterOrder(settings: Parameters<typeof openTestOrder>[0] = {}) {
    const app = await openTestOrder(settings);
    const { CartStore, OrderConfirmationState, OrderStore } = app.stores;

    /** The order is placed, and the guest has seen so. */
    function confirm() {
      OrderStore.setStatus("SUBMITTED");
      OrderConfirmationState.update({ orderId: "order-1" });
      CartStore.clear();
    }
    return { ...app, confirm };
  }

  test("the next one can be placed right away", async () => {
    const { addLine, CartStore, mia, OrderStore, stores, submit } = await openTestCheckout();
    const { length: orderCount } = mia.orders;
    await submit();
    stores.OrderConfirmationState.firePurchaseEvent();
    CartStore.clear();
    addLine("1000701");
    OrderStore.startNextOrder();

    await CartStore.payment.setGiftCard("ARD1000001", "1111");
    CartStore.setSplitPaymentType("GIFT_CARD");
    await when(() => CartStore.loading);
    await when(() => CartStore.allowCreateOrder);
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders).toHaveLength(orderCount + 2);
    expect(mia.orders[0]).toMatchObject({ orderItems: [{ productId: "1000701", quantity: 1 }] });
  });

  test("the next one starts with what the guest has begun since", async () => {
    const { addLine, confirm, stores } = await openAfterOrder();
    confirm();
    await stores.DeliveryStore.setDeliveryAddress(addressInCarlton);
    stores.OrderingContextStore.setOrderType("DELIVERY");
    addLine(BURGER);

    stores.OrderStore.startNextOrder();
    expect(stores.OrderStore.status).toBe("NEW");
    expect(stores.OrderConfirmationState.orderId).toBeNull();
    expect(stores.CartStore.itemCount).toBe(1);
    expect(stores.OrderingContextStore.orderType).toBe("DELIVERY");
    expect(stores.DeliveryStore.deliveryAddress).toMatchObject({ street: addressInCarlton.street });
  });

  test("an empty cart starts from nothing", async () => {
    const { confirm, stores } = await openAfterOrder();
    confirm();
    const { cartId } = stores.CartStore;

    stores.OrderStore.startNextOrder();
    expect(stores.OrderStore.status).toBe("NEW");
    expect(stores.CartStore.cartId).not.toBe(cartId);
    expect(stores.OrderingContextStore.orderType).toBeUndefined();
  });

  test("the group is over, but not one that was opened since", async () => {
    const { changeSettings, OrderStore, stores, submit } = await openTestCheckout({ orderType: "DINE_IN" });
    const { GroupOrderStore, OrderingContextStore } = stores;
    await changeSettings({ tableNumber: "12" });
    await GroupOrderStore.createGroup({ name: "Friday lunch" });
    await submit();
    OrderStore.finishOrder();
    OrderStore.clearPlacedCart();
    expect(GroupOrderStore.isInGroup).toBe(false);
    expect(OrderingContextStore).toMatchObject({ isGeneral: true, fulfilment: { tableNumber: "12" } });

    await GroupOrderStore.createGroup({ name: "Friday dinner" });
    OrderStore.startNextOrder();
    expect(GroupOrderStore.name).toBe("Friday dinner");
  });
});

test("signing out leaves nothing of the order", async () => {
  const { addLine, stores } = await openTestOrder();
  const { CartStore, OrderingContextStore, OrderStore } = stores;
  addLine(BURGER);
  OrderStore.setStatus("PAYMENT_ERROR");

  stores.clearSessionData();
  expect(OrderStore.status).toBe("NEW");
  expect(CartStore.isEmpty).toBe(true);
  expect(OrderingContextStore.orderType).toBeUndefined();
});

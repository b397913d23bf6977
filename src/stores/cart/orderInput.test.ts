import { autorun } from "mobx";
import {
  aCheckout,
  addressInCarlton,
  aSurcharge,
  type CheckoutParts,
} from "../../../testing/builders/checkout";
import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";

test("a line is described by its unit price and its options in the menu's order", () => {
  const option = (name: string, sortOrder: number) =>
    anOptionRecord({ id: name, name, plu: `plu-${name}`, sortOrder, prices: { cents: 250, points: 0 } });
  const choices = [
    aChoiceRecord({ name: "Sides", options: [option("chips", 3)] }),
    aChoiceRecord({ name: "Extras", options: [option("cheese", 1), option("bacon", 2)] }),
  ];
  const { CartStore } = aCheckout({
    products: [aProductRecord({ id: "PICK_UP-112-1", choices })],
    orderItems: [
      {
        quantity: 2,
        choices: { Sides: [{ option: "chips" }], Extras: [{ option: "bacon" }, { option: "cheese" }] },
      },
    ],
  });
  const {
    orderItems: [line],
    orderTotal,
  } = CartStore.toOrderInput() ?? { orderItems: [] };
  expect(line).toMatchObject({ name: "Zesta Burger", productId: "PICK_UP-112-1", price: 1290, quantity: 2 });
  expect(line?.options.map(({ name }) => name)).toEqual(["cheese", "bacon", "chips"]);
  expect(line?.options[0]).toEqual({
    itemId: "plu-cheese",
    choiceId: "cheese",
    price: 250,
    quantity: 1,
    sortOrder: 1,
    name: "cheese",
    category: "Extras",
  });
  expect(orderTotal).toBe(2 * (1290 + 3 * 250));
});

test("a changed quantity leaves the other lines' descriptions as they are", () => {
  const { CartStore } = aCheckout({ orderItems: [{ id: "a" }, { id: "b" }] });
  const stop = autorun(() => CartStore.orderItemsToOrderInput);
  const before = CartStore.orderItemsToOrderInput;
  CartStore.incrementOrderItem({ id: "b" });

  const after = CartStore.orderItemsToOrderInput;
  expect(after[0]).toBe(before[0]);
  expect(after[1]).toMatchObject({ quantity: 2 });
  stop();
});

test.each<{ fulfilment: CheckoutParts["fulfilment"]; pickUpTime: string | null }>([
  { fulfilment: { type: "PICK_UP" }, pickUpTime: "ASAP" },
  { fulfilment: { type: "DINE_IN" }, pickUpTime: "ASAP" },
  { fulfilment: { type: "CATERING", cateringPickupDate: "2024-05-03" }, pickUpTime: null },
  {
    fulfilment: {
      type: "CATERING",
      cateringPickupDate: "2024-05-03",
      cateringPickupTime: "2024-05-01T12:30:00+10:00",
    },
    pickUpTime: "2024-05-03T02:30:00.000Z",
  },
])("the order for $fulfilment is due at $pickUpTime", ({ fulfilment, pickUpTime }) => {
  expect(aCheckout({ fulfilment }).CartStore.toOrderInput()).toMatchObject({ pickUpTime });
});

test("a scheduled pick-up is due at that time, as the device's clock shows it", () => {
  const time = "2024-05-03T12:30:00+10:00";
  const { CartStore } = aCheckout({ fulfilment: { type: "PICK_UP", schedule: "SCHEDULED", time } });
  const { pickUpTime } = CartStore.toOrderInput() ?? {};
  expect(pickUpTime).toMatch(/^2024-05-0\dT\d\d:\d\d:00\.000[+-]\d\d:\d\d$/);
  expect(Date.parse(pickUpTime ?? "")).toBe(Date.parse(time));
});

test("a cart with everything says everything, each request what it needs", () => {
  const { CartStore } = aCheckout({
    fulfilment: { type: "DINE_IN", tableNumber: "12" },
    offer: { hash: "offer-hash", plus: null },
    groupRole: "host",
    cart: {
      addCutlery: true,
      addZestaSauce: true,
      notes: "No onions",
      selectedGiftPlu: "2001",
      surcharges: [aSurcharge(194)],
      surpriseAndDelightCampaignId: "campaign-1",
      surpriseAndDelightIsEligible: true,
    },
  });
  const { cartId } = CartStore;
  const orderForSurcharges = {
    offers: [{ discountAmount: 500, hash: "offer-hash", offerPLUs: [] }],
    orderItems: CartStore.orderItemsToOrderInput,
    orderNotes: "No onions",
    addCutlery: true,
    addZestaSauce: true,
    addTomatoSauce: false,
    orderType: "DINE_IN",
    pickUpTime: "ASAP",
    receiptType: "NONE",
    restaurantId: "112",
    tableNumber: "12",
  };
  const order = {
    ...orderForSurcharges,
    company: "",
    orderTotal: 1290 - 500 + 194,
    surcharges: [{ type: "HOLIDAY_SURCHARGE", name: "Holiday", amount: 194 }],
    groupOrderDetails: { id: "group-1", inviteeName: null },
    surpriseAndDelightCampaignId: "campaign-1",
    selectedGiftPlu: "2001",
  };

  expect(CartStore.toOrderInput()).toEqual({ ...order, cartId });
  expect(CartStore.toValidateOrderInput()).toEqual({
    ...order,
    orderTotalSplitArray: [{ paymentType: "CREDIT_CARD", orderTotal: 984 }],
  });
  expect(CartStore.toCalculateSurchargesInput()).toEqual({
    ...orderForSurcharges,
    orderTotal: 790,
    orderTotalSplitArray: [{ paymentType: "CREDIT_CARD", orderTotal: 790 }],
  });
});

test("a group's guest orders at the host's expense, and without their offer", () => {
  const { CartStore } = aCheckout({ offer: { hash: "offer-hash" }, groupRole: { inviteeName: "Ben" } });
  expect(CartStore.toValidateOrderInput()).toMatchObject({
    groupOrderDetails: { id: "group-1", inviteeName: "Ben" },
    offers: [],
    orderTotalSplitArray: [{ paymentType: "GROUP_HOST", orderTotal: 1290 }],
  });
});

test("a gift goes along only while the cart has earned it", () => {
  const cart = { selectedGiftPlu: "2001", surpriseAndDelightCampaignId: "campaign-1" };
  const { selectedGiftPlu, surpriseAndDelightCampaignId } =
    aCheckout({ cart }).CartStore.toOrderInput() ?? {};
  expect([selectedGiftPlu, surpriseAndDelightCampaignId]).toEqual([undefined, undefined]);
});

test.each([
  { type: "DELIVERY" as const, extras: { quoteId: undefined, cateringHeadcount: undefined } },
  { type: "CATERING_DELIVERY" as const, extras: { quoteId: "quote-1", cateringHeadcount: 1 } },
])("an order for $type says where to and by whom", ({ type, extras }) => {
  const { CartStore } = aCheckout({ fulfilment: { type }, deliveryFee: 499 });
  expect(CartStore.toOrderInput()).toMatchObject({
    deliveryAddress: addressInCarlton,
    deliveryNotes: "Ring twice",
    deliveryProvider: "UBER",
    orderTotal: 1789,
    ...extras,
  });
});

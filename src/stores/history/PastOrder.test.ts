import { anOrderedItem, aPastOrderRecord } from "../../../testing/builders/history";
import { aChoiceRecord, aMenuRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestOrder } from "../../../testing/openTestOrder";
import type { PastOrderItem, PastOrderRecord } from "./PastOrder";
import { PastOrder } from "./PastOrder";

type Options = Parameters<typeof openTestOrder>[0];

/** A past order of somebody who is about to pick up at Southbank. */
async function openPastOrder(record: Partial<PastOrderRecord> = {}, options: Options = {}) {
  const app = await openTestOrder(options);
  return { ...app, order: new PastOrder(aPastOrderRecord(record), app.stores) };
}

const ordered = (productId: string, productName: string, item: Partial<PastOrderItem> = {}) =>
  anOrderedItem({ productId, productName, name: productName, ...item });
const option = (plu: string, name: string, price = 0, quantity = 1) => ({
  ...{ plu, name, price, quantity },
  uuid: plu,
  isRefundable: price > 0,
});

const burger = ordered("1000402", "Bacon + Cheese Burger", {
  quantity: 2,
  choices: [option("1000701", "Chips", 4, 2)],
});
const soldOut = ordered("1000207", "Thigh Bites");
const gone = ordered("9", "Turkey Roast", {
  price: 1.1,
  quantity: 3,
  choices: [option("8", "Gravy", 2.2, 2)],
});

describe("an ordered item", () => {
  test("has the options and energy of the menu, and the price that was paid", async () => {
    const { order } = await openPastOrder({ orderItems: [burger] });
    const [formatted] = order.formattedOrderItems;
    expect(formatted).toMatchObject({
      // Two for $15.45 with two chips for $4 each, which now cost $4.95.
      price: "$46.90",
      productQuantity: 2,
      productChoices: [{ choiceType: "Add a side", plu: "1000701", quantity: 2 }],
      formattedKilojoules: "2,970kJ",
    });
  });

  test("has its own energy, not that of a side", async () => {
    const side = { choices: [option("1000701", "Chips")] };
    const { order } = await openPastOrder({
      orderItems: [ordered("1000802", "Kids' Burger", side), ordered("1000451", "Classic Burger Meal", side)],
    });
    const energies = order.formattedOrderItems.map(({ formattedKilojoules }) => formattedKilojoules);
    expect(energies).toEqual(["1,060kJ", "2,240kJ"]);
  });

  test("reads as it was ordered when the menu lacks it", async () => {
    const { order } = await openPastOrder({ orderItems: [gone] });
    const [formatted] = order.formattedOrderItems;
    expect(formatted).toMatchObject({ price: "$16.50", productChoices: [{ name: "Gravy", quantity: 2 }] });
    expect(formatted?.product).toMatchObject({ name: "Turkey Roast", isAvailable: false });
    expect(order.isAvailableAtCurrentRestaurant).toBe(false);
  });

  test("follows the menu when it comes anew", async () => {
    const { order, stores } = await openPastOrder();
    const product = aProductRecord({
      id: "PICK_UP-274-1000402",
      name: "New Burger",
      prices: { cents: 1600, points: 160 },
    });
    stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ products: [product] }));
    expect(order.formattedOrderItems).toMatchObject([{ product: { name: "New Burger" }, price: "$15.45" }]);
  });

  test("spreads the same option over the choices that have it, and drops one that is gone", async () => {
    const { order, stores } = await openPastOrder({
      orderItems: [
        ordered("1000402", "Feast", {
          choices: [
            option("2001", "Chips"),
            option("9", "Gone"),
            option("2001", "Chips"),
            option("2001", "Chips"),
          ],
        }),
      ],
    });
    const side = (number: number) =>
      aChoiceRecord({
        id: `side${number}`,
        name: `Side ${number}`,
        options: [anOptionRecord({ id: `chips${number}` })],
      });
    const feast = aProductRecord({ id: "PICK_UP-274-1000402", choices: [side(1), side(2)] });
    stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ products: [feast] }));
    expect(order.formattedForCart[0]?.choices).toEqual({
      "Side 1": [{ option: "chips1", quantity: 1 }],
      "Side 2": [{ option: "chips2", quantity: 1 }],
    });
  });
});

describe("ordering again", () => {
  const lines = ({ CartStore }: Awaited<ReturnType<typeof openPastOrder>>["stores"]) =>
    CartStore.orderItems.map(({ isReorderItem, picks, product, quantity }) => ({
      name: product?.name,
      ...{ quantity, isReorderItem, options: picks.length },
    }));
  const burgerLine = { name: "Bacon + Cheese Burger", quantity: 2, isReorderItem: true, options: 1 };

  test("adds what the restaurant has, once, and names the rest", async () => {
    const { addLine, order, stores } = await openPastOrder({ orderItems: [soldOut, burger, gone] });
    addLine("1000101", { quantity: 3 });
    order.addOrderItemsToCart();
    expect(lines(stores)).toEqual([expect.objectContaining({ isReorderItem: false }), burgerLine]);
    expect(stores.AlertsStore.alerts).toMatchObject([
      {
        title: "Your order has been updated",
        dismissText: "Return to menu",
        body: "Some items were unable to be added as they're not available from your selected restaurant:\r\n\r\n\n      Thigh Bites\r\nTurkey Roast",
      },
      {
        title: "Your order has been updated",
        body: "These items were already in your cart, and are part of your order too:\r\n\r\n3 × Zesta-Zesta Chicken Paella",
      },
    ]);
  });

  test("names the picks that the restaurant doesn't offer, and shows them with the order", async () => {
    const choices = [option("1000701", "Chips"), option("1", "No Pickles"), option("2", "Rye Bun")];
    const { order, stores } = await openPastOrder({ orderItems: [{ ...burger, choices }] });
    expect(order.formattedOrderItems[0]?.productChoices.map(({ name }) => name)).toEqual([
      "Regular Chips",
      "No Pickles",
      "Rye Bun",
    ]);
    order.addOrderItemsToCart();
    expect(lines(stores)).toEqual([burgerLine]);
    expect(stores.AlertsStore.current?.body).toMatch(
      /^Please check: .*\r\nBacon \+ Cheese Burger: No Pickles, Rye Bun$/s,
    );
  });

  test("asks for what a dish needs where the history tells no picks, and leaves out what was ordered not once", async () => {
    const wings = ordered("1000205", "10 Wings", { choices: null });
    const { order, stores } = await openPastOrder({ orderItems: [{ ...burger, quantity: 0 }, wings] });
    order.addOrderItemsToCart();
    expect(lines(stores)).toMatchObject([{ name: "10 Wings", options: 0 }]);
    expect(stores.AlertsStore.alerts).toMatchObject([
      { body: expect.stringMatching(/\r\n10 Wings: Basting$/) },
    ]);
  });

  test.each([
    { orderType: "PICK_UP", isSold: false },
    { orderType: "DINE_IN", isSold: true },
  ] as const)("brings a beer to a Western Australian $orderType: $isSold", async ({ orderType, isSold }) => {
    const beer = ordered("1001202", "Pale Ale 330ml");
    const { changeSettings, order, stores } = await openPastOrder({ orderItems: [beer] });
    await stores.RestaurantStore.loadRestaurants();
    await changeSettings({ orderType, restaurantId: "201" });
    expect(order.isAvailableAtCurrentRestaurant).toBe(isSold);
    order.addOrderItemsToCart();
    expect(lines(stores)).toHaveLength(isSold ? 1 : 0);
  });

  test("changes nothing when the restaurant has nothing of it", async () => {
    const { addLine, order, stores } = await openPastOrder({ orderItems: [soldOut, gone] });
    addLine("1000101");
    order.addOrderItemsToCart();
    expect(lines(stores)).toHaveLength(1);
    expect(stores.AlertsStore.alerts).toHaveLength(0);
  });

  test("leaves catering, with what was in the cart for it", async () => {
    const { addLine, order, stores } = await openPastOrder(
      { orderItems: [burger] },
      { orderType: "CATERING" },
    );
    const { MenuStore, OrderingContextStore } = stores;
    await MenuStore.loadMenu({ restaurantId: "274", orderType: "PICK_UP" });
    addLine(MenuStore.menu!.products[0]!.plu!);
    order.addOrderItemsToCart();
    expect(OrderingContextStore.orderType).toBeUndefined();
    expect(MenuStore.isCateringMenu).toBe(false);
    expect(lines(stores)).toEqual([burgerLine]);
    expect(stores.AlertsStore.alerts).toMatchObject([
      { body: expect.stringMatching(/\r\n1 × Chicken Platter$/) },
    ]);
  });

  test.each(["CATERING", "CATERING_DELIVERY"] as const)(
    "a past order of type %s brings to a pick-up what that has too",
    async (orderType) => {
      const platter = ordered("3000001", "Chicken Platter");
      const mousse = ordered("1000902", "Chocolate Mousse", { quantity: 40 });
      const { order, stores } = await openPastOrder({ orderType, orderItems: [platter, mousse] });
      order.addOrderItemsToCart();
      expect(stores.OrderingContextStore).toMatchObject({ orderType: "PICK_UP", restaurantId: "274" });
      expect(stores.MenuStore.isCateringMenu).toBe(false);
      expect(lines(stores)).toMatchObject([{ name: "Chocolate Mousse", quantity: 40 }]);
      expect(stores.AlertsStore.alerts).toMatchObject([{ body: expect.stringMatching(/Chicken Platter$/) }]);
    },
  );

  test.each([
    { restaurantId: "274", orderType: "CATERING", chosen: "CATERING", keepsCart: true },
    { restaurantId: "274", orderType: "CATERING_DELIVERY", chosen: "CATERING_DELIVERY", keepsCart: true },
    { restaurantId: "187", orderType: "CATERING", chosen: undefined, keepsCart: false },
  ] as const)("$orderType for a party at $restaurantId turns to $chosen", async (row) => {
    const { addLine, order, stores } = await openPastOrder(
      { orderItems: [gone], orderType: row.orderType },
      { restaurantId: row.restaurantId },
    );
    await stores.RestaurantStore.loadRestaurants();
    addLine("1000101");
    order.addOrderItemsToCart(true);
    expect(stores.OrderingContextStore.orderType).toBe(row.chosen);
    expect(stores.MenuStore.isCateringMenu).toBe(true);
    expect(lines(stores)).toHaveLength(row.keepsCart ? 1 : 0);
  });

  test("for a party, at a restaurant whose catering menu is there, adds the dishes of that menu", async () => {
    const { stores } = await openTestOrder({ orderType: "CATERING" });
    await stores.RestaurantStore.loadRestaurants();
    const { id, name, plu } = stores.MenuStore.menu!.products[0]!;
    const orderItems = [ordered(plu!, name)];
    new PastOrder(aPastOrderRecord({ orderType: "CATERING", orderItems }), stores).addOrderItemsToCart(true);
    expect(stores.CartStore.orderItems).toMatchObject([{ product: { id }, isReorderItem: true }]);
  });

  const freeTart = ordered("1000901", "Custard Tart", { price: 0 });
  test.each([
    { what: "a gift", orderItems: [freeTart, burger], added: ["Bacon + Cheese Burger"], count: 2 },
    { what: "nothing of an order that was free", orderItems: [freeTart], added: ["Custard Tart"], count: 1 },
  ])("leaves out $what", async ({ orderItems, added, count }) => {
    const { order, stores } = await openPastOrder({ orderItems });
    expect([order.itemCount, order.showcaseProduct?.name]).toEqual([count, added[0]]);
    order.addOrderItemsToCart();
    expect(lines(stores).map(({ name }) => name)).toEqual(added);
  });

  test("isn't offered where only the gift can be had", async () => {
    const { order } = await openPastOrder({ orderItems: [freeTart, soldOut] });
    expect(order.isAvailableAtCurrentRestaurant).toBe(false);
  });
});

describe("an order is shown by", () => {
  const [side, cheap, dear] = [
    aProductRecord({ id: "PICK_UP-274-1", name: "Chips", prices: { cents: 2000, points: 0 } }),
    aProductRecord({ id: "PICK_UP-274-2", name: "Sauce", prices: { cents: 120, points: 0 } }),
    aProductRecord({ id: "PICK_UP-274-3", name: "Burger", prices: { cents: 1200, points: 0 }, image: "" }),
  ];

  test.each([
    { case: "a dish, though the side has a picture", plus: ["1", "3"], name: "Burger" },
    { case: "the dish with a picture", plus: ["3", "2"], name: "Sauce" },
    { case: "a side where there is nothing else", plus: ["1"], name: "Chips" },
    { case: "what the menu lacks", plus: ["8"], name: "Gone" },
    { case: "nothing when it is empty", plus: [], name: undefined },
  ])("$case", async ({ plus, name }) => {
    const { order, stores } = await openPastOrder({ orderItems: plus.map((plu) => ordered(plu, "Gone")) });
    const categories = [
      { handle: "sides", products: [side] },
      { handle: "bwp", products: [cheap, dear] },
    ];
    stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ categories }));
    expect(order.showcaseProduct?.name).toBe(name);
  });
});

test.each([
  { dollarPoints: true, earned: 2.5, spent: 5, spentText: "$5.00", total: "$30.00" },
  { dollarPoints: false, earned: 0, spent: 0, spentText: null, total: "$35.00" },
])("points worth dollars: $dollarPoints, $earned earned and $spent spent", async (row) => {
  const flags = { "partial-point-redemption-enabled": row.dollarPoints };
  const orderTotalSplitArray = [
    { paymentType: "CREDIT_CARD", orderTotal: 3000 },
    { paymentType: "LOYALTY", orderTotal: 500 },
  ];
  const { order } = await openPastOrder(
    { orderTotal: 35, deliveryFee: 500, orderTotalSplitArray },
    { flags },
  );
  expect(order).toMatchObject({
    pointsEarned: row.earned,
    pointsSpent: row.spent,
    pointsSpentAmountFormatted: row.spentText,
    formattedTotal: "$35.00",
    formattedTotalAfterPoints: row.total,
  });
});

test("is in the cart once that holds as much of each product", async () => {
  const { addLine, order } = await openPastOrder({
    orderItems: [ordered("1000701", "Chips", { quantity: 2 })],
  });
  const { showcaseProduct } = order;
  addLine("1000701");
  expect(showcaseProduct?.isInCart).toBe(false);
  addLine("1000701");
  expect(showcaseProduct?.isInCart).toBe(true);
});

test.each([true, false])("a meal earns the delivery discount as its item does: %s", async (isEligible) => {
  const { order, stores } = await openPastOrder({ orderItems: [ordered("2", "Wrap Meal")] });
  const wrap = (plu: string, modifier: string, isEligibleForDeliveryDiscount: boolean) =>
    aProductRecord({ id: `PICK_UP-274-${plu}`, groupName: "Wrap", modifier, isEligibleForDeliveryDiscount });
  const products = [wrap("1", "ITEM", isEligible), wrap("2", "MEAL", !isEligible)];
  stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ products }));
  expect(order.isEligibleForDeliveryDiscount).toBe(isEligible);
});

test.each([
  {
    record: {},
    views: { formattedPricePerPerson: null, isCateringCutoffPassed: false, formattedPickupTime: null },
  },
  { record: { orderTotal: 100, cateringHeadcount: 3 }, views: { formattedPricePerPerson: "$33.33" } },
  { record: { cutOffTime: "2024-03-05T01:59:59Z" }, views: { isCateringCutoffPassed: true } },
  { record: { cutOffTime: "2024-03-05T02:00:00Z" }, views: { isCateringCutoffPassed: false } },
  { record: { restaurant: null }, views: { formattedRestaurantAddress: "Address not available" } },
])("at 02:00 an order with $record reads $views", async ({ record, views }) => {
  const { order } = await openPastOrder(record, { now: "2024-03-05T02:00:00Z" });
  expect(order).toMatchObject(views);
});

test("its dates read by the clock of its restaurant", async () => {
  const { stores } = await openTestOrder({ member: "mia@example.com" });
  await stores.PastOrdersStore.loadOrders();
  const address = { address1: "1 Hay St", address2: null, suburb: "Perth", state: "WA", postcode: "6000" };
  const sent = stores.PastOrdersStore.orders[0]!.restaurantDetails!;
  const restaurant = { ...sent, timezone: "Australia/Perth", address: { ...sent.address, ...address } };
  const record = aPastOrderRecord({
    restaurant,
    date: "2024-03-01T15:30:00Z",
    pickupTime: "2024-03-01T16:05:00Z",
  });

  expect(new PastOrder(record, stores)).toMatchObject({
    formattedSimpleDate: "01 Mar 2024",
    formattedCateringSimpleDate: "1 Mar 2024",
    formattedCateringDateTime: "March 1st 2024, 11:30 pm",
    formattedPickupTime: "2 Mar 2024 at 12:05 am",
    formattedRestaurantAddress: "1 Hay St, Perth WA 6000",
  });
});

/*
 * Runs createOrder and validateOrder against a local server and checks both the answers and what
 * is left in its world. The server starts once with a clock that stands still, and each test
 * begins with a reset world in which Mia has no orders. Most tests build an input with anOrder,
 * send it with ask and then read Mia's orders and points, the gift cards or the groups directly
 * from server.world. The helpers paidWith and at adapt an order to another way of paying or
 * another menu.
 */
import { randomUUID } from "node:crypto";
import { askServer } from "../../testing/askServer";
import { type LocalServer, startServer } from "../server";
import type { Member } from "../world/members";
import { moveOrdersOn } from "../world/orders/progress";
import type { Schema } from "../world/schemaTypes";

let server: LocalServer;
let mia: Member;

/** A Wednesday noon in Melbourne. */
const now = new Date("2026-03-11T01:00:00Z");

// Opening hours, holidays and offers depend on the time, so the server gets the fixed noon instead
// of the real clock.
beforeAll(async () => {
  server = await startServer({ now: () => now, print: () => {} });
});
// Mia is looked up again after each reset, because the tests read and change the member object
// that the server holds now. Emptying her orders lets a test count just the ones it placed.
beforeEach(() => {
  server.reset();
  mia = server.world.members.find(({ givenName }) => givenName === "Mia")!;
  mia.orders = [];
});
afterAll(() => server.close());

/**
 * Each key must equal the name of the field that its document asks for, since ask uses the key to
 * read the answer out of data.
 */
const documents = {
  createOrder: `mutation($input: OrderInput!) { createOrder(input: $input) {
    success message action orderId deliveryFee isPaidInFull } }`,
  validateOrder: `query($input: OrderInput!) { validateOrder(input: $input) {
    success surpriseAndDelight { isEligible eligibleGiftPlus } } }`,
  createGroup: `mutation($input: CreateGroupInput!) { createGroup(input: $input) { group { id } } }`,
};

/**
 * Puts the fields of the answer beside errors, so a test can expect either without unpacking. When
 * the server throws and data has nothing under the name, only errors is left. Mia and the session
 * "app-1" are the defaults, which makes her app the host in the group test.
 */
async function ask(name: keyof typeof documents, input: object, { member = mia, session = "app-1" } = {}) {
  const { data, errors } = await askServer(server, documents[name], { input }, { member, session });
  return { ...data?.[name], errors };
}

/**
 * The ids begin with the order type and the restaurant, here PICK_UP-274, which is the part that
 * the helper at replaces. Prices are in cents, so two of these make 2 * 1145 = 2290.
 */
const quarterChicken: Schema<"OrderItem"> = {
  productId: "PICK_UP-274-1000201",
  name: "1/4 Chicken",
  price: 11_45,
  quantity: 2,
  options: [
    {
      itemId: "2000003",
      choiceId: "PICK_UP-274-1000201-basting-2000003",
      name: "Mild",
      category: "Basting",
      price: 0,
      quantity: 1,
    },
  ],
};

/** Two quarter chickens to pick up, $22.90, paid with a stored card that is always good. */
function anOrder(changes: Partial<Schema<"OrderInput">> = {}): Schema<"OrderInput"> {
  // A changed total also goes into the default split, so the order remains paid in full and a test
  // meets only the problem it is about. The changes are spread last, so a split given by the test
  // replaces this one.
  const orderTotal = changes.orderTotal ?? 22_90;
  return {
    cartId: randomUUID(),
    restaurantId: "274",
    orderType: "PICK_UP",
    pickUpTime: "ASAP",
    orderItems: [quarterChicken],
    orderTotal,
    offers: [],
    surcharges: [],
    orderNotes: "",
    company: "",
    addCutlery: false,
    addZestaSauce: false,
    addTomatoSauce: false,
    receiptType: "NONE",
    orderTotalSplitArray: [{ paymentType: "CREDIT_CARD", orderTotal }],
    payment: { recurringDetailReference: "card-1111", storePaymentMethod: false },
    ...changes,
  };
}

test("a cart that arrives twice is one order and pays once", async () => {
  // Ten dollars in points and 12.90 from a gift card pay the 22.90. A point is worth a dollar when
  // paying, and a dollar paid otherwise earns a tenth of a point, so 12.90 brings 1.29.
  const input = anOrder({
    orderTotalSplitArray: [
      { paymentType: "LOYALTY", orderTotal: 10_00 },
      { paymentType: "GIFT_CARD", orderTotal: 12_90 },
    ],
    giftCard: { cardNumber: "ARD1000001", verificationCode: "1111" },
  });
  // Both requests carry the same cartId and leave together, so the second doesn't wait for the
  // first one's answer.
  const [first, second] = await Promise.all([ask("createOrder", input), ask("createOrder", input)]);

  expect(first).toMatchObject({ success: true, isPaidInFull: true });
  expect(second).toEqual(first);
  expect(mia.orders).toHaveLength(1);
  expect(mia.balances.points).toBeCloseTo(42.5 - 10 + 1.29);
  // The card began at 50.00 and paid 12.90 once; a second payment would leave 24.20.
  expect(server.world.giftCards[0]).toMatchObject({ balance: 37_10 });
});

test("a payment step keeps the order open until its answer comes", async () => {
  // This stored card asks for a further step before it pays, so the first answer holds an action
  // and no order exists yet.
  const input = anOrder({ payment: { recurringDetailReference: "card-3336", storePaymentMethod: false } });
  const { action } = await ask("createOrder", input);
  expect(action).toMatchObject({ type: "threeDS2" });
  expect(mia.orders).toHaveLength(0);

  const { paymentData } = action;
  // The second request repeats the same cart and adds the paymentData of the step and the guest's
  // answer. This works only because createOrder doesn't remember an answer without success.
  const answered = { ...input, paymentData, paymentDetails: JSON.stringify({ answer: "approved" }) };
  expect(await ask("createOrder", answered)).toMatchObject({ success: true, action: null });
  expect(mia.orders).toHaveLength(1);
});

// Each row changes a good order in one respect, and its numbers otherwise fit, so that the
// intended check is the one that refuses. The split of -10.00 and 32.90 still sums to 22.90, which
// leaves only the sign to object to. Nine chickens cost 103.05, more than the 42.5 points Mia has.
// Quantities of 2 and -1 come to 11.45, the total that is sent.
test.each<{ case: string; because: string; changes: Partial<Schema<"OrderInput">> }>([
  { case: "a price of the guest's own", because: "Prices have changed", changes: { orderTotal: 1_00 } },
  {
    case: "a discount of the guest's own",
    because: "Prices have changed",
    changes: { orderTotal: 2_90, offers: [{ hash: "welcome", discountAmount: 20_00, offerPLUs: [] }] },
  },
  {
    case: "a split that leaves something unpaid",
    because: "doesn't add up",
    changes: { orderTotalSplitArray: [{ paymentType: "CREDIT_CARD", orderTotal: 20_00 }] },
  },
  {
    case: "a part that gives money back",
    because: "doesn't add up",
    changes: {
      orderTotalSplitArray: [
        { paymentType: "LOYALTY", orderTotal: -10_00 },
        { paymentType: "CREDIT_CARD", orderTotal: 32_90 },
      ],
    },
  },
  {
    case: "more points than there are",
    because: "Not enough points",
    changes: {
      orderItems: [{ ...quarterChicken, quantity: 9 }],
      orderTotal: 103_05,
      ...paidWith("LOYALTY", 103_05),
    },
  },
  {
    case: "a gift card with too little on it",
    because: "check its balance",
    changes: {
      ...paidWith("GIFT_CARD", 22_90),
      giftCard: { cardNumber: "ARD1000002", verificationCode: "2222" },
    },
  },
  {
    case: "points beside a card that is declined",
    because: "declined",
    changes: {
      orderTotalSplitArray: [
        { paymentType: "LOYALTY", orderTotal: 10_00 },
        { paymentType: "CREDIT_CARD", orderTotal: 12_90 },
      ],
      payment: { recurringDetailReference: "card-2220", storePaymentMethod: false },
    },
  },
  {
    case: "points on top of an offer",
    because: "Points can't be used",
    changes: {
      orderTotal: 17_90,
      ...paidWith("LOYALTY", 17_90),
      offers: [{ hash: "welcome", discountAmount: 5_00, offerPLUs: [] }],
    },
  },
  {
    case: "fewer than no dishes",
    because: "not on the menu",
    changes: { orderItems: [quarterChicken, { ...quarterChicken, quantity: -1 }], orderTotal: 11_45 },
  },
  { case: "nothing at all", because: "empty", changes: { orderItems: [], orderTotal: 0 } },
  { case: "a gift that isn't earned", because: "free gift", changes: { selectedGiftPlu: "1000901" } },
])("refused, and nothing taken: $case", async ({ because, changes }) => {
  // The card must be among Mia's stored cards, or the order would fail for an unknown card and not
  // for a declined one.
  mia.cards.push({ ...mia.cards[0]!, id: "card-2220", lastFour: "2220" });
  const { success, message, errors } = await ask("createOrder", anOrder(changes));
  // A refusal can come as an answer with success false or as a thrown error without an answer, so
  // success may also be undefined here. The next line takes its text from whichever of the two
  // there is.
  expect(success).not.toBe(true);
  expect(message ?? errors[0].message).toContain(because);
  expect(mia.orders).toHaveLength(0);
  // Points and gift cards must be untouched even where one part of a split could have been paid,
  // as with 10.00 in points beside the declined card.
  expect(mia.balances.points).toBe(42.5);
  expect(server.world.giftCards.map(({ balance }) => balance)).toEqual([50_00, 10_00, 0, 25_00]);
});

/**
 * The tables call this while the module loads, some of them further up, which works because
 * function declarations are hoisted. A const arrow function in this place would fail.
 */
function paidWith(paymentType: string, orderTotal: number) {
  return { orderTotalSplitArray: [{ paymentType, orderTotal }] };
}

test.each<{ case: string; changes: Partial<Schema<"OrderInput">>; orderTotal: number }>([
  {
    case: "an offer",
    changes: { offers: [{ hash: "welcome", discountAmount: 5_00, offerPLUs: [] }] },
    orderTotal: 17_90,
  },
  {
    case: "a public holiday",
    changes: { restaurantId: "145", orderItems: [at("PICK_UP-145", quarterChicken)] },
    orderTotal: 26_34,
  },
  {
    // Prices are a tenth higher, and the courier comes on top.
    case: "a delivery",
    changes: {
      orderType: "DELIVERY",
      orderItems: [at("DELIVERY-274", quarterChicken)],
      deliveryAddress: {
        street: "1 Bay Street",
        suburb: "Southbank",
        state: "VIC",
        latitude: -37.82,
        longitude: 144.96,
      },
    },
    orderTotal: 2 * 12_60 + 4_95,
  },
])("the kitchen's sum counts $case", async ({ changes, orderTotal }) => {
  // No bill is read back, because createOrder refuses a total that differs from its own by even a
  // cent. Success therefore proves the sum.
  const input = anOrder({ ...changes, orderTotal });
  expect(await ask("createOrder", input)).toMatchObject({ success: true });
});

/**
 * Going through JSON reaches the nested choice ids as well as the product's own, and leaves the
 * shared quarterChicken unchanged. For DELIVERY-274, the choice id
 * PICK_UP-274-1000201-basting-2000003 becomes DELIVERY-274-1000201-basting-2000003.
 */
function at(menuId: string, item: Schema<"OrderItem">): Schema<"OrderItem"> {
  return JSON.parse(JSON.stringify(item).replaceAll("PICK_UP-274", menuId));
}

// Rows with a productId are about one dish or option and must also name the path /orderItems; the
// others concern the whole order, so only their code is compared.
test.each<{ code: string; productId?: string; changes: Partial<Schema<"OrderInput">>; soldOut?: string }>([
  { code: "SOLD_OUT", productId: "1000201", changes: {}, soldOut: "1000201" },
  { code: "SOLD_OUT", productId: "PICK_UP-274-1000201-basting-2000003", changes: {}, soldOut: "2000003" },
  {
    code: "NOT_ON_MENU",
    productId: "1",
    changes: { orderItems: [{ ...quarterChicken, productId: "PICK_UP-274-1" }] },
  },
  {
    code: "RESTAURANT_CLOSED",
    changes: { restaurantId: "163", orderItems: [at("PICK_UP-163", quarterChicken)] },
  },
  {
    code: "ORDER_TYPE_NOT_AVAILABLE",
    changes: { restaurantId: "239", orderItems: [at("PICK_UP-239", quarterChicken)] },
  },
  { code: "OFFER_NOT_VALID", changes: { offers: [{ hash: "tooLate", discountAmount: 0, offerPLUs: [] }] } },
  {
    code: "OFFER_NOT_APPLICABLE_PLU",
    changes: { offers: [{ hash: "halfPriceChicken", discountAmount: 0, offerPLUs: [] }] },
  },
  {
    code: "OFFER_MIN_VALUE_NOT_MET",
    changes: {
      orderItems: [{ ...quarterChicken, quantity: 1 }],
      offers: [{ hash: "welcome", discountAmount: 5_00, offerPLUs: [] }],
    },
  },
])("a check of the order tells of $code", async ({ code, productId, changes, soldOut }) => {
  // The first restaurant has to be 274, where anOrder buys, for the sold-out rows to find a
  // problem.
  if (soldOut) server.world.restaurants[0]!.soldOut.push(soldOut);
  const { errors } = await ask("validateOrder", anOrder(changes));
  // The server throws a single error that carries the list of problems in its extensions.
  // Expecting no others makes sure that a row sets off its own check and nothing else.
  const [problem, ...others] = errors[0].extensions.errors;
  expect(others).toEqual([]);
  expect(problem.extensions).toMatchObject(productId ? { code, productId, path: "/orderItems" } : { code });
});

test("a good order has no problems, and hears of its gift", async () => {
  // Four chickens cost 45.80 while the total still says 22.90, yet the order is good:
  // validateOrder doesn't compare the total with the bill, as createOrder does.
  const input = anOrder({ orderItems: [{ ...quarterChicken, quantity: 4 }] });
  expect(await ask("validateOrder", input)).toMatchObject({
    success: true,
    surpriseAndDelight: { isEligible: true, eligibleGiftPlus: ["1000901", "1000709", "1000904"] },
  });
});

test("an order brings its points at once, moves on with the clock and tells the member's app", async () => {
  await ask("createOrder", anOrder());
  // The 22.90 earns 2.29 points on top of 42.5, although the order hasn't moved on yet.
  expect(mia.balances.points).toBe(44.79);
  const send = jest.fn();
  const inSeconds = (seconds: number) => new Date(now.getTime() + seconds * 1_000);
  // Five looks at the clock bring just two messages, so a status that was already told isn't sent
  // again. The points stay the same too, as they were added when the order was placed.
  for (const seconds of [1, 21, 22, 41, 3_600]) moveOrdersOn(server.world, inSeconds(seconds), { send });

  expect(send.mock.calls).toMatchObject([
    [mia.id, { status: "PROCESSED" }],
    [mia.id, { status: "SERVED_BY_KITCHEN" }],
  ]);
  expect(mia.balances.points).toBe(44.79);
});

test("a guest's cart waits for the host, who pays for the table", async () => {
  const { group } = await ask("createGroup", {
    name: "Friday",
    restaurantId: "274",
    orderType: "DINE_IN",
    tableNumber: "12",
  });
  const table: Partial<Schema<"OrderInput">> = {
    orderType: "DINE_IN",
    orderItems: [at("DINE_IN-274", quarterChicken)],
  };
  // Noah is the guest, in a session of his own, while the group belongs to Mia's "app-1".
  const noah = server.world.members.find(({ givenName }) => givenName === "Noah")!;
  const cart = anOrder({
    ...table,
    ...paidWith("GROUP_HOST", 22_90),
    groupOrderDetails: { id: group.id, inviteeName: "Noah" },
  });

  // A split with GROUP_HOST files the cart with the group and sells nothing, hence a success
  // without an orderId and no order for Noah.
  expect(await ask("createOrder", cart, { member: noah, session: "app-2" })).toMatchObject({
    success: true,
    orderId: null,
  });
  expect(noah.orders).toHaveLength(0);
  expect(server.world.groups[0]).toMatchObject({
    status: "receiving",
    carts: [{ id: cart.cartId, name: "Noah" }],
  });

  // Mia's order carries the group's id and comes from the session that created it, and placing it
  // closes the group.
  await ask("createOrder", anOrder({ ...table, groupOrderDetails: { id: group.id } }));
  expect(server.world.groups[0]).toMatchObject({ status: "order-placed" });
  // The late cart needs a new id. With the old one the server would repeat the stored answer,
  // which was a success.
  const late = { ...cart, cartId: randomUUID() };
  expect(await ask("createOrder", late, { member: noah })).toMatchObject({ success: false });
});

import { when } from "mobx";
import { getSnapshot } from "mobx-state-tree";
import { aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestProduct } from "../../../testing/openTestProduct";
import { type LogLine, watchLog } from "../../services/logger";

const burger = "1000401";
const meal = "1000451";
const wrap = "1000411";
const regularChips = "1000701";
const largeChips = "1000702";
const thighBites = "1000207";
const carlton = "112";

const cola = "Cola 375ml";
const softBun = { Style: ["Soft White Bun"] };

test("a product opens as the guest left it, until they open another", async () => {
  const { details, pick, picked, view } = await openTestProduct(burger);
  expect(picked()).toEqual(softBun);
  pick("Style", "Wholegrain Bun");
  details.updateQuantity(3);
  details.saveToCart();

  await view(burger);
  expect(picked()).toEqual({ Style: ["Wholegrain Bun"] });
  expect(details.quantity).toBe(3);

  await view(wrap);
  await view(burger);
  expect(picked()).toEqual(softBun);
  expect(details.quantity).toBe(1);
});

test("a product opens without what the menu has lost since, and can be ordered again", async () => {
  const { details, pick, picked, server, stores, view } = await openTestProduct(burger);
  pick("First, choose your protein", "Chicken Thigh");
  pick("Then, pick your heat", "Hot");
  pick("Extras", "Cheese");
  server.world.restaurants.find(({ id }) => id === "274")?.lacks.push("2000201");
  await stores.MenuStore.refreshMenu();

  await view(burger);
  expect(stores.AlertsStore.current?.title).toBe("Please check your choices");
  expect(picked()).toMatchObject({ Extras: [] });
  expect(details.saveToCart()).toBe(true);
});

test.each([
  { item: "a burger", plu: burger, is: "can be had with a drink alone", rest: { "Add a drink": [cola] } },
  {
    item: "a meal",
    plu: meal,
    is: "still asks for one",
    rest: { "Pick a side": [], "Pick a drink": [cola] },
  },
])("$item whose side the menu has lost $is", async ({ plu, rest }) => {
  const { details, getProduct, pick, picked, server, stores, view } = await openTestProduct(plu);
  pick(getProduct(plu).correspondingChoice("Side")!.name, "Coleslaw");
  server.world.restaurants.find(({ id }) => id === "274")?.lacks.push("1000707");
  await stores.MenuStore.refreshMenu();

  await view(plu);
  const drinks = getProduct(plu).correspondingChoice("Drink")!;
  details.updateChoiceAndMigrate(drinks.name, drinks.options[0]!.id);
  expect(details.product?.plu).toBe(plu);
  expect(picked()).toEqual({ ...softBun, ...rest });
});

test("a product opens afresh while a line of it is edited", async () => {
  const { addLine, details, picked, view } = await openTestProduct(wrap);
  const line = addLine(burger, { quantity: 2 });
  await details.editOrderItem({ orderItem: line });
  expect(getSnapshot(details).orderItem).toEqual(getSnapshot(line));
  expect(details.isEditingCartItem).toBe(true);

  await view(burger);
  expect(picked()).toEqual(softBun);
  expect(details.isEditingCartItem).toBe(false);
});

test.each([
  { opened: "a sold-out size", plu: regularChips, shown: largeChips },
  { opened: "what is sold out in every size", plu: burger, shown: burger },
])("$opened shows what there is instead", async ({ plu, shown }) => {
  const { changeSettings, details, picked, server, stores, view } = await openTestProduct(wrap);
  const restaurant = server.world.restaurants.find(({ id }) => id === carlton);
  restaurant?.soldOut.push(regularChips, burger);
  await changeSettings({ restaurantId: carlton });
  const viewed: LogLine[] = [];
  const stopWatching = watchLog((line) => line.message === "Analytics: Product Viewed" && viewed.push(line));

  await view(plu);
  stopWatching();
  expect(details.product?.plu).toBe(shown);
  expect(picked()).toEqual({});
  expect(viewed).toMatchObject([{ data: { product_id: shown } }]);
  expect(stores.CartStore.funnelTimestamps.view_item).toBeDefined();
});

describe("a menu without details", () => {
  /** It knows two sizes of chips by name. */
  async function openWithoutDetails() {
    const order = await openTestProduct(wrap);
    const products = [regularChips, largeChips, thighBites].map((plu) =>
      aProductRecord({
        id: `PICK_UP-274-${plu}`,
        groupName: plu === thighBites ? null : "Chips",
        isDetailedProduct: false,
        isAvailable: plu !== regularChips,
      }),
    );
    order.stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ products }));
    return order;
  }

  test.each([
    { fails: "the product", answers: [{ errors: [{ message: "No" }] }], isValid: false, requests: 1 },
    {
      fails: "another size",
      answers: [{}, { errors: [{ message: "No" }] }],
      isValid: true,
      requests: 2,
    },
    { fails: "nothing", answers: [], isValid: true, requests: 2 },
  ])("loads them with the product; when $fails fails, it says so", async ({ answers, isValid, requests }) => {
    const { details, server, view } = await openWithoutDetails();
    for (const answer of answers) server.answerNext("getProduct", answer);
    await view(largeChips);
    expect(details).toMatchObject({ loading: true, isValid: false, missingRequiredChoices: [] });

    await when(() => !details.loading);
    expect(details).toMatchObject({ error: answers.length > 0, isValid });
    expect(server.received("getProduct")).toHaveLength(requests);
  });

  test("doesn't take away what the guest opened while it looked for another size", async () => {
    const { details, server, view } = await openWithoutDetails();
    server.answerNext("getProduct", { errors: [{ message: "No" }] });
    const newest = server.holdNext("getProduct");
    const opened = view(regularChips);
    await view(thighBites);
    await newest.asked;
    expect(details).toMatchObject({ loading: true, error: false });

    newest.release();
    await opened;
    expect(details.product?.plu).toBe(thighBites);
    expect(details).toMatchObject({ loading: false, error: false });
  });
});

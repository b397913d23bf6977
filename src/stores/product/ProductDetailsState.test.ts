/*
 * Exercises the product sheet on a test app whose menu can be replaced or altered while a product
 * is open. The tests open a product, pick options by their visible names or call the sheet's
 * methods, and then compare the picks, the prices in cents and the alert that the guest sees. Many
 * of them check the `plu` of the open product, because a burger can turn into its meal and back
 * while the sheet stays open. Names have to match the test menu to the letter, since choices and
 * options are looked up by them.
 */
import { when } from "mobx";
import { aChoiceRecord, aMenuRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestProduct } from "../../../testing/openTestProduct";
import type { ChoiceRecord } from "../menu/Choice";
import type { ProductRecord } from "../menu/Product";

/**
 * These are `plu` codes, which also end the product ids: a product with the code 1 has the id
 * PICK_UP-274-1 in the menus made here.
 */
const burger = "1000401";
const burgerMeal = "1000451";
const baconBurger = "1000402";
const buildYourOwnBurger = "1000866";
const regularChips = "1000701";
const largeChips = "1000702";

const protein = "First, choose your protein";
const heat = "Then, pick your heat";

/** Opens a product that the server's menu doesn't have. */
async function openProduct(record: Partial<ProductRecord>, handle = "sides") {
  const order = await openTestProduct(burger);
  const product = aProductRecord({ id: "PICK_UP-274-1", ...record });
  const categories = [{ name: "Any", handle, products: [product] }];
  // The menu has to be replaced before `view` is called, because only this menu has the product.
  order.stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ categories }));
  await order.view(product.id.replace("PICK_UP-274-", ""));
  return order;
}

describe("picks", () => {
  /** One cheese, two bacons, and an avocado that was taken back. */
  async function openWithExtras() {
    const { details, pick } = await openTestProduct(burger);
    pick("Extras", "Cheese", "Bacon", "Avocado");
    // The ids come in the order of the picks. The empty defaults only satisfy the type checker,
    // which can't know that there are three.
    const [cheese = "", bacon = "", avocado = ""] = details.optionIdsForChoiceName("Extras");
    details.updateOptionQuantityForChoice("Extras", bacon, 2);
    // A quantity of 0 doesn't drop the option from the choice: it stays listed with 0, costs
    // nothing and isn't among the named selections.
    details.updateOptionQuantityForChoice("Extras", avocado, 0);
    const quantities = () =>
      details.getOptionsForChoice("Extras").map(({ option, quantity }) => [option?.name, quantity]);
    return { details, cheese, bacon, avocado, quantities };
  }

  test("keep their quantity when others join them, and cost accordingly", async () => {
    const { avocado, bacon, details, quantities } = await openWithExtras();
    // One cheese at 1.50 and two bacons at 2.50 make 6.50. With the burger's 12.95 the total is
    // 19.45.
    expect(details.ingredientChoicePrices.cents).toBe(1_50 + 2 * 2_50);
    expect(details.totals?.cents).toBe(12_95 + 1_50 + 2 * 2_50);
    // The list is the whole new selection. Cheese isn't in it and goes, bacon keeps its 2, and
    // avocado comes back from 0 as 1.
    details.updateChoice("Extras", [bacon, avocado]);
    expect(quantities()).toEqual([
      ["Bacon", 2],
      ["Avocado", 1],
    ]);
  });

  test("stay when another is taken away", async () => {
    const { cheese, details, quantities } = await openWithExtras();
    details.removeOptionForChoice("Extras", cheese);
    expect(quantities()[0]).toEqual(["Bacon", 2]);
    expect(details.ingredientChoiceSelections.map(({ name }) => name)).toEqual(["Bacon"]);
    expect(details).toMatchObject({ chosenMealChoiceOptions: [], mealChoicePrices: { cents: 0 } });
  });

  // Bacon stands at 2. With no condition, or with a condition of 2, it is set to 3; a condition of
  // 1 doesn't match, so it stays at 2.
  test.each([
    { onlyWhereQuantity: undefined, bacons: 3 },
    { onlyWhereQuantity: 2, bacons: 3 },
    { onlyWhereQuantity: 1, bacons: 2 },
  ])("change together, if there are $onlyWhereQuantity", async ({ onlyWhereQuantity, bacons }) => {
    const { bacon, details, quantities } = await openWithExtras();
    details.updateSelectedOptionQuantityForChoice("Extras", [bacon], 3, onlyWhereQuantity);
    // Cheese had 1 and isn't in the list of ids, so it falls to 0, even in the case where bacon
    // itself is left unchanged.
    expect(quantities()).toEqual([
      ["Cheese", 0],
      ["Bacon", bacons],
      ["Avocado", 0],
    ]);
  });
});

test("a protein that is grilled without basting hides the basting and takes it off the burger", async () => {
  const { details, pick, picked } = await openTestProduct(burger);
  pick(protein, "Chicken Thigh");
  expect(details.missingRequiredChoices).toEqual([heat]);
  pick(heat, "Hot");
  expect(details.isValid).toBe(true);

  const titles = () => details.product?.initialChoices.map(({ name }) => name);
  pick(protein, "Grilled Halloumi");
  // The heat that was picked must leave the picks along with its choice, or the burger would be
  // ordered with a basting that the guest can no longer see.
  expect(picked()).toEqual({ Style: ["Soft White Bun"], [protein]: ["Grilled Halloumi"] });
  expect(titles()).toEqual(["Style", protein]);
  expect(details.isValid).toBe(true);

  pick(protein, "Chicken Thigh");
  expect(titles()).toEqual(["Style", protein, heat]);
  // The heat picked earlier isn't remembered. Once the choice is back it has to be answered again,
  // so the burger is no longer valid.
  expect(details.missingRequiredChoices).toEqual([heat]);
  expect(details.isValid).toBe(false);
});

describe("a burger", () => {
  /** Chooses a side or a drink, as the meal picker does. */
  async function openBurger(options?: Parameters<typeof openTestProduct>[1]) {
    const order = await openTestProduct(burger, options);
    const { details } = order;
    order.pick(protein, "Chicken Breast");
    const toggle = (kind: "SIDE" | "DRINK", optionName: string) => {
      // The choice is looked up at each toggle, because its name depends on the open product: "Add
      // a side" on the burger is "Pick a side" on the meal. Picking an option that is already
      // chosen takes it off.
      const choice = details.product!.correspondingChoice(kind === "SIDE" ? "Side" : "Drink")!;
      details.updateChoiceAndMigrate(choice.name, choice.options.find(({ name }) => name === optionName)!.id);
    };
    const changeOnMenu = (plu: string, record: Partial<ProductRecord>) => {
      const menu = order.stores.MenuStore.menu!;
      // The snapshot is taken before the change, and the returned function puts it back, so a test
      // can alter the menu for just a few steps.
      const { snapshot } = menu;
      const change = (product: ProductRecord) =>
        product.id.endsWith(plu) ? { ...product, ...record } : product;
      menu.update({
        ...snapshot,
        categories: snapshot.categories.map((category) => ({
          ...category,
          products: category.products?.map(change),
        })),
      });
      return () => menu.update(snapshot);
    };
    return { ...order, changeOnMenu, toggle };
  }

  test("is a meal for as long as it has a side and a drink", async () => {
    const { details, picked, toggle } = await openBurger();
    const plain = { Style: ["Soft White Bun"], [protein]: ["Chicken Breast"] };
    toggle("SIDE", "Regular Chips");
    // A side alone doesn't make a meal; the burger changes only when the drink joins it.
    expect(details.product?.plu).toBe(burger);

    toggle("DRINK", "Cola 375ml");
    expect(details.product?.plu).toBe(burgerMeal);
    // The meal is what gets ordered and priced, while the sheet goes on showing the burger that
    // the guest opened.
    expect(details.displayProduct?.plu).toBe(burger);
    expect(picked()).toEqual({
      ...plain,
      "Pick a side": ["Regular Chips"],
      "Pick a drink": ["Cola 375ml"],
    });
    expect(details.totals?.cents).toBe(19_95);

    toggle("DRINK", "Cola 375ml");
    expect(details.product?.plu).toBe(burger);
    // Without the drink the meal turns back into the burger, and the chips move from the meal's
    // choice to the burger's own.
    expect(picked()).toEqual({ ...plain, "Add a side": ["Regular Chips"] });
    toggle("SIDE", "Regular Chips");
    expect(picked()).toEqual(plain);
  });

  // In both cases the menu lists the meal but it can't be switched to: it is either unavailable or
  // has no choices yet to carry the picks.
  test.each([
    { meal: "is sold out", record: { isAvailable: false } },
    { meal: "has yet to get its details", record: { isDetailedProduct: false, choices: [] } },
  ])("keeps side and drink while its meal $meal, until the next pick makes it one", async ({ record }) => {
    const { changeOnMenu, details, picked, toggle } = await openBurger();
    const restoreMenu = changeOnMenu(burgerMeal, record);
    toggle("SIDE", "Coleslaw");
    toggle("DRINK", "Lemonade 375ml");
    // Burger, side and drink are charged separately: 12.95 + 4.95 + 4.25 = 22.15, against 19.95
    // for the meal.
    expect(details.totals?.cents).toBe(12_95 + 4_95 + 4_25);

    restoreMenu();
    // A pick is what makes the burger try for its meal again. It has to be another drink, as
    // picking the lemonade twice would take it off.
    toggle("DRINK", "Cola 375ml");
    expect(details.totals?.cents).toBe(19_95);
    expect(picked()).toEqual({
      Style: ["Soft White Bun"],
      [protein]: ["Chicken Breast"],
      "Pick a side": ["Coleslaw"],
      "Pick a drink": ["Cola 375ml"],
    });
  });

  test("keeps its picks when the drink of its meal is taken back before its own details have come", async () => {
    const { changeOnMenu, picked, toggle } = await openBurger();
    toggle("SIDE", "Coleslaw");
    toggle("DRINK", "Cola 375ml");
    // The open product is the meal by now. Its burger loses its choices on the menu, so there is
    // nothing yet to move the picks to.
    changeOnMenu(burger, { isDetailedProduct: false, choices: [] });
    toggle("DRINK", "Cola 375ml");
    // The side is still under the meal's name for it, "Pick a side", and not under the burger's
    // "Add a side".
    expect(picked()).toMatchObject({ [protein]: ["Chicken Breast"], "Pick a side": ["Coleslaw"] });
  });

  test("becomes a meal with the chosen sides and drinks at once", async () => {
    const { details, getProduct, picked } = await openBurger();
    const choices = getProduct(burgerMeal).mealChoices;
    const firstOptions = Object.fromEntries(choices.map(({ id, options }) => [id, options.slice(0, 1)]));
    // The additional key matches no choice of the meal and must do no harm to the others.
    details.saveMealChoices({ ...firstOptions, "no such choice": [] });
    expect(details.product?.plu).toBe(burgerMeal);
    expect(picked()).toMatchObject({ "Pick a side": ["Regular Chips"], "Pick a drink": ["Cola 375ml"] });
  });

  test("counts its energy once as a meal, and not at all while the app hides energy", async () => {
    const { details, stores, toggle } = await openBurger({ flags: { "nutritional-data": true } });
    toggle("SIDE", "Regular Chips");
    toggle("DRINK", "Cola 375ml");
    details.updateQuantity(2);
    // Burger, chips and cola have 2,240 + 1,420 + 670 = 4,330 kJ, and two meals have 8,660.
    // Counting the side or the drink again as part of the meal would give more.
    expect(details.kilojoulesValue).toBe(2 * (2_240 + 1_420 + 670));
    expect(details.formattedKilojoules).toBe("8,660kJ");

    stores.FeatureFlagStore.set({ "nutritional-data": false });
    expect(details).toMatchObject({ kilojoulesValue: null, formattedKilojoules: undefined });
  });

  // With true, the protein moves to the other burger and no alert appears. With null it is
  // dropped, and the alert ends with its name.
  test.each([
    { retainChoices: true, protein: ["Chicken Breast"], told: undefined },
    { retainChoices: null, protein: undefined, told: expect.stringMatching(/\r\nChicken Breast$/) },
  ])("becomes another one, with its picks: $retainChoices", async (example) => {
    const { retainChoices, protein: expected, told } = example;
    const { details, getProduct, picked, stores } = await openBurger();
    // Switching to the product that is already open must not cost the guest any picks, even though
    // nothing is said about keeping them.
    details.switchMultiOptionProduct(getProduct(burger), {});
    expect(picked()).toHaveProperty([protein]);
    details.switchMultiOptionProduct(getProduct(baconBurger), { retainChoices });
    // The switch isn't awaited, so the checks have to wait until the sheet has stopped loading.
    await when(() => !details.loading);
    expect(details.product?.plu).toBe(baconBurger);
    expect(picked()).toMatchObject({ Style: ["Soft White Bun"] });
    expect(picked()[protein]).toEqual(expected);
    expect(stores.AlertsStore.current?.body).toEqual(told);
  });
});

test("a size takes the place of another, if a menu has it", async () => {
  const { details, getProduct } = await openTestProduct(regularChips);
  details.setSize(getProduct(largeChips).id);
  // This id isn't on the menu, so the call changes nothing and the large chips stay.
  details.setSize("PICK_UP-274-1");
  expect(details.product?.plu).toBe(largeChips);
});

test("a guest whose other size comes with everything is told what they had taken out", async () => {
  const { details, pick, stores, view } = await openTestProduct(burger);
  const removal = anOptionRecord({ id: "no-mayo", name: "No Mayonnaise", plu: "3" });
  const choices = [aChoiceRecord({ name: "Remove items", minimumOptionLimit: 0, options: [removal] })];
  // Both share a `groupName` and differ in `size`. The double isn't given the "Remove items"
  // choice, so the removal can't move along with the guest.
  const products = [
    aProductRecord({ id: "PICK_UP-274-1", groupName: "Burger", size: "Single", choices }),
    aProductRecord({ id: "PICK_UP-274-2", groupName: "Burger", size: "Double", name: "Double Burger" }),
  ];
  stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ products }));
  await view("1");
  pick("Remove items", "No Mayonnaise");
  details.setSize("PICK_UP-274-2");
  expect(stores.AlertsStore.current?.body).toBe(
    "We couldn’t keep these for your Double Burger:\r\n\r\nNo Mayonnaise",
  );
});

test.each([
  { menuType: "", most: 9 },
  { menuType: "catering", most: 100 },
])('at most $most are ordered at once from the menu "$menuType"', async ({ menuType, most }) => {
  const { details, stores } = await openTestProduct(regularChips);
  stores.MenuStore.setMenuType(menuType);
  // The limit itself is accepted. One more, or 0, leaves the quantity as it was: on the ordinary
  // menu 9 is taken, then 10 and 0 are ignored.
  details.updateQuantity(most);
  details.updateQuantity(most + 1);
  details.updateQuantity(0);
  expect(details.quantity).toBe(most);
});

test("a line that has grown beyond that in the cart can be lowered, but not raised", async () => {
  const { addLine, details } = await openTestProduct(regularChips);
  await details.editOrderItem({ orderItem: addLine(regularChips, { quantity: 12 }) });
  // 11 is above the usual 9 but below the line's 12, so it is accepted. Going back to 12 would be
  // a raise above the limit, and is refused.
  details.updateQuantity(11);
  details.updateQuantity(12);
  expect(details.quantity).toBe(11);
});

test("a catering order takes as many, whichever way it was begun", async () => {
  const { details, stores } = await openTestProduct(regularChips);
  // Only the order type is set here, not the menu type, and this alone has to lift the limit to
  // 100.
  stores.OrderingContextStore.setOrderType("CATERING");
  details.updateQuantity(100);
  expect(details.quantity).toBe(100);
});

describe("building a burger", () => {
  test("goes on once a step is answered, up to all the extras together", async () => {
    const { details, pick } = await openTestProduct(buildYourOwnBurger);
    details.nextStep();
    expect(details.buildYourOwnChoiceStep).toBe(1);
    // Step 1 asks for the protein, which hasn't been picked, so this second call must stay where
    // it is.
    details.nextStep();
    expect(details.buildYourOwnChoiceStep).toBe(1);
    pick(protein, "Chicken Breast");
    details.nextStep();
    expect(details).toMatchObject({ buildYourOwnChoiceStep: 2, isLastStep: false });

    // There is no step 7. The call ends at step 3, the last one, rather than beyond it.
    details.goToStep(7);
    expect(details).toMatchObject({ buildYourOwnChoiceStep: 3, isLastStep: true });
    details.previousStep();
    expect(details.buildYourOwnChoiceStep).toBe(2);
  });

  // Portions count, not different cheeses. Two cheddars and one halloumi make 3 and are ready;
  // three cheddars and one halloumi make 4, which is too many.
  test.each([
    { quantity: 2, isReady: true },
    { quantity: 3, isReady: false },
  ])("with a cheese $quantity times is ready: $isReady", async ({ quantity, isReady }) => {
    const { details, pick } = await openTestProduct(buildYourOwnBurger);
    pick("Cheese", "Cheddar", "Halloumi");
    const [cheddar = ""] = details.optionIdsForChoiceName("Cheese");
    details.updateOptionQuantityForChoice("Cheese", cheddar, quantity);
    details.goToStep(3);
    expect(details.nextStepReady()).toBe(isReady);
  });
});

describe("the disclaimer", () => {
  const ownDisclaimer = "Contains bones.";
  const withoutSide = "Price and initial kJ does not include a side.";
  const requiring = (...names: string[]): ChoiceRecord[] =>
    names.map((name) => aChoiceRecord({ id: name, name, options: [anOptionRecord({ id: name })] }));

  // The first two cases share the handle "kids" but expect different texts, so the `plu` has to
  // count before the handle. A product's own disclaimer follows the sentence about the side on a
  // new line, and null adds no line.
  test.each([
    { of: "Tear + Share", plu: "1001584", handle: "kids", text: /^kJ do not include snack and side choices/ },
    { of: "a kids' meal", handle: "kids", text: /^kJ is based on the item with chips/ },
    {
      of: "a meal with an energy drink",
      choices: requiring("Side", "Red Bull 250ml"),
      text: /^kJ do not include side and drink choices/,
    },
    { of: "a meal with a side", choices: requiring("Side"), text: `${withoutSide}\n${ownDisclaimer}` },
    { of: "a burger", handle: "bwp", disclaimer: null, text: withoutSide },
    { of: "an Ardelca", plu: "1001314", disclaimer: null, text: withoutSide },
    { of: "anything else", text: ownDisclaimer },
  ])("of $of", async ({ plu = "1", handle, choices = [], disclaimer = ownDisclaimer, text }) => {
    const { details } = await openProduct({ id: `PICK_UP-274-${plu}`, choices, disclaimer }, handle);
    // Strings are compared whole, so a missing or additional line fails. The patterns check only
    // how the longer texts begin.
    if (typeof text === "string") expect(details.disclaimer).toBe(text);
    else expect(details.disclaimer).toMatch(text);
  });
});

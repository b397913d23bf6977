import { aChoiceRecord, aMenuRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { anOffer, anOrder } from "../../../testing/builders/orders";
import { colors } from "../../constants";

const avocado = anOptionRecord({
  id: "avocado",
  name: "Avocado",
  plu: "3001",
  prices: { cents: 295, points: 30 },
});
const bacon = anOptionRecord({ id: "bacon", name: "bacon", plu: "3002" });
const cheese = anOptionRecord({ id: "cheese", name: "Cheese", plu: "3003" });
const burger = aProductRecord({
  id: "PICK_UP-274-1001",
  name: "Burger",
  image: "burger.png",
  choices: [aChoiceRecord({ name: "Extras", maximumOptionLimit: 2, options: [bacon, avocado, cheese] })],
});
const tart = aProductRecord({ id: "PICK_UP-274-1002", name: "Tart", image: "tart.png", isAvailable: false });
const menu = { products: [burger, tart] };

const useCart = "PRODUCT_EXISTS_IN_CART_KEY";

test.each([
  { type: 0, inRestaurant: false, online: false, label: "Redeem Offer", colours: colors.offerBoth },
  {
    type: 1,
    inRestaurant: true,
    online: false,
    label: "Redeem in Restaurant",
    colours: colors.offerInRestaurant,
  },
  { type: 2, inRestaurant: false, online: true, label: "Redeem Online", colours: colors.offerOnline },
  { type: 3, inRestaurant: true, online: true, label: "Redeem Offer", colours: colors.offerBoth },
])("an offer of type $type says $label", ({ type, inRestaurant, online, label, colours }) => {
  const offer = anOffer({ type });
  expect(offer.isAvailableInRestaurant).toBe(inRestaurant);
  expect(offer.isAvailableOnline).toBe(online);
  expect(offer.formattedLabel).toBe(label);
  expect(offer.colors).toBe(colours);
});

test.each([
  { expiryDate: "2026-03-09", text: "March 9" },
  { expiryDate: "", text: "" },
  { expiryDate: "never", text: "" },
])("an offer that ends on $expiryDate says: $text", ({ expiryDate, text }) => {
  expect(anOffer({ expiryDate }).formattedExpiryDate).toBe(text);
});

describe("an offer for products", () => {
  const plus = ["1001", "1002", "1999"];

  test("offers those on the menu, or what the order holds", () => {
    const labels = [
      { label: "Burger", value: burger.id, image: "burger.png", disabled: false },
      { label: "Tart", value: tart.id, image: "tart.png", disabled: true },
    ];
    expect(anOffer({ plus }, anOrder([], { menu })).availableProductOfferChoicesLabels).toEqual(labels);
    expect(anOffer({ plus }, anOrder([{}], { menu })).availableProductOfferChoicesLabels).toEqual([
      { label: "Apply offer to item in order", value: useCart },
      ...labels,
    ]);
  });

  test("finds one in the order that is of another menu than the shown one", () => {
    const order = anOrder([{ product: "DELIVERY-112-1001" }], { menu });
    const products = [{ ...burger, id: "DELIVERY-112-1001" }];
    order.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ id: "DELIVERY-112", products }));
    expect(anOffer({ plus }, order).cartIsValidForOffer).toBe(true);
  });

  test.each([
    { isSold: true, flags: { "purchase-alcohol": true } },
    { isSold: false, flags: {} },
  ])("offers a beer only where the app sells alcohol: $isSold", ({ isSold, flags }) => {
    const category = { name: "Beer", handle: "alcohol", products: [burger] };
    const order = anOrder([], { flags, menu: { categories: [category] } });
    const [beer] = anOffer({ plus }, order).availableProductOfferChoicesLabels;
    expect(beer?.disabled).toBe(!isSold);
  });

  test("offers nothing online when it is for the restaurant only", () => {
    const offer = anOffer({ plus: [...plus, "3001"], type: 1 }, anOrder([{}], { menu }));
    expect(offer.availableProductOfferChoicesLabels).toEqual([]);
    expect(offer.availableExtraOfferProductChoicesLabels).toEqual([]);
  });
});

describe("an offer for extras", () => {
  const plus = ["3001", "3002", "3999"];
  const anExtrasOffer = (extras: string[]) => {
    const lines = [
      { id: "line", choices: { Extras: extras.map((option) => ({ option })) } },
      { product: tart.id },
    ];
    return anOffer({ plus, discountAmount: 1 }, anOrder(lines, { menu }));
  };
  const applyToCheapest = { label: "Apply offer to cheapest extra already in order", value: useCart };

  test("is known by the menu's extras", () => {
    expect(anExtrasOffer([]).extrasInMenuApplicableForOffer).toEqual(["3002", "3001"]);
    expect(anOffer({ plus: ["1001"] }, anOrder([], { menu })).isForExtras).toBe(false);
  });

  test.each([
    { extras: ["cheese"], labels: [{ label: "Burger", value: "line", image: "burger.png" }] },
    {
      extras: ["bacon"],
      labels: [applyToCheapest, { label: "Add another extra to Burger", value: "line", image: "burger.png" }],
    },
    { extras: ["bacon", "avocado"], labels: [applyToCheapest] },
    { extras: ["bacon", "cheese"], labels: [applyToCheapest] },
  ])("with $extras in the order, it goes to the lines that can take more", ({ extras, labels }) => {
    const offer = anExtrasOffer(extras);
    expect(offer.availableExtraOfferProductChoicesLabels).toEqual(labels);
    expect(offer.cartIsValidForOffer).toBe(labels.includes(applyToCheapest));
  });

  test("sells each extra at its own price, capitals first", () => {
    expect(anExtrasOffer([]).getAvailableExtraOfferExtraChoicesLabels("line")).toEqual([
      { label: "Avocado", value: "3001", text: "+ $1.00", disabled: false },
      { label: "bacon", value: "3002", text: "+ $1.00", disabled: false },
    ]);
    expect(anExtrasOffer([]).getAvailableExtraOfferExtraChoicesLabels(undefined)).toEqual([]);
  });
});

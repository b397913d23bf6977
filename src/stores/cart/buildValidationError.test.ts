import { aCheckout, type CheckoutParts } from "../../../testing/builders/checkout";
import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { buildValidationError } from "./buildValidationError";
import { ValidationError } from "./ValidationError";

const CORN = anOptionRecord({ id: "corn", plu: "3001" });
const MENU = [
  aProductRecord({ id: "PICK_UP-112-1", name: "Zesta Burger" }),
  aProductRecord({
    id: "PICK_UP-112-2",
    name: "Zesta Wrap",
    choices: [aChoiceRecord({ name: "Extras", options: [CORN] })],
  }),
];

/** What the guest reads of an error from the server. */
function refuse(extensions: Record<string, unknown> | undefined, offer: CheckoutParts["offer"]) {
  const { CartStore, MenuStore, RestaurantStore } = aCheckout({ offer, products: MENU });
  const { discountPrices } = CartStore;
  const snapshot = buildValidationError({
    error: { message: "Not today", extensions },
    offer: CartStore.offer,
    menuStore: MenuStore,
    restaurantStore: RestaurantStore,
    discountPrices,
  });
  return ValidationError.create(snapshot);
}

const OFFER = "OFFER_NOT_APPLICABLE_PLU";
// biome-ignore-start lint/suspicious/noTemplateCurlyInString: that is how the server marks a place to fill.
test.each([
  { extensions: undefined, text: "Not today" },
  {
    extensions: { template: "No ${friendlyName} for ${name}", friendlyName: "Corn" },
    text: "No Corn for ${name}",
  },
  { extensions: { code: OFFER }, text: "Offer not applicable, please review the items in your order" },
  {
    extensions: { code: OFFER, template: "Needs more" },
    offer: { plus: [] },
    text: "Offer not applicable, please review the items in your order",
  },
  {
    extensions: { code: OFFER },
    offer: { plus: ["9"] },
    text: "Applied offer cannot be used at your current restaurant location",
  },
  {
    extensions: { code: OFFER },
    offer: { plus: ["3001"] },
    text: "Offer not applicable, please add a product extra supported by the offer",
  },
  {
    extensions: { code: OFFER, template: "${productNames}\nAdd one of these" },
    offer: { plus: ["1", "9", "2"] },
    text: "Zesta Burger\nZesta Wrap\nAdd one of these",
  },
  {
    extensions: { template: "Only at ${restaurantNames}" },
    offer: { restaurantIds: ["9", "112"] },
    text: "Only at CARLTON",
  },
  {
    extensions: { code: "OFFER_MIN_VALUE_NOT_MET", template: "${discountAmount} off from $${minOrderValue}" },
    offer: { minOrderValue: 20 },
    text: "$5.00 off from $20",
  },
  {
    extensions: { code: "OFFER_MIN_VALUE_NOT_MET", template: "${discountAmount} off from $${minOrderValue}" },
    offer: { minOrderValue: null },
    text: "Not today",
  },
  { extensions: { template: "No ${dish}", dish: "$& $1 $$" }, text: "No $& $1 $$" },
])("$extensions with the offer $offer reads: $text", ({ extensions, offer, text }) => {
  expect(refuse(extensions, offer).text).toBe(text);
});
// biome-ignore-end lint/suspicious/noTemplateCurlyInString: see above

test("a problem keeps its place in the order", () => {
  expect(refuse({ path: "/orderItems", code: "SOLD_OUT" }, undefined)).toMatchObject({
    path: "/orderItems",
    extensions: { code: "SOLD_OUT" },
  });
  expect(refuse({}, undefined).path).toBe("unknown");
});

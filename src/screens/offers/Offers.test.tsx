import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "react-native";
import { navigationService } from "@/navigation/navigationService";
import type { Offer as ServedOffer } from "../../../backend/world/offers/offers";
import { openTestOrder } from "../../../testing/openTestOrder";
import { drawWithStores } from "../../../testing/openTestScreens";
import { arriveAt, button, fillIn, goBack, goTo, pickOption, press } from "../../../testing/steps";

const BURGER = "1000401";
const TART = "1000901";

const { getCurrentRoute } = navigationService;
const radio = (name: string) => screen.getByRole("radio", { name: new RegExp(name, "i") });

/** Mia orders at Southbank. */
async function openOrder() {
  const app = await openTestOrder({ member: "mia@example.com" });
  const { OfferStore, RestaurantStore } = app.stores;
  await RestaurantStore.loadRestaurants();
  await drawWithStores(app.stores);

  /** One of her offers, changed on the server first. */
  async function showOffer(hash: string, changes: Partial<ServedOffer> = {}, navigateToCart = false) {
    Object.assign(app.server.world.offers.find((offer) => offer.hash === hash)!, changes);
    await act(() => OfferStore.loadOffers());
    OfferStore.view(OfferStore.getOfferByHash(hash)!);
    await goTo("OfferDetail", { navigateToCart });
    await screen.findByText("Offer Details");
  }
  return { ...app, showOffer };
}

test("a double tap adds a plain product once, applies its offer and leads to the menu", async () => {
  const { showOffer, stores } = await openOrder();
  await showOffer("dollarTart", { type: 2 });
  expect(screen.queryByText("Scan in restaurant to redeem")).toBeNull();
  const apply = button("Apply and add to order");
  await act(() => Promise.all([apply.props.onClick(), apply.props.onClick()]));

  await arriveAt("Menu");
  expect(stores.CartStore.orderItems.map(({ product }) => product?.name)).toEqual(["Custard Tart"]);
  expect(stores.CartStore.offer?.hash).toBe("dollarTart");
  expect(stores.OfferStore.offer).toBeNull();
});

test("a chosen dish is added also where another restaurant has taken the order over", async () => {
  const { changeSettings, showOffer, stores } = await openOrder();
  await showOffer("dollarTart", { type: 2 });
  await fireEvent.press(radio("Custard Tart"));
  await act(() => changeSettings({ restaurantId: "112" }));
  expect(radio("Custard Tart")).toBeChecked();
  await press("Apply and add to order");

  await arriveAt("Menu");
  expect(stores.CartStore.orderItems.map(({ product }) => product?.id)).toEqual(["PICK_UP-112-1000901"]);
});

test("an offer for what the order holds adds nothing, and returns to the cart that it came from", async () => {
  const { addLine, showOffer, stores } = await openOrder();
  await act(() => addLine(TART));
  await showOffer("dollarTart", { type: 2 }, true);
  expect(radio("Apply offer to item in order")).toBeChecked();
  await press("Apply to order");

  await waitFor(() => expect(navigationService.getState()?.routes[1]?.name).toBe("CartSheet"));
  expect(stores.CartStore.orderItems).toHaveLength(1);
  expect(stores.CartStore.offer?.hash).toBe("dollarTart");
});

test.each([
  { answer: "Keep the better one", applied: "tenPercent", route: "Home" },
  { answer: "Use the new one", applied: "welcome", route: "Menu" },
])("an offer that the order is too small for asks before it replaces another: $answer", async (row) => {
  const alert = jest.spyOn(Alert, "alert").mockClear();
  const { addLine, showOffer, stores } = await openOrder();
  const { CartStore, OfferStore } = stores;
  await act(() => addLine(BURGER));
  OfferStore.updatePromoCode("FLAME10");
  CartStore.updateOffer((await OfferStore.checkPromoCode())!);
  await showOffer("welcome");
  await press("Apply to order");
  const [, text, buttons] = alert.mock.lastCall!;
  expect(text).toBe(
    "“10% off” takes $1.30 off it, “$5 off your order” nothing yet. An order takes one offer.",
  );

  await act(async () => buttons?.find(({ text: label }) => label === row.answer)?.onPress?.());
  await arriveAt(row.route);
  expect(CartStore.offer?.hash).toBe(row.applied);
});

test("an offer that runs out while its question is open doesn't cost the order the better one", async () => {
  const alert = jest.spyOn(Alert, "alert").mockClear();
  const { addLine, server, showOffer, stores } = await openOrder();
  const { AlertsStore, CartStore, OfferStore } = stores;
  await act(() => addLine(BURGER));
  OfferStore.updatePromoCode("FLAME10");
  CartStore.updateOffer((await OfferStore.checkPromoCode())!);
  await showOffer("welcome");
  await press("Apply to order");
  const [useNewOne] = alert.mock.lastCall![2]!;
  server.world.offers = server.world.offers.filter(({ hash }) => hash !== "welcome");
  await act(() => OfferStore.loadOffers());

  await act(async () => useNewOne?.onPress?.());
  expect(CartStore.offer?.hash).toBe("tenPercent");
  expect(AlertsStore.alerts).toMatchObject([{ title: "This offer is gone" }]);
});

test("whoever keeps the better offer goes on to the menu, where they see the dish that they added", async () => {
  const alert = jest.spyOn(Alert, "alert").mockClear();
  const { addLine, showOffer, stores } = await openOrder();
  const { CartStore, OfferStore } = stores;
  await act(() => addLine(BURGER, { quantity: 8 }));
  OfferStore.updatePromoCode("FLAME10");
  CartStore.updateOffer((await OfferStore.checkPromoCode())!);
  await showOffer("dollarTart", { type: 2 });
  await press("Apply and add to order");
  await act(async () => alert.mock.lastCall![2]!.at(-1)?.onPress?.());
  await arriveAt("Menu");
  expect(CartStore.offer?.hash).toBe("tenPercent");
  expect(CartStore.orderItems).toHaveLength(2);
});

test("an offer that runs out while its dish is put together says so: the dish keeps its usual price", async () => {
  const { server, showOffer, stores } = await openOrder();
  const { AlertsStore, CartStore, OfferStore } = stores;
  await showOffer("halfPriceChicken");
  await press("Apply and add to order");
  server.world.offers = server.world.offers.filter(({ hash }) => hash !== "halfPriceChicken");
  await act(() => OfferStore.loadOffers());

  await pickOption("Mild");
  await press(/^Add to/);
  expect(CartStore).toMatchObject({ itemCount: 1, offerId: null });
  expect(AlertsStore.alerts).toMatchObject([{ title: "This offer is gone" }]);
});

test("a product with choices brings no offer when its sheet is closed", async () => {
  const { showOffer, stores } = await openOrder();
  await showOffer("halfPriceChicken");
  await press("Apply and add to order");
  expect(getCurrentRoute()).toBe("ProductDetailSheet");
  await goBack();
  expect(getCurrentRoute()).toBe("OfferDetail");
  expect(stores.CartStore).toMatchObject({ isEmpty: true, offerId: null });
});

test("an extra joins those of the chosen line, and is forgotten with another line", async () => {
  const { addLine, showOffer, stores } = await openOrder();
  const extras = stores.MenuStore.getProductByPartialId("1000402")!.extraChoice!;
  const other = extras.options.find(({ name }) => name !== "Avocado")!;
  await act(() => addLine(BURGER));
  await act(() => addLine("1000402", { choices: { [extras.name]: [{ option: other.id }] } }));
  await showOffer("dollarAvocado");
  expect(radio("Classic Burger")).toBeChecked();
  await fireEvent.press(radio("Avocado"));
  await fireEvent.press(radio("Bacon"));
  expect(button("Apply to order")).toBeDisabled();

  await fireEvent.press(radio("Avocado"));
  await press("Apply and add to order");
  await arriveAt("Menu");
  const held = stores.CartStore.orderItems.map(({ choices }) => choices.get(extras.name) ?? []);
  expect(held.map((picks) => picks.map(({ option }) => option?.name))).toEqual([[], [other.name, "Avocado"]]);
  expect(stores.CartStore.offer?.hash).toBe("dollarAvocado");
});

test("an extra for a dollar costs a dollar, also on a line of three", async () => {
  const { addLine, showOffer, stores } = await openOrder();
  await act(() => addLine(BURGER, { quantity: 3 }));
  const { cents } = stores.CartStore.totalPrices;
  await showOffer("dollarAvocado");
  await fireEvent.press(radio("Avocado"));
  await press("Apply and add to order");
  await arriveAt("Menu");
  expect(stores.CartStore.itemCount).toBe(3);
  expect(stores.CartStore.totalPrices.cents - cents).toBe(100);
});

test("a group's host can't add an extra to a guest's dish", async () => {
  const { changeSettings, server, showOffer, stores } = await openOrder();
  const { GroupOrderStore, MenuStore } = stores;
  await act(() => changeSettings({ orderType: "DINE_IN", restaurantId: "274", tableNumber: "12" }));
  await act(() => GroupOrderStore.createGroup({ name: "Book club" }));
  const burger = { product: `${MenuStore.menu?.id}-${BURGER}`, quantity: 1, choices: {} };
  server.world.groups[0]?.carts.push({ id: "zoe", name: "Zoe", cartItems: [burger] });
  await act(() => GroupOrderStore.loadGroupCarts());
  await showOffer("dollarAvocado");
  expect(stores.CartStore.itemCount).toBe(1);
  expect(screen.queryByRole("radio")).toBeNull();
});

test.each([
  { what: "an extra that has sold out", hash: "dollarAvocado", plu: "2000203", name: "Avocado" },
  { what: "breakfast at lunchtime", hash: "dollarTart", plu: "1001403", name: "Pancakes" },
])("$what can't be chosen: with it, the order would be refused", async ({ hash, plu, name }) => {
  const { addLine, server, showOffer, stores } = await openOrder();
  server.world.restaurants.find(({ id }) => id === "274")!.soldOut.push("2000203");
  await act(() => stores.MenuStore.refreshMenu());
  await act(() => addLine(BURGER));
  await showOffer(hash, { plus: [plu], type: 2 });
  expect(radio(name)).toBeDisabled();
  expect(radio(name)).not.toBeChecked();
});

test.each([
  { what: "an extra", plu: "2000203", next: "Classic Burger" },
  { what: "the dish that it is for", plu: BURGER, next: "Bacon" },
])("$what that sells out once it is chosen has to be chosen anew", async ({ plu, next }) => {
  const { addLine, server, showOffer, stores } = await openOrder();
  await act(() => addLine(BURGER));
  await act(() => addLine("1000402"));
  await showOffer("dollarAvocado");
  await fireEvent.press(radio("Avocado"));
  server.world.restaurants.find(({ id }) => id === "274")!.soldOut.push(plu);
  await act(() => stores.MenuStore.refreshMenu());
  expect(radio(next)).toBeChecked();
  expect(radio("Avocado")).not.toBeChecked();
  expect(button("Apply to order")).toBeDisabled();
});

test("a dish can be chosen as soon as it is served, without leaving the page", async () => {
  const { showOffer, stores } = await openOrder();
  await showOffer("dollarTart", { plus: ["1001502"], type: 2 });
  expect(radio("Midnight Toastie")).toBeDisabled();
  jest.setSystemTime(new Date("2026-03-05T21:01:00+11:00"));
  await act(() => stores.MenuStore.checkDaypartChanges());
  expect(radio("Midnight Toastie")).toBeEnabled();
});

test.each([
  { hash: "dollarTart", changes: { barcode: "27€" }, says: "Scan in restaurant to redeem", footer: "none" },
  { hash: "dollarAvocado", changes: {}, says: /^Extras only apply to a select range/, footer: "disabled" },
  {
    hash: "welcome",
    changes: { plus: ["404"] },
    says: "No choices available at your current restaurant",
    footer: "enabled",
  },
])("with nothing to choose, $hash says: $says", async ({ hash, changes, says, footer }) => {
  const { showOffer } = await openOrder();
  // React reports the barcode's refusal, although it is caught.
  const report = changes.barcode ? jest.spyOn(console, "error").mockImplementation(() => {}) : undefined;
  await showOffer(hash, changes);
  report?.mockRestore();
  expect(screen.getByText(says)).toBeOnTheScreen();
  expect(screen.queryByRole("radio")).toBeNull();
  if (footer === "none") expect(screen.queryByRole("button", { name: /^Apply/ })).toBeNull();
  else
    expect(
      screen.getByRole("button", { name: "Apply to order", disabled: footer === "disabled" }),
    ).toBeOnTheScreen();
});

test("the details close when a refresh takes their offer away, and when they are opened without one", async () => {
  const { server, showOffer, stores } = await openOrder();
  await showOffer("welcome");
  server.answerNext("getOffers", { data: { offers: [] } });
  await act(() => stores.OfferStore.loadOffers());
  await arriveAt("Home");

  await goTo("OfferDetail");
  await arriveAt("Home");
});

test("a session that ends closes an offer that was opened from the cart, and opens no empty cart", async () => {
  const { showOffer, stores } = await openOrder();
  await showOffer("welcome", {}, true);
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  await act(async () => stores.clearSessionData());
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(getCurrentRoute()).toBe("Home");
});

test("after a code the list says that its offer is applied, until a card is pressed", async () => {
  await openOrder();
  await goTo("AddOffer");
  await fillIn({ "Promo code": "FLAME10" });
  await press("Add code");
  await screen.findByText("Only one offer can be applied per order*");
  expect(screen.queryAllByText("Offer applied to your order")).toHaveLength(1);
  expect(screen.getByTestId("offer-card-1")).toHaveTextContent(/Expires March 26/);

  await fireEvent.press(screen.getByTestId("offer-card-1-button"));
  await goBack();
  expect(getCurrentRoute()).toBe("Offers");
  expect(screen.queryByText("Offer applied to your order")).toBeNull();
});

test("a member whose profile is still to come isn't told that they have no offers", async () => {
  const { server, stores } = await openOrder();
  await act(() => stores.clearSessionData());
  const profile = server.holdNext("getProfile");
  const loading = stores.MemberStore.loadProfile();
  await profile.asked;
  await goTo("Offers");
  await screen.findByLabelText("Loading your account");
  expect(screen.queryByText(/don't have any active offers/)).toBeNull();

  profile.release();
  await act(() => loading);
  await screen.findByText("Only one offer can be applied per order*");
});

test("the guest of a group order is sent from the offers to the menu", async () => {
  const { server, stores } = await openOrder();
  server.world.groups.push({
    id: "book-club",
    name: "Book club",
    orderType: "DINE_IN",
    restaurantId: "274",
    tableNumber: "12",
    shareLink: "https://ardel.example/join?group=book-club",
    status: "receiving",
    hostSessionId: "another phone",
    carts: [],
  });
  await goTo("Offers");
  await screen.findByText("Only one offer can be applied per order*");
  await act(() => stores.CartStore.updateOffer(stores.OfferStore.getOfferByHash("welcome")!));
  await act(() => stores.GroupOrderStore.loadInvite({ id: "book-club" }));
  await act(() => stores.GroupOrderStore.joinGroup({ inviteeName: "Mia" }));
  await arriveAt("Menu");
  expect(screen.queryByTestId("offers-screen", { includeHiddenElements: true })).toBeNull();

  // The home tab still shows them.
  await act(() => stores.OfferStore.view(stores.OfferStore.allOffers[0]!));
  await goTo("OfferDetail");
  await screen.findByText("Zesta-Perks offers are not redeemable on group orders");
  expect(screen.queryByRole("button", { name: /apply|redeem/i })).toBeNull();

  // A promo code leads there too, and their own order keeps its offer.
  await goTo("AddOffer");
  await fillIn({ "Promo code": "FLAME10" });
  await press("Add code");
  await arriveAt("OfferDetail");
  await act(() => stores.GroupOrderStore.leaveGroup());
  expect(stores.CartStore.offer?.hash).toBe("welcome");
});

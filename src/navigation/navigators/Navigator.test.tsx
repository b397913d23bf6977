import { act, fireEvent, screen } from "@testing-library/react-native";
import { applyPatch } from "mobx-state-tree";
import { NAVIGATION, SHEET_ROUTES } from "@/constants";
import { getActiveRoute } from "@/navigation/getActiveRoute";
import { navigationService } from "@/navigation/navigationService";
import type { RouteName } from "@/navigation/routes";
import { handleDeepLinkUrl } from "@/navigation/useHandleDeepLink";
import { anActiveOrderRecord } from "../../../testing/builders/history";
import type { TestAppOptions } from "../../../testing/openTestApp";
import { openTestScreens } from "../../../testing/openTestScreens";

const { getCurrentRoute } = navigationService;
const goTo = (name: RouteName) => act(() => navigationService.navigate(name));
const pressTab = (name: string) => fireEvent.press(screen.getByRole("tab", { name }));

/** The menu would ask for the order's settings, on a sheet over the tabs. */
const openScreens = (options?: TestAppOptions) =>
  openTestScreens({ ...options, flags: { "show-order-settings-on-menu-screen": false } });

/** What is open and focused in each navigator around what the user sees, from the outermost on. */
function getLevels() {
  const levels: { open: string[]; focused?: string }[] = [];
  for (let state = navigationService.getState(); state; ) {
    const focused = state.routes[state.index];
    levels.push({ open: state.routes.map(({ name }) => name), focused: focused?.name });
    state = focused?.state?.stale === false ? focused.state : undefined;
  }
  return levels;
}

/** A guest is sent on from these. */
const ACCOUNT_ROUTES = /^(Profile|PaymentMethod|CommunicationPreferences|DeleteAccount)/;

test.each([
  { who: "guest", member: undefined },
  { who: "member", member: "mia@example.com" },
] as const)("every route of a $who opens by its name, wherever they are", async ({ member }) => {
  const { stores } = await openScreens({ member });
  // In the newer flow the status screen only leads on.
  const { FeatureFlagStore } = stores;
  await act(() =>
    FeatureFlagStore.set({ ...FeatureFlagStore.featureFlags, "improved-order-confirmation-flow": false }),
  );
  stores.OrderConfirmationState.update({ subCarts: { mia: { id: "mia" } } });
  // The restaurants' screens go back when they have nothing to show.
  const restaurant = stores.RestaurantStore.asArray[0]!;
  stores.RestaurantDetailsState.updateRestaurant(restaurant);
  const nearby = { latitude: -37.81, longitude: 144.96, closestRestaurants: [restaurant] };
  const params: Partial<Record<RouteName, object>> = {
    ClosestRestaurants: nearby,
    PaymentMethodDetail: {
      paymentMethod: { id: "card", lastFour: "1111", expiryMonth: "03", expiryYear: "2035" },
    },
    SpinToWinSuccess: { prize: { prizeType: "giftCard" } },
    SpinToWinLose: { heading: "Oops!!" },
  };
  stores.OfferStore.view(stores.OfferStore.addOffer({ id: "offer" }));
  // These close without a group or an invitation. Their own tests open them.
  const ofGroups = ["Join", "GroupOrderJoinModal", "GroupOrderShare", "GroupOrderLeaveModal"];
  // The confirmation follows an order.
  applyPatch(stores.CartStore, { op: "replace", path: "/submitted", value: true });
  // Nothing opens these.
  const unregistered = ["PerksLogin", "ProductDetail", "SpinToWinInfo"];
  // The later steps of order help stay open only for one who came through the earlier ones.
  const names = [...Object.values(NAVIGATION), ...Object.values(SHEET_ROUTES)].filter(
    (name) => !/^OrderHelp./.test(name) && ACCOUNT_ROUTES.test(name) === !!member,
  );

  for (const name of names.filter((name) => !unregistered.includes(name) && !ofGroups.includes(name))) {
    await act(() => navigationService.navigate(name, params[name]));
    expect(getLevels().map(({ focused }) => focused)).toContain(name);
  }
});

test("what leads to a place waits for the navigator, what goes back from one is lost", async () => {
  navigationService.navigate("Offers");
  navigationService.push("AddOffer", { navigateToCart: true });
  navigationService.goBack();
  navigationService.pop();
  expect(getCurrentRoute()).toBeUndefined();

  await openScreens();
  expect(getCurrentRoute()).toBe("AddOffer");
  expect(navigationService.getCurrentParams()).toEqual({ navigateToCart: true });
});

test("a name opens in the nearest stack that has it, and going to an open screen closes those above", async () => {
  await openScreens();
  await pressTab("Menu");
  await goTo("Cart");
  expect(getLevels().at(-1)?.open).toEqual(["Menu", "Cart"]);
  expect(getActiveRoute(navigationService.getState())).toMatchObject({ name: "Cart", routeName: "Cart" });
  expect(screen.queryByTestId("bottom-navigation-bar")).toBeNull();

  await goTo("Payments");
  await goTo("Menu");
  expect(getLevels().at(-1)?.open).toEqual(["Menu"]);

  await pressTab("More");
  await goTo("Cart");
  expect(getLevels().at(-1)?.open).toEqual(["Main", "Cart"]);
});

test("a tab pressed again starts afresh", async () => {
  await openScreens();
  await goTo("Offers");
  await goTo("Menu");
  expect(getLevels().at(-1)?.open).toEqual(["Home", "Offers", "Menu"]);

  await pressTab("Home");
  expect(getLevels().at(-1)?.open).toEqual(["Home"]);
  await pressTab("Home");
  expect(getLevels().at(-1)?.open).toEqual(["Home"]);
});

test.each([
  { member: undefined, orders: 0, tabs: ["Home", "Menu", "Perks", "More"] },
  { member: "mia@example.com", orders: 0, tabs: ["Home", "Menu", "Orders", "Perks", "More"] },
  { member: "mia@example.com", orders: 1, tabs: ["Home", "Menu", "1Order", "Perks", "More"] },
  { member: "mia@example.com", orders: 100, tabs: ["Home", "Menu", "99+Orders", "Perks", "More"] },
] as const)("with $orders orders under way the tabs are $tabs", async ({ member, orders, tabs }) => {
  const { server, stores } = await openScreens({ member });
  const activeOrders = Array.from({ length: orders }, (_, index) => anActiveOrderRecord({ id: `${index}` }));
  server.answerNext("activeOrders", { data: { activeOrders, orders: [] } });
  await act(() => stores.PastOrdersStore.loadOrders());

  const shown = screen.getAllByRole("tab");
  expect(shown).toHaveLength(tabs.length);
  for (const [index, text] of tabs.entries()) expect(shown[index]).toHaveTextContent(text);
});

const invitation = { group: "7%203a", src: "qr" };

test.each([
  { link: "https://ardel.test/menu", route: "Menu" },
  { link: "zeruzarev://menu-join", route: "Menu" },
  { link: "https://ardel.test/join-a-group?group=7%203a&src=qr=1&=x", route: "Join", params: invitation },
  { link: "https://ardel.test/order?menu=1", route: "More" },
  { link: "zeruzarev://?code=join", route: "More" },
])("a member on another tab follows $link to $route", async ({ link, route, params }) => {
  const { stores } = await openScreens({ member: "mia@example.com" });
  await pressTab("More");
  await act(() => handleDeepLinkUrl(navigationService.getNavigationRef()!, link, stores));
  expect(getCurrentRoute()).toBe(route);
  if (params) expect(navigationService.getCurrentParams()).toEqual(params);
});

test("a link to the menu closes what is open in the menu's tab", async () => {
  const { stores } = await openScreens();
  await pressTab("Menu");
  await goTo("Payments");

  await act(() => handleDeepLinkUrl(navigationService.getNavigationRef()!, "zeruzarev://menu", stores));

  expect(getLevels().at(-1)?.open).toEqual(["Menu"]);
});

test("a guest signs in before an invitation opens", async () => {
  const { stores } = await openScreens();
  await goTo("CartSheet");
  const link = "https://ardel.test/group-join?group=7%203a&src=qr";
  await act(() => handleDeepLinkUrl(navigationService.getNavigationRef()!, link, stores));
  expect(getCurrentRoute()).toBe("Login");
  expect(navigationService.getCurrentParams()).toEqual({ landingScreen: "Join", landingParams: invitation });
});

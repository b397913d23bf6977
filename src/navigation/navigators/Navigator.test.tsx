/*
 * Drives the whole navigator through the service, links and tab presses, and checks which routes
 * end up open. Most tests open the app with openScreens, move about, then compare the innermost
 * entry of getLevels or the current route. The server's answers are set before the step that asks
 * for them.
 */
import { act, screen } from "@testing-library/react-native";
import { resolveNavigationArgs } from "@/constants";
import { getActiveRoute } from "@/navigation/getActiveRoute";
import { navigationService } from "@/navigation/navigationService";
import { openMenu } from "@/navigation/openMenu";
import { handleDeepLinkUrl } from "@/navigation/useHandleDeepLink";
import { SplashCoverContext } from "@/services/splashCover";
import type { RootStore } from "@/stores/RootStore";
import { anActiveOrderRecord } from "../../../testing/builders/history";
import { openTestApp, type TestAppOptions } from "../../../testing/openTestApp";
import { drawWithStores, openTestScreens } from "../../../testing/openTestScreens";
import { goTo, press } from "../../../testing/steps";
import { Navigator } from "./Navigator";

/**
 * Taken off the service as a bare function, which works because it reads its closure and not
 * `this`.
 */
const { getCurrentRoute } = navigationService;

/** The menu would ask for the order's settings, on a sheet over the tabs. */
const openScreens = (options?: TestAppOptions) =>
  openTestScreens({ ...options, flags: { "show-order-settings-on-menu-screen": false } });

/** What is open and focused in each navigator around what the user sees, from the outermost on. */
function getLevels() {
  // Runs from the root state inwards, so `at(-1)` is the stack that holds the screen on top. With
  // Cart open over the menu, that entry lists Menu and Cart.
  const levels: { open: string[]; focused?: string }[] = [];
  for (let state = navigationService.getState(); state; ) {
    const focused = state.routes[state.index];
    levels.push({ open: state.routes.map(({ name }) => name), focused: focused?.name });
    // Only a complete state has `stale` false. A partial one, not yet taken up by its navigator,
    // ends the walk, as its index may be missing.
    state = focused?.state?.stale === false ? focused.state : undefined;
  }
  return levels;
}

test("what leads to a place waits for the navigator, what goes back from one is lost", async () => {
  navigationService.navigate("Offers");
  navigationService.push("AddOffer", { navigateToCart: true });
  navigationService.goBack();
  navigationService.pop();
  expect(getCurrentRoute()).toBeUndefined();

  await openScreens();
  // Offers and AddOffer ran in that order. Had goBack or pop been queued too, AddOffer wouldn't be
  // on top now.
  expect(getCurrentRoute()).toBe("AddOffer");
  expect(navigationService.getCurrentParams()).toEqual({ navigateToCart: true });
});

test("a name opens in the nearest stack that has it, and going to an open screen closes those above", async () => {
  await openScreens();
  await press("Menu", "tab");
  await goTo("Cart");
  expect(getLevels().at(-1)?.open).toEqual(["Menu", "Cart"]);
  expect(getActiveRoute(navigationService.getState())).toMatchObject({ name: "Cart", routeName: "Cart" });
  expect(screen.queryByTestId("bottom-navigation-bar")).toBeNull();

  await goTo("Payments");
  await goTo("Menu");
  expect(getLevels().at(-1)?.open).toEqual(["Menu"]);

  await press("More", "tab");
  await goTo("Cart");
  // From this tab the name is found in the root stack, so the innermost level is the root's own,
  // with Cart lying over Main and its tabs.
  expect(getLevels().at(-1)?.open).toEqual(["Main", "Cart"]);
});

test("a tab that nobody has seen yet under the splash takes a route, and draws nothing before", async () => {
  const { stores } = await openTestApp({ member: "mia@example.com" });
  // The bare `value` passes true, which puts the tree under the splash.
  const underSplash = (
    <SplashCoverContext value>
      <Navigator />
    </SplashCoverContext>
  );
  await drawWithStores(stores, underSplash);
  expect(screen.getByTestId("HOME_VIEW")).toBeTruthy();
  expect(screen.queryByTestId("MENU_VIEW")).toBeNull();

  await goTo("RecommendationEngineQuiz");
  expect(getLevels().at(-1)?.open).toEqual(["Menu", "RecommendationEngineQuiz"]);
  // The quiz lies over the menu by now, so the query has to take in hidden elements.
  expect(screen.getByTestId("MENU_VIEW", { includeHiddenElements: true })).toBeTruthy();
});

test("the way to the menu leads there each time", async () => {
  await openScreens();
  // The second round finds the menu already opened once, where a route that is merely focused
  // again could behave differently.
  for (let time = 1; time <= 2; time++) {
    await goTo("Home");
    await act(openMenu);
    expect(getCurrentRoute()).toBe("Menu");
  }
});

test("a tab pressed again starts afresh", async () => {
  await openScreens();
  await goTo("Offers");
  await goTo("Menu");
  // The home tab's own stack has a Menu too, so the name opens there as a third screen and doesn't
  // switch tabs.
  expect(getLevels().at(-1)?.open).toEqual(["Home", "Offers", "Menu"]);

  await press("Home", "tab");
  expect(getLevels().at(-1)?.open).toEqual(["Home"]);
  // The first press found the stack at index 2 and reset it. This one finds index 0, where the
  // tab's listener steps aside, and nothing may change.
  await press("Home", "tab");
  expect(getLevels().at(-1)?.open).toEqual(["Home"]);
});

// The expected texts join badge and label: one order gives "1" and "Order", a hundred give "99+"
// and "Orders", none gives no badge. The first row is a guest, who has no orders tab.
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
  // The loop below visits only the expected tabs, so a surplus one would go unnoticed without this
  // check.
  expect(shown).toHaveLength(tabs.length);
  for (const [index, text] of tabs.entries()) expect(shown[index]).toHaveTextContent(text);
});

/**
 * The group keeps its "%20": values from a link reach the screen undecoded.
 */
const invitation = { group: "7%203a", src: "qr" };

// The rows pin down how links are read. "src=qr=1" gives "qr", a pair without a name is dropped,
// and an empty "group=" doesn't replace the earlier "club". Capitals in scheme, path and parameter
// names don't matter, "&amp;" separates like "&", and a slash or fragment at the end is cut off,
// though the slash inside "mail/top" stays. Words in the query, such as "menu=1", never choose the
// route.
test.each([
  { link: "https://ardel.test/menu", route: "Menu" },
  { link: "zeruzarev://menu-join", route: "Menu" },
  { link: "https://ardel.test/join-a-group?group=7%203a&src=qr=1&=x", route: "Join", params: invitation },
  {
    link: "https://ardel.test/join?group=club&utm_content=mail/top",
    route: "Join",
    params: { group: "club", utm_content: "mail/top" },
  },
  { link: "https://ardel.test/menu/", route: "Menu" },
  { link: "http://localhost/#/menu", route: "Menu" },
  { link: "zeruzarev://join/?group=club", route: "Join", params: { group: "club" } },
  { link: "https://ardel.test/join?group=club/#top", route: "Join", params: { group: "club" } },
  { link: "ZERUZAREV://JOIN?GROUP=club&group=", route: "Join", params: { group: "club" } },
  {
    link: "https://ardel.test/join?src=mail&amp;group=club",
    route: "Join",
    params: { group: "club", src: "mail" },
  },
  { link: "https://ardel.test/order?menu=1", route: "More" },
  { link: "zeruzarev://?code=join", route: "More" },
])("a member on another tab follows $link to $route", async ({ link, route, params }) => {
  const { stores } = await openScreens({ member: "mia@example.com" });
  // Starting here gives the rows that expect More their meaning: such a link moves the member
  // nowhere.
  await press("More", "tab");
  await act(() => handleDeepLinkUrl(navigationService.getNavigationRef()!, link, stores));
  expect(getCurrentRoute()).toBe(route);
  if (params) expect(navigationService.getCurrentParams()).toEqual(params);
});

test.each([
  {
    how: "a link",
    goToMenu: (stores: RootStore) =>
      handleDeepLinkUrl(navigationService.getNavigationRef()!, "zeruzarev://menu", stores),
  },
  {
    how: "content or a message",
    // The cast only satisfies the parameter types of navigate; the arguments are whatever
    // resolveNavigationArgs returns for the menu.
    goToMenu: () => navigationService.navigate(...(resolveNavigationArgs("Menu") as ["Main"])),
  },
  { how: "its tab", goToMenu: () => press("Menu", "tab") },
])("going to the menu by $how closes what was left open over it", async ({ goToMenu }) => {
  const { stores } = await openScreens();
  await press("Menu", "tab");
  await goTo("Offers");
  // Offers stays open in the menu tab's stack while Home is shown. Each way back must clear it,
  // not just switch tabs.
  await goTo("Home");

  await act(() => goToMenu(stores));

  expect(getLevels().at(-1)?.open).toEqual(["Menu"]);
});

test("a guest signs in before an invitation opens, which a link without a group is not", async () => {
  const { stores } = await openScreens();
  const follow = (link: string) =>
    act(() => handleDeepLinkUrl(navigationService.getNavigationRef()!, link, stores));
  // An open sheet makes it visible that the first link does nothing: it would no longer be the
  // current route after any move.
  await goTo("CartSheet");
  await follow("https://ardel.test/perks/join?src=mail");
  expect(getCurrentRoute()).toBe("CartSheet");

  await follow("https://ardel.test/group-join?group=7%203a&src=qr");
  expect(getCurrentRoute()).toBe("Login");
  // Login carries the invitation's screen and parameters along, so they aren't lost while the
  // guest signs in.
  expect(navigationService.getCurrentParams()).toEqual({ landingScreen: "Join", landingParams: invitation });
});

test("an invitation asks no member to sign in whose profile doesn't come", async () => {
  const { server, stores } = await openScreens({ member: "mia@example.com" });
  // Drops the loaded profile, so that following the link has to do without it, and the next
  // request for it fails.
  stores.MemberStore.clearSessionData();
  server.answerNext("getProfile", { errors: [{ message: "Out of order" }] });
  await act(() =>
    handleDeepLinkUrl(navigationService.getNavigationRef()!, "zeruzarev://group-join?group=club", stores),
  );
  // Shows that the profile is still missing at this point, so Join can't have opened thanks to a
  // late answer.
  expect(stores.MemberStore.isAwaited).toBe(true);
  expect(getCurrentRoute()).toBe("Join");
});

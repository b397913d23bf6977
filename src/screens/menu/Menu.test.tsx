/*
 * Tests the menu screen inside the app with test stores and a test server: tiles, chips that
 * scroll the list, the promotion, alerts and failed loads. Nothing is really laid out or scrolled
 * here, so the tests play both parts: layOut reports fixed heights, scrollList reports a position,
 * and getScrollTargets reads where the list was sent. Most tests start with openMenu, which turns
 * on fake timers, so delays pass only through wait. Tests of failed loads open the app themselves
 * and keep real timers.
 */
import { act, fireEvent, screen, within } from "@testing-library/react-native";
import { runInAction } from "mobx";
import { ScrollView } from "react-native";
import { MENU_PROMOTION_DISMISSED_KEY } from "@/constants";
import { navigationService } from "@/navigation/navigationService";
import { localStorage } from "@/services/localStorage";
import { describeOrderTime } from "@/stores/ordering/describeOrderTime";
import { aChoiceRecord, aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestApp, type TestAppOptions } from "../../../testing/openTestApp";
import { openTestOrder } from "../../../testing/openTestOrder";
import { drawWithStores } from "../../../testing/openTestScreens";
import { arriveAt, goBack, goTo, press } from "../../../testing/steps";
import { PROMO_MODAL_DELAY } from "./usePromotionTrigger";

const LUNCH = "2026-03-11T12:00:00+11:00";
/**
 * The keys are the second part of a sample's test ID, so "measure-item-sides" gets 300. Burgers
 * starts after the list header and one featured row: 60 + 50 + 300 + 24 = 434. Its three products
 * fill two rows, so Sides starts at 434 + 50 + 300 + 40 + 300 + 24 = 1148.
 */
const HEIGHTS: Record<string, number> = { listHeader: 60, header: 50, item: 300 };
/** What these heights make of the menu below, with 40 between two rows and 24 between two categories. */
const OFFSETS = { Burgers: 434, Sides: 1148, Desserts: 1522, end: 1400 };

const { getCurrentRoute } = navigationService;
const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * scrollTo also takes plain numbers. Only calls with an object that has a y count here.
 */
const getScrollTargets = () =>
  scrollTo.mock.calls.flatMap(([to]) => (typeof to === "object" ? (to.y ?? []) : []));

/**
 * Tells the lit chip by the colour class of its label. A chip missing before the lit one makes
 * getByRole throw, so this needs the full menu of openMenu; with no chip lit it gives undefined.
 */
function getLitChip(): string | undefined {
  return ["What's hot", "Burgers", "Sides", "Desserts"].find((name) =>
    within(screen.getByRole("button", { name })).getByText(name).props.className.includes("text-fresh-white"),
  );
}

/**
 * The lower-case handle matters: the flag hides "cutlery" by it, and the IDs of the measured
 * samples end in it.
 */
function aCategory(name: string, plus: number[]) {
  const products = plus.map((plu) => aProductRecord({ id: `PICK_UP-274-${plu}`, name: `Dish ${plu}` }));
  return { name, handle: name.toLowerCase(), products };
}

async function openMenu({ flags, ...options }: TestAppOptions = {}) {
  const app = await openTestOrder({
    now: LUNCH,
    flags: { "hidden-menu-category": { categoryHandles: ["cutlery"] }, ...flags },
    ...options,
  });
  await app.stores.RestaurantStore.loadRestaurants();
  app.stores.MenuStore.restoreMenuFromSnapshot(
    aMenuRecord({
      categories: [
        aCategory("Burgers", [1, 2, 3]),
        aCategory("Cutlery", [4]),
        aCategory("Sides", [5]),
        aCategory("Salads", []),
        aCategory("Desserts", [6]),
      ],
      menuPromotion: { enabled: true, name: "Dish 1", description: "", plu: "1" },
    }),
  );
  // Faked only after the stores are filled, and started at the current time so that the clock
  // doesn't jump. The three functions left real let promises and act go on while timers stand
  // still.
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "setImmediate", "queueMicrotask"] });
  scrollTo.mockClear();
  navigationService.navigate("MenuTab");
  await drawWithStores(app.stores);
  return app;
}

/**
 * The parts are collected once, before the first height is reported, so samples that appear later
 * need another call. A narrower pattern leaves some parts unmeasured on purpose.
 */
async function layOut(parts = /^measure-/): Promise<void> {
  for (const part of screen.getAllByTestId(parts, { includeHiddenElements: true })) {
    const height = HEIGHTS[part.props.testID.split("-")[1]];
    await act(() => part.props.onLayout({ nativeEvent: { layout: { width: 412, height } } }));
  }
}

/**
 * The window is 700 high and the content 2100, so the list ends at y = 1400, before Desserts could
 * reach the top at 1522.
 */
function scrollList(y: number) {
  return fireEvent.scroll(screen.getByTestId("menu-list"), {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { width: 412, height: OFFSETS.end + 700 },
      layoutMeasurement: { width: 412, height: 700 },
    },
  });
}

// The scroll view's stand-in gives no responder by itself.
beforeEach(() => {
  // Returning the scroll view itself lets calls through the responder reach the mocked scrollTo.
  jest.mocked(ScrollView.prototype.getScrollResponder).mockReturnThis();
});
afterEach(() => jest.useRealTimers());

test("a tile opens its product and counts it in the cart, and empty or hidden categories have no chip", async () => {
  const { stores, addLine } = await openMenu();
  expect(screen.queryByRole("button", { name: /^(Cutlery|Salads)$/ })).toBeNull();
  await act(() => void addLine("2", { quantity: 3 }));
  expect(screen.getByTestId("food-tile-PICK_UP-274-2-quantity-badge")).toHaveTextContent("3");

  await fireEvent.press(screen.getByText("Dish 3"));
  expect(getCurrentRoute()).toBe("ProductDetailSheet");
  expect(stores.ProductDetailsState.product?.name).toBe("Dish 3");
});

test("a tile says its price, whether a choice can raise it, and when it is sold out", async () => {
  const { stores } = await openMenu();
  const dish = { prices: { cents: 12_90, points: 129 }, kilojoules: null };
  const products = [
    aProductRecord({ ...dish, id: "PICK_UP-274-1", name: "Wrap" }),
    aProductRecord({
      ...dish,
      id: "PICK_UP-274-2",
      name: "Bowl",
      choices: [aChoiceRecord({ name: "Protein" })],
    }),
    aProductRecord({ ...dish, id: "PICK_UP-274-3", name: "Pita", isAvailable: false }),
  ];
  const menu = aMenuRecord({ categories: [{ name: "Burgers", handle: "burgers", products }] });
  // Replaces the menu while the screen is open, so the tiles must follow the store without a new
  // visit.
  await act(() => stores.MenuStore.restoreMenuFromSnapshot(menu));

  const tile = (plu: number) => screen.getByTestId(`food-tile-PICK_UP-274-${plu}-pressable`);
  expect(tile(1)).toHaveTextContent("Wrap$12.90");
  expect(tile(2)).toHaveTextContent("BowlFrom $12.90");
  expect(tile(3)).toHaveTextContent("Sold OutPita$12.90");
  expect(tile(3)).toBeDisabled();
});

test("the lit chip follows the list, and is the last one at its end", async () => {
  await openMenu();
  await layOut();
  // The hidden samples go away once each has reported its height.
  expect(screen.queryByTestId("measurement-layer", { includeHiddenElements: true })).toBeNull();

  // At 1143 Burgers still counts, as Sides starts at 1148. At 1390 the list is within 10 of its
  // end, so Desserts is lit though its heading lies further down.
  for (const [y, chip] of [
    [OFFSETS.Burgers, "Burgers"],
    [OFFSETS.Sides - 5, "Burgers"],
    [OFFSETS.Sides, "Sides"],
    [OFFSETS.end - 10, "Desserts"],
    [0, "What's hot"],
  ] as const) {
    await scrollList(y);
    expect([y, getLitChip()]).toEqual([y, chip]);
  }
});

test("when a category gets another row, it alone is measured again", async () => {
  const { stores } = await openMenu();
  await layOut();
  // Sides grows from one product to three, so from one row to two, while Burgers and Desserts keep
  // their rows and their known heights.
  const categories = [
    aCategory("Burgers", [1, 2, 3]),
    aCategory("Sides", [5, 7, 8]),
    aCategory("Desserts", [6]),
  ];
  await act(() => stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ categories })));

  const hidden = { includeHiddenElements: true };
  const layer = within(screen.getByTestId("measurement-layer", hidden));
  const samples = layer.getAllByTestId(/^measure-/, hidden).map(({ props }) => props.testID);
  expect(samples).toEqual(["measure-header-sides", "measure-item-sides"]);
  await layOut();
  await press("Desserts");
  await wait(400);
  // The new row adds its height and a gap, 300 + 40, to all that follows Sides.
  expect(getScrollTargets().at(-1)).toBe(OFFSETS.Desserts + 340);
});

test("the list doesn't wait for featured products that go before they are laid out", async () => {
  const { stores } = await openMenu({ flags: { "dietary-preferences": false } });
  // The pattern skips just the sample of the featured row, so one height stays unknown and the
  // press on Sides has to wait.
  await layOut(/^measure-(?!item-popular)/);
  await press("Sides");
  await wait(1000);
  expect(getScrollTargets()).toEqual([]);

  await act(() => stores.DietaryPreferencesStore.saveDietaryPreferences({ vegetarian: "YES" }));
  // Without the featured products the offsets differ from OFFSETS, so only the fact of a scroll is
  // checked.
  expect(getScrollTargets()).not.toEqual([]);
});

test("a pressed chip stays lit while the list passes other categories, and lets go once it is there", async () => {
  await openMenu();
  await layOut();
  scrollTo.mockClear();
  await press("Sides");
  await wait(400);
  expect(getScrollTargets()).toEqual([OFFSETS.Sides]);

  await scrollList(OFFSETS.Burgers);
  expect(getLitChip()).toBe("Sides");
  // Reaching the target ends the journey. The same position that left Sides lit before now lights
  // Burgers.
  await scrollList(OFFSETS.Sides);
  await scrollList(OFFSETS.Burgers);
  expect(getLitChip()).toBe("Burgers");
});

// Neither journey brings a scroll event: in the first the list already stands at Sides, in the
// second it never moves. Only time can free the chips.
test.each([
  { journey: "goes nowhere", from: OFFSETS.Sides, ms: 400 },
  { journey: "never arrives", from: 0, ms: 3000 },
])("the chips follow the list again after a journey that $journey", async ({ from, ms }) => {
  await openMenu();
  await layOut();
  await scrollList(from);
  await press("Sides");
  await wait(ms);

  await scrollList(OFFSETS.Burgers);
  expect(getLitChip()).toBe("Burgers");
});

test("a list that hasn't arrived is sent again, but not after another chip was pressed", async () => {
  await openMenu();
  await layOut();
  scrollTo.mockClear();
  await press("Desserts");
  await wait(800);
  // No scroll event reports an arrival, so the same target is sent a second time within 800 ms.
  expect(getScrollTargets()).toEqual([OFFSETS.Desserts, OFFSETS.Desserts]);

  scrollTo.mockClear();
  await press("Sides");
  await wait(300);
  await press("What's hot");
  await wait(400);
  await wait(1000);
  // Sides is absent because 300 ms after its press nothing had been sent yet, and the next press
  // replaced it.
  expect(getScrollTargets()).toEqual([0]);
});

test("a category that another screen asks for is reached once the list is measured", async () => {
  const { stores } = await openMenu();
  await act(() => stores.MenuStore.setScrollCategory("Sides"));
  await wait(400);
  // The request leaves the store before the scroll happens, so the screen itself must remember it
  // until the heights are known.
  expect(stores.MenuStore.scrollCategory).toBeUndefined();
  expect(getScrollTargets()).toEqual([]);

  await layOut();
  expect(getScrollTargets()).toEqual([OFFSETS.Sides]);
  expect(getLitChip()).toBe("Sides");
});

// A time stored two days back no longer holds the promotion off, while one from the same day does,
// even though it has passed when the modal is due.
test.each([
  { guest: "has chosen nothing", route: "MenuPromotionModal" },
  { guest: "declined it days ago", dismissedAt: "2026-03-09T12:00:00+11:00", route: "MenuPromotionModal" },
  { guest: "declined it today", dismissedAt: LUNCH, route: "Menu" },
  { guest: "is vegan", isVegan: true, route: "Menu" },
  { guest: "has a line in the cart", plu: "2", route: "Menu" },
])("half a minute later a guest who $guest sees $route", async ({ dismissedAt, isVegan, plu, route }) => {
  const { addLine, server, stores } = await openMenu();
  // Its own menu lacks the dish.
  server.answerNext("ValidateOrder", { data: { validateOrder: { success: true } } });
  if (isVegan) await act(() => stores.DietaryPreferencesStore.saveDietaryPreferences({ vegan: "YES" }));
  // The promotion is for dish 1 and this line for dish 2, so a line with another dish is enough to
  // keep the modal away.
  if (plu) await act(() => void addLine(plu));
  if (dismissedAt)
    await localStorage.setItem(MENU_PROMOTION_DISMISSED_KEY, { dismissed: true, expiresAt: dismissedAt });

  // Stops a second early to show that the modal doesn't come before its delay is over.
  await wait(PROMO_MODAL_DELAY - 1000);
  expect(getCurrentRoute()).toBe("Menu");
  await wait(1000);
  expect(getCurrentRoute()).toBe(route);
});

test("on a public holiday the menu no longer offers to pay with points", async () => {
  const { server, stores } = await openMenu({ member: "mia@example.com" });
  expect(screen.getByText(/^Use points to take off up to/)).toBeOnTheScreen();
  const southbank = server.world.restaurants.find(({ id }) => id === "274");
  southbank!.allHolidays = [{ date: "1103", name: "Show Day" }];
  // The holiday was added to the server's data, so the stores learn of it only by loading again.
  await act(() => stores.RestaurantStore.loadRestaurants());
  expect(screen.getByText(/^15% surcharge applies/)).toBeOnTheScreen();
  expect(screen.queryByText(/^Use points to take off up to/)).toBeNull();
});

test("the dialog about a lost connection lies only over the menu", async () => {
  const { stores } = await openMenu();
  await act(() => stores.ConnectivityStore.setIsConnected({ isConnected: false }));
  expect(screen.getByText("Connection error")).toBeOnTheScreen();

  await goTo("MoreTab");
  // Hidden elements are searched too: the dialog must be gone, not merely covered by the other
  // tab.
  expect(screen.queryByText("Connection error", { includeHiddenElements: true })).toBeNull();
});

test("a guest without settings is asked for them once, and can try a failed menu again", async () => {
  const { server, stores } = await openTestApp({ now: LUNCH });
  await stores.MenuStore.initializeMenu();
  // Empties what was just loaded, so the screen has to ask for the menu itself and meets the
  // failure prepared below.
  runInAction(() => stores.MenuStore.menus.clear());
  server.answerNext("getMenu", { errors: [{ message: "Down" }] });
  navigationService.navigate("MenuTab");
  await drawWithStores(stores);
  await arriveAt("OrderSettingsSheet");
  await goBack();
  await arriveAt("Menu");

  await press("Try again", "link");
  expect(await screen.findByRole("button", { name: "Sides" })).toBeOnTheScreen();
  // Still the menu after the retry, so the settings sheet hasn't opened a second time.
  expect(getCurrentRoute()).toBe("Menu");
});

test("another restaurant's menu that fails is said on the menu and in the cart, and the one before stays away", async () => {
  const { addLine, server, stores } = await openTestOrder({ now: LUNCH });
  await stores.RestaurantStore.loadRestaurants();
  stores.CartStore.updateUpsellModalShown();
  addLine("1000701");
  navigationService.navigate("MenuTab");
  await drawWithStores(stores);
  await screen.findByTestId("menu-list");
  server.answerNext("getMenu", { errors: [{ message: "Down" }] });
  await act(() => stores.OrderingContextStore.updateSettings({ restaurantId: "112" }));
  await screen.findByText("We couldn't load the menu");
  expect(screen.queryByTestId("menu-list")).toBeNull();

  await goTo("CartSheet");
  // The answer is held before the press, and the press isn't awaited, so that the loading state
  // can be seen before release lets the menu through.
  const menu = server.holdNext("getMenu");
  void press("Try again", "link");
  await menu.asked;
  expect(await screen.findByText("Loading menu")).toBeOnTheScreen();
  // The tiles of restaurant 274 must not come back while the menu of 112 loads, neither in the
  // list nor among the featured ones.
  expect(
    screen.queryByTestId(/^(popular-)?food-tile-PICK_UP-274/, { includeHiddenElements: true }),
  ).toBeNull();
  menu.release();
  await screen.findByRole("button", { name: "Checkout", disabled: false });
});

test.each([
  {
    settings: {
      orderType: "CATERING",
      cateringPickupDate: "2026-03-14",
      cateringPickupTime: "2026-03-14T15:00:00+11:00",
    },
    text: /14.*, 3:00 PM$/,
  },
  { settings: { orderType: "DINE_IN" }, text: /^No table selected$/ },
] as const)("above the menu of $settings.orderType the bar reads $text", async ({ settings, text }) => {
  const { stores, changeSettings } = await openTestOrder({ now: LUNCH });
  await stores.RestaurantStore.loadRestaurants();
  await changeSettings({ restaurantId: "274", ...settings });
  // Reads the text straight from the stores, so no screen is drawn here.
  expect(describeOrderTime(stores)).toMatch(text);
});

/*
 * Checks the restaurant screens through the test app: going back when there is nothing to show,
 * moving from list to page to finder, ordering, links that leave the app, and where catering is
 * offered. Most steps go by what a guest sees or a test id, and outcomes are read from the stores
 * or the current route. `openRestaurantPage` prepares the store before it opens a page, as the
 * screen takes its restaurant from there.
 */
import { act, screen } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import { links } from "@/platform/links";
import { MarketProvider } from "@/services/market";
import { aRestaurant } from "../../../testing/builders/restaurants";
import { openTestApp, type TestAppOptions } from "../../../testing/openTestApp";
import { drawWithStores, openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, goTo, press } from "../../../testing/steps";
import { RestaurantDetailsContent } from "./RestaurantDetailsContent";

/**
 * Opening status depends on the time, so the clock is fixed. The offset makes it one instant,
 * 05:00 UTC, on a machine in any time zone.
 */
const LUNCH = "2026-03-11T13:00:00+08:00";
const melbourne = { latitude: -37.81, longitude: 144.96 };

/**
 * `options` are spread last, so a test can replace the time as well as add flags.
 */
async function openRestaurantPage(id: string, options?: TestAppOptions) {
  const app = await openTestScreens({ now: LUNCH, ...options });
  const { RestaurantDetailsState, RestaurantStore } = app.stores;
  // Must come before `goTo`, or the page finds no restaurant and goes back. The id has to exist in
  // the test data.
  RestaurantDetailsState.updateRestaurant(RestaurantStore.getRestaurantById(id)!);
  await goTo("RestaurantDetails");
  return { ...app, orderNow: await screen.findByTestId("restaurant-order-now") };
}

// Puts back the real `links.open` after the test that spies on it.
afterEach(() => jest.restoreAllMocks());

test.each(["ClosestRestaurants", "RestaurantDetails"] as const)(
  "%s with nothing to show goes back",
  async (name) => {
    // The finder is opened first, to give the screen under test a known place to go back to.
    await openTestScreens();
    await goTo("RestaurantFinder");
    await screen.findByText("Find a Ardel's");

    await goTo(name);
    await arriveAt("RestaurantFinder");
  },
);

test("each of the closest restaurants opens its own page, and more are found around the same point", async () => {
  const { stores } = await openTestScreens();
  // The list is handed over in the params, as the screen does not look restaurants up itself.
  const closestRestaurants = stores.RestaurantStore.getRestaurantsByState("VIC");
  await goTo("ClosestRestaurants", { ...melbourne, closestRestaurants });

  // Going back after each page brings the list into reach again for the next name.
  for (const name of ["Carlton", "Southbank"]) {
    await press(new RegExp(name));
    expect(await screen.findByRole("header", { name })).toBeOnTheScreen();
    await press("Go back");
  }
  // The distance of 1.3km shows that the finder received the point the list was opened with.
  await press("View more restaurant");
  expect(await screen.findByTestId("restaurant-112")).toHaveAccessibleName(/1\.3km/);
});

test("two quick taps in the finder are one pick", async () => {
  await openTestScreens();
  // The handler closes the finder, as a real pick may, so the second tap comes when the first has
  // already begun to leave.
  const onRestaurantSelect = jest.fn(() => navigationService.pop());
  await act(() => navigationService.push("RestaurantFinder", { ...melbourne, onRestaurantSelect }));
  // Taken from the props once, so both taps reach the same handler.
  const { onClick } = (await screen.findByTestId("restaurant-112")).props;

  // Both clicks happen inside one `act`, with no wait between them for the screen to settle.
  await act(() => [1, 2].forEach(() => void onClick({ nativeEvent: {} })));
  expect(onRestaurantSelect).toHaveBeenCalledTimes(1);
});

// The second restaurant shows the fallback in `getFirstOrderType`: dine in is chosen when pick up
// is not enabled.
test.each([
  { id: "112", orderType: "PICK_UP" },
  { id: "214", orderType: "DINE_IN" },
])("ordering now at $id opens its menu for $orderType", async ({ id, orderType }) => {
  // With this flag off, the test expects to arrive at the menu itself.
  const flags = { "show-order-settings-on-menu-screen": false };
  const { stores, orderNow } = await openRestaurantPage(id, { flags });
  // Past the footer, which takes no touches until the page is scrolled.
  await act(() => orderNow.props.onClick({ nativeEvent: {} }));

  await arriveAt("Menu");
  expect(stores.OrderingContextStore).toMatchObject({ orderType, restaurant: { id } });
});

test.each([
  { id: "158", status: "Closed" },
  { id: "239", status: "Open now" },
])("nothing is ordered at $id, which is $status", async ({ id, status }) => {
  // The clock is the same for both, so the one marked "Open now" is held back by something other
  // than its hours.
  const { orderNow } = await openRestaurantPage(id);
  expect(screen.getByTestId("restaurant-open-status")).toHaveTextContent(status);
  expect(orderNow).toBeDisabled();
});

test("directions and catering open outside the app", async () => {
  // The spy resolves without opening anything, so the test stays inside the app.
  const open = jest.spyOn(links, "open").mockResolvedValue();
  await openRestaurantPage("112");
  await press("Get directions");
  await press("View our catering packages");

  // `flat` joins the argument lists in the order of the calls: directions were pressed first, so
  // they come first.
  const [directions, catering] = open.mock.calls.flat();
  expect(directions).toContain(encodeURIComponent("Ardel's - CARLTON, 12 Station Street, Carlton VIC 3053"));
  expect(catering).toMatch(/\/site\/catering\?r=112&showAllOrderTypes=true$/);
});

// Covers both conditions: the last row has catering switched on and still shows none, because of
// its market.
test.each([
  { market: "au", cateringEnabled: true, isOffered: true },
  { market: "au", cateringEnabled: false, isOffered: false },
  { market: "nz", cateringEnabled: true, isOffered: false },
] as const)(
  "catering in $market, switched $cateringEnabled: $isOffered",
  async ({ market, cateringEnabled, isOffered }) => {
    // The content is drawn alone, so the market comes from the provider around it and the
    // restaurant from a builder, not from the store.
    const { stores } = await openTestApp();
    await drawWithStores(
      stores,
      <MarketProvider currentMarket={market}>
        <RestaurantDetailsContent
          onBack={jest.fn()}
          onOrderNow={jest.fn()}
          restaurant={aRestaurant({ cateringEnabled })}
        />
      </MarketProvider>,
    );
    expect(screen.queryByTestId("restaurant-catering") !== null).toBe(isOffered);
  },
);

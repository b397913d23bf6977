import { act, screen, waitFor, within } from "@testing-library/react-native";
import { useLayoutEffect } from "react";
import { navigationService } from "@/navigation/navigationService";
import { Navigator } from "@/navigation/navigators/Navigator";
import { links } from "@/platform/links";
import { deviceLocation } from "@/platform/location";
import { logger } from "@/services/logger";
import { SplashCoverContext } from "@/services/splashCover";
import { aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestApp, type TestAppOptions } from "../../../testing/openTestApp";
import { drawWithStores, openTestScreens } from "../../../testing/openTestScreens";
import { press } from "../../../testing/steps";

const member = "mia@example.com";
const { getCurrentRoute } = navigationService;
const home = () => within(screen.getByTestId("HOME_VIEW"));

/** The menu would ask for the order's settings, on a sheet over the tabs. */
const openHome = ({ flags, ...options }: TestAppOptions = {}) =>
  openTestScreens({ ...options, flags: { "show-order-settings-on-menu-screen": false, ...flags } });

afterEach(() => jest.restoreAllMocks());

test("a member's content loads at each sign-in, not with each profile", async () => {
  const { server, stores } = await openHome({ member });
  const { MemberStore } = stores;
  expect(await home().findByText("Add promo code")).toBeTruthy();
  await act(() => MemberStore.loadProfile());
  expect(server.received("getActivatedPromoCodes")).toHaveLength(1);

  await act(() => stores.clearSessionData());
  expect(home().queryByText(/Add promo code|Your points/)).toBeNull();
  await act(() => MemberStore.loadProfile());
  expect(await home().findByText("Add promo code")).toBeTruthy();
  await waitFor(() => expect(stores.PastOrdersStore.orders).not.toHaveLength(0));
});

test.each([
  { offers: ["welcome"], inSight: "Add promo code", below: "Find your feed" },
  { offers: [], inSight: "Find your feed", below: "Latest + Limited" },
])(
  "under the splash a member with the offers $offers has $inSight drawn, and $below after it",
  async (home) => {
    const { server, stores } = await openTestApp({ member });
    const [mia] = server.world.members;
    if (mia) mia.offers = home.offers;
    const draw = (isUnderSplash: boolean) => (
      <SplashCoverContext value={isUnderSplash}>
        <Navigator />
      </SplashCoverContext>
    );
    const { rerender } = await drawWithStores(stores, draw(true));
    expect(await screen.findByText(home.inSight)).toBeTruthy();
    expect(screen.queryByText(home.below)).toBeNull();

    await rerender(draw(false));
    expect(screen.getByText(home.below)).toBeTruthy();
  },
);

test("the splash may go before a member's offers have come, and points and categories show at once", async () => {
  const { server, stores } = await openTestApp({ member });
  const offers = server.holdNext("getOffers");
  let firstSight: boolean[] = [];
  function FirstLook() {
    useLayoutEffect(() => {
      firstSight = ["Your points", "Find your feed"].map((text) => !!screen.queryByText(text));
    }, []);
    return null;
  }
  const draw = (isUnderSplash: boolean) => (
    <SplashCoverContext value={isUnderSplash}>
      <Navigator />
      {!isUnderSplash && <FirstLook />}
    </SplashCoverContext>
  );
  const { rerender } = await drawWithStores(stores, draw(true));
  await waitFor(() => expect(server.received("getOffers")).toHaveLength(1));
  await waitFor(() => expect(stores.MenuStore.menu).toBeTruthy());
  await rerender(draw(false));
  expect(firstSight).toEqual([true, true]);
  await act(offers.release);
});

test("the position is asked for once the restaurants are there", async () => {
  const position = { latitude: -37.82, longitude: 144.96, altitude: null, accuracy: 5, timestamp: 0 };
  jest.spyOn(deviceLocation, "hasPermission").mockResolvedValue(true);
  const getPosition = jest.spyOn(deviceLocation, "getPosition").mockResolvedValue(position);
  const { stores } = await openTestApp();
  await drawWithStores(stores);
  expect(getPosition).not.toHaveBeenCalled();

  await act(() => stores.RestaurantStore.loadRestaurants());
  await waitFor(() => expect(stores.LocationStore.currentLocation).toMatchObject({ latitude: -37.82 }));
});

test("a menu that didn't come can be asked for again", async () => {
  jest.spyOn(logger, "error").mockImplementation();
  // The stores ask for the menu as they are made, before the server can be steered.
  const send = fetch;
  const outage = jest
    .spyOn(globalThis, "fetch")
    .mockImplementation(async (address, request) =>
      String(request?.body).includes("query getMenu")
        ? Response.json({ errors: [{ message: "Out of order" }] })
        : send(address, request),
    );
  await openHome();
  await home().findByText("We couldn't load the menu");
  outage.mockRestore();
  await press("Try again", "link");

  expect(await home().findByText("Find your feed")).toBeTruthy();
  expect(home().queryByText("We couldn't load the menu")).toBeNull();
});

test("the tiles keep their own order, one for each kind of food, under the name that the menu shows", async () => {
  const { stores } = await openHome();
  const handles = ["drinks", "platters", "breakfast", "mealsToShare", "salads"];
  const categories = handles.map((handle) => ({ handle, name: `All ${handle}` }));
  await act(() => stores.MenuStore.menu?.update(aMenuRecord({ categories })));
  await act(() => stores.BrazeStore.loadContentCards());

  const names = home().getAllByText(/^All |^Salads/);
  expect(names.map(({ props }) => props.children)).toEqual(["All platters", "Salads + Bowls", "All drinks"]);
});

test("a vegan has a tile only for what the menu has for them", async () => {
  const { stores } = await openHome();
  expect(await home().findByText("Desserts")).toBeTruthy();
  await act(() => stores.DietaryPreferencesStore.saveDietaryPreferences({ vegan: "YES" }));
  expect(home().queryByText("Desserts")).toBeNull();
  expect(home().getByText("Salads + Bowls")).toBeTruthy();
});

test("of two categories for one kind of food, a vegan's tile leads to the one that has something for them", async () => {
  const { stores } = await openHome();
  const categories = [
    { handle: "mealsToShare", name: "Meals to share", range: [0] },
    { handle: "platters", name: "Platters", range: [0.5] },
  ].map(({ range, ...category }) => {
    const suitability = { vegan: { range, standardOptions: [] } };
    return { ...category, products: [aProductRecord({ id: `PICK_UP-274-${category.handle}`, suitability })] };
  });
  await act(() => stores.MenuStore.menu?.update(aMenuRecord({ categories })));
  expect(home().queryByText("Platters")).toBeNull();

  await act(() => stores.DietaryPreferencesStore.saveDietaryPreferences({ vegan: "YES" }));
  expect(home().getByText("Platters")).toBeTruthy();
});

test.each([
  { leads: { buttonLink: "Menu" }, route: "Menu", opened: [] },
  { leads: { buttonLink: "", link: "Offers" }, route: "Offers", opened: [] },
  { leads: { buttonLink: "https://example.com/win" }, route: "Home", opened: [["https://example.com/win"]] },
  { leads: { buttonLink: "HTTPS://example.com" }, route: "Home", opened: [["HTTPS://example.com"]] },
  { leads: { buttonLink: " example.com/win" }, route: "Home", opened: [["https://example.com/win"]] },
  { leads: { buttonLink: " Offers " }, route: "Offers", opened: [] },
  { leads: {}, route: "Home", opened: [] },
])("a poster with $leads leaves the guest at $route", async ({ leads, route, opened }) => {
  const open = jest.spyOn(links, "open").mockResolvedValue();
  const poster = { header: "Win a trip", image: "feast", buttonText: "Go", textWidth: "60%", ...leads };
  await openHome({ flags: { "order-at-table-promotions": [poster] } });
  await press("Win a trip");

  expect(getCurrentRoute()).toBe(route);
  expect(open.mock.calls).toEqual(opened);
});

test.each([
  { link: "https://example.com/catering", isOpened: true },
  { link: "tel:0399990000", isOpened: true },
  { link: "javascript:alert(1)", isOpened: false },
  { link: "data:text/html,<script>alert(1)</script>", isOpened: false },
])("the catering card opens $link: $isOpened", async ({ link, isOpened }) => {
  const open = jest.spyOn(links, "open").mockResolvedValue();
  const logError = jest.spyOn(logger, "error").mockImplementation();
  await openHome({ flags: { "catering-promo-tile": [{ header: "Catering", image: "feast", link }] } });
  await press("Catering", "link");

  expect(open.mock.calls).toEqual(isOpened ? [[link]] : []);
  expect(logError.mock.calls).toEqual(isOpened ? [] : [[expect.any(Error)]]);
});

import { act, fireEvent, screen, waitFor, within } from "@testing-library/react-native";
import { processColor } from "react-native";
import NativeMap from "react-native-maps";
import { colors } from "@/constants";
import { deviceLocation } from "@/platform/location";
import { analytics } from "@/services/analytics";
import { Restaurant } from "@/stores/restaurants/Restaurant";
import { aRestaurantRecord } from "../../../testing/builders/restaurants";
import { openTestApp, type TestAppOptions } from "../../../testing/openTestApp";
import { drawWithStores } from "../../../testing/openTestScreens";
import { fillIn, press } from "../../../testing/steps";
import { RestaurantFinderContent } from "./RestaurantFinderContent";
import type { SelectedLocation } from "./SelectedLocation";

const melbourne = { latitude: -37.81, longitude: 144.96 };
const LUNCH = "2026-03-11T12:00:00+11:00";

const listedIds = () =>
  screen.queryAllByTestId(/^restaurant-\d+$/).map(({ props }) => props.testID.slice(11));

function placeDevice(position: SelectedLocation | null) {
  jest.spyOn(deviceLocation, "hasPermission").mockResolvedValue(!!position);
  jest.spyOn(deviceLocation, "askPermission").mockResolvedValue(false);
  if (!position) return;
  jest
    .spyOn(deviceLocation, "getPosition")
    .mockResolvedValue({ ...position, altitude: 0, accuracy: 5, timestamp: 0 });
}

async function openFinder(selectedLocation?: SelectedLocation, options?: TestAppOptions) {
  const { stores } = await openTestApp({ now: LUNCH, ...options });
  await stores.RestaurantStore.loadRestaurants();
  const onSelect = jest.fn();
  const track = jest.spyOn(analytics, "track");
  const draw = () =>
    drawWithStores(
      stores,
      <RestaurantFinderContent
        analyticsLabel="test"
        onRestaurantSelect={onSelect}
        selectedLocation={selectedLocation}
      />,
    );
  return { stores, onSelect, track, draw };
}

beforeEach(() => placeDevice(null));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("an open restaurant that takes no online orders is listed with its counter alone, whatever its switches say", async () => {
  const { draw, stores } = await openFinder(melbourne);
  stores.RestaurantStore.addRestaurant(aRestaurantRecord({ id: "1", ...melbourne, orderingEnabled: false }));
  await draw();
  const row = await screen.findByTestId("restaurant-1");
  const status = within(row).getByText("Not taking online orders");
  expect(status.props.className).toContain("text-grey-50");
  const ticks = row.queryAll(({ props }) => props.fill?.payload === processColor(colors.goGreen));
  expect(ticks).toHaveLength(1);
});

test("a member is offered earlier restaurants until they type, and then finds one by its suburb", async () => {
  const { draw, onSelect, track } = await openFinder(undefined, { member: "mia@example.com" });
  await draw();
  await fireEvent.press(await screen.findByTestId("previous-restaurant-112"));
  expect(track).toHaveBeenLastCalledWith("Restaurant Selected From Previously Ordered", {
    restaurantId: "112",
    source: "test",
  });

  await fillIn({ "Search by location": "newtown" });
  expect(screen.queryByText("Previous Restaurants")).toBeNull();
  await press(/^Newtown/);
  await waitFor(() => expect(listedIds()).toEqual(["131", "158", "145"]));
  expect(screen.getByTestId("restaurant-158")).toHaveAccessibleName(/6\.3km, Not taking online orders/);

  await fireEvent.press(screen.getByTestId("restaurant-131"));
  expect(onSelect.mock.calls.map(([{ id }]) => id)).toEqual(["112", "131"]);
  expect(track).toHaveBeenLastCalledWith("Restaurant Selected From Closest Location List", {
    restaurantId: "131",
    source: "test",
  });

  await press("Clear search");
  expect(listedIds()).toEqual([]);
  expect(screen.getByText("Previous Restaurants")).toBeOnTheScreen();
});

test("the current location changes nothing while it is refused, and is searched around once it is known", async () => {
  const { draw } = await openFinder({ latitude: -23, longitude: 133 });
  await draw();
  await press("Use current location");
  expect(screen.getByText(/within 200km of your search\.$/)).toBeOnTheScreen();
  expect(screen.getByTestId("SEARCH_INPUT")).toHaveProp("autoFocus", false);

  placeDevice({ latitude: -25, longitude: 131 });
  await press("Use current location");
  expect(await screen.findByText(/within 200km of 'Current location'\.$/)).toBeOnTheScreen();
  expect(screen.getByTestId("SEARCH_INPUT")).toHaveDisplayValue("Current location");
});

test("a position that comes after the guest has searched elsewhere changes nothing", async () => {
  const { draw } = await openFinder();
  await draw();
  let tellPosition = () => {};
  const position = { ...melbourne, altitude: 0, accuracy: 5, timestamp: 0 };
  placeDevice(melbourne);
  jest.spyOn(deviceLocation, "getPosition").mockReturnValue(
    new Promise((resolve) => {
      tellPosition = () => resolve(position);
    }),
  );
  await press("Use current location");
  await fillIn({ "Search by location": "newtown" });
  await press(/^Newtown/);
  await waitFor(() => expect(listedIds()).toEqual(["131", "158", "145"]));
  expect(screen.getByRole("button", { name: "Use current location" })).toBeEnabled();

  await act(async () => tellPosition());
  expect(listedIds()).toEqual(["131", "158", "145"]);
  expect(screen.getByTestId("SEARCH_INPUT")).toHaveDisplayValue(/Newtown/);
});

test("only a press asks to turn the phone's location on, and the button shows that it looks for it", async () => {
  placeDevice(melbourne);
  const askToTurnOn = jest.spyOn(deviceLocation, "askToTurnOn").mockResolvedValue();
  const { draw } = await openFinder();
  await draw();
  expect(askToTurnOn).not.toHaveBeenCalled();

  let failToMeasure = () => {};
  jest.spyOn(deviceLocation, "getPosition").mockReturnValue(
    new Promise((_, reject) => {
      failToMeasure = () => reject(new Error("No signal"));
    }),
  );
  const button = screen.getByRole("button", { name: "Use current location" });
  await fireEvent.press(button);
  expect(askToTurnOn).toHaveBeenCalledTimes(1);
  expect(button).toBeDisabled();
  expect(screen.getByTestId("use-current-location-loader")).toBeOnTheScreen();

  await act(async () => failToMeasure());
  expect(button).toBeEnabled();
});

test("it starts at the last known position, and measures from where the device is now", async () => {
  placeDevice({ latitude: -38.1499, longitude: 144.3617 });
  const { draw, stores } = await openFinder();
  stores.LocationStore.setCurrentLocation(melbourne);
  await draw();

  expect(await screen.findByRole("button", { name: /^Geelong.* 0\.0km/ })).toBeOnTheScreen();
  expect(listedIds()).toEqual(["112", "274", "281", "293", "259"]);
});

test("it doesn't start where the device was an hour ago", async () => {
  const { draw, stores } = await openFinder();
  stores.LocationStore.setCurrentLocation(melbourne);
  jest.setSystemTime(Date.now() + 60 * 60_000);
  await draw();
  expect(await screen.findByTestId("SEARCH_INPUT")).toHaveDisplayValue("");
  expect(listedIds()).toEqual([]);
});

test("300 restaurants are measured once for a place: neither the clock nor the tabs measure them again", async () => {
  const { draw, stores } = await openFinder(melbourne);
  const known = stores.RestaurantStore.asArray.length;
  for (let index = known; index < 300; index++) {
    const record = { id: `${1000 + index}`, ...melbourne, latitude: melbourne.latitude + index / 100_000 };
    stores.RestaurantStore.addRestaurant(aRestaurantRecord(record));
  }
  jest.useFakeTimers({ now: new Date("2026-03-11T10:58:30+11:00") });
  const measure = jest.spyOn(Restaurant.prototype, "distanceToRestaurant");
  await draw();
  const nearest = await screen.findByTestId(`restaurant-${1000 + known}`);
  expect(nearest).toHaveAccessibleName(/Closed, opens at 11:00 am/);
  expect(listedIds()).toHaveLength(8);
  // Once more for the text in each row.
  expect(measure).toHaveBeenCalledTimes(300 + 8);

  await act(() => jest.advanceTimersByTimeAsync(60 * 60_000));
  expect(nearest).toHaveAccessibleName(/Open until 10:00 pm/);
  expect(measure).toHaveBeenCalledTimes(300 + 8);

  await press("Map view", "tab");
  await press("List view", "tab");
  // The callouts, and the rows as they come back.
  expect(measure).toHaveBeenCalledTimes(300 + 3 * 8);
});

test("the map fits once to a search, keeps its zoom at a marker, and selects only in a callout", async () => {
  placeDevice(melbourne);
  const fit = jest.spyOn(NativeMap.prototype, "fitToCoordinates");
  const animate = jest.spyOn(NativeMap.prototype, "animateToRegion");
  const { draw, onSelect } = await openFinder(melbourne);
  await draw();
  expect(screen.queryByTestId("map", { includeHiddenElements: true })).toBeNull();

  await press("Map view", "tab");
  const map = screen.getByTestId("map");
  await fireEvent(map, "mapReady");
  await press("List view", "tab");
  await press("Map view", "tab");
  expect(fit.mock.calls.map(([positions]) => positions?.length)).toEqual([5]);
  expect(map).toHaveProp("showsUserLocation", true);
  // The nearest lies on top.
  expect(screen.getByLabelText("Carlton")).toHaveProp("zIndex", 5);
  expect(screen.getByLabelText("Geelong")).toHaveProp("zIndex", 1);

  const marker = screen.getByLabelText("Geelong");
  await fireEvent.press(marker);
  await fireEvent(map, "regionChangeComplete", { ...melbourne, latitudeDelta: 1, longitudeDelta: 0.8 });
  await fireEvent.press(marker);
  expect(animate.mock.calls).toEqual([
    [
      {
        latitude: expect.closeTo(-38.1439, 4),
        longitude: 144.3617,
        latitudeDelta: 0.04,
        longitudeDelta: 0.03,
      },
      350,
    ],
    [
      { latitude: expect.closeTo(-37.9999, 4), longitude: 144.3617, latitudeDelta: 1, longitudeDelta: 0.8 },
      350,
    ],
  ]);
  expect(onSelect).not.toHaveBeenCalled();

  expect(within(marker).getByText("New Restaurant - Grilling Soon!")).toBeOnTheScreen();
  await fireEvent.press(within(marker).getByText("Select restaurant"));
  expect(onSelect.mock.calls.map(([{ id }]) => id)).toEqual(["259"]);

  await press("Use current location");
  expect(await screen.findByRole("tab", { name: "List view", selected: true })).toBeOnTheScreen();
  expect(fit).toHaveBeenCalledTimes(2);
});

test("without restaurants it loads them, and says a failure instead of that there are none", async () => {
  const { server, stores } = await openTestApp({ now: LUNCH });
  const answer = server.holdNext("getRestaurants", { errors: [{ message: "Down" }] });
  await drawWithStores(
    stores,
    <RestaurantFinderContent onRestaurantSelect={() => {}} selectedLocation={melbourne} />,
  );
  expect(screen.getByLabelText("Loading restaurants")).toBeTruthy();

  answer.release();
  await screen.findByText("We couldn't load our restaurants");
  await press("Try again", "link");
  await waitFor(() => expect(listedIds()).toContain("274"));
});

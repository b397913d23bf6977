import { act, screen } from "@testing-library/react-native";
import type { OrderType } from "@/constants";
import { checkPermission, getLocationIfAlreadyGrantedPermission, type Position } from "@/services/location";
import { openTestApp } from "../../../testing/openTestApp";
import { drawWithStores } from "../../../testing/openTestScreens";
import { LocationDistanceAlert } from "./LocationDistanceAlert";

// With the automatic mock, `openTestApp` never ends.
jest.mock("@/services/location", () => ({
  checkPermission: jest.fn(),
  getLocationIfAlreadyGrantedPermission: jest.fn(),
}));

const METRES_PER_DEGREE = 111_195;
const place = { latitude: -37.8, longitude: 144.9 };
const findPosition = jest.mocked(getLocationIfAlreadyGrantedPermission);

function northBy(metres: number, accuracy: number | null = null): Position {
  const latitude = place.latitude + metres / METRES_PER_DEGREE;
  return { ...place, latitude, altitude: null, accuracy, timestamp: 0 };
}

async function openOrder() {
  const { stores } = await openTestApp({ flags: { LocationAlert: { pickup: 100, delivery: 500 } } });
  await stores.RestaurantStore.loadRestaurants();
  stores.OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" });
  return stores;
}

afterEach(() => jest.useRealTimers());

test.each<{ orderType: OrderType; metres?: number; accuracy?: number; isAllowed?: true; text?: RegExp }>([
  { orderType: "PICK_UP", metres: 99 },
  { orderType: "PICK_UP", metres: 100, text: /far away.*your restaurant/ },
  { orderType: "DELIVERY", metres: 499 },
  { orderType: "DELIVERY", metres: 500, text: /far away.*your address/ },
  { orderType: "PICK_UP", metres: 1_500, accuracy: 2_000 },
  { orderType: "PICK_UP", metres: 2_100, accuracy: 2_000, text: /far away.*your restaurant/ },
  { orderType: "PICK_UP", text: /access is off.*your restaurant/ },
  { orderType: "PICK_UP", isAllowed: true },
  { orderType: "DINE_IN" },
  { orderType: "CATERING", metres: 9_000 },
])("$orderType from $metres m, give or take $accuracy, reads $text", async (row) => {
  const { orderType, metres, accuracy, isAllowed = false, text } = row;
  findPosition.mockResolvedValue(metres ? northBy(metres, accuracy) : null);
  jest.mocked(checkPermission).mockResolvedValue(isAllowed);
  const alert = (
    <LocationDistanceAlert orderType={orderType} showInfoWhenGeoDisabled testID="alert" {...place} />
  );
  await drawWithStores(await openOrder(), alert);
  if (text) expect(screen.getByTestId("alert")).toHaveTextContent(text);
  else expect(screen.queryByTestId("alert")).toBeNull();
});

test("it looks again every 15 seconds, for the order's own restaurant, until it is gone", async () => {
  const stores = await openOrder();
  jest.useFakeTimers({ advanceTimers: true });
  findPosition.mockResolvedValue(null);
  const { unmount } = await drawWithStores(stores, <LocationDistanceAlert testID="alert" />);
  expect(screen.queryByTestId("alert")).toBeNull();

  findPosition.mockResolvedValue(northBy(0));
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  expect(screen.getByTestId("alert")).toHaveTextContent(/far away/);
  expect(stores.LocationStore.currentLocation).toEqual(place);

  await unmount();
  findPosition.mockClear();
  await jest.advanceTimersByTimeAsync(15_000);
  expect(findPosition).not.toHaveBeenCalled();
});

import * as Location from "expo-location";
import { getLocationIfAlreadyGrantedPermission, getLocationWithPermissionCheck } from "./location";

jest.mock("expo-location", () => ({
  Accuracy: { Balanced: 3, High: 4 },
  getForegroundPermissionsAsync: jest.fn(),
  requestForegroundPermissionsAsync: jest.fn(),
  enableNetworkProviderAsync: jest.fn(),
  hasServicesEnabledAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
}));

const device = jest.mocked(Location);
const here = { latitude: -33.87, longitude: 151.21, altitude: null, accuracy: 20 };
const location = { coords: here, timestamp: 1 } as Location.LocationObject;
const silence = new Promise<never>(() => {});

function permission(granted: boolean) {
  return { granted } as Location.LocationPermissionResponse;
}

beforeEach(() => {
  jest.resetAllMocks();
  device.getForegroundPermissionsAsync.mockResolvedValue(permission(false));
  device.hasServicesEnabledAsync.mockResolvedValue(true);
  device.getLastKnownPositionAsync.mockResolvedValue(null);
  device.getCurrentPositionAsync.mockResolvedValue(location);
});
afterEach(() => jest.useRealTimers());

test("asks the user only where that was wanted", async () => {
  device.requestForegroundPermissionsAsync.mockResolvedValue(permission(true));

  expect(await getLocationIfAlreadyGrantedPermission()).toBeNull();
  expect(device.requestForegroundPermissionsAsync).not.toHaveBeenCalled();

  expect(await getLocationWithPermissionCheck()).toEqual({ ...here, timestamp: 1 });
});

test("measures anew when the device knows no last position, or only an old one", async () => {
  device.getForegroundPermissionsAsync.mockResolvedValue(permission(true));
  const anHourAgo = { coords: { ...here, latitude: -37.8 }, timestamp: 0 } as Location.LocationObject;
  device.getLastKnownPositionAsync.mockImplementation(async ({ maxAge = Infinity } = {}) =>
    maxAge >= 3_600_000 ? anHourAgo : null,
  );

  expect(await getLocationIfAlreadyGrantedPermission()).toEqual({ ...here, timestamp: 1 });
});

test("asks to turn location on only where that was wanted, and measures also after a no", async () => {
  device.getForegroundPermissionsAsync.mockResolvedValue(permission(true));
  device.enableNetworkProviderAsync.mockRejectedValue(new Error("No"));

  await getLocationIfAlreadyGrantedPermission();
  await getLocationWithPermissionCheck();
  expect(device.enableNetworkProviderAsync).not.toHaveBeenCalled();

  expect(await getLocationWithPermissionCheck({ mayAskToTurnOn: true })).toEqual({ ...here, timestamp: 1 });
  expect(device.enableNetworkProviderAsync).toHaveBeenCalledTimes(1);
  // Measuring asks by itself unless it is told.
  for (const [options] of device.getCurrentPositionAsync.mock.calls) {
    expect(options).toMatchObject({ mayShowUserSettingsDialog: false });
  }
});

test("nobody waits for the position of a phone whose location stays off", async () => {
  device.getForegroundPermissionsAsync.mockResolvedValue(permission(true));
  device.enableNetworkProviderAsync.mockRejectedValue(new Error("No"));
  device.hasServicesEnabledAsync.mockResolvedValue(false);
  device.getCurrentPositionAsync.mockReturnValue(silence);
  expect(await getLocationWithPermissionCheck({ mayAskToTurnOn: true })).toBeNull();
});

test("a device that fails has no position", async () => {
  device.getForegroundPermissionsAsync.mockRejectedValue(new Error("Off"));
  device.requestForegroundPermissionsAsync.mockResolvedValue(permission(true));
  device.getCurrentPositionAsync.mockRejectedValue(new Error("No signal"));

  expect(await getLocationIfAlreadyGrantedPermission()).toBeNull();
  expect(await getLocationWithPermissionCheck()).toBeNull();
});

test.each([
  { exact: 4_000, rough: 0, found: "exact", after: 4_000 },
  { exact: 30_000, rough: 1_000, found: "rough", after: 6_000 },
  { exact: 7_000, rough: 9_000, found: "exact", after: 7_000 },
  { exact: 7_000, rough: "fails", found: "exact", after: 7_000 },
  { exact: "fails", rough: 1_000, found: "rough", after: 1_000 },
  { exact: 30_000, rough: 30_000, found: undefined, after: 20_000 },
] as const)("exact: $exact ms, rough: $rough ms; the position is $found after $after ms", async (row) => {
  jest.useFakeTimers();
  device.getForegroundPermissionsAsync.mockResolvedValue(permission(true));
  device.getCurrentPositionAsync.mockImplementation(async ({ accuracy } = {}) => {
    const wait = accuracy === device.Accuracy.High ? row.exact : row.rough;
    if (wait === "fails") throw new Error("No signal");
    await new Promise((resolve) => setTimeout(resolve, wait));
    return {
      ...location,
      coords: { ...here, accuracy: accuracy === device.Accuracy.High ? 5 : 500 },
    } as Location.LocationObject;
  });
  const onAnswer = jest.fn();
  getLocationWithPermissionCheck().then((position) => onAnswer(position?.accuracy));

  await jest.advanceTimersByTimeAsync(row.after - 1);
  expect(onAnswer).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(onAnswer.mock.calls).toEqual([[row.found && { exact: 5, rough: 500 }[row.found]]]);
});

test.each([
  { silent: "getForegroundPermissionsAsync" },
  { silent: "requestForegroundPermissionsAsync", isAllowed: false },
  { silent: "enableNetworkProviderAsync" },
  { silent: "hasServicesEnabledAsync" },
  { silent: "getLastKnownPositionAsync" },
  { silent: "getCurrentPositionAsync" },
] as const)("nobody waits on and on for a silent $silent", async ({ silent, isAllowed = true }) => {
  jest.useFakeTimers();
  device.getForegroundPermissionsAsync.mockResolvedValue(permission(isAllowed));
  device.requestForegroundPermissionsAsync.mockResolvedValue(permission(true));
  device[silent].mockReturnValue(silence);
  const onAnswer = jest.fn();
  getLocationIfAlreadyGrantedPermission().then(onAnswer);
  getLocationWithPermissionCheck({ mayAskToTurnOn: true }).then(onAnswer);

  await jest.advanceTimersByTimeAsync(60_000);
  expect(onAnswer).toHaveBeenCalledTimes(2);
  expect(jest.getTimerCount()).toBe(0);
});

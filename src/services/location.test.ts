import * as Location from "expo-location";
import { getLocationIfAlreadyGrantedPermission, getLocationWithPermissionCheck } from "./location";

jest.mock("expo-location", () => ({
  Accuracy: { High: 4 },
  getForegroundPermissionsAsync: jest.fn(),
  requestForegroundPermissionsAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
}));

const device = jest.mocked(Location);
const here = { latitude: -33.87, longitude: 151.21, altitude: null, accuracy: 20 };
const location = { coords: here, timestamp: 1 } as Location.LocationObject;

function permission(granted: boolean) {
  return { granted } as Location.LocationPermissionResponse;
}

beforeEach(() => {
  jest.resetAllMocks();
  device.getForegroundPermissionsAsync.mockResolvedValue(permission(false));
  device.getLastKnownPositionAsync.mockResolvedValue(null);
  device.getCurrentPositionAsync.mockResolvedValue(location);
});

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

test.each([
  { locate: getLocationIfAlreadyGrantedPermission, mayShowUserSettingsDialog: false },
  { locate: getLocationWithPermissionCheck, mayShowUserSettingsDialog: true },
])("$locate may ask to turn location on: $mayShowUserSettingsDialog", async ({ locate, ...options }) => {
  device.getForegroundPermissionsAsync.mockResolvedValue(permission(true));

  await locate();

  expect(device.getCurrentPositionAsync).toHaveBeenCalledWith(expect.objectContaining(options));
});

test("a device that fails has no position", async () => {
  device.getForegroundPermissionsAsync.mockRejectedValue(new Error("Off"));
  device.requestForegroundPermissionsAsync.mockResolvedValue(permission(true));
  device.getCurrentPositionAsync.mockRejectedValue(new Error("No signal"));

  expect(await getLocationIfAlreadyGrantedPermission()).toBeNull();
  expect(await getLocationWithPermissionCheck()).toBeNull();
});

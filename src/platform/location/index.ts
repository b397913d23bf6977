import * as Location from "expo-location";
import type { DeviceLocation, Position } from "./contract";

/** The phone hands out its last position however old that is, unless it is told. */
const LONGEST_AGE_MS = 60_000;

export const deviceLocation: DeviceLocation = {
  hasPermission: async () => (await Location.getForegroundPermissionsAsync()).granted,
  askPermission: async () => (await Location.requestForegroundPermissionsAsync()).granted,
  getLastKnownPosition: async () => {
    const location = await Location.getLastKnownPositionAsync({ maxAge: LONGEST_AGE_MS });
    return location && toPosition(location);
  },
  getPosition: async ({ mayAskUser }) =>
    toPosition(
      await Location.getCurrentPositionAsync({
        accuracy: Location.Accuracy.High,
        mayShowUserSettingsDialog: mayAskUser,
      }),
    ),
};

function toPosition({ coords, timestamp }: Location.LocationObject): Position {
  const { latitude, longitude, altitude, accuracy } = coords;
  return { latitude, longitude, altitude, accuracy, timestamp };
}

import * as Location from "expo-location";
import type { DeviceLocation, Position } from "./contract";

export const deviceLocation: DeviceLocation = {
  hasPermission: async () => (await Location.getForegroundPermissionsAsync()).granted,
  askPermission: async () => (await Location.requestForegroundPermissionsAsync()).granted,
  getLastKnownPosition: async () => {
    const location = await Location.getLastKnownPositionAsync();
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

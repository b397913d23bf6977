import * as Location from "expo-location";
import { inTime } from "@/time/inTime";
import type { DeviceLocation, Position } from "./contract";

/** The phone hands out its last position however old that is, unless it is told. */
const LONGEST_AGE_MS = 60_000;

/** Indoors the most exact position can take half a minute, and no restaurant is told from another by metres. */
const EXACT_ALONE_MS = 5_000;

export const deviceLocation: DeviceLocation = {
  hasPermission: async () => (await Location.getForegroundPermissionsAsync()).granted,
  askPermission: async () => (await Location.requestForegroundPermissionsAsync()).granted,
  askToTurnOn: () => Location.enableNetworkProviderAsync(),
  getLastKnownPosition: async () => {
    const location = await Location.getLastKnownPositionAsync({ maxAge: LONGEST_AGE_MS });
    return location && toPosition(location);
  },
  getPosition: async () => {
    if (!(await Location.hasServicesEnabledAsync())) throw new Error("The phone's location is off");
    const exact = measure(Location.Accuracy.High);
    try {
      return await inTime(exact, EXACT_ALONE_MS, new Error("No exact position yet"));
    } catch {
      const rough = measure(Location.Accuracy.Balanced);
      // The first that comes, even if the other one fails.
      return Promise.race([exact.catch(() => rough), rough.catch(() => exact)]);
    }
  },
};

async function measure(accuracy: Location.Accuracy): Promise<Position> {
  // Unless it is told, the phone asks each time to turn its location on.
  return toPosition(await Location.getCurrentPositionAsync({ accuracy, mayShowUserSettingsDialog: false }));
}

function toPosition({ coords, timestamp }: Location.LocationObject): Position {
  const { latitude, longitude, altitude, accuracy } = coords;
  return { latitude, longitude, altitude, accuracy, timestamp };
}

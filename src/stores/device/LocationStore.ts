import { types } from "mobx-state-tree";

const Location = types.model("Location", { latitude: types.number, longitude: types.number });

/** The device's last known position. */
export const LocationStore = types
  .model("LocationStore", {
    currentLocation: types.maybe(Location),
    isLoading: false,
  })
  .volatile(() => ({
    /** When the device was there; 0 before the first time. */
    locatedAt: 0,
  }))
  .views((self) => ({
    get latitude() {
      return self.currentLocation?.latitude;
    },
    get longitude() {
      return self.currentLocation?.longitude;
    },
  }))
  .actions((self) => ({
    setCurrentLocation({ latitude, longitude }: { latitude: number; longitude: number }) {
      self.currentLocation = Location.create({ latitude, longitude });
      self.locatedAt = Date.now();
    },
    setIsLoading(isLoading: boolean) {
      self.isLoading = isLoading;
    },
  }));

import { computed, type IComputedValue, observable } from "mobx";
import { getEnv, getRoot, toGenerator, types } from "mobx-state-tree";
import { MAX_LOCATION_DISTANCE } from "@/constants";
import type { ApiClient } from "@/services/api/client";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { loadFlow, storeFlow } from "../storeFlow";
import type { Position } from "./distanceBetween";
import { Restaurant } from "./Restaurant";
import { isRestaurantRecord, type RestaurantRecord } from "./RestaurantRecord";
import { GET_NEARBY_RESTAURANTS, GET_RESTAURANTS } from "./restaurantQueries";

export type RestaurantWithDistance = {
  restaurant: Restaurant;
  /** Metres. */
  distanceToRestaurant: number;
};

/** Every restaurant of the market. None is ever dropped. */
export const RestaurantStore = types
  .model("RestaurantStore", {
    loading: false,
    /** The last load failed. */
    error: false,
    /** When the newest answer was asked for; 0 before the first. */
    lastLoaded: 0,
  })
  .volatile(() => ({
    restaurants: observable.map<string, Restaurant>([], { deep: false }),
  }))
  .views((self) => ({
    get asArray(): Restaurant[] {
      return [...self.restaurants.values()];
    },
    get loaded(): boolean {
      return self.lastLoaded !== 0;
    },
    getRestaurantById(id: string): Restaurant | undefined {
      return self.restaurants.get(id);
    },
  }))
  .views((self) => {
    // Whoever draws a list asks for the same position each time, and gets what was sorted for the first.
    let nearest: { position: Position; restaurants: IComputedValue<RestaurantWithDistance[]> } | undefined;

    function sortByDistance({ latitude, longitude }: Position): RestaurantWithDistance[] {
      if (nearest?.position.latitude !== latitude || nearest.position.longitude !== longitude) {
        const position = { latitude, longitude };
        const restaurants = computed(() =>
          self.asArray
            .map((restaurant) => ({
              restaurant,
              distanceToRestaurant: restaurant.distanceToRestaurant(position),
            }))
            .sort((a, b) => a.distanceToRestaurant - b.distanceToRestaurant),
        );
        nearest = { position, restaurants };
      }
      return nearest.restaurants.get();
    }

    return {
      /** However far away it is. */
      closestRestaurant(position: Position): Restaurant | undefined {
        return sortByDistance(position)[0]?.restaurant;
      },
      /** Nearest first; all those in reach without a count. */
      closestRestaurants(position: Position, count?: number): RestaurantWithDistance[] {
        return sortByDistance(position)
          .filter(({ distanceToRestaurant }) => distanceToRestaurant < MAX_LOCATION_DISTANCE)
          .slice(0, count);
      },
      /** Takes the state's abbreviation in any letter case. */
      getRestaurantsByState(state: string): Restaurant[] {
        return self.asArray.filter(({ address }) => address.state.toUpperCase() === state.toUpperCase());
      },
    };
  })
  .actions((self) => ({
    /** A known restaurant stays the same object and takes the record. */
    addRestaurant(record: RestaurantRecord): void {
      const known = self.restaurants.get(record.id);
      if (known) known.update(record);
      else
        self.restaurants.set(
          record.id,
          new Restaurant(record, getRoot<RootStore>(self).OrderingContextStore),
        );
    },
    setError(error: boolean) {
      self.error = error;
    },
  }))
  .actions((self) => {
    /** Gives nothing when it fails: see `error`. */
    function* load<Answer>(failure: string, ask: (client: ApiClient) => Promise<Answer>) {
      const { getApiClient, logger } = getEnv<StoreEnvironment>(self);
      self.error = false;
      self.loading = true;
      try {
        return yield* toGenerator(getApiClient().then(ask));
      } catch (error) {
        self.error = true;
        logger.error(failure, { error });
        return undefined;
      } finally {
        self.loading = false;
      }
    }

    return {
      loadRestaurants: loadFlow(self, function* () {
        const askedAt = Date.now();
        const records = yield* load("Failed to fetch restaurant data", async (client) => {
          const { data } = await client.query({ query: GET_RESTAURANTS });
          if (data.restaurants.every(isRestaurantRecord)) return data.restaurants;
          throw new Error("A restaurant lacks a required field");
        });
        if (!records) return;
        for (const record of records) self.addRestaurant(record);
        self.lastLoaded = askedAt;
      }),

      /** Resolves to the nearest one as the server sees it, with less than a `Restaurant` knows. */
      loadClosestRestaurants: storeFlow(self, function* ({ latitude, longitude }: Position) {
        return yield* load("Failed to fetch closest restaurant", async (client) => {
          const variables = { latitude, longitude };
          const { data } = await client.query({ query: GET_NEARBY_RESTAURANTS, variables });
          return data.nearbyRestaurants[0];
        });
      }),
    };
  })
  .actions((self) => ({
    /** For whoever can't do without them: the load of the start may have failed. */
    loadMissingRestaurants(): void {
      if (!self.loaded && !self.loading) self.loadRestaurants();
    },
  }));

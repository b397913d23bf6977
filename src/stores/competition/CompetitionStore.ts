import { compareStructural, reaction, when } from "mobx";
import { addDisposer, cast, getEnv, getRoot, type Instance, toGenerator, types } from "mobx-state-tree";
import { getFirstFailure } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { sessionFlow } from "../sessionFlow";
import { GET_COMPETITION } from "./competitionQueries";
import { DateTime } from "./DateTime";

export const Competition = types
  .model("Competition", {
    name: types.string,
    handle: types.string,
    /** How often the member can still enter. */
    entries: types.integer,
    startDate: DateTime,
    endDate: DateTime,
  })
  .actions((self) => ({
    setEntries(count: number): void {
      self.entries = count;
    },
  }));

export interface Competition extends Instance<typeof Competition> {}

export const competitionStoreInitial = {};

/** The competition that runs now or next. */
export const CompetitionStore = types
  .model("CompetitionStore", {
    loading: false,
    /** The message of the last load, if it failed. */
    error: types.maybeNull(types.string),
    competition: types.maybeNull(Competition),
  })
  .actions((self) => ({
    /** Never fails: see `error`. While a load runs, it leaves everything to that one. */
    loadCompetition: sessionFlow(self, function* () {
      if (self.loading) return;
      const { getApiClient, logger } = getEnv<StoreEnvironment>(self);
      self.error = null;
      self.loading = true;
      try {
        const client = yield* toGenerator(getApiClient());
        const { data } = yield* toGenerator(client.query({ query: GET_COMPETITION }));
        self.competition = cast(data.competition ?? null);
      } catch (error) {
        logger.error("Error fetching competition", { error });
        self.error = getFirstFailure(error)?.message || "There was an error fetching competition";
      } finally {
        self.loading = false;
      }
    }),
    /** The entries were the member's. */
    clearSessionData(): void {
      self.loading = false;
      self.competition?.setEntries(0);
    },
  }))
  .actions((self) => ({
    afterAttach(): void {
      const { CartStore, MemberStore } = getRoot<RootStore>(self);
      const followEntries = reaction(
        // An order may earn some.
        () => [MemberStore.isSignedIn, CartStore.submitted],
        // An answer on its way may not know of the change yet.
        () => when(() => !self.loading, self.loadCompetition),
        { equals: compareStructural },
      );
      addDisposer(self, followEntries);
      self.loadCompetition();
    },
  }));

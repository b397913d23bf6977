import { compareStructural, reaction } from "mobx";
import {
  addDisposer,
  cast,
  getEnv,
  getParent,
  getRoot,
  type Instance,
  isAlive,
  toGenerator,
  types,
} from "mobx-state-tree";
import { getFirstFailure } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { keepChange, loadFlow } from "../storeFlow";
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
      keepChange(getParent(self), () => {
        if (isAlive(self)) self.entries = count;
      });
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
    /** Never fails: see `error`. */
    loadCompetition: loadFlow(self, function* () {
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
  }))
  .actions((self) => ({
    /** The entries were the member's, and so was a load under way. */
    clearSessionData(): void {
      self.competition?.setEntries(0);
      self.loadCompetition();
    },
    afterAttach(): void {
      const { CartStore, MemberStore } = getRoot<RootStore>(self);
      const followEntries = reaction(
        // An order may earn some.
        () => [MemberStore.isSignedIn, CartStore.submitted],
        () => self.loadCompetition(),
        { equals: compareStructural },
      );
      addDisposer(self, followEntries);
      self.loadCompetition();
    },
  }));

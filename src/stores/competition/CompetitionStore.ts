import { reaction } from "mobx";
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
    /** What was asked for a member who has signed out never arrives. */
    abandonLoad(): void {
      self.loading = false;
    },
  }))
  .actions((self) => ({
    afterAttach(): void {
      const { CartStore, MemberStore } = getRoot<RootStore>(self);
      const followMember = reaction(
        () => MemberStore.isSignedIn,
        (isSignedIn) => {
          if (!isSignedIn) self.abandonLoad();
          self.loadCompetition();
        },
      );
      // An order may earn entries.
      const followOrders = reaction(
        () => CartStore.submitted,
        () => self.loadCompetition(),
      );
      addDisposer(self, followMember);
      addDisposer(self, followOrders);
      self.loadCompetition();
    },
  }));

import { reaction } from "mobx";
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
import { ANALYTICS_EVENTS, COMPETITION_ERRORS, COMPETITION_PRIZE_TYPES } from "@/constants";
import { getFailureText, getFirstFailure, mayBeDone } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { keepChange, loadFlow, storeFlow } from "../storeFlow";
import { withinTimeLimit } from "../withinTimeLimit";
import { ENTER_COMPETITION, GET_COMPETITION } from "./competitionQueries";
import { DateTime } from "./DateTime";
import { NO_PRIZE, type Prize } from "./Prize";

/** The wheel turns as long. */
const ANSWER_LIMIT_MS = 20_000;
/** For what tells whether an entry without an answer was spent. */
const INQUIRY_LIMIT_MS = 5_000;

const SPIN_COUNTED =
  "Your spin counted, but we didn’t hear how it ended. If you’ve won, your prize is in your offers or on its way by email.";
const SPIN_NOT_COUNTED = "Your spin didn’t go through, and hasn’t counted so far. Please try again.";
const SPIN_UNKNOWN =
  "We didn’t hear back, so your spin may have counted. Please check your connection, then your offers and spins.";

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

/** The competition that runs now or next. */
export const CompetitionStore = types
  .model("CompetitionStore", {
    loading: false,
    /** The message of the last load, if it failed. */
    error: types.maybeNull(types.string),
    competition: types.maybeNull(Competition),
    /** When the newest answer was asked for; 0 before the first. */
    lastLoaded: 0,
  })
  .volatile(() => ({
    /** The last load asked for a member's entries, who may have no profile yet. */
    isAskedByMember: false,
  }))
  .actions((self) => ({
    /** Never fails: see `error`. */
    loadCompetition: loadFlow(self, function* () {
      const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
      self.error = null;
      self.loading = true;
      const askedAt = Date.now();
      try {
        const client = yield* toGenerator(getMemberClient());
        self.isAskedByMember = client.sendsAsMember;
        const { data } = yield* toGenerator(client.query({ query: GET_COMPETITION }));
        self.competition = cast(data.competition ?? null);
        self.lastLoaded = askedAt;
      } catch (error) {
        logger.error("Error fetching competition", { error });
        self.error = getFailureText(error) || "There was an error fetching competition";
      } finally {
        self.loading = false;
      }
    }),
  }))
  .actions((self) => {
    const getOfferStore = (): RootStore["OfferStore"] => getRoot<RootStore>(self).OfferStore;

    async function sendEntry() {
      const client = await getEnv<StoreEnvironment>(self).getMemberClient();
      const { data } = await client.mutate({ mutation: ENTER_COMPETITION });
      if (!data?.enterCompetition) throw new Error(COMPETITION_ERRORS.ERROR_CLAIMING_PRIZE);
      return data.enterCompetition;
    }

    /** After an entry that failed. Those that were left before it tell whether the server has spent it. */
    async function inquire(entriesBefore: number | undefined): Promise<string> {
      const loads = Promise.all([self.loadCompetition(), getOfferStore().loadOffers()]);
      const isAnswered = await withinTimeLimit(loads, INQUIRY_LIMIT_MS).then(
        () => !self.error,
        () => false,
      );
      const entries = self.competition?.entries;
      if (!isAnswered || entries === undefined || entriesBefore === undefined) return SPIN_UNKNOWN;
      return entries < entriesBefore ? SPIN_COUNTED : SPIN_NOT_COUNTED;
    }

    /** The server has decided: what the app fails to keep of that takes no prize away. */
    function tryToKeep(change: () => void): void {
      try {
        change();
      } catch (error) {
        getEnv<StoreEnvironment>(self).logger.error("Failed to keep the outcome of a spin", { error });
      }
    }

    return {
      /**
       * Spends an entry after `delay` and files what it wins, whether or not anybody still watches. Gives the prize,
       * null for none, and undefined where the member signed out meanwhile. Rejects when the request fails, with what
       * is known of the entry.
       */
      enter: storeFlow(self, function* (delay: number) {
        yield new Promise((resolve) => setTimeout(resolve, delay));
        const { analytics } = getEnv<StoreEnvironment>(self);
        const entriesBefore = self.competition?.entries;
        try {
          const answer = yield* toGenerator(withinTimeLimit(sendEntry(), ANSWER_LIMIT_MS));
          tryToKeep(() => self.competition?.setEntries(answer.entriesRemaining));
          if (!answer.success) {
            analytics.track(ANALYTICS_EVENTS.COMPETITION_ENTERED, { outcome: "Lose" });
            return null;
          }
          const prize: Prize = answer.prize ?? NO_PRIZE;
          const { offer, prizeName, prizeType } = prize;
          analytics.track(ANALYTICS_EVENTS.COMPETITION_ENTERED, { outcome: "Win", prize: prizeName });
          if (prizeType === COMPETITION_PRIZE_TYPES.OFFER && offer)
            tryToKeep(() => getOfferStore().addOffer(offer));
          return prize;
        } catch (error) {
          const inquiry = inquire(entriesBefore);
          if (!isUndecided(error)) throw error;
          throw new Error(yield* toGenerator(inquiry));
        }
      }),
    };
  })
  .actions((self) => ({
    /** The entries were the member's, and so was a load under way. */
    clearSessionData(): void {
      self.competition?.setEntries(0);
      self.loadCompetition();
    },
    afterAttach(): void {
      const { CartStore, MemberStore } = getRoot<RootStore>(self);
      const followMember = reaction(
        () => MemberStore.isSignedIn,
        (isSignedIn) => {
          const isKnown = self.isAskedByMember && !self.error;
          if (isSignedIn && !isKnown) self.loadCompetition();
        },
      );
      const followOrder = reaction(
        () => CartStore.submitted,
        // It may have earned some entries.
        (isSubmitted) => isSubmitted && self.loadCompetition(),
      );
      addDisposer(self, followMember);
      addDisposer(self, followOrder);
      self.loadCompetition();
    },
  }));

/** No answer came, or the API refused a token that has been renewed since: a member who is signed in can't act on that. */
function isUndecided(error: unknown): boolean {
  const isTokenRefused = getFirstFailure(error)?.extensions?.code === "UNAUTHENTICATED";
  return isTokenRefused || mayBeDone(error);
}

import { cast, flow, getEnv, getRoot, getSnapshot, toGenerator, types } from "mobx-state-tree";
import type { LoyaltyWalletType } from "@/constants";
import { getFailureText, getFirstFailure, isUnanswered, mayBeDone } from "@/services/api/ApiError";
import type { ApiClient } from "@/services/api/client";
import type { ResultOf, VariablesOf } from "@/services/api/graphql";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { keepChange, loadFlow, storeFlow } from "../storeFlow";
import { isSomebodySignedIn } from "./isSomebodySignedIn";
import { Profile, type ProfileRecord } from "./Profile";
import {
  DELETE_ACCOUNT,
  GET_POINTS_IN_DOLLARS_SAVED,
  GET_PROFILE,
  GET_WALLET_PASS,
  UPDATE_PROFILE,
  UPDATE_PROFILE_MEMBER,
} from "./profileQueries";

type ProfileChanges = VariablesOf<typeof UPDATE_PROFILE>["input"];
/** What adds the member's card to the phone's wallet. */
export type WalletPass = NonNullable<NonNullable<ResultOf<typeof GET_WALLET_PASS>["digitalWallet"]>["pass"]>;

/** What came of an action; `error` is written for the user. */
type Outcome<Data> = { data: Data; error?: undefined } | { data?: undefined; error: string };

/** `isRefused` tells that the values themselves won't do, so that sending them again is of no use. */
type UpdateOutcome = Outcome<ProfileRecord> & { isRefused?: boolean };

type SendUpdate = (client: ApiClient) => Promise<ProfileRecord | null | undefined>;

type ShopperDetails = { firstName?: string; lastName?: string; gender: "MALE" | "FEMALE" | "UNKNOWN" };

const RETRIES = 10;

const UPDATE_FAILED = "There was an error updating profile";

/** With these codes the API no longer accepts the member's sign-in. */
const SIGN_IN_REFUSED = ["FORBIDDEN", "UNAUTHENTICATED"];

/** Who is signed in. */
export const MemberStore = types
  .model("MemberStore", {
    /** What the member is told about the last load, if it failed. */
    error: types.maybeNull(types.string),
    /** Null while nobody is signed in. */
    profile: types.maybeNull(Profile),
    /** The last load got no answer. */
    hasNetworkError: false,
    /** When the newest answer was asked for; 0 before the first. */
    lastLoaded: 0,
  })
  .volatile(() => ({
    isLoadingProfile: false,
    runningUpdates: 0,
    /** Goes up with each profile that arrives. One that is the same as before changes nothing else. */
    profileVersion: 0,
    /** The device has a member's session, as the start or the last load of the profile found it. */
    hasSession: false,
    /** Of the member who asked to delete their account and got no answer, until a profile tells that it's still there. */
    perhapsDeletedId: undefined as string | undefined,
    /** Of the member whose session has ended by itself, until they or another sign in. */
    lostId: undefined as string | undefined,
  }))
  .views((self) => ({
    /** The profile may be about to change. */
    get loading(): boolean {
      return self.isLoadingProfile || self.runningUpdates > 0;
    },
    get isSignedIn(): boolean {
      return self.profile !== null;
    },
    /** Of whoever uses the app as a member. One whose session ended by itself is still there, and has to be told. */
    get presentId(): string | undefined {
      return self.profile?.id ?? self.lostId;
    },
    /** If the server ends the session now, it has deleted the account. */
    get mayBeDeleted(): boolean {
      return self.profile !== null && self.profile.id === self.perhapsDeletedId;
    },
    /** Somebody is signed in, but who it is has still to come. They are no guest. */
    get isAwaited(): boolean {
      return self.hasSession && !self.profile;
    },
    /** Nobody is signed in, nor awaited. */
    get isGuest(): boolean {
      return !self.hasSession && !self.profile;
    },
    /** As the ordering API knows the member. */
    get shopperDetails(): ShopperDetails {
      const { givenName, familyName, gender } = self.profile ?? {};
      return {
        firstName: givenName,
        lastName: familyName,
        gender: gender === "male" ? "MALE" : gender === "female" ? "FEMALE" : "UNKNOWN",
      };
    },
  }))
  .views((self) => ({
    /** Nothing is known of the member. It stays so while the store tries again by itself. */
    get hasFailedToLoad(): boolean {
      return self.isAwaited && (self.hasNetworkError || self.error !== null);
    },
  }))
  .actions((self) => ({
    noteSession(hasSession: boolean): void {
      self.hasSession = hasSession;
    },
    /** What an answer leaves out stays as it is. */
    setProfile(record: ProfileRecord): void {
      const known = self.profile?.id === record.id ? getSnapshot(self.profile) : undefined;
      self.profile = cast({ ...known, ...record });
      self.profileVersion += 1;
      self.lastLoaded = Date.now();
      self.perhapsDeletedId = undefined;
      self.hasNetworkError = false;
      getEnv<StoreEnvironment>(self).logger.setPerson(record.email);
    },
  }))
  .actions((self) => {
    let nextAttempt: ReturnType<typeof setTimeout> | undefined;

    return {
      /** Never fails: see `error`. Without an answer it tries again by itself, with growing waits. */
      loadProfile: loadFlow(self, function* (retry: number = 0) {
        const { Auth, getMemberClient, logger } = getEnv<StoreEnvironment>(self);
        const { MemberStore } = getRoot<RootStore>(self);
        clearTimeout(nextAttempt);
        self.error = null;
        self.isLoadingProfile = true;
        const askedAt = Date.now();
        try {
          self.hasSession = yield* toGenerator(isSomebodySignedIn(Auth));
          if (!self.hasSession) return;
          const client = yield* toGenerator(getMemberClient());
          const { data } = yield* toGenerator(client.query({ query: GET_PROFILE }));
          if (!data.profile) throw new Error("The answer has no profile");
          self.setProfile(data.profile);
          self.lastLoaded = askedAt;
        } catch (error) {
          // The session may turn out to have ended: a guest has no profile to load.
          if (yield* toGenerator(isSomebodySignedIn(Auth))) {
            self.error = getFailureText(error) || "There was an error fetching profile";
            logger.error("Error fetching member profile", { error });
            // Whoever waits for the profile next asks whether the member is still there.
            if (SIGN_IN_REFUSED.includes(getFirstFailure(error)?.extensions?.code ?? ""))
              yield Auth.signOut().catch(() => {});
          }
          self.hasNetworkError = isUnanswered(error);
          if (self.hasNetworkError && retry < RETRIES) {
            // Phones that lost the same server don't all come back at once.
            const wait = 100 * 2 ** retry * (0.75 + Math.random() / 2);
            nextAttempt = setTimeout(() => MemberStore.loadProfile(retry + 1), wait);
          }
        } finally {
          self.isLoadingProfile = false;
        }
      }),

      clearSessionData(): void {
        clearTimeout(nextAttempt);
        self.error = null;
        self.profile = null;
        self.lostId = undefined;
        self.hasSession = false;
        self.hasNetworkError = false;
        self.lastLoaded = 0;
        getEnv<StoreEnvironment>(self).logger.clearPerson();
      },

      /** After the store was emptied. */
      noteLostSession(memberId: string | undefined): void {
        self.lostId = memberId;
      },

      beforeDestroy(): void {
        clearTimeout(nextAttempt);
      },
    };
  })
  .actions((self) => {
    let updateCount = 0;
    /** By field, the newest update that has been answered. */
    const newestAnswers: Partial<Record<string, number>> = {};

    /** Only what the update changed: other updates may have changed the rest since, and an order spent points. */
    function takeUpdate(record: ProfileRecord, values: ProfileChanges, number: number): void {
      const fields = Object.keys(values).filter((field) => (newestAnswers[field] ?? 0) < number);
      for (const field of fields) newestAnswers[field] = number;
      const news = Object.fromEntries(Object.entries(record).filter(([field]) => fields.includes(field)));
      keepChange(self, () => {
        if (self.profile?.id === record.id) Object.assign(self.profile, news);
        else self.setProfile(record);
      });
      self.perhapsDeletedId = undefined;
      self.hasNetworkError = false;
      if (fields.includes("email")) getEnv<StoreEnvironment>(self).logger.setPerson(record.email);
    }

    const requestUpdate = storeFlow(self, function* (values: ProfileChanges, send: SendUpdate) {
      const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
      const number = ++updateCount;
      self.error = null;
      self.runningUpdates += 1;
      try {
        const client = yield* toGenerator(getMemberClient());
        const profile = yield* toGenerator(send(client));
        if (!profile) throw new Error("The answer has no profile");
        takeUpdate(profile, values, number);
        return { data: profile };
      } catch (error) {
        const isRefused = getFirstFailure(error)?.extensions?.code === "VALIDATION_ERROR";
        if (!isRefused) logger.error("Error updating member profile", { error });
        // The server may have stored it all the same.
        if (mayBeDone(error)) {
          yield self.loadProfile();
          const stored = self.profile && getSnapshot(self.profile);
          if (stored && includesChanges(stored, values)) return { data: stored };
        }
        return { error: getFailureText(error) || UPDATE_FAILED, isRefused };
      } finally {
        self.runningUpdates -= 1;
      }
    });

    async function save(values: ProfileChanges, send: SendUpdate): Promise<UpdateOutcome> {
      return (await requestUpdate(values, send)) ?? { error: UPDATE_FAILED };
    }

    return {
      updateProfile(values: ProfileChanges): Promise<UpdateOutcome> {
        return save(values, async (client) => {
          const { data } = await client.mutate({ mutation: UPDATE_PROFILE, variables: { input: values } });
          return data.updateProfile;
        });
      },

      /** For what only a human may change: `values` has a reCAPTCHA token too. */
      updateProfileMember(
        values: ProfileChanges,
        useEnterprise: boolean,
        platform: string,
      ): Promise<UpdateOutcome> {
        return save(values, async (client) => {
          const variables = { input: values, useEnterprise, platform };
          const { data } = await client.mutate({ mutation: UPDATE_PROFILE_MEMBER, variables });
          return data.updateProfileMember;
        });
      },

      /** Whoever calls it signs the member out afterwards. */
      deleteAccount: flow(function* () {
        const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
        const memberId = self.profile?.id;
        self.error = null;
        try {
          const client = yield* toGenerator(getMemberClient());
          const { data } = yield* toGenerator(client.mutate({ mutation: DELETE_ACCOUNT }));
          if (!data.deleteAccount?.success) throw new Error("The server kept the account");
          logger.info(`Member ${memberId} deleted their account successfully.`);
          return { data };
        } catch (error) {
          logger.error(`Member ${memberId} account deletion failed.`);
          if (mayBeDone(error)) self.perhapsDeletedId = memberId;
          return {
            error: getFailureText(error) || "There was an error deleting the member account",
          };
        }
      }),

      loadPointsInDollarsSaved: loadFlow(self, function* () {
        const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
        try {
          const client = yield* toGenerator(getMemberClient());
          const { data } = yield* toGenerator(client.query({ query: GET_POINTS_IN_DOLLARS_SAVED }));
          if (self.profile && data.profile) {
            self.profile.pointsInDollarsSaved = data.profile.pointsInDollarsSaved;
          }
        } catch (error) {
          logger.error("Error fetching pointsInDollarsSaved", { error });
        }
      }),

      /** Null if the server has none. */
      async getWalletPass(walletType: LoyaltyWalletType): Promise<Outcome<WalletPass | null>> {
        const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
        const message = "There was an error fetching the digital wallet pass";
        try {
          const client = await getMemberClient();
          const { data } = await client.query({ query: GET_WALLET_PASS, variables: { walletType } });
          return { data: data.digitalWallet?.pass ?? null };
        } catch (error) {
          logger.error(message, { error });
          return { error: getFailureText(error) || message };
        }
      },
    };
  });

/** The token that comes with some changes is no part of the profile. */
function includesChanges(profile: object, changes: ProfileChanges): boolean {
  return Object.entries(changes).every(
    ([field, value]) => !(field in profile) || Reflect.get(profile, field) === value,
  );
}

import { compareStructural, computed, type IComputedValue } from "mobx";
import { getEnv, type SnapshotOut, toGenerator, types } from "mobx-state-tree";
import type { FeatureFlags, FlagKey } from "@/constants/flags/FlagKey";
import { ApiError } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import { keptOnDevice } from "../keptOnDevice";
import { loadFlow, storeFlow } from "../storeFlow";
import { acceptFlags } from "./acceptFlags";
import { getFeatureFlags } from "./getFeatureFlags";

const KeptFlags = types.model({ build: types.string, flags: types.frozen<FeatureFlags>() });

/** The server's last ones. */
const keptFlags = keptOnDevice({
  key: "Flags",
  fits: (value): value is SnapshotOut<typeof KeptFlags> => KeptFlags.is(value),
});

/** Which features are on. A flag that nobody delivered is off. */
export const FeatureFlagStore = types
  .model("FeatureFlagStore", {
    /** What the device's flag library delivered for this guest. */
    features: types.frozen<FeatureFlags>({}),
    serverSideFeatureFlags: types.frozen<FeatureFlags>({}),
    /** The device's flag library couldn't be reached. */
    hasError: false,
    /** When the newest answer was asked for; 0 before the first. */
    lastLoaded: 0,
  })
  .views((self) => ({
    /** One set counts as a whole: the server's is out of sight once the device's holds any flag. */
    get featureFlags(): FeatureFlags {
      return Object.keys(self.features).length > 0 ? self.features : self.serverSideFeatureFlags;
    },
  }))
  .views((self) => {
    const values = new Map<string, IComputedValue<unknown>>();

    /** As it was delivered, or the part of it that a path names. Whoever reads one isn't drawn again when others change. */
    function getRawFlag<Key extends FlagKey>(key: Key): FeatureFlags[Key];
    function getRawFlag(path: string): unknown;
    function getRawFlag(path: string): unknown {
      let value = values.get(path);
      if (!value) {
        value = computed(() => valueAt(self.featureFlags, path), { equals: compareStructural });
        values.set(path, value);
      }
      return value.get();
    }

    return { getRawFlag };
  })
  .views((self) => ({
    /** Until then nobody knows what a point is worth: on an installation's first start, no sum of points is shown. */
    get hasFeatureFlags(): boolean {
      return Object.keys(self.featureFlags).length > 0;
    },
    getFeatureFlag<Key extends FlagKey>(key: Key): NonNullable<FeatureFlags[Key]> | false {
      return flagValue(self.getRawFlag(key));
    },
    isActive(key: FlagKey): boolean {
      return flagValue(self.getRawFlag(key)) !== false;
    },
    /** A point is worth a dollar, may have cents, and pays any part of an order. Otherwise ten whole points make a dollar. */
    get hasWholeDollarPoints(): boolean {
      return flagValue(self.featureFlags["partial-point-redemption-enabled"]) !== false;
    },
  }))
  .actions((self) => ({
    setServerSideFeatureFlags(flags: FeatureFlags) {
      // Most answers bring those that a start has restored.
      if (compareStructural(flags, self.serverSideFeatureFlags)) return;
      const { logger } = getEnv<StoreEnvironment>(self);
      logger.info("Setting server side feature flags", { flags });
      self.serverSideFeatureFlags = acceptFlags(flags, logger);
    },
    setHasError(hasError: boolean) {
      self.hasError = hasError;
    },
    /** Adds to the device's flags. A flag that `flags` lacks keeps its value. */
    set(flags: FeatureFlags = {}) {
      self.features = { ...self.features, ...acceptFlags(flags, getEnv<StoreEnvironment>(self).logger) };
    },
  }))
  .actions((self) => {
    /** What the device keeps. */
    let kept: FeatureFlags | undefined;

    function keep(flags: FeatureFlags): void {
      if (compareStructural(flags, kept)) return;
      kept = flags;
      keptFlags.write(self, { build: getEnv<StoreEnvironment>(self).build, flags });
    }

    /** Gives the server's flags. Never fails: until new ones come, those at hand go on counting. */
    const loadServerSideFeatureFlags = loadFlow(self, function* () {
      const { getApiClient, logger, platform } = getEnv<StoreEnvironment>(self);
      const askedAt = Date.now();
      try {
        const client = yield* toGenerator(getApiClient());
        self.setServerSideFeatureFlags(yield* toGenerator(getFeatureFlags({ client, platform })));
        self.lastLoaded = askedAt;
        keep(self.serverSideFeatureFlags);
      } catch (error) {
        const failures = error instanceof ApiError ? error.errors : undefined;
        logger.error("Error initialising server side feature flags", { error: failures });
      }
      return self.serverSideFeatureFlags;
    });

    return {
      loadServerSideFeatureFlags,
      /** After a sign-in or sign-out: the flags at hand were somebody else's, and the next start shall not go by them. */
      renewFlags() {
        kept = undefined;
        keptFlags.write(self, null);
        return loadServerSideFeatureFlags();
      },
      /** Until the server answers, a start goes by the flags of the last one. */
      restoreFlags: storeFlow(self, function* () {
        const { build, flags } = (yield* toGenerator(keptFlags.read(self))) ?? {};
        if (!flags || build !== getEnv<StoreEnvironment>(self).build || self.lastLoaded > 0) return;
        kept = flags;
        self.setServerSideFeatureFlags(flags);
      }),
    };
  });

/** "flag.list[0].field" reaches into a flag's value. */
function valueAt(flags: FeatureFlags, path: string): unknown {
  const steps = path in flags ? [path] : path.split(/[.[\]]/).filter(Boolean);
  return steps.reduce<unknown>((value, step) => Object(value)[step], flags);
}

/** The flag's value, or false. Empty texts, lists and records are off, and so is every number. */
export function flagValue<Value>(value: Value): NonNullable<Value> | false {
  if (value && (value === true || Object.keys(value).length > 0)) return value;
  return false;
}

import type { FeatureFlags } from "@/constants/flags/FlagKey";

/** The flag service's library on the device, which knows the flags of one user. */
export type FlagLibrary = {
  /** Every flag of the current user. */
  getFeatureFlags(): Promise<FeatureFlags>;
  /** Has one listener called whenever flags change. */
  registerFeatureFlagsListener(listener: () => void): void;
  unregisterFeatureFlagsListener(): void;
  /** Changes the user to this member, or to somebody unknown. */
  identify(profile?: { email?: string | null } | null): Promise<void>;
};

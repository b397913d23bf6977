/*
 * Answers the analytics calls on the device itself: each method passes through
 * refuseOutsideDevelopment first, and whatever event it was given is then dropped. Only the
 * mParticle part keeps state, a single user id in memory, which identify and login replace, logout
 * clears and getCurrentUserId reads.
 */
import { v4 as uuid } from "uuid";
import { refuseOutsideDevelopment } from "../standIns";
import type { Facebook, GoogleAnalytics, MParticle, MParticleIdentityAnswer } from "./contract";

// These stand in for the three services' device libraries, which need accounts of their own: no event leaves the
// device.

let mParticleUserId: string | undefined;

/**
 * Serves both identify and login and ignores their request, so two logins of the same customer
 * give two different ids.
 */
async function startMParticleUser(): Promise<MParticleIdentityAnswer> {
  refuseOutsideDevelopment("mParticle");
  mParticleUserId = uuid();
  return { userId: mParticleUserId };
}

export const mParticle: MParticle = {
  logEvent: () => refuseOutsideDevelopment("mParticle"),
  logScreenEvent: () => refuseOutsideDevelopment("mParticle"),
  async getCurrentUserId() {
    refuseOutsideDevelopment("mParticle");
    return mParticleUserId;
  },
  identify: startMParticleUser,
  login: startMParticleUser,
  async logout() {
    refuseOutsideDevelopment("mParticle");
    mParticleUserId = undefined;
    return {};
  },
};

export const googleAnalytics: GoogleAnalytics = {
  // Being async, these turn a throw of the check into a rejected promise, whereas
  // mParticle.logEvent would throw straight at its caller.
  logEvent: async () => refuseOutsideDevelopment("Google Analytics"),
  logScreenView: async () => refuseOutsideDevelopment("Google Analytics"),
  setUserId: async () => refuseOutsideDevelopment("Google Analytics"),
  resetAnalyticsData: async () => refuseOutsideDevelopment("Google Analytics"),
};

export const facebook: Facebook = {
  logEvent: () => refuseOutsideDevelopment("Facebook app events"),
  logPurchase: () => refuseOutsideDevelopment("Facebook app events"),
};

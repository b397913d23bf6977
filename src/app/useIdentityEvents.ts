import { when } from "mobx";
import { useEffect } from "react";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getCurrentIdentifiedUser } from "@/services/analytics/mParticleIdentity";
import { Auth, Hub } from "@/services/auth";
import { crashlytics } from "@/services/crashlytics";
import { isSomebodySignedIn } from "@/stores/member/isSomebodySignedIn";
import type { RootStore } from "@/stores/RootStore";

/** Tells analytics, crash reports and engagement who uses the app, and empties the stores when a member leaves. */
export function useIdentityEvents(Store: RootStore): void {
  useEffect(() => {
    const { BrazeStore, MemberStore } = Store;
    let isOpen = true;
    /** Their profile may still be on its way. */
    let isMember = false;

    let stopWaiting = () => {};

    /** The profile may come at any attempt, or long after a start without a connection. */
    async function welcomeMember({ hasJustSignedIn }: { hasJustSignedIn: boolean }) {
      stopWaiting();
      stopWaiting = when(
        () => MemberStore.isSignedIn,
        () => identifyMember({ hasJustSignedIn }),
      );
      if (!(await isSomebodySignedIn(Auth)) || !isOpen) return;
      isMember = true;
      MemberStore.loadProfile();
    }

    function identifyMember({ hasJustSignedIn }: { hasJustSignedIn: boolean }) {
      if (!MemberStore.profile) return;
      isMember = true;
      const { email, encryptedMemberId: userId, memberNumber } = MemberStore.profile;
      crashlytics.setUser(userId);
      const engagementUser = getCurrentIdentifiedUser();
      if (engagementUser) BrazeStore.setBrazeUserId(engagementUser);
      if (hasJustSignedIn) {
        analytics.track(ANALYTICS_EVENTS.USER_SIGNED_IN, { memberNumber, email, userId });
        // mParticle logs the member in when it hears of that event.
        analytics.identify(userId, { memberNumber, email }, { plugins: { mparticle: false } });
      } else {
        analytics.identify(userId, { memberNumber, email });
      }
    }

    function forgetMember() {
      // A mistyped password ends in a sign-out too: a guest must not lose their order by it.
      if (isMember && Store.AuthStore.isSigningOut) Store.clearSessionData();
      else if (isMember) Store.loseSession();
      isMember = false;
      analytics.reset();
      crashlytics.setUser();
      BrazeStore.setBrazeUserId(null);
    }

    const stopListening = Hub.listen("auth", ({ payload }) => {
      if (payload.event === "signIn") welcomeMember({ hasJustSignedIn: true });
      if (payload.event === "signOut") forgetMember();
    });
    welcomeMember({ hasJustSignedIn: false });
    return () => {
      isOpen = false;
      stopWaiting();
      stopListening();
    };
  }, [Store]);
}

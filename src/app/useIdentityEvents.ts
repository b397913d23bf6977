import { when } from "mobx";
import { useEffect } from "react";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { getCurrentIdentifiedUser } from "@/services/analytics/mParticleIdentity";
import { Auth, Hub } from "@/services/auth";
import { crashlytics } from "@/services/crashlytics";
import type { RootStore } from "@/stores/RootStore";

/** Tells analytics, crash reports and engagement who uses the app, and empties the stores when a member leaves. */
export function useIdentityEvents(Store: RootStore): void {
  useEffect(() => {
    const { BrazeStore, FeatureFlagStore, MemberStore } = Store;
    let isOpen = true;
    /** As the identity service knows them. Their profile may still be on its way. */
    let memberId: string | undefined;

    let stopWaiting = () => {};

    /** The profile may come at any attempt, or long after a start without a connection. */
    async function welcomeMember({ hasJustSignedIn }: { hasJustSignedIn: boolean }) {
      const user = await Auth.currentAuthenticatedUser().catch(() => undefined);
      if (!user || !isOpen) return;
      if (memberId && memberId !== user.userId) replaceMember();
      memberId = user.userId;
      stopWaiting();
      stopWaiting = when(
        () => MemberStore.isSignedIn,
        () => identifyMember({ hasJustSignedIn }),
      );
      MemberStore.loadProfile();
    }

    function identifyMember({ hasJustSignedIn }: { hasJustSignedIn: boolean }) {
      if (!MemberStore.profile) return;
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

    /** A sign-in that was answered late takes the place of whoever has signed in meanwhile. */
    function replaceMember() {
      Store.clearSessionData();
      Store.AlertsStore.add({
        title: "You were signed out",
        body: "Somebody else has just signed in on this device.",
      });
      analytics.reset();
    }

    function forgetMember() {
      // A mistyped password ends in a sign-out too: a guest must not lose their order by it.
      if (memberId && Store.AuthStore.isSigningOut) Store.clearSessionData();
      else if (memberId) Store.loseSession();
      memberId = undefined;
      stopWaiting();
      analytics.reset();
      crashlytics.setUser();
      BrazeStore.setBrazeUserId(null);
    }

    const stopListening = Hub.listen("auth", ({ payload: { event } }) => {
      if (event === "signIn") welcomeMember({ hasJustSignedIn: true });
      if (event === "signOut") forgetMember();
      if (event === "signIn" || event === "signOut") FeatureFlagStore.renewFlags();
    });
    welcomeMember({ hasJustSignedIn: false });
    return () => {
      isOpen = false;
      stopWaiting();
      stopListening();
    };
  }, [Store]);
}

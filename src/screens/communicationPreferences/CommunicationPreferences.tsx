/*
 * Lets a member choose marketing by email and SMS, and sends the choice only when the button is
 * pressed. The outer component asks the store for a fresh profile and shows the sign-in prompt
 * while there is no profile to edit. The form lays the member's unsaved ticks over the live
 * profile, so a profile that loads late still corrects the boxes not yet touched. Saving first
 * gets a recaptcha token, then sends the update, and closes the screen only if that succeeded.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { View } from "react-native";
import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { useMemberRecaptcha } from "@/components/form/useMemberRecaptcha";
import { Alert, Screen } from "@/components/legacy";
import { SignInInstead } from "@/components/loyalty/SignInInstead";
import { Button, CheckboxCard, FloatingFooter, MoreNavigationScreenLayout, Text } from "@/components/ui";
import { ALERT_TYPES, NAVIGATION, PLATFORMS } from "@/constants";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { useTimeout } from "@/hooks/useTimeout";
import type { ScreenProps } from "@/navigation/routes";
import { logger } from "@/services/logger";
import type { Profile } from "@/stores/member/Profile";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * Each `field` is a key of the profile and also the key sent in the update. `as const` keeps the
 * names as literals, so that `choices[field]` type-checks.
 */
const CHOICES = [
  {
    field: "emailCommunication",
    title: "Email",
    description: "Opt in so we can send you your birthday and monthly freebies.",
    testID: "email-checkbox",
  },
  {
    field: "smsCommunication",
    title: "SMS",
    description: "Opt in so we can send you extra special offers.",
    testID: "sms-checkbox",
  },
] as const;

/** As long as a receipt's claim waits for the profile. */
const PROFILE_WAIT_MS = 8000;

/** By which ways the member agrees to marketing. Nothing is saved without the button. */
export const CommunicationPreferences = observer(function CommunicationPreferences({
  navigation,
}: ScreenProps<"CommunicationPreferences">) {
  const { MemberStore } = useRootStore();
  const { isSignedIn, profile } = MemberStore;

  // The member may have chosen anew on another device.
  useEffect(() => {
    // Not awaited: a profile that is already in the store stays on screen while the new one loads.
    if (isSignedIn) MemberStore.loadProfile();
  }, [MemberStore, isSignedIn]);

  // The form reads its fields straight from the profile, so it is mounted only once there is one.
  if (!profile) return <SignInInstead landingScreen={NAVIGATION.COMMUNICATION_PREFERENCES} />;
  return <PreferencesForm onClose={navigation.goBack} profile={profile} />;
});

type PreferencesFormProps = { profile: Profile; onClose: () => void };

const PreferencesForm = observer(function PreferencesForm({ profile, onClose }: PreferencesFormProps) {
  const { MemberStore } = useRootStore();
  const { executeRecaptcha } = useMemberRecaptcha();
  const tellFailure = useFailureNotice();
  // Undefined until the first press, and afterwards it holds only the boxes that were pressed.
  // Both the waiting state and the save tell "nothing chosen yet" by that undefined.
  const [changes, setChanges] = useState<{ emailCommunication?: boolean; smsCommunication?: boolean }>();
  const [isSaving, setIsSaving] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const [hasWaited, setHasWaited] = useState(false);
  // Ends the wait for the profile after 8 seconds, so that a slow load can't keep the button
  // disabled.
  useTimeout(() => setHasWaited(true), PROFILE_WAIT_MS);
  const { emailCommunication, smsCommunication } = profile;
  // The later spread wins: a profile with email true and SMS false, under changes of `{
  // smsCommunication: true }`, shows both boxes ticked. Worked out anew at each render, so a
  // reloaded profile shows through wherever nothing was pressed.
  const choices = { emailCommunication, smsCommunication, ...changes };
  // What an earlier visit has saved may still be on its way, and the profile not know of it.
  const isWaiting = isSaving || (MemberStore.loading && !changes && !hasWaited);

  const save = useOneAtATime(async () => {
    setIsSaving(true);
    try {
      // The token travels inside the update, so it has to be here first.
      const token = await executeRecaptcha("update_profile");
      // After a press on SMS alone, only `smsCommunication` goes out with the token. With no press
      // at all, both boxes are sent as they are shown.
      const { error } = await MemberStore.updateProfileMember(
        // A choice that the member left alone may be out of date here.
        { ...(changes ?? choices), token },
        true,
        PLATFORMS.ANDROID,
      );
      // An error that comes back as a result is thrown, so that it ends in the same catch as a
      // failed token.
      if (error) throw new Error(error);
      setHasFailed(false);
      // Reached only on success. A failure leaves the form open with its ticks, ready for another
      // try.
      onClose();
    } catch (error) {
      logger.error("Save communications preferences error", { error });
      const failure = { title: "We couldn't save your preferences.", body: "Please try again." };
      // The alert above the button isn't switched on here: `hasFailed` turns true only if
      // `tellFailure` calls the function it is given.
      tellFailure(failure, () => setHasFailed(true));
    } finally {
      setIsSaving(false);
    }
  });

  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        loading={isWaiting}
        onBack={onClose}
        testID="communication-preferences-screen"
        title="Communication Preferences"
      >
        <View className="gap-4">
          <Text accessibilityRole="header" className="text-xl font-bold leading-tight-1.2">
            Ardel's offers and updates
          </Text>
          <Text className="text-base leading-relaxed-1.5">
            Stay up to date on all things Ardel's. We can send you freebies and news via email or SMS.
          </Text>
          {CHOICES.map(({ field, ...card }) => (
            <CheckboxCard
              {...card}
              checked={!!choices[field]}
              key={field}
              onPress={() => setChanges({ ...changes, [field]: !choices[field] })}
            />
          ))}
          <Text className="text-sm leading-relaxed-1.5 text-grey-70">
            You can update your preferences at any time and we promise we'll only send you stuff we think
            you'll love. No spam here!
          </Text>
        </View>
      </MoreNavigationScreenLayout>
      <FloatingFooter>
        {/* Beside the button: on a small phone the end of the page is out of sight. */}
        {hasFailed && (
          <Alert
            accessibilityRole="alert"
            text="Oops, updating failed. We're having some connection issues, please try again."
            type={ALERT_TYPES.ERROR}
          />
        )}
        <Button disabled={isWaiting} fullWidth onPress={save} testID="update-preferences-button">
          {isSaving ? "Updating..." : "Update Preferences"}
        </Button>
      </FloatingFooter>
    </Screen>
  );
});

/*
 * Keeps a member on this screen until their profile has a mobile number, then opens the push
 * notification modal. MobileForm only sends the number and shows failures; it is the profile in
 * MemberStore, observed by the screen, that decides when to move on. Without a profile the screen
 * shows WithoutProfile instead, which covers loading, failure and being signed out.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { View } from "react-native";
import { Form, useSchemaForm } from "@/components/form";
import { useMemberRecaptcha } from "@/components/form/useMemberRecaptcha";
import { useSchema } from "@/components/form/useSchema";
import {
  CollapsableHeaderView,
  CollapsedNavHeader,
  FormstateText,
  LoadingSpinner,
  Screen,
} from "@/components/legacy";
import { Button, LoadFailure } from "@/components/ui";
import { NAVIGATION, PLATFORMS } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { getErrorMessage } from "@/services/api/ApiError";
import { useRootStore } from "@/stores/RootStoreContext";
import { closeRoutes } from "./closeRoutes";
import { ErrorText, FlowHeading, FlowText } from "./flowTexts";
import { SubmitButton } from "./SubmitButton";
import { useOwnBack } from "./useOwnBack";

/** Asks a member for the mobile number that their profile lacks. Whoever won't give one is signed out. */
export const AccountUpdateDetails = observer(function AccountUpdateDetails({
  navigation,
  route,
}: ScreenProps<"AccountUpdateDetails">) {
  const { AuthStore, MemberStore } = useRootStore();
  const { profile } = MemberStore;
  // Saved here, or there all along in a profile that comes late.
  const hasMobile = !!profile?.mobile;

  useEffect(() => {
    // Runs on the first render too, so a profile that already has a number passes straight
    // through. An empty string counts as no number.
    if (!hasMobile) return;
    closeRoutes(navigation, NAVIGATION.ACCOUNT_UPDATE_DETAILS);
    // The modal gets this screen's params unchanged, so what was meant to come afterwards is still
    // known there.
    navigation.navigate(NAVIGATION.PUSH_NOTIFICATION_MODAL, route.params);
  }, [hasMobile, navigation, route.params]);

  const close = () => closeRoutes(navigation, NAVIGATION.ACCOUNT_UPDATE_DETAILS);
  // With a profile, going back signs out and doesn't close the screen itself. Once the profile is
  // gone, WithoutProfile takes over, and its button closes the screen. Without a profile there is
  // nobody to sign out, so it closes at once.
  const handleBack = () => (profile ? AuthStore.signOut() : close());
  // The header's back button gets the same handler, so the two can't drift apart.
  useOwnBack(handleBack);

  return (
    <Screen>
      <CollapsableHeaderView
        collapsedHeader={<CollapsedNavHeader showDivider={false} title="Update account" />}
        isForm
        isFullHeight
        onBackPress={handleBack}
      >
        <View className="container gap-4 py-6">
          {profile ? <MobileForm givenName={profile.givenName} /> : <WithoutProfile onContinue={close} />}
        </View>
      </CollapsableHeaderView>
    </Screen>
  );
});

function MobileForm({ givenName }: { givenName?: string }) {
  const { MemberStore } = useRootStore();
  const { executeRecaptcha } = useMemberRecaptcha();
  // No error of the form: the same number can be sent again at once.
  const [failure, setFailure] = useState("");

  const form = useSchemaForm({
    schema: useSchema("updateDetails"),
    initialValues: { mobile: "" },
    async onSubmit({ mobile }) {
      try {
        const token = await executeRecaptcha("update_profile");
        // A refusal can come back as `error` without being thrown, so both this result and the
        // catch have to set `failure`. Success needs no branch: the new number in the profile sets
        // off the screen's effect.
        const { error } = await MemberStore.updateProfileMember({ mobile, token }, true, PLATFORMS.ANDROID);
        if (error) setFailure(error);
      } catch (error) {
        setFailure(getErrorMessage(error));
      }
    },
  });

  // A missing or empty `givenName` gives the greeting without a name, not one with a gap in it.
  return (
    <Form form={form}>
      <FlowHeading>{givenName ? `Sorry to interrupt ${givenName}!` : "Sorry to interrupt!"}</FlowHeading>
      <FlowText>
        We’re missing some required details from your profile, can you please update the below fields.
      </FlowText>
      <FormstateText containerClassName="mb-2" label="Mobile Number" name="mobile" type="phone" />
      <SubmitButton busyText="Updating...">Update Profile</SubmitButton>
      <ErrorText>{failure}</ErrorText>
    </Form>
  );
}

/** Nobody knows whether a number is missing: one that was typed now would replace the member's own. */
const WithoutProfile = observer(function WithoutProfile({ onContinue }: { onContinue: () => void }) {
  const { MemberStore } = useRootStore();
  // Loading is tested before the error, so that a retry shows the spinner even if the last error
  // is still set. With neither, the missing profile is taken to mean that nobody is signed in.
  if (MemberStore.loading) return <LoadingSpinner what="your profile" />;
  if (MemberStore.error)
    return <LoadFailure className="" onRetry={MemberStore.loadProfile} what="your profile" />;
  return (
    <>
      <FlowHeading>You’re signed out</FlowHeading>
      <FlowText>Sign in again whenever you’re ready to add your mobile number.</FlowText>
      <Button fullWidth onPress={onContinue}>
        Continue
      </Button>
    </>
  );
});
